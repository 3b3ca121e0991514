/*
 * Shows a toggle for each supported language and applies the one that is chosen. Enabling the row
 * and configuring it both lead to ShowLanguages, which builds the buttons anew only when they
 * differ from the supported locales. A choice travels from the toggle group through
 * ActiveToggleChanged to SetLocale, and a change made elsewhere arrives through LocaleUpdated and
 * switches on the matching button.
 */
#include "LanguageSection.h"
#include "../../Languages/LanguageData.h"
#include <Radaz.Audio.Voiceovers/VoiceoverManager.h>
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <Radaz.UI.ButtonEffects/ButtonEffects.h>

namespace Radaz::Settings::Languages
{

REGISTER(LanguageToggleButton)

void LanguageToggleButton::SetLocale(const Locale& locale)
{
	_locale = locale;
	SetLanguage(locale);
	ConfigureTelemetry(Text());
}

void LanguageToggleButton::ConfigureTelemetry(const std::string& name)
{
	if (auto* telemetry = Get<Radaz::UI::ButtonEffects::TelemetryButtonEffect>()) telemetry->Parameters()["Localization"] = name;
}

}

namespace Radaz::Settings::Views::Sections
{

REGISTER(LanguageSection)

using Languages::LanguageToggleButton;
using Localization::Services::ILocalizationService;

void LanguageSection::OnEnable()
{
	// Comes before the base registers the delegates, so the current language's button is switched
	// on before this row starts listening.
	ShowLanguages();
	SettingsSection::OnEnable();
}

void LanguageSection::ShowLanguages()
{
	const auto* localization = Core::CoreServices::Get<ILocalizationService>();
	const auto isButtonOf = [](const auto& button, const Locale& locale) { return button && button->GetLocale()->ID() == locale.ID(); };
	// The order counts as well: the same locales in another order are built anew, as is a list
	// with a button that is gone. Without the service the old buttons are cleared and none are
	// made.
	if (!localization || !std::ranges::equal(_buttons, localization->SupportedLocales(), isButtonOf)) // opening the screen comes here twice
	{
		ClearButtons();
		CreateButtons();
	}
	if (localization && localization->Locale()) SetActiveButton(*localization->Locale());
}

void LanguageSection::ClearButtons()
{
	// The list is emptied before the loop starts, so nothing called from here can reach a button
	// that is about to be destroyed through _buttons.
	for (const auto& button : std::exchange(_buttons, {}))
	{
		if (!button) continue;
		_toggleGroup->RemoveToggle(button);
		Destroy(&button->Owner());
	}
}

// Two of one language are told apart by their countries.
void LanguageSection::CreateButtons()
{
	const auto* localization = Core::CoreServices::Get<ILocalizationService>();
	if (!localization || !_togglePrefab) return;
	const std::vector<Locale>& locales = localization->SupportedLocales();
	for (const Locale& locale : locales)
	{
		// The locale counts itself, so more than 1 means that there is another. With fr-fr, fr-ca
		// and de, both French ones count 2 and get qualified names, and German counts 1 and gets
		// its plain one.
		const auto ofSame = std::ranges::count_if(locales, [&](const Locale& other) { return other.Language() == locale.Language(); });
		CreateButton(locale, Languages::LanguageData::GetEndonym(locale, ofSame > 1));
	}
}

void LanguageSection::CreateButton(const Locale& locale, const std::string& text)
{
	LanguageToggleButton* button = Copy(*_togglePrefab, &_toggleGroup->Owner());
	button->Owner().SetName(locale.ID());
	// The text has to be set before the locale, because SetLocale passes the button's text on to
	// telemetry.
	button->SetText(text);
	button->SetLocale(locale);
	_toggleGroup->AddToggle(button);
	_buttons.emplace_back(button);
}

void LanguageSection::SetActiveButton(const Locale& locale)
{
	for (const auto& button : _buttons) if (button && button->GetLocale()->ID() == locale.ID()) return button->SetOn(true);
}

void LanguageSection::RegisterDelegates()
{
	ILocalizationService::LocaleUpdated().Add(this, &LanguageSection::SetActiveButton);
	_toggleGroup->ActiveToggleChanged.Add(this, &LanguageSection::ActiveToggleChanged);
}

void LanguageSection::UnregisterDelegates()
{
	ILocalizationService::LocaleUpdated().Remove(this, &LanguageSection::SetActiveButton);
	_toggleGroup->ActiveToggleChanged.Remove(this, &LanguageSection::ActiveToggleChanged);
}

void LanguageSection::ActiveToggleChanged(Engine::Toggle* toggle)
{
	auto* button = dynamic_cast<LanguageToggleButton*>(toggle);
	if (!button || !button->GetLocale()) return;
	SetLocale(*button->GetLocale());
	if (!Audio::Voiceovers::VoiceoverManager::IsInstanceNull()) Audio::Voiceovers::VoiceoverManager::Instance().ClearCached();
}

void LanguageSection::SetLocale(const Locale& locale)
{
	auto* localization = Core::CoreServices::Get<ILocalizationService>();
	// Choosing the current locale changes nothing. This also ends the circle in which an update
	// switches on a button and the toggle group reports it as a choice.
	if (!localization || (localization->Locale() && localization->Locale()->ID() == locale.ID())) return;
	localization->SetLocale(locale);
	localization->SetPreferredLocale(locale);
}

}
