#include "UrlMap.h"

namespace Radaz::Configurations::Json
{

void UrlMap::Load(const JsonTable& table)
{
	Map.clear();
	for (const auto& [name, value] : table) if (!name.empty() && !value.Text().empty()) Map[name] = value.Text();
}

std::string UrlMap::GetValue(const std::string& key) const
{
	const auto found = Map.find(key);
	return found == Map.end() ? "" : found->second;
}

std::string UrlMap::Url() const
{
	const std::string url = GetValue(GetKey());
	return url.empty() ? GetValue(DefaultKey) : url;
}

}
