/*
 * Keeps one text for each language of a document and returns the one for the current locale, or
 * else the English one. Segmentation is done once, while loading, so a lookup only copies the
 * stored text.
 */
#include "LocalizedTextFileConfiguration.h"
#include <Radaz.Localization/Processors/SegmentationProcessor.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <Radaz.UI/VUIText.h>
#include <engine/core/Log.h>

namespace Radaz::Settings::LocalizedTextFile
{

namespace { constexpr const char *TextFileTag = "LocalizedTextFileConfiguration", *MainLanguage = "en"; }

std::string LocalizedTextFileConfiguration::Title() const { return Radaz::UI::VUIText::GetLocalizedText(TitleLocalizationKey(), ""); }

std::string LocalizedTextFileConfiguration::GetLocalizedContent() const
{
	std::string locale = Localization::Services::ILocalizationService::CurrentLocaleID();
	if (!_content.contains(locale))
	{
		Log::Warning(fmt::format("No localized content found for \"{0}\"; defaulting to \"{1}\".", locale, MainLanguage), TextFileTag);
		// If "de" is asked for and missing, "en" is looked up next; if that is missing too, the
		// result is an empty text and an error in the log.
		locale = MainLanguage;
	}
	const auto found = _content.find(locale);
	if (found != _content.end()) return found->second;
	Log::Error("No content found for " + locale);
	return {};
}

void LocalizedTextFileConfiguration::LoadFromJsonFile(const JsonFile& document)
{
	_content.clear();
	const Localization::Processors::SegmentationProcessor processor;
	for (const auto& [id, language] : document.Values())
	{
		if (!language.IsTable()) continue;
		const auto locale = Localization::Locales::Locale::Parse(id);
		const std::string text = Parse(language.Table());
		// The key is the id as the document writes it, so it has to equal the current locale's ID
		// exactly. An id that can't be parsed still keeps its text, unsegmented.
		_content[id] = locale && processor.IsSupported(*locale) ? processor.Process(text) : text;
	}
}

std::string LocalizedTextFileConfiguration::Parse(const JsonTable& language)
{
	std::string text;
	if (const JsonValue* lines = language.Find("Content")) for (const JsonValue& line : lines->List()) text += line.Text() + "\n";
	return text;
}

}
