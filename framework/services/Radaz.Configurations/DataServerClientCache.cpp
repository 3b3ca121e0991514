/*
 * Keeps the server's texts in two places: a map that lasts for this run and files below m_Path
 * that outlast it. Read asks the map first and fills it from the disk, and Write puts a text in
 * both. The file for a key depends on the device's version and on the country and region the
 * locale gives at that moment, so one key can lead to different files.
 */
#include "DataServerClientCache.h"
#include <Radaz.Debugging/Devorla.h>
#include <engine/device/Device.h>
#include <engine/files/FileAccess.h>
#include <engine/files/Uri.h>

namespace Radaz::Configurations
{

using Debugging::Devorla;

namespace
{

constexpr const char* CacheTag = "DataServerClientCache";

// Regions are named by a server in any words. As a folder, one must not lead anywhere else.
std::string AsFolder(const std::string& region) { return region.find_first_not_of('.') == region.npos ? "XX" : EscapeUri(region); }

}

std::filesystem::path DataServerClientCache::GetFilePath(const std::string& key) const
{
	if (key.empty()) return {};
	const std::string folder = std::string(Device::Version) + "/" + key + "/" + m_Locale->GetCountryCode() + "/" + AsFolder(m_Locale->GetRegionCode());
	// The file name loses what follows the key's last dot: "A.1" and "A.2" both give "A.json".
	// They stay apart because the folder carries the whole key.
	const auto path = PathBelow(m_Path, folder + "/" + std::filesystem::path(key).replace_extension(".json").string());
	return path.value_or(std::filesystem::path());
}

std::string DataServerClientCache::Read(const std::string& key)
{
	if (const auto found = m_CachedConfigurations.find(key); found != m_CachedConfigurations.end()) return found->second;
	try
	{
		const auto path = GetFilePath(key);
		const auto text = path.empty() ? std::nullopt : ReadFileIfThere(path);
		// A missing file leaves no entry in the map, so the next Read looks at the disk again.
		return text ? m_CachedConfigurations[key] = *text : "";
	}
	catch (const std::exception& error)
	{
		Devorla::LogErrorFormat(CacheTag, "Unable to read config from disk: {0}", error.what());
		return {};
	}
}

void DataServerClientCache::Write(const std::string& key, const std::string& text)
{
	// The map comes first: when the file can't be written, this run still has the new text.
	m_CachedConfigurations[key] = text;
	try
	{
		if (const auto path = GetFilePath(key); !path.empty()) WriteFile(path, text);
	}
	catch (const std::exception& error)
	{
		Devorla::LogErrorFormat(CacheTag, "Unable to save config to disk: {0}", error.what());
	}
}

void DataServerClientCache::Delete(const std::string& key)
{
	m_CachedConfigurations.erase(key);
	const auto path = GetFilePath(key);
	std::error_code failure;
	// For remove, a file that isn't there is no failure and logs nothing.
	if (!path.empty()) std::filesystem::remove(path, failure);
	if (failure) Devorla::LogErrorFormat(CacheTag, "Unable to delete config from disk: {0}", failure.message());
}

void DataServerClientCache::Delete()
{
	std::error_code failure;
	std::filesystem::remove_all(m_Path, failure);
	if (failure) Devorla::LogErrorFormat(CacheTag, "Unable to delete config from disk: {0}", failure.message());
}

}
