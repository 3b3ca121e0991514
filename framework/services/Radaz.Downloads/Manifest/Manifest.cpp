#include "Manifest.h"
#include "../FileIO/Files.h"
#include <Radaz.Debugging/Devorla.h>
#include <engine/core/JsonMapper.h>
#include <engine/files/FileAccess.h>

namespace Radaz::Downloads::Manifest
{

using Debugging::Devorla;
using FileIO::Files;

namespace
{

constexpr uintmax_t LargestFile = 16 << 20;

// Lists come from outside: nothing in them may lead out of the folder, to the lists themselves or to unfinished files, and
// each file has one name.
bool IsContent(const std::string& path)
{
	const auto file = PathBelow("x", path);
	return file && file->string() == "x/" + path && file->has_filename() && !path.starts_with("Temp/") && path != "Manifest.json" && path != "Local.json";
}

std::string TextOf(const JsonValue& value) { return value.IsNone() ? "" : FromJson<std::string>(value); }

}

std::filesystem::path Manifest::FilePath() const { return Files::PersistentAssets().RelativeToAbsolutePath(m_LocalFileName); }

void Manifest::Load()
{
	std::error_code missing;
	const auto size = std::filesystem::file_size(FilePath(), missing);
	if (!missing && size > LargestFile) Devorla::LogWarningFormat("Manifest", "{0} is too large", m_LocalFileName);
	std::string text = "{}";
	if (!missing && size <= LargestFile) Log::Guard(nullptr, [&] { text = ReadTextFile(FilePath()); });
	ParseJSON(text);
}

void Manifest::ParseJSON(std::string_view json)
{
	m_Entries.clear();
	std::optional<size_t> brokenAt;
	for (const auto& [path, value] : JsonValue::Read(json, brokenAt).Table())
	{
		if (!value.IsTable()) continue;
		try
		{
			if (!IsContent(path)) throw JsonError("it is no path below the content folder");
			m_Entries[path] = {TextOf(value["hash"]), TextOf(value["date"]), FromJson<bool>(value["downloading"]), FromJson<bool>(value["exists"])};
		}
		catch (const std::exception& error)
		{
			Devorla::LogWarningFormat("Manifest", "{0} in {1} is left out: {2}", path, m_LocalFileName, std::string(error.what()));
		}
	}
}

const ManifestData* Manifest::Find(const std::string& path) const
{
	const auto entry = m_Entries.find(path);
	return entry == m_Entries.end() ? nullptr : &entry->second;
}

std::string Manifest::GetHash(const std::string& path) const
{
	const ManifestData* entry = Find(path);
	return entry ? entry->Hash : "";
}

void LocalManifest::AddFromServerManifest(const std::string& path, const ManifestData& server)
{
	if (!m_Entries.emplace(path, ManifestData{server.Hash, server.Date}).second) return;
	Devorla::Log("LocalManifest", "Adding " + path);
	m_HasChanged = true;
}

void LocalManifest::Update(const std::string& path, const ManifestData& server)
{
	const ManifestData now{server.Hash, server.Date, false, true};
	if (std::exchange(m_Entries[path], now) != now) m_HasChanged = true;
	Save();
}

void LocalManifest::SetDownloading(const std::string& path, bool isDownloading)
{
	const auto entry = m_Entries.find(path);
	if (entry == m_Entries.end() || std::exchange(entry->second.Downloading, isDownloading) == isDownloading) return;
	m_HasChanged = true;
}

void LocalManifest::ClearDownloading() { for (const auto& [path, entry] : m_Entries) SetDownloading(path, false); }

void LocalManifest::Remove(const std::string& path)
{
	const std::string removed = path; // may be an entry's own
	Devorla::Log("LocalManifest", "Removing " + removed);
	if (m_Entries.erase(removed) > 0) m_HasChanged = true;
	Files::PersistentAssets().Delete(removed);
}

void LocalManifest::Clear()
{
	m_HasChanged = m_HasChanged || !m_Entries.empty();
	m_Entries.clear();
	Save();
}

std::string LocalManifest::ToJson() const
{
	JsonTable all;
	for (const auto& [path, entry] : m_Entries)
	{
		JsonTable members{{"downloading", entry.Downloading ? "True" : "False"}, {"exists", entry.Exists ? "True" : "False"}};
		if (!entry.Date.empty()) members["date"] = entry.Date;
		if (!entry.Hash.empty()) members["hash"] = entry.Hash;
		all[path] = std::move(members);
	}
	return JsonValue(std::move(all)).WriteIndented(JsonValue::Order::Sorted);
}

void LocalManifest::Save()
{
	if (!m_HasChanged) return;
	Devorla::Log("LocalManifest", "Saving");
	m_HasChanged = !Log::Guard(nullptr, [&] { WriteFile(FilePath(), ToJson()); });
}

int LocalManifest::ActiveDownloadCount() const
{
	return int(std::ranges::count_if(m_Entries, [](const auto& entry) { return entry.second.Downloading; }));
}

}
