#pragma once
#include <engine/core/JsonMapper.h>
#include <map>
#include <string>
#include <string_view>

namespace Radaz::Json
{

// Reads and writes the JSON of configurations, save files and servers. What engine/files/Json.h does, and besides it
// remembers where the last text was broken.
class RadazJson
{
public:
	static JsonValue JSONDecode(std::string_view json); // none when it is broken, or when it says null
	static std::string JSONEncode(const JsonValue& json, bool humanReadable = false, bool sortKeysAlphabetically = false);
	static std::string JSONFormat(std::string_view json) { return IndentedJson(json); }

	static bool LastDecodeSuccessful() { return GetLastErrorIndex() == -1; }
	static int GetLastErrorIndex();            // in UTF-16 units; -1 after a success
	static std::string GetLastErrorSnippet();  // the text round it, 21 characters at most
};

class RadazJsonExtensions
{
public:
	static JsonTable HashtableFromJson(std::string_view json) { return RadazJson::JSONDecode(json).Table(); } // empty unless it is a table
	static std::string ToJson(const JsonTable& table, bool sortKeysAlphabetically = false) { return RadazJson::JSONEncode(table, false, sortKeysAlphabetically); }
	static std::string ToJson(const std::map<std::string, std::string>& table) { return Engine::ToJson(table).Write(); }
};

// Records to and from JSON texts, and what else is done to whole documents. Broken texts are a JsonError.
class JsonUtility
{
public:
	static std::string Format(std::string_view json, bool prettyPrint);
	static bool IsValid(std::string_view json); // logs what is wrong
	static std::string SanitizeDataServerJson(std::string_view input); // a document without the signature that follows it
	static std::map<std::string, JsonValue> FlattenJson(std::string_view json); // "levels[0].speed" and its value, for each value

	template <class T> static std::string Serialize(const T& obj) { return Engine::ToJson(obj).WriteIndented(); }
	template <class T> static T Deserialize(std::string_view json) { return Engine::FromJson<T>(JsonValue::Read(json)); }
};

}
