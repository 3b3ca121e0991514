#pragma once
#include "ISaveFile.h"

namespace Radaz::Saving::FileStorage
{

// The save file of old versions: plain JSON, mostly with a hash in a file beside it. It is only read to take its values
// over into the signed one: see SaveManager::AttemptFileFormatUpgrade.
class EncryptedSaveFile : public ISaveFile
{
public:
	static constexpr const char* FileExtension = ".qvesf";
	static constexpr const char* HashFileExtension = ".sfh";

	const bool UseUniqueIdentifier; // the hash covers the device too

	EncryptedSaveFile(std::string folder, const std::string& name); // the folder lies below the device's for old files
	explicit EncryptedSaveFile(const std::string& name) : EncryptedSaveFile("AppSaveFile", name) {}

	std::filesystem::path FilePath() const override { return PathOf(m_FileName); }
	void Load() override; // throws InvalidSignatureException when there is a hash and it is another text's
	bool Save() override;
	bool ContainsKey(std::string_view key) const override { return m_Values.Contains(key); }
	float Load(std::string_view key, float defaultValue) const override;
	int Load(std::string_view key, int defaultValue) const override;
	std::string Load(std::string_view key, const std::string& defaultValue) const override;
	void Save(std::string_view key, const JsonValue& value) override; // and writes at once
	void Remove(std::string_view key) override;

	std::optional<JsonTable> CopyData() const; // none before anything has been read
	void Delete(); // both files, and the values

protected:
	virtual std::string GetDeviceUniqueIdentifier() const;

private:
	std::filesystem::path PathOf(const std::string& fileName) const;
	std::string ReadText();
	std::string HashOf(const std::string& text) const;

	const std::string m_Folder, m_FileName, m_HashFileName;
	std::string m_ExternalFolder; // where the file was found when it wasn't in its place
	JsonTable m_Values;
};

}
