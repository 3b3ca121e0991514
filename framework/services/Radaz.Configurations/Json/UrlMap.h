#pragma once
#include <engine/files/Json.h>
#include <map>
#include <string>

namespace Radaz::Configurations::Json
{

// Web addresses of one page by a key of its kind: {"DEFAULT": "https://...", "GOOGLEPLAY": "https://..."}.
class UrlMap
{
public:
	static constexpr const char* DefaultKey = "DEFAULT";

	std::map<std::string, std::string> Map;

	UrlMap() = default;
	explicit UrlMap(const JsonTable& table) { Load(table); }
	virtual ~UrlMap() = default;

	void Load(const JsonTable& table);
	std::string GetValue(const std::string& key) const; // empty when there is none
	std::string Url() const; // the one that holds here

	virtual std::string GetKey() const = 0;
};

class PlatformSpecificUrl : public UrlMap
{
public:
	using UrlMap::UrlMap;
	std::string GetKey() const override { return "GOOGLEPLAY"; }
};

}
