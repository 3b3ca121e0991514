#pragma once
#include "DataServerClientLocale.h"
#include <filesystem>
#include <map>

namespace Radaz::Configurations
{

// The server's last answers on the device: signed texts, one file for each key in each country and region.
class DataServerClientCache
{
public:
	DataServerClientCache(std::filesystem::path path, DataServerClientLocale& locale) : m_Path(std::move(path)), m_Locale(&locale) {}

	std::filesystem::path GetFilePath(const std::string& key) const; // empty for a key that is none
	std::string Read(const std::string& key);                        // empty when there is nothing; not checked
	void Write(const std::string& key, const std::string& text);
	void Delete(const std::string& key);
	void Delete(); // all

private:
	std::filesystem::path m_Path;
	DataServerClientLocale* m_Locale;
	std::map<std::string, std::string> m_CachedConfigurations; // read or written in this run
};

}
