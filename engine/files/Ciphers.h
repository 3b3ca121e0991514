#pragma once
#include "Hashes.h"
#include <memory>
#include <optional>
#include <string>
#include <string_view>

struct evp_pkey_st;

namespace Engine
{

// An old cipher, only for what is stored in it. The key counts with its first 80 bits; the first block has 8 bytes.
std::string Rc2Encrypt(std::string_view bytes, std::string_view key, std::string_view firstBlock);
std::optional<std::string> Rc2Decrypt(std::string_view bytes, std::string_view key, std::string_view firstBlock); // none: another key, or broken

// Checks who made a text: signatures of PKCS #1 v1.5.
class RsaPublicKey
{
public:
	static std::optional<RsaPublicKey> FromNumbers(std::string_view modulus, std::string_view exponent); // bytes, the highest first
	static std::optional<RsaPublicKey> FromPem(std::string_view text);

	bool Verify(std::string_view bytes, std::string_view signature, HashKind hash = HashKind::Sha256) const;
	std::string Modulus() const;
	std::string Exponent() const;

private:
	friend class RsaPrivateKey;
	explicit RsaPublicKey(evp_pkey_st* key);
	std::shared_ptr<evp_pkey_st> m_Key;
};

// Signs. None is ever shipped with the app: it comes from a file that somebody has put there, or from a test.
class RsaPrivateKey
{
public:
	static std::optional<RsaPrivateKey> FromPem(std::string_view text);
	static std::optional<RsaPrivateKey> FromKeyFile(std::string_view bytes, const std::string& password); // PKCS #12

	std::string Sign(std::string_view bytes, HashKind hash = HashKind::Sha256) const;
	RsaPublicKey PublicKey() const;

private:
	explicit RsaPrivateKey(evp_pkey_st* key);
	std::shared_ptr<evp_pkey_st> m_Key;
};

}
