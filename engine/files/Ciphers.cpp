/*
 * Wraps OpenSSL for three jobs: RC2 in CBC mode, checking RSA signatures and making them. Keys
 * come in as numbers, PEM text or a PKCS #12 file, and the readers pass what they get through one
 * check that lets nothing but RSA keys by. Input that can't be read gives none, while wrong sizes
 * or a failing library throw. OpenSSL's error queue belongs to the thread, so it is emptied where
 * a failure is an ordinary answer and later callers don't find old entries in it.
 */
#include "Ciphers.h"
#include <openssl/bn.h>
#include <openssl/core_names.h>
#include <openssl/err.h>
#include <openssl/evp.h>
#include <openssl/param_build.h>
#include <openssl/pem.h>
#include <openssl/pkcs12.h>
#include <openssl/provider.h>
#include <stdexcept>

namespace Engine
{

namespace
{

template <auto Free> struct Freed { void operator()(auto* made) const { Free(made); } };
// Lets go of an OpenSSL object at the end of the scope, on early returns and exceptions too.
template <class T, auto Free> using Owned = std::unique_ptr<T, Freed<Free>>;

const unsigned char* Bytes(std::string_view bytes) { return reinterpret_cast<const unsigned char*>(bytes.data()); }
unsigned char* Bytes(std::string& bytes) { return reinterpret_cast<unsigned char*>(bytes.data()); }

// The old ciphers have a library context of their own, so that loading them changes nothing for anyone else.
OSSL_LIB_CTX* OldCiphers()
{
	static OSSL_LIB_CTX* const s_Old = []
	{
		// Once a provider is loaded by name, OpenSSL no longer adds the default one by itself, so
		// both are named. If this throws, the static stays unset and the next call tries again.
		OSSL_LIB_CTX* context = OSSL_LIB_CTX_new();
		if (!context || !OSSL_PROVIDER_load(context, "legacy") || !OSSL_PROVIDER_load(context, "default")) throw std::runtime_error("OpenSSL's legacy ciphers are missing");
		return context;
	}();
	return s_Old;
}

std::optional<std::string> Rc2(std::string_view bytes, std::string_view key, std::string_view firstBlock, bool isEncrypting)
{
	// A longer key is accepted, but OpenSSL reads just these 10 bytes of it.
	constexpr size_t KeySize = 10, BlockSize = 8;
	if (key.size() < KeySize || firstBlock.size() != BlockSize) throw std::invalid_argument("RC2 wants a key of 10 bytes and a first block of 8");
	static const Owned<EVP_CIPHER, EVP_CIPHER_free> s_Cipher(EVP_CIPHER_fetch(OldCiphers(), "RC2-CBC", nullptr));
	const Owned<EVP_CIPHER_CTX, EVP_CIPHER_CTX_free> context(EVP_CIPHER_CTX_new());
	// The order matters: the cipher first, then length and effective bits of the key, and the key
	// itself last. Given earlier, the key would be read with the cipher's default length.
	const bool isReady = EVP_CipherInit_ex2(context.get(), s_Cipher.get(), nullptr, nullptr, isEncrypting, nullptr)
		&& EVP_CIPHER_CTX_set_key_length(context.get(), KeySize)
		&& EVP_CIPHER_CTX_ctrl(context.get(), EVP_CTRL_SET_RC2_KEY_BITS, KeySize * 8, nullptr) > 0
		&& EVP_CipherInit_ex2(context.get(), nullptr, Bytes(key), Bytes(firstBlock), isEncrypting, nullptr);
	if (!isReady) throw std::runtime_error("RC2 can't be used");

	// Padding adds 1 to 8 bytes: 8 bytes of input become 16, so a whole block more must fit.
	std::string result(bytes.size() + BlockSize, 0);
	int size = 0, last = 0;
	// With a wrong key the padding at the end is most often wrong as well, and the final step
	// fails. By chance it can still look right, so a result doesn't prove the key.
	const bool isDone = EVP_CipherUpdate(context.get(), Bytes(result), &size, Bytes(bytes), int(bytes.size()))
		&& EVP_CipherFinal_ex(context.get(), Bytes(result) + size, &last);
	ERR_clear_error();
	if (!isDone) return {};
	result.resize(size_t(size + last));
	return result;
}

// Takes over the key: it comes back if it is RSA, otherwise it is freed and the answer is null. A
// null from a failed reader may be passed in, and the errors that reader left are cleared here.
EVP_PKEY* OnlyRsa(EVP_PKEY* key)
{
	ERR_clear_error();
	if (key && EVP_PKEY_is_a(key, "RSA")) return key;
	EVP_PKEY_free(key);
	return nullptr;
}

// Answers the number's bytes, the highest first and without leading zeros, or an empty string if
// the key has no such number.
std::string Number(const EVP_PKEY* key, const char* name)
{
	BIGNUM* number = nullptr;
	if (!EVP_PKEY_get_bn_param(key, name, &number)) return {};
	const Owned<BIGNUM, BN_free> owned(number);
	std::string bytes(size_t(BN_num_bytes(number)), 0);
	BN_bn2bin(number, Bytes(bytes));
	return bytes;
}

}

std::string Rc2Encrypt(std::string_view bytes, std::string_view key, std::string_view firstBlock) { return Rc2(bytes, key, firstBlock, true).value(); }
std::optional<std::string> Rc2Decrypt(std::string_view bytes, std::string_view key, std::string_view firstBlock) { return Rc2(bytes, key, firstBlock, false); }

// Takes ownership of the key. Copies of the object share it, and the last one frees it.
RsaPublicKey::RsaPublicKey(evp_pkey_st* key) : m_Key(key, &EVP_PKEY_free) {}
RsaPrivateKey::RsaPrivateKey(evp_pkey_st* key) : m_Key(key, &EVP_PKEY_free) {}

std::optional<RsaPublicKey> RsaPublicKey::FromNumbers(std::string_view modulus, std::string_view exponent)
{
	// The builder refers to these two numbers without copying them until OSSL_PARAM_BLD_to_param
	// runs, so they must live at least that long.
	const Owned<BIGNUM, BN_free> n(BN_bin2bn(Bytes(modulus), int(modulus.size()), nullptr)), e(BN_bin2bn(Bytes(exponent), int(exponent.size()), nullptr));
	const Owned<OSSL_PARAM_BLD, OSSL_PARAM_BLD_free> builder(OSSL_PARAM_BLD_new());
	OSSL_PARAM_BLD_push_BN(builder.get(), OSSL_PKEY_PARAM_RSA_N, n.get());
	OSSL_PARAM_BLD_push_BN(builder.get(), OSSL_PKEY_PARAM_RSA_E, e.get());
	const Owned<OSSL_PARAM, OSSL_PARAM_free> numbers(OSSL_PARAM_BLD_to_param(builder.get()));
	const Owned<EVP_PKEY_CTX, EVP_PKEY_CTX_free> context(EVP_PKEY_CTX_new_from_name(nullptr, "RSA", nullptr));
	EVP_PKEY* key = nullptr;
	if (EVP_PKEY_fromdata_init(context.get()) > 0) EVP_PKEY_fromdata(context.get(), &key, EVP_PKEY_PUBLIC_KEY, numbers.get());
	key = OnlyRsa(key);
	if (!key) return {};
	return RsaPublicKey(key);
}

std::optional<RsaPublicKey> RsaPublicKey::FromPem(std::string_view text)
{
	const Owned<BIO, BIO_free> source(BIO_new_mem_buf(text.data(), int(text.size())));
	EVP_PKEY* key = OnlyRsa(PEM_read_bio_PUBKEY(source.get(), nullptr, nullptr, nullptr));
	if (!key) return {};
	return RsaPublicKey(key);
}

bool RsaPublicKey::Verify(std::string_view bytes, std::string_view signature, HashKind hash) const
{
	const Owned<EVP_MD_CTX, EVP_MD_CTX_free> context(EVP_MD_CTX_new());
	// The result is 1 for a match, 0 for a wrong signature and may be negative for an error; the
	// last two both count as not verified.
	const bool isRight = EVP_DigestVerifyInit(context.get(), nullptr, HashFunction(hash), nullptr, m_Key.get()) > 0
		&& EVP_DigestVerify(context.get(), Bytes(signature), signature.size(), Bytes(bytes), bytes.size()) == 1;
	ERR_clear_error();
	return isRight;
}

std::string RsaPublicKey::Modulus() const { return Number(m_Key.get(), OSSL_PKEY_PARAM_RSA_N); }
std::string RsaPublicKey::Exponent() const { return Number(m_Key.get(), OSSL_PKEY_PARAM_RSA_E); }

std::optional<RsaPrivateKey> RsaPrivateKey::FromPem(std::string_view text)
{
	const Owned<BIO, BIO_free> source(BIO_new_mem_buf(text.data(), int(text.size())));
	const auto noPassword = [](char*, int, int, void*) { return 0; }; // it would ask for one in the terminal
	EVP_PKEY* key = OnlyRsa(PEM_read_bio_PrivateKey(source.get(), nullptr, noPassword, nullptr));
	if (!key) return {};
	return RsaPrivateKey(key);
}

std::optional<RsaPrivateKey> RsaPrivateKey::FromKeyFile(std::string_view bytes, const std::string& password)
{
	// Files made long ago are protected by old ciphers.
	const unsigned char* begin = Bytes(bytes);
	// The object is made beforehand so that d2i_PKCS12 fills this one, which knows the context
	// with the old ciphers, and doesn't make one without it.
	PKCS12* file = PKCS12_init_ex(NID_pkcs7_data, OldCiphers(), nullptr);
	const Owned<PKCS12, PKCS12_free> owned(d2i_PKCS12(&file, &begin, long(bytes.size())));
	EVP_PKEY* key = nullptr;
	X509* certificate = nullptr;
	// With a wrong password the key stays null and the answer is none. The certificate is handed
	// out along with the key and has to be freed here, since nobody wants it.
	if (owned) PKCS12_parse(owned.get(), password.c_str(), &key, &certificate, nullptr);
	X509_free(certificate);
	key = OnlyRsa(key);
	if (!key) return {};
	return RsaPrivateKey(key);
}

std::string RsaPrivateKey::Sign(std::string_view bytes, HashKind hash) const
{
	const Owned<EVP_MD_CTX, EVP_MD_CTX_free> context(EVP_MD_CTX_new());
	// An RSA signature is as long as the modulus. The size goes in as the room there is and comes
	// back as what was written.
	std::string signature(size_t(EVP_PKEY_get_size(m_Key.get())), 0);
	size_t size = signature.size();
	const bool isSigned = EVP_DigestSignInit(context.get(), nullptr, HashFunction(hash), nullptr, m_Key.get()) > 0
		&& EVP_DigestSign(context.get(), Bytes(signature), &size, Bytes(bytes), bytes.size()) == 1;
	if (!isSigned) throw std::runtime_error("the signature can't be made");
	signature.resize(size);
	return signature;
}

RsaPublicKey RsaPrivateKey::PublicKey() const
{
	// Built anew from the two public numbers, so the result doesn't share the private key's
	// object.
	return *RsaPublicKey::FromNumbers(Number(m_Key.get(), OSSL_PKEY_PARAM_RSA_N), Number(m_Key.get(), OSSL_PKEY_PARAM_RSA_E));
}

}
