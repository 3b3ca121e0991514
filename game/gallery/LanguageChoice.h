#pragma once
#include "Chatter.h"
#include <Radaz.Localization/Locales/Locale.h>
#include <Radaz.UI.Components.Text/LocalizedText.h>
#include <Radaz.UI.Components/ButtonLook.h>

namespace RadazTrovapark::Gallery
{

// Changes the language that the app speaks, by the buttons below its object: each is named after its locale. Meanwhile the
// host says one line after the other.
class LanguageChoice : public Component
{
protected:
	void OnStart() override;
	void OnFrame() override;

private:
	void Choose(const std::string& id);
	void Say();
	void OnSaid(Radaz::Audio::Voiceovers::VoiceoverResource*) { m_PauseLeft = 1; }
	void OnLocaleUpdated(const Radaz::Localization::Locales::Locale& locale);

	Ref<Chatter> m_Host;
	Ref<Radaz::UI::Components::Text::LocalizedText> m_Bubble;
	std::string m_Lines; // the keys of what he says

	size_t m_Line = 0;
	float m_PauseLeft = 0; // in seconds, before the next line; none while he speaks

	FIELDS(m_Host, m_Bubble, m_Lines)
};

}
