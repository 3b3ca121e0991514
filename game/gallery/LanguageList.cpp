/*
 * Keeps a group of toggles and the app's locale in step, both ways. A toggle that goes on sets the
 * locale of its name, and a change of locale from anywhere turns on the toggle named after it.
 */
#include "LanguageList.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Localization/Services/ILocalizationService.h>

namespace RadazTrovapark::Gallery
{

REGISTER(LanguageList)

using Radaz::Localization::Locales::Locale;
using Radaz::Localization::Services::ILocalizationService;

void LanguageList::OnStart()
{
	// Toggles that go off are ignored, so they set no locale.
	for (auto* toggle : Owner().GetAllBelow<Radaz::UI::VUIToggle>()) toggle->Changed.Add(this, [toggle](bool isOn) { if (isOn) Speak(toggle->Name()); });
	ILocalizationService::LocaleUpdated().Add(this, &LanguageList::OnLocaleUpdated);
	const auto* localization = Radaz::Core::CoreServices::Get<ILocalizationService>();
	// Shows the locale that was set before this object subscribed.
	if (localization && localization->Locale()) OnLocaleUpdated(*localization->Locale());
}

void LanguageList::Speak(const std::string& locale)
{
	if (auto* localization = Radaz::Core::CoreServices::Get<ILocalizationService>()) localization->SetLocale(*Locale::Parse(locale));
}

void LanguageList::OnLocaleUpdated(const Locale& locale)
{
	for (auto* toggle : Owner().GetAllBelow<Radaz::UI::VUIToggle>(true)) if (toggle->Name() == locale.ID()) toggle->SetOn(true);
}

}
