#pragma once
#include <Radaz.UI.Components.Text/BoundedText.h>

namespace RadazTrovapark::MainMenu
{

// A plate with a player's name in two lines, "Captain" and "FuzzyPickle". At first it is the player's own.
class UserNameUI : public Component
{
public:
	void ShowName(const std::string& fullName);

protected:
	void OnEnable() override;

private:
	Ref<Radaz::UI::Components::Text::BoundedText> m_TitleText, m_UsernameText;

	FIELDS(m_TitleText, m_UsernameText)
};

}
