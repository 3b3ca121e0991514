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
};

}
