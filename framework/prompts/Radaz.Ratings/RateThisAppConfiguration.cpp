/*
 * Reads the rating settings from JSON over the defaults in the header, and supplies the store
 * address.
 */
#include "RateThisAppConfiguration.h"
#include <Radaz.Extensions/DictionaryExtensions.h>

namespace Radaz::Ratings
{

std::string RateThisAppConfiguration::Url() const
{
	std::string url = m_Url.Url();
	for (const char end : {'?', '{'}) if (const size_t at = url.find(end); at != std::string::npos && at > 0) url.resize(at);
	return url;
}

void RateThisAppConfiguration::LoadFromJsonFile(const JsonFile& document)
{
	// The field's present value is the fallback, so a key that the document lacks changes nothing.
	const auto read = [&](std::string_view key, auto& field) { field = Extensions::IDictionaryExtensions::GetValue(document.Values(), key, field); };
	read("MinLoopsSession", MinLoopsSession);
	read("MinLoopsLifetime", MinLoopsLifetime);
	read("MaxPerSession", MaxPerSession);
	read("ShowRatingsPopup", ShowRatingsPopup);
	read("ShowRatingsPopupOnceLifetime", ShowRatingsPopupOnceLifetime);
	read("ShowToFree", ShowToFree);
	read("ShowToPaid", ShowToPaid);
	read("ShowToTrial", ShowToTrial);
	if (const JsonValue* url = document.Values().Find("Url"); url && url->IsTable()) m_Url = Configurations::Json::PlatformSpecificUrl(url->Table());
}

}
