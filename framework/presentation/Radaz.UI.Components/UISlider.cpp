/*
 * Keeps a ratio from 0 to 1 and places a knob by it between two bounds. Touches and the two step
 * buttons end in SetRatio, which clamps, moves the knob and tells the observers. MinBound,
 * MaxBound and Slider must be set before it wakes, since OnWake already calls SetRatio.
 */
#include "UISlider.h"
#include <Radaz.Cameras/CameraManager.h>
#include <engine/core/Time.h>

namespace Radaz::UI::Components
{

REGISTER(UISlider)

void UISlider::OnWake()
{
	m_Touch = std::make_unique<TouchInput::Components::TouchableComponent>(*this, SwallowsTouches);
	m_Touch->GetTouchHandler().HandleMultipleTouch = UseMultiTouches;
	m_Touch->RegisterTouchComponent(TouchPriority);
	if (!Camera) Camera = Cameras::CameraManager::Instance().GUICamera();
	ListenTo(MinButton, -1);
	ListenTo(MaxButton, 1);
	SetRatio(InitialRatio);
}

void UISlider::ListenTo(UIButton* button, float direction)
{
	// Pressed comes once a press, so with 0.4 and a frame of 0.02 seconds a press moves the ratio
	// by 0.008.
	if (button) button->Pressed.Add(this, [this, direction] { SetRatio(_ratio + direction * ValueVelocity * Time::Frame()); });
}

void UISlider::OnDestroy()
{
	SubjectObserver::OnDestroy();
	if (m_Touch) m_Touch->UnregisterTouchComponent();
}

void UISlider::SetRatio(float ratio)
{
	_ratio = std::clamp(ratio, 0.f, 1.f);
	const glm::vec3 from = Owner().ToLocal(MinBound->Position()), to = Owner().ToLocal(MaxBound->Position());
	// The knob keeps its depth, while its place across the slider becomes 0.
	const float depth = Owner().ToLocal(Slider->Position()).z;
	const float place = Along(from) + _ratio * (Along(to) - Along(from));
	Slider->SetPosition(Owner().ToWorld(IsHorizontal ? glm::vec3(place, 0, depth) : glm::vec3(0, place, depth)));
	NotifyObservers(CurrentValue());
}

void UISlider::UpdateRatio(const TouchInput::TouchEvent& touch)
{
	const float from = Along(Owner().ToLocal(MinBound->Position())), length = Along(Owner().ToLocal(MaxBound->Position())) - from;
	const float place = Along(Owner().ToLocal(Camera->ScreenToWorld({touch.Position, 0})));
	// Bounds at -200 and 200 and a finger at 100 give 300 / 400 = 0.75. Bounds at the same place
	// give 0 instead of a division by zero.
	SetRatio(length == 0 ? 0 : (place - from) / length);
}

bool UISlider::OnTouchBegan(const TouchInput::TouchEvent& touch)
{
	UpdateRatio(touch);
	return true;
}

void UISlider::OnTouchEnded(const TouchInput::TouchEvent&) {}

}
