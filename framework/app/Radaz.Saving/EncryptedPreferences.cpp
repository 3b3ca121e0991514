/*
 * Stores values among the preferences under hashed names, enciphered with a key taken from the
 * device's identifier. SetValue wraps a value in the length of its key and the identifier, and
 * GetValue takes off both or answers none. Names and contents depend on the identifier, so entries
 * can't be found or read once it changes.
 */
#include "EncryptedPreferences.h"
#include "FileStorage/SignedSaveFile.h"
#include <engine/core/Preferences.h>
#include <engine/device/Device.h>
#include <engine/files/Base64.h>
#include <engine/files/Ciphers.h>
#include <engine/files/Hashes.h>
#include <engine/files/Unicode.h>

namespace Radaz::Saving
{

namespace
{

constexpr size_t KeyLength = 10;  // characters at the identifier's beginning
constexpr size_t BlockLength = 8; // of its last ten

const std::string& DeviceIdentifier() { return Device::UniqueIdentifier(); }
std::string CipherKey() { return DeviceIdentifier().substr(0, KeyLength); }
// Starts ten characters before the end and takes eight: "0123456789abcdef" gives "6789abcd". An
// identifier shorter than ten characters makes substr throw.
std::string FirstBlock() { return DeviceIdentifier().substr(DeviceIdentifier().size() - KeyLength, BlockLength); }

}

std::string EncryptedPreferences::GetHashString(std::string_view key)
{
	const auto& tokens = FileStorage::SaltTokens::Get();
	// Existing entries are found only as long as the tokens, their order and the upper case stay
	// the same.
	return ToUpper(ToHex(Sha1(tokens.KeyPrefix + DeviceIdentifier() + std::string(key) + tokens.KeySuffix)));
}

std::string EncryptedPreferences::Encrypt(std::string_view text) { return ToBase64(Rc2Encrypt(text, CipherKey(), FirstBlock())); }

std::optional<std::string> EncryptedPreferences::Decrypt(std::string_view base64)
{
	const auto bytes = FromBase64(base64);
	return bytes && !bytes->empty() ? Rc2Decrypt(*bytes, CipherKey(), FirstBlock()) : std::nullopt;
}

// The value stands between the length of its key and the device, so that an entry can't be moved to another place.
void EncryptedPreferences::SetValue(std::string_view key, std::string_view value)
{
	Preferences::SetText(GetHashString(key), Encrypt(std::to_string(key.size()) + std::string(value) + DeviceIdentifier()));
}

std::optional<std::string> EncryptedPreferences::GetValue(std::string_view key)
{
	const auto plain = Decrypt(Preferences::GetText(GetHashString(key)));
	const std::string before = std::to_string(key.size());
	// For the key "gold" and the value "25" the plain text is "425" and the identifier, and "25"
	// is left. The length is checked too, because beginning and end could overlap in a short text
	// and the subtraction below would wrap around.
	if (!plain || !plain->starts_with(before) || !plain->ends_with(DeviceIdentifier()) || plain->size() < before.size() + DeviceIdentifier().size()) return {};
	return plain->substr(before.size(), plain->size() - before.size() - DeviceIdentifier().size());
}

void EncryptedPreferences::RemoveKey(std::string_view key) { Preferences::Delete(GetHashString(key)); }

}
