/*
 * Makes check sums with OpenSSL in one call over bytes in memory, and writes bytes as hexadecimal
 * digits.
 */
#include "Hashes.h"
#include <openssl/evp.h>
#include <stdexcept>

namespace Engine
{

namespace
{

std::string Hash(std::string_view bytes, const EVP_MD* kind)
{
	// Room for the longest check sum; it is cut to the real length below.
	std::string hash(EVP_MAX_MD_SIZE, 0);
	unsigned size = 0;
	if (!EVP_Digest(bytes.data(), bytes.size(), reinterpret_cast<unsigned char*>(hash.data()), &size, kind, nullptr))
		throw std::runtime_error("a check sum can't be made");
	hash.resize(size);
	return hash;
}

}

const EVP_MD* HashFunction(HashKind kind)
{
	// Must keep the order of HashKind, whose value is the index.
	const EVP_MD* const functions[] = {EVP_md5(), EVP_sha1(), EVP_sha256(), EVP_sha512()};
	return functions[int(kind)];
}

std::string Sha256(std::string_view bytes) { return Hash(bytes, EVP_sha256()); }
std::string Sha1(std::string_view bytes) { return Hash(bytes, EVP_sha1()); }
std::string Md5(std::string_view bytes) { return Hash(bytes, EVP_md5()); }

std::string ToHex(std::string_view bytes)
{
	constexpr char Digits[] = "0123456789abcdef";
	std::string text;
	// The upper half comes first: 0xAF gives "af".
	for (const unsigned char byte : bytes) text += {Digits[byte >> 4], Digits[byte & 15]};
	return text;
}

}
