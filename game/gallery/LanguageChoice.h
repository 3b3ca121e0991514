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
	void SayNext();
	void OnLocaleUpdated(const Radaz::Localization::Locales::Locale& locale);

	Ref<Chatter> m_Host;
	Ref<Radaz::UI::Components::Text::LocalizedText> m_Bubble;
	std::string m_Lines; // the keys of what he says

	size_t m_Next = 0;
	float m_For = 0; // seconds

	FIELDS(m_Host, m_Bubble, m_Lines)
};

}
