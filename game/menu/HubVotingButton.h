#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <Radaz.UI.Components/UIButton.h>
#include <Radaz.UI.Components.Text/BoundedText.h>

namespace RadazTrovapark::MainMenu
{

// The dome beside the desk that leads to the vote. Once today's vote is given it is sunk, and says when the next one is.
class HubVotingButton : public Component
{
public:
	Radaz::UI::Components::UIButton& Button() const { return *m_UIButton; }

protected:
	void OnEnable() override;
	void OnFrame() override;

private:
	void Show();

	Ref<Radaz::UI::Components::UIButton> m_UIButton;
	Ref<SceneObject> m_Dome;
	Ref<Radaz::Sprites::RadazSprite> m_DomeSprite;
	Ref<Radaz::UI::Components::Text::BoundedText> m_Text;
	float m_NextLook = 0; // seconds until the calendar is asked again

	FIELDS(m_UIButton, m_Dome, m_DomeSprite, m_Text)
};

}
