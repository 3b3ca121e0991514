/*
 * Reads the notice's settings from JSON and answers what depends on the date of its update. A
 * value that the document leaves out keeps what the field already holds. The date stays the text
 * that was written; it is parsed when asked for and also forms the save key.
 */
#include "LegalPopupConfiguration.h"
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <engine/core/JsonMapper.h>
#include <engine/core/Log.h>
#include <engine/core/Time.h>

namespace Radaz::Legal
{

using Extensions::IDictionaryExtensions;

Date LegalPopupConfiguration::UpdateNoticeDate() const
{
	const std::string date = NoticeDate();
	// No date counts as yesterday in local time, so it has already been reached.
	if (date.empty()) return Time::Utc() + Time::LocalOffset() - std::chrono::days(1);
	return ReadDate(date).value_or(Date::min()); // a notice too early is better than none
}

std::string LegalPopupConfiguration::GetCurrentUpdateSaveKey() const
{
	const std::string date = NoticeDate();
	// The date "2027-03-01" gives "Update-2027-03-01", so a new date brings a new key. Without a
	// date the key is empty.
	return date.empty() ? "" : "Update-" + date;
}

std::string LegalPopupConfiguration::TextOfUpdate(std::string_view key) const { return IDictionaryExtensions::GetValue(Update, key, ""); }

const LegalPopupConfiguration::PopupItem* LegalPopupConfiguration::FindLink(std::string_view textKey) const
{
	const auto found = std::find_if(Links.begin(), Links.end(), [&](const PopupItem& item) { return item.TextKey == textKey; });
	return found == Links.end() ? nullptr : &*found;
}

void LegalPopupConfiguration::LoadFromJsonFile(const JsonFile& document)
{
	const JsonTable& values = document.Values();
	const auto read = [&](std::string_view key, auto& field) { field = IDictionaryExtensions::GetValue(values, key, field); };
	read("Enabled", Enabled);
	read("TitleKey", TitleKey);
	read("MessageKey", MessageKey);
	read("ModernMessageKey", ModernMessageKey);
	read("ShowCloseButton", ShowCloseButton);
	read("UseAgeGate", UseAgeGate);
	read("LinksUseAgeGate", LinksUseAgeGate);
	read("UseNewPopup", UseNewPopup);
	read("Update", Update);
	if (const std::string logo = IDictionaryExtensions::GetValue(values, "ESRB", ""); !logo.empty())
	{
		// The logo is JSON inside a string. If reading it throws, the assignment doesn't happen
		// and the former logo settings stay.
		try { EsrbLogo = FromJson<ExternalLogo>(JsonValue::Read(logo)); }
		catch (const std::exception& error) { Log::Warning(error.what(), Key()); }
	}
	const JsonValue* links = values.Find("Links");
	// Without a list the links stay as they were, while an empty list removes them.
	if (!links || !links->IsList()) return;
	Links.clear();
	for (const JsonValue& each : links->List())
	{
		if (!each.IsTable()) continue;
		const JsonTable& link = each.Table();
		Links.push_back({IDictionaryExtensions::GetValue(link, "Text", ""), Localization::Configurations::LocalizedUrl(each["URL"].Table()),
			IDictionaryExtensions::GetValue(link, "UseAgeGate", true), IDictionaryExtensions::GetValue(link, "LinkTag", LinkTag::Undefined)});
	}
}

}
