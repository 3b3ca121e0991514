/*
 * Loads a JSON document into a table, reads typed values from it and changes nested members in
 * place. Initialize chooses the app's resources or the disk by how the path begins; both ways,
 * like ParseFromString, lead to ParseData, which decodes character references before the JSON is
 * read into _values. The getters for text, numbers and truth values look a key up there and throw
 * on another kind. SetNestedValue stands apart: it walks a table handed to it through FindMember
 * and lets SetValue convert the new value to the kind already present.
 */
#include "JsonFile.h"
#include "RadazJson.h"
#include <Radaz.Projects/UniqueProjectIdentifier.h>
#include <Radaz.Types/Conversion.h>
#include <Radaz.Types/Errors.h>
#include <engine/core/Log.h>
#include <engine/core/Numbers.h>
#include <engine/core/Resources.h>
#include <engine/files/FileAccess.h>
#include <engine/files/Unicode.h>
#include <fmt/format.h>
#include <limits>

REGISTER(Radaz::Json::JsonFile)

namespace Radaz::Json
{

namespace
{

constexpr std::string_view Tag = "JsonFile";

// "&#233;" and "&#xE9;" stand for characters. What only looks like one stays as it is.
std::optional<char32_t> ReadReference(std::string_view digits, bool hexadecimal)
{
	const bool hasSign = digits.starts_with('+') || (!hexadecimal && digits.starts_with('-'));
	if (hasSign) digits.remove_prefix(1);
	if (hexadecimal && (digits.starts_with("0x") || digits.starts_with("0X"))) digits.remove_prefix(2);
	const auto isDigit = [&](char c) { return IsDigit(c) || (hexadecimal && ((c >= 'a' && c <= 'f') || (c >= 'A' && c <= 'F'))); };
	if (digits.empty() || !std::all_of(digits.begin(), digits.end(), isDigit)) return {};
	const auto number = hexadecimal ? std::optional<int64_t>(ReadHexadecimal(digits)) : ReadInt64(digits);
	constexpr int64_t LastCharacter = 0x10FFFF;
	// Halves of a surrogate pair pass, as DecodeChars joins them later; a number beyond the last
	// code point is no reference.
	return number && *number <= LastCharacter ? std::optional(char32_t(*number)) : std::nullopt;
}

std::string DecodeHtmlChars(std::string_view source, bool hexadecimal)
{
	const std::string_view opener = hexadecimal ? "&#x" : "&#";
	std::string decoded;
	for (size_t at = source.find(opener); at != source.npos; at = source.find(opener))
	{
		decoded += source.substr(0, at);
		source.remove_prefix(at + opener.size());
		// The search for ";" stops at the next opener, so an unclosed reference can't swallow the
		// one after it: "&#65 &#66;" becomes "&#65 B".
		const size_t end = source.substr(0, source.find(opener)).find(';');
		const auto character = end == source.npos ? std::nullopt : ReadReference(source.substr(0, end), hexadecimal);
		// Only the opener is copied; what followed it is still in source and is copied by the next
		// round or the final append.
		if (!character) decoded += opener;
		else
		{
			AppendCharacter(decoded, *character);
			source.remove_prefix(end + 1);
		}
	}
	return decoded.append(source);
}

std::string DecodeChars(std::string_view source)
{
	// The decimal pass leaves "&#xE9;" alone because "xE9" is not all digits, and the second pass
	// decodes it.
	const std::string decoded = DecodeHtmlChars(DecodeHtmlChars(source, false), true);
	// A reference is longer than the UTF-8 it becomes, so an equal size means that nothing was
	// replaced and the round trip can be skipped.
	return decoded.size() == source.size() ? decoded : ToUtf8(ToUtf16(decoded)); // joins the halves of an emoji
}

template <class Read> auto Checked(std::string_view key, bool isRight, Read read)
{
	if (!isRight) throw InvalidCastError(fmt::format("the value of {} is of another kind", key));
	return read();
}

// The value as one of the same kind as the present one; none when it can't be.
std::optional<JsonValue> InKindOf(const JsonValue& present, const JsonValue& value)
{
	const auto as = [&]<class T>(std::optional<T> converted) { return converted ? std::optional(JsonValue(*converted)) : std::nullopt; };
	if (present.IsNumber()) return as(Types::ConvertTo<double>(value));
	if (present.IsBool()) return as(Types::ConvertTo<bool>(value));
	// SetValue deals with lists, tables and null before it calls this, so text is what remains.
	return as(Types::ConvertTo<std::string>(value));
}

void SetValue(JsonValue& present, const JsonValue& value)
{
	if (present.IsList())
	{
		const bool isList = value.IsText() && value.Text().find("ArrayList[") == std::string::npos; // that only stands for one
		if (!isList) return;
		std::vector<JsonValue> parts;
		for (std::string_view rest = value.Text();; rest.remove_prefix(rest.find(',') + 1))
		{
			parts.emplace_back(rest.substr(0, rest.find(',')));
			// Must leave before the loop's step: npos + 1 wraps to 0, which would remove nothing
			// and repeat the last part for ever.
			if (rest.find(',') == rest.npos) break;
		}
		present = std::move(parts);
		return;
	}
	// Null has no kind to convert to, so it stays null.
	if (present.IsNone()) return;
	if (present.IsTable())
	{
		Log::Warning("Type \"table\" is unsupported. Supported types: ArrayList, String, ValueType.", Tag);
		return;
	}
	const char* kind = present.IsNumber() ? "number" : present.IsBool() ? "truth value" : "text";
	if (auto converted = InKindOf(present, value)) present = std::move(*converted);
	else Log::Warning(fmt::format("Unable to convert \"{}\" to \"{}\". It can't be read as one.", value.IsText() ? value.Text() : value.Write(), kind), Tag);
}

// The member of this name, or the entry that "list[2]" means.
JsonValue* FindMember(JsonTable& table, std::string_view key)
{
	// An exact name goes first, so a member that is really called "list[2]" can be reached.
	if (JsonValue* member = table.Find(key)) return member;
	// Without a "[" the search for "]" starts at the end and finds nothing, so the key names no
	// entry.
	const size_t open = key.find('['), close = key.find(']', std::min(open, key.size()));
	if (close == key.npos) return nullptr;
	const auto index = ReadInt(key.substr(open + 1, close - open - 1));
	JsonValue* list = table.Find(std::string(key.substr(0, open)) + std::string(key.substr(close + 1)));
	const bool isThere = list && list->IsList() && index && *index >= 0 && *index < int(list->List().size());
	return isThere ? &list->MakeList()[size_t(*index)] : nullptr;
}

}

JsonTable& JsonFile::Values()
{
	// Asking for a writable table creates an empty one, after which ToJson writes that table
	// instead of returning an empty string.
	if (!_values) _values.emplace();
	return *_values;
}

const JsonTable& JsonFile::Values() const
{
	static const JsonTable s_None;
	return _values ? *_values : s_None;
}

void JsonFile::Initialize(const std::string& filePath)
{
	if (filePath.empty()) return;
	_dataFilePath = filePath;
	const std::string name = std::filesystem::path(filePath).stem();
	// Cuts at the first underscore: "Configs/My_File_GooglePlay" gives "My".
	_fileKey = name.substr(0, name.find('_'));
	// _dataFilePath must be set by now, since both loaders read it. When they find no document,
	// values from an earlier load stay.
	if (filePath.starts_with(ResourcesFilePath)) ParseDataFromResources();
	else ParseDataFromFile();
}

void JsonFile::ParseFromString(std::string_view jsonString) { if (!jsonString.empty()) ParseData(jsonString); }

void JsonFile::ParseDataFromResources()
{
	if (const auto* document = Resources::Load<TextAsset>(_dataFilePath)) ParseData(document->text);
	else Log::Info("Could not Load json Data File From Resources: " + _dataFilePath, Tag);
}

void JsonFile::ParseDataFromFile()
{
	std::error_code failure;
	if (std::filesystem::is_regular_file(_dataFilePath, failure)) ParseData(ReadTextFile(_dataFilePath));
	else Log::Info("Could not Load json Data File: " + _dataFilePath, Tag);
}

void JsonFile::ParseData(std::string_view jsonData)
{
	LastJsonDataBeforeParse = jsonData;
	LastJsonDataAfterParse = DecodeChars(jsonData);
	_values = RadazJsonExtensions::HashtableFromJson(LastJsonDataAfterParse);
}

std::string JsonFile::GetStringValue(std::string_view key, const std::string& defaultValue) const
{
	const JsonValue* found = Find(key);
	// Null is let through here beside text.
	return found ? Checked(key, found->IsText() || found->IsNone(), [&] { return found->Text(); }) : defaultValue;
}

double JsonFile::GetDoubleValue(std::string_view key, double defaultValue) const
{
	const JsonValue* found = Find(key);
	return found ? Checked(key, found->IsNumber(), [&] { return found->NumberOr(0); }) : defaultValue;
}

bool JsonFile::GetBoolValue(std::string_view key, bool defaultValue) const
{
	const JsonValue* found = Find(key);
	return found ? Checked(key, found->IsBool(), [&] { return found->BoolOr(false); }) : defaultValue;
}

int JsonFile::GetIntValue(std::string_view key, int defaultValue) const
{
	// Cuts toward zero, so -2.9 is -2. NaN and numbers that don't fit, such as 3e9, give the
	// lowest int, because casting them would be undefined.
	const double value = std::trunc(GetDoubleValue(key, defaultValue));
	const bool fits = value >= std::numeric_limits<int>::min() && value <= std::numeric_limits<int>::max();
	return fits ? int(value) : std::numeric_limits<int>::min();
}

float JsonFile::GetFloatValue(std::string_view key, float defaultValue) const { return float(GetDoubleValue(key, defaultValue)); }

JsonValue JsonFile::GetObjectValue(std::string_view key, const JsonValue& defaultValue) const
{
	const JsonValue* found = Find(key);
	return found ? *found : defaultValue;
}

std::vector<std::string> JsonFile::GetAllKeys() const
{
	std::vector<std::string> keys;
	if (_values) for (const auto& [name, value] : *_values) keys.push_back(name);
	return keys;
}

std::string JsonFile::ToJson(bool sortKeysAlphabetically) const { return _values ? RadazJsonExtensions::ToJson(*_values, sortKeysAlphabetically) : ""; }

std::optional<std::string> JsonFile::DefaultPathWithKey(const std::string& key, bool appendPlatform)
{
	const std::string identifier = Projects::UniqueProjectIdentifier::GlobalIdentifier();
	const std::string suffix = "_GooglePlay" + (identifier.empty() ? "" : "_" + identifier), path = ResourcesFilePath + key;
	// With the key "Energy" and the identifier "abc" this tries "Configs/Energy_GooglePlay_abc"
	// first, then "Configs/Energy"; the store's name without the identifier is not tried.
	if (appendPlatform && CheckResourcesFileExists(path + suffix)) return path + suffix;
	if (!CheckResourcesFileExists(path)) return {};
	if (appendPlatform) Log::Info(fmt::format("Could not find file for {} at default path for {}. Using default. (iOS).", key, suffix), Tag);
	return path;
}

bool JsonFile::CheckResourcesFileExists(std::string_view path) { return Resources::Load<TextAsset>(path) != nullptr; }

void JsonFile::SetNestedValue(std::string_view keyPath, JsonTable& dictionary, const JsonValue& value)
{
	if (keyPath.empty()) return;
	const size_t dot = keyPath.find('.');
	JsonValue* current = FindMember(dictionary, keyPath.substr(0, dot));
	if (!current) return;
	if (dot == keyPath.npos) return SetValue(*current, value);

	const std::string_view rest = keyPath.substr(dot + 1);
	// For "levels.easy.speed" this steps into "levels" with the rest "easy.speed". In a list,
	// entries that are not tables are passed over; a missing member ends its branch without a
	// message.
	if (current->IsTable()) SetNestedValue(rest, current->MakeTable(), value);
	else if (current->IsList())
		for (JsonValue& entry : current->MakeList()) if (entry.IsTable()) SetNestedValue(rest, entry.MakeTable(), value);
}

}
