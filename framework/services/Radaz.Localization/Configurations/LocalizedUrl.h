#pragma once
#include <Radaz.Configurations/Json/UrlMap.h>

namespace Radaz::Localization::Configurations
{

// The address of a page that exists in several languages: {"DEFAULT": "https://...", "fr": "https://..."}.
class LocalizedUrl : public Radaz::Configurations::Json::UrlMap
{
public:
	using UrlMap::UrlMap;
	std::string GetKey() const override;
};

}
