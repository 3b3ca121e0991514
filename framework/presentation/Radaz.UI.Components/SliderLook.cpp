/*
 * Keeps a slider's fill, knob and sounds in step with it. Notifications from the slider resize the
 * fill and may play a sound, while OnFrame watches for the knob being taken or let go.
 */
#include "SliderLook.h"
#include <Radaz.Audio/AudioManager.h>

namespace Radaz::UI::Components
{

REGISTER(SliderLook)

namespace
{

constexpr float Swollen = 1.15f, SwellTime = 0.1f;
constexpr float Cap = 16; // of the fill, in units: it never gets shorter

}

void SliderLook::OnStart()
{
	Observer::OnStart();
	m_Slider = &Need<UISlider>();
	m_Slider->RegisterObserver(*this);
	// Taken beforehand, so that the first notification sounds only if the tenth has really
	// changed.
	m_Tenth = int(m_Slider->Ratio() * 10);
	Fill();
}

void SliderLook::OnNotify(ISubject&, const std::any&)
{
	Fill();
	const int tenth = int(m_Slider->Ratio() * 10);
	// Going from 0.37 to 0.42 while held plays show/slider_5. The tenth is kept up to date without
	// a hold too, but silently.
	if (std::exchange(m_Tenth, tenth) != tenth && m_Slider->IsHeld()) Audio::AudioManager::Instance().PlayUISFX(fmt::format("show/slider_{}", tenth + 1));
}

void SliderLook::Fill()
{
	const float from = m_Slider->MinBound->LocalPosition().x, to = m_Slider->Slider->LocalPosition().x;
	m_Fill->SetSize({std::max(to - from, Cap), 0});
	// The fill is placed by its middle: from -100 to 50 it is 150 long and lies at -25.
	m_Fill->Owner().SetLocalPosition({from + std::max(to - from, Cap) / 2, 0, 0});
}

void SliderLook::OnFrame()
{
	if (m_Slider->IsHeld() == m_IsHeld) return;
	m_IsHeld = !m_IsHeld;
	SceneObject* knob = m_Slider->Slider;
	Tweens::Kill(knob);
	Tween::Scale(knob, m_IsHeld ? Swollen : 1, SwellTime).Ease(m_IsHeld ? Ease::OutQuad : Ease::OutBack).RealTime();
}

}
