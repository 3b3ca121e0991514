/*
 * Carries a language that was saved as a number over into the localization service: the number is
 * the index of a locale code, and the saved entry goes once the locale is set.
 */
#include "LocaleUpdateInitializer.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <Radaz.Saving/SaveManager.h>

namespace Radaz::UpdatingUtility
{

using Localization::Locales::Locale;
using Localization::Services::ILocalizationService;
using Saving::SaveManager;

namespace
{

// By the old number. "" was never used.
constexpr const char* LegacyLanguageCodes[] = {"af", "ar", "eu", "be", "bg", "ca", "zh", "cs", "da", "nl", "en", "et", "fo", "fi", "fr", "de", "el", "he", "hu", "is", "id", "it",
	"ja", "ko", "lv", "lt", "nn", "pl", "pt", "ro", "ru", "hr", "sk", "sl", "es", "sv", "th", "tr", "uk", "vi", "zh-Hans", "zh-Hant", "xx",
	"", "", "", "", "", "", "", "", "", "", "", "", "", "", "", "", "", "", "ms", "hi"};

}

bool LocaleUpdateInitializer::SetLocaleUponVersionUpdate()
{
	auto& saves = SaveManager::Instance();
	// With no number saved, the -1 fails the range check below.
	const int number = saves.Load(OLD_SAVE_LANG_KEY, -1);
	if (number < 0 || number >= int(std::size(LegacyLanguageCodes))) return false;
	const auto locale = Locale::Parse(LegacyLanguageCodes[number]);
	auto* localization = Core::CoreServices::Get<ILocalizationService>();
	// Leaving here keeps the old number, so a later call can try again if the service wasn't there
	// yet.
	if (!locale || !localization) return false;
	localization->SetLocale(*locale);
	localization->SetPreferredLocale(*locale);
	saves.Remove(OLD_SAVE_LANG_KEY);
	return true;
}

}
