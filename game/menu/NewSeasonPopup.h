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
	void Arrange(); // for the shape of the window
	void Hide();

	Ref<Radaz::UI::Components::UIButton> m_ContinueButton;
	Ref<Radaz::UI::Components::Text::LocalizedText> m_SeasonText;
	std::vector<Ref<UserNameUI>> m_WinnerNameTexts;
	std::vector<Ref<SceneObject>> m_Numbers; // on the steps, if there is room
	Ref<SceneObject> m_Winners, m_Sign, m_Subtitle;
	Callback<> m_OnHide;

	FIELDS(m_ContinueButton, m_SeasonText, m_WinnerNameTexts, m_Numbers, m_Winners, m_Sign, m_Subtitle)
};

}
