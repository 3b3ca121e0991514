#pragma once
#include "UserNameUI.h"
#include <Radaz.UI.Components/UIButton.h>
#include <Radaz.UI.Components.Text/LocalizedText.h>

namespace RadazTrovapark::MainMenu
{

// A new season begins: its name, and the winners of the last one on their steps.
class NewSeasonPopup : public Component
{
public:
	void Show(const Callback<>& onHide);

private:
	void Hide();

	Ref<Radaz::UI::Components::UIButton> m_ContinueButton;
	Ref<Radaz::UI::Components::Text::LocalizedText> m_SeasonText;
	std::vector<Ref<UserNameUI>> m_WinnerNameTexts;
	Callback<> m_OnHide;

	FIELDS(m_ContinueButton, m_SeasonText, m_WinnerNameTexts)
};

}
