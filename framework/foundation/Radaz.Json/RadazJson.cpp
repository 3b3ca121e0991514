/*
 * Wraps JsonValue with decoding that remembers its last error, and with writing, validation and
 * flattening. JSONDecode records the text and the error position in s_Last, which
 * GetLastErrorIndex and GetLastErrorSnippet then read, so they tell of the latest decode alone.
 * The JsonUtility methods here don't touch that record.
 */
#include "RadazJson.h"
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>
#include <engine/files/Unicode.h>

namespace Radaz::Json
{

namespace
{

struct LastDecode
{
	std::string text;
	int errorIndex = -1;
};

PerRun<LastDecode> s_Last;

std::string Written(const JsonValue& value, bool humanReadable, JsonValue::Order order = JsonValue::Order::AsItStands)
{
	return humanReadable ? value.WriteIndented(order) : value.Write(order);
}

void Accumulate(std::map<std::string, JsonValue>& items, const std::string& path, const JsonValue& value)
{
	for (size_t i = 0; i < value.List().size(); ++i) Accumulate(items, path + "[" + std::to_string(i) + "]", value[i]);
	for (const auto& [name, member] : value.Table()) Accumulate(items, path.empty() ? name : path + "." + name, member);
	// Only a value with nothing inside becomes an entry, so {"a":{"b":[1,{}]}} gives "a.b[0]" and
	// "a.b[1]", the empty table being kept.
	if (value.List().empty() && value.Table().IsEmpty()) items[path] = value;
}

}

JsonValue RadazJson::JSONDecode(std::string_view json)
{
	std::optional<size_t> brokenAt;
	JsonValue value = JsonValue::Read(json, brokenAt);
	if (brokenAt && TrimBlanks(json).empty()) brokenAt = 0; // there was nothing to begin with
	*s_Last = {std::string(json), brokenAt ? int(*brokenAt) : -1};
	return value;
}

std::string RadazJson::JSONEncode(const JsonValue& json, bool humanReadable, bool sortKeysAlphabetically)
{
	return Written(json, humanReadable, sortKeysAlphabetically ? JsonValue::Order::Sorted : JsonValue::Order::AsItStands);
}

int RadazJson::GetLastErrorIndex() { return s_Last->errorIndex; }

std::string RadazJson::GetLastErrorSnippet()
{
	if (LastDecodeSuccessful()) return {};
	// Starts up to 5 before the error and ends 16 after it: index 10 gives begin 5 and length 21,
	// index 3 gives begin 0 and length 19.
	const int begin = std::max(0, s_Last->errorIndex - 5);
	return Utf16Part(s_Last->text, size_t(begin), size_t(s_Last->errorIndex + 16 - begin));
}

std::string JsonUtility::Format(std::string_view json, bool prettyPrint) { return Written(JsonValue::Read(json), prettyPrint); }

bool JsonUtility::IsValid(std::string_view json)
{
	try
	{
		// Read without an error position throws a JsonError on broken text, and that decides the
		// answer; the value itself is dropped.
		JsonValue::Read(SanitizeDataServerJson(json));
		return true;
	}
	catch (const JsonError& error)
	{
		Log::Error(error.what());
		return false;
	}
}

// Without a zero byte find gives npos, and the whole text is kept.
std::string JsonUtility::SanitizeDataServerJson(std::string_view input) { return std::string(input.substr(0, input.find('\0'))); }

std::map<std::string, JsonValue> JsonUtility::FlattenJson(std::string_view json)
{
	std::map<std::string, JsonValue> items;
	for (const auto& [name, member] : JsonValue::Read(json).Table()) Accumulate(items, name, member);
	return items;
}

}
