#pragma once
#include <Radaz.Sprites/Sway.h>
#include <Radaz.UI.Components/UIPanel.h>
#include <Radaz.UI.Components/UISlider.h>
#include <Radaz.UI.Components/UIToggleButton.h>

namespace RadazTrovapark::Gallery
{

// Lets the controls of its page do something: the switch wakes a button, the slider turns the light, a button moves the drawer.
class Controls : public Component
{
protected:
	void OnStart() override;
	void OnFrame() override;

private:
	Ref<Radaz::UI::Components::UIToggleButton> m_Switch;
	Ref<Radaz::UI::Components::UIButton> m_Sleeper, m_Handle;
	Ref<Radaz::UI::Components::UISlider> m_Slider;
	Ref<Radaz::UI::Components::UIPanel> m_Drawer;
	Ref<Radaz::Sprites::Turns> m_Light;

	FIELDS(m_Switch, m_Sleeper, m_Handle, m_Slider, m_Drawer, m_Light)
};

}
