#include "LanguageChoice.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::Gallery
{

REGISTER(LanguageChoice)

using Radaz::Localization::Locales::Locale;
using Radaz::Localization::Services::ILocalizationService;
using Radaz::UI::Components::ButtonLook;
using Radaz::UI::Components::UIButton;

constexpr float LineTime = 4; // seconds

void LanguageChoice::OnStart()
{
	for (auto* button : Owner().GetAllBelow<ButtonLook>())
		button->Need<UIButton>().ButtonFiredResponse.Add(this, [this, id = button->Name()] { Choose(id); });
	ILocalizationService::LocaleUpdated().Add(this, &LanguageChoice::OnLocaleUpdated);
	const auto* localization = Radaz::Core::CoreServices::Get<ILocalizationService>();
	if (localization && localization->Locale()) OnLocaleUpdated(*localization->Locale());
	SayNext();
}

void LanguageChoice::OnFrame() { if ((m_For += Time::Frame()) > LineTime) SayNext(); }

void LanguageChoice::Choose(const std::string& id)
{
	if (auto* localization = Radaz::Core::CoreServices::Get<ILocalizationService>()) localization->SetLocale(*Locale::Parse(id));
}

void LanguageChoice::SayNext()
{
	const auto lines = Words(m_Lines);
	m_Bubble->SetKey(std::string(lines[m_Next++ % lines.size()]));
	m_Host->SayNext();
	m_For = 0;
}

void LanguageChoice::OnLocaleUpdated(const Locale& locale)
{
	for (auto* button : Owner().GetAllBelow<ButtonLook>()) button->SetColor(button->Name() == locale.ID() ? "amber" : "pink");
}

}
