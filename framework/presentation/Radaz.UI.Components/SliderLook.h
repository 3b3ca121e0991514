#pragma once
#include "UISlider.h"
#include <Radaz.Sprites/Plate.h>
#include <engine/animation/Tween.h>

namespace Radaz::UI::Components
{

// How a slider of the interface kit answers: the track fills up to the knob, which swells while it is held, and each tenth
// has a bubble of its own pitch. It stands beside the slider.
class SliderLook : public Patterns::Observer::Observer
{
public:
	void OnNotify(ISubject& subject, const std::any& args) override;

protected:
	void OnStart() override;
	void OnFrame() override;

private:
	void Fill();

	Ref<Sprites::Plate> m_Fill;

	Ref<UISlider> m_Slider;
	bool m_IsHeld = false;
	int m_Tenth = 0;

	FIELDS(m_Fill)
};

}
