#pragma once
#include <engine/core/Asset.h>
#include <engine/core/Class.h>
#include <engine/files/Json.h>
#include <optional>

namespace Radaz::Json
{

// One configuration document, from the app's own content, a file or a server's answer.
//
//     auto* file = DataAsset::New<JsonFile>();
//     file->Initialize(JsonFile::DefaultPathWithKey("Energy", true).value_or(""));
//     file->GetFloatValue("Speed", 1);
//
// A document that is missing or broken has no values. Reading with conversion: IDictionaryExtensions::GetValue.
class JsonFile : public DataAsset
{
public:
	static constexpr const char* HashKey = ":hash";
	static constexpr const char* ResourcesFilePath = "Configs/";

	std::string LastJsonDataBeforeParse, LastJsonDataAfterParse; // to look at while searching for a fault

	JsonTable& Values();
	const JsonTable& Values() const;
	void SetValues(JsonTable values) { _values = std::move(values); }
	const std::string& FileKey() const { return _fileKey; } // "Energy" for "Configs/Energy_GooglePlay"
	void SetFileKey(std::string key) { _fileKey = std::move(key); }

	void Initialize(const std::string& filePath);          // of the content when it begins with "Configs/", else of the disk
	void ParseFromString(std::string_view jsonString);

	// The default when the key is missing; a value of another kind is an InvalidCastError.
	std::string GetStringValue(std::string_view key, const std::string& defaultValue) const;
	int GetIntValue(std::string_view key, int defaultValue) const; // 2.9 is 2
	float GetFloatValue(std::string_view key, float defaultValue) const;
	double GetDoubleValue(std::string_view key, double defaultValue) const;
	bool GetBoolValue(std::string_view key, bool defaultValue) const;
	JsonValue GetObjectValue(std::string_view key, const JsonValue& defaultValue) const;

	std::vector<std::string> GetAllKeys() const;
	bool ContainsKey(std::string_view key) const { return _values && _values->Contains(key); }
	std::string ToJson(bool sortKeysAlphabetically) const;
	std::string GetHash() const { return GetStringValue(HashKey, ""); }

	// Where the content has the document with this key: the variant for the store and project if there is one.
	static std::optional<std::string> DefaultPathWithKey(const std::string& key, bool appendPlatform);
	static bool CheckResourcesFileExists(std::string_view path);

	// Changes a member that is there: "levels.easy.speed", "list[0]". It keeps its kind. A way through a list of tables
	// leads to the same member of each.
	static void SetNestedValue(std::string_view keyPath, JsonTable& dictionary, const JsonValue& value);

protected:
	void OnDestroy() override { _values.reset(); }

private:
	void ParseDataFromResources();
	void ParseDataFromFile();
	void ParseData(std::string_view jsonData);
	const JsonValue* Find(std::string_view key) const { return _values ? _values->Find(key) : nullptr; }

	std::string _dataFilePath;
	std::string _fileKey;
	std::optional<JsonTable> _values;

	FIELDS()
};

}
