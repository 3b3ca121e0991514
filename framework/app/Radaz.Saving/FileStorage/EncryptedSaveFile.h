#pragma once
#include "ISaveFile.h"

namespace Radaz::Saving::FileStorage
{

class SignedSaveFile;

// The save file of old versions: plain JSON with a hash in a file beside it. It is only read to take its values over into
// the signed one.
class EncryptedSaveFile : public ISaveFile
{
public:
	static constexpr const char* FileExtension = ".qvesf";
	static constexpr const char* HashFileExtension = ".sfh";

	EncryptedSaveFile(const std::filesystem::path& folder, const std::string& name);

	const std::filesystem::path& FilePath() const override { return m_FilePath; }
	void Load() override; // throws InvalidSignatureException when the hash is another file's
	bool Save() override;
	bool ContainsKey(std::string_view key) const override { return m_Values.Contains(key); }
	float Load(std::string_view key, float defaultValue) const override;
	int Load(std::string_view key, int defaultValue) const override;
	std::string Load(std::string_view key, const std::string& defaultValue) const override;
	void Save(std::string_view key, const JsonValue& value) override; // and writes at once
	void Remove(std::string_view key) override;

	JsonTable CopyData() const { return m_Values; }
	void Delete(); // both files, and the values

	// The old file if there is one, and the way of its values into a signed file; it goes once all of them are on disk there.
	static std::unique_ptr<EncryptedSaveFile> LoadEncryptedSaveFile();
	static bool AttemptFileFormatUpgrade(EncryptedSaveFile& source, SignedSaveFile& destination);

private:
	std::string HashOf(const std::string& text) const;

	std::filesystem::path m_FilePath, m_HashPath;
	JsonTable m_Values;
};

}
