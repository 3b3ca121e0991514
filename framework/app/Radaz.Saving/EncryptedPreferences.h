#pragma once
#include <optional>
#include <string>
#include <string_view>

namespace Radaz::Saving
{

// Enciphered entries among the preferences: where protected values go while no save file can be opened.
class EncryptedPreferences
{
public:
	static void SetValue(std::string_view key, std::string_view value);
	static std::optional<std::string> GetValue(std::string_view key);
	static void RemoveKey(std::string_view key);

	static std::string GetHashString(std::string_view key); // the entry's name

	// Both are bound to the device.
	static std::string Encrypt(std::string_view text);                 // to Base64
	static std::optional<std::string> Decrypt(std::string_view base64); // none when it wasn't enciphered here
};

}
