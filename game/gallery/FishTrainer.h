#pragma once
#include <Radaz.Animations/RadazAnimator.h>
#include <Radaz.UI.Components/UIDirectionalButton.h>
#include <Radaz.UI.Components/UIToggleButton.h>

namespace RadazTrovapark::Gallery
{

// Lets a fish swim as a pad says, and flip once, again and again, or to and fro: as is chosen.
class FishTrainer : public Component
{
protected:
	void OnStart() override;
	void OnFrame() override;

private:
	Ref<Radaz::Animations::RadazAnimator> m_Fish;
	Ref<Radaz::UI::Components::UIDirectionalButton> m_Pad;
	std::vector<Ref<Radaz::UI::Components::UIToggleButton>> m_Modes; // in the order of WrapModes
	float m_Speed = 0;

	FIELDS(m_Fish, m_Pad, m_Modes)
};

}
