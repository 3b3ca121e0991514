/*
 * Lets the host go through his lines in a circle, in the language chosen by the buttons. Say
 * starts a line, OnSaid begins a pause at its end, and OnFrame moves on to the next line when the
 * pause is over. A change of locale recolours the buttons and says the current line again without
 * moving on.
 */
#include "LanguageChoice.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <engine/core/Resources.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::Gallery
{

REGISTER(LanguageChoice)

using Radaz::Localization::Locales::Locale;
using Radaz::Localization::Services::ILocalizationService;
using Radaz::UI::Components::ButtonLook;
using Radaz::UI::Components::UIButton;

void LanguageChoice::OnStart()
{
	for (auto* button : Owner().GetAllBelow<ButtonLook>())
		button->Need<UIButton>().ButtonFiredResponse.Add(this, [this, id = button->Name()] { Choose(id); });
	ILocalizationService::LocaleUpdated().Add(this, &LanguageChoice::OnLocaleUpdated);
	const auto* localization = Radaz::Core::CoreServices::Get<ILocalizationService>();
	// A locale that is already set is handled by hand here, which also starts the first line.
	if (localization && localization->Locale()) OnLocaleUpdated(*localization->Locale());
}

void LanguageChoice::OnFrame()
{
	// Leaves when no pause is running, and otherwise counts it down; only the frame in which it
	// runs out gets past.
	if (m_PauseLeft <= 0 || (m_PauseLeft -= Time::Frame()) > 0) return;
	++m_Line;
	Say();
}

void LanguageChoice::Choose(const std::string& id)
{
	if (auto* localization = Radaz::Core::CoreServices::Get<ILocalizationService>()) localization->SetLocale(*Locale::Parse(id));
}

void LanguageChoice::Say()
{
	const auto lines = Words(m_Lines);
	// The remainder leads from the last key back to the first, so m_Lines needs at least one.
	const std::string key(lines[m_Line % lines.size()]);
	m_Bubble->SetKey(key);
	// A change of language can come during a pause, which would otherwise run out while he speaks
	// and cut the line short.
	m_PauseLeft = 0;
	Radaz::Audio::Voiceovers::VoiceoverManager::Instance().Stop(); // the same in another language
	m_Host->Speak(Resources::Need<Radaz::Audio::Voiceovers::VoiceoverResource>("Voiceovers/" + key), {this, &LanguageChoice::OnSaid});
}

void LanguageChoice::OnLocaleUpdated(const Locale& locale)
{
	for (auto* button : Owner().GetAllBelow<ButtonLook>()) button->SetColor(button->Name() == locale.ID() ? "amber" : "pink");
	Say();
}

}
