#pragma once
#include "ISaveFile.h"
#include <Radaz.Patterns/Singleton/ScriptableSingleton.h>
#include <engine/core/Class.h>
#include <engine/core/Event.h>
#include <mutex>
#include <vector>

namespace Radaz::Saving::FileStorage
{

// The file that holds every protected value:
//
//     {"Signed":{"Data":{"Coins":12, "Name":"Captain"}, "Version":2}, "Signature":"..."}
//
// The signature covers the data, two tokens of the app's own and the salts (the device). One that is wrong is refused;
// the save manager then takes the backup. A file is written whole and takes its place at once, so it is always the old
// one or the new one.
class SignedSaveFile : public ISaveFile
{
public:
	Event<SignedSaveFile&> FileLoaded; // and was trusted
	Event<SignedSaveFile&> FileSaved;
	Event<SignedSaveFile&, const std::string&> KeyRemoved, ValueSet;

	SignedSaveFile(std::filesystem::path filePath, std::vector<std::string> salts);

	std::filesystem::path FilePath() const override { return m_FilePath; }
	bool IsTrusted() const { return m_IsTrusted; } // what was last read or written was whole
	int Version() const { return GetVersion(m_Content); }

	void Load() override; // a missing file leaves it empty; throws InvalidSignatureException or a FileError
	bool Save() override; // or throws a FileError
	bool ContainsKey(std::string_view key) const override;
	float Load(std::string_view key, float defaultValue) const override;
	int Load(std::string_view key, int defaultValue) const override;
	std::string Load(std::string_view key, const std::string& defaultValue) const override;
	void Save(std::string_view key, const JsonValue& value) override;
	void Remove(std::string_view key) override;
	void Clear();
	void SetSignedData(const JsonTable& table);

	// For those who write the file themselves: its text as it is now, signed, and what has become of it.
	std::string SignedText();
	void SetWritten(bool isWritten);

	static std::optional<JsonValue> ReadContentFromFile(const std::filesystem::path& path); // none without a file or a table in it
	static void WriteContentToFile(const std::filesystem::path& path, std::string_view content);

	static std::string ComputeSignature(const JsonValue& content, const std::vector<std::string>& salts);
	static bool IsSignatureValid(const JsonValue& content, const std::vector<std::string>& salts);
	static std::string GetEmbeddedSignature(const JsonValue& content); // its bytes; empty when it is missing or garbled
	static void SetSignature(JsonValue& content, std::string_view bytes);
	static const JsonTable& GetSignedDataHashtable(const JsonValue& content) { return content["Signed"]["Data"].Table(); }
	static std::string GetSignedDataJson(const JsonValue& content) { return content["Signed"]["Data"].Write(); }
	static int GetVersion(const JsonValue& content); // 0 without one, -1 without a signed part

private:
	static std::string PrepareHashInput(const JsonValue& content, const std::vector<std::string>& salts);
	void InitializeContentFormat();
	bool UpgradeFormat(const JsonValue& content);
	const JsonTable& Data() const { return GetSignedDataHashtable(m_Content); }
	JsonTable& Data() { return m_Content.MakeTable()["Signed"].MakeTable()["Data"].MakeTable(); }

	const std::filesystem::path m_FilePath;
	const std::vector<std::string> m_Salts;
	JsonValue m_Content;
	bool m_IsTrusted = false;
	std::mutex m_Mutex; // of the data
};

// What frames all signatures and enciphered entries: assets/data/Saving/SaltTokens.xml. Changing it makes every stored
// save file worthless.
class SaltTokens : public Patterns::Singleton::ScriptableSingleton<SaltTokens>
{
public:
	static constexpr std::string_view ResourcePath = "Saving/SaltTokens";
	static const SaltTokens& Get(); // throws when the file is missing

	std::string Prefix, Suffix;       // of signatures
	std::string KeyPrefix, KeySuffix; // of the names of enciphered entries

private:
	FIELDS(Prefix, Suffix, KeyPrefix, KeySuffix)
};

}
