#include "TestKey.h"
#include <doctest/doctest.h>
#include <engine/files/Base64.h>
#include <engine/files/Ciphers.h>
#include <engine/files/Hashes.h>

TEST_CASE("Hashes and Base64 are the known ones")
{
	CHECK(ToHex(Sha256("abc")) == "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
	CHECK(ToHex(Sha1("abc")) == "a9993e364706816aba3e25717850c26c9cd0d89d");
	CHECK(ToHex(Md5("abc")) == "900150983cd24fb0d6963f7d28e17f72");
	const std::pair<std::string_view, std::string_view> cases[] = {{"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {"\xFF\xFE\xFD", "//79"}};
	for (const auto& [bytes, text] : cases)
	{
		CHECK(ToBase64(bytes) == text);
		CHECK(FromBase64(text) == bytes);
	}
	CHECK(FromBase64("Zm\n9v ") == "foo");
	for (const std::string_view broken : {"Zg", "Zg=a", "Z===", "Z*==", "===="}) CHECK(!FromBase64(broken));
}

TEST_CASE("Stored secrets in the old cipher can be read")
{
	const std::string stored = *FromBase64("nyQBTcDSf6JOY+g6Lyu9Q41o2miB5Mbs"); // made by another program
	CHECK(Rc2Encrypt("5high score 1200", "0123456789", "abcdefgh") == stored);
	CHECK(Rc2Decrypt(stored, "0123456789", "abcdefgh") == "5high score 1200");
	CHECK(!Rc2Decrypt(stored, "1123456789", "abcdefgh"));
	CHECK(!Rc2Decrypt(stored.substr(1), "0123456789", "abcdefgh"));
	CHECK_THROWS(Rc2Encrypt("", "short", "abcdefgh"));
}

TEST_CASE("Signatures show who made a text")
{
	const auto key = RsaPrivateKey::FromPem(TestKeyPem);
	REQUIRE(key);
	const std::string signature = *FromBase64("mnS8DM4ymDFkbTDFQDzasS3nPrdhwzvxncpdW6yXIMGs+KFgFNFJFqoeAmcI4WXNerKj9PgfOnUoZaMCvGJs+g==");
	const std::string older = *FromBase64("b0SNUlUJZyWV5plVlvwYj0jW/VeO8fVu6rm2pFkMQuR0ZUL2JpTEl6ZTxw+8B7cHjOBoQHsENVByfad7slcJ3w==");
	CHECK(key->Sign("signed text") == signature);
	CHECK(key->Sign("signed text", HashKind::Sha1) == older);

	const auto publicKey = RsaPublicKey::FromNumbers(*FromBase64("08SXCF9eGL0IKmOTqR0rDTWeg90+m1mQYzlV12r8KHzYLrYG5RaqOuSRr/Bmc3PviP+TkD2LPYb8CZ/JZdHyzQ=="), *FromBase64("AQAB"));
	REQUIRE(publicKey);
	CHECK(publicKey->Verify("signed text", signature));
	CHECK(publicKey->Verify("signed text", older, HashKind::Sha1));
	CHECK(!publicKey->Verify("signed texT", signature));
	CHECK(!publicKey->Verify("signed text", older));
	CHECK(!publicKey->Verify("signed text", ""));
	CHECK(!RsaPublicKey::FromPem("no key"));
	CHECK(!RsaPrivateKey::FromKeyFile("no key", ""));
}
