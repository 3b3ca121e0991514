#pragma once
#include <engine/files/Json.h>
#include <map>

namespace Radaz::Downloads::Manifest
{

struct ManifestData
{
	std::string Hash, Date; // the MD5 sum of the file's bytes; the date is only shown
	bool Downloading = false, Exists = false; // on this device

	bool operator==(const ManifestData&) const = default;
};

// A list of files with their versions, by their paths below the content folder:
//
//     {"Images/a.png": {"date": "2026-12-24", "hash": "0cc175b9c0f1b6a831c399e269772661"}}
class Manifest
{
public:
	explicit Manifest(std::string localFileName) : m_LocalFileName(std::move(localFileName)) {}

	void Load(); // empty when there is no file, or a broken one
	void ParseJSON(std::string_view json);
	std::filesystem::path FilePath() const;

	const ManifestData* Find(const std::string& path) const;
	bool Contains(const std::string& path) const { return Find(path); }
	std::string GetHash(const std::string& path) const; // empty without an entry
	const std::map<std::string, ManifestData>& Entries() const { return m_Entries; }

protected:
	std::map<std::string, ManifestData> m_Entries;

private:
	const std::string m_LocalFileName;
};

// The server's, as it was last fetched.
class ServerManifest : public Manifest
{
public:
	static constexpr const char* Filename = "Manifest.json";
	ServerManifest() : Manifest(Filename) {}
};

// What this device has or wants of it.
class LocalManifest : public Manifest
{
public:
	LocalManifest() : Manifest("Local.json") {}

	void AddFromServerManifest(const std::string& path, const ManifestData& server);
	void Update(const std::string& path, const ManifestData& server); // that version is on the device now; saves
	void SetDownloading(const std::string& path, bool isDownloading);
	void ClearDownloading();
	void Remove(const std::string& path); // with its file
	void Clear();
	void Save();
	std::string ToJson() const;
	int ActiveDownloadCount() const;

private:
	bool m_HasChanged = false;
};

}
