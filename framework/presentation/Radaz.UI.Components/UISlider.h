#pragma once
#include "UIButton.h"
#include <Radaz.TouchInput/Components/TouchableComponent.h>
#include <engine/drawing/Camera.h>

namespace Radaz::UI::Components
{

// A knob between two ends. It is wherever the finger is, and observers hear the new value, a float, each time it changes.
//
//     <copy of="Prefabs/UI/Slider" name="Volume"><UISlider MaxValue="10" InitialRatio="0.7"/></copy>
class UISlider : public Patterns::Observer::SubjectObserver, public TouchInput::ITouchable
{
public:
	Ref<UIButton> MinButton, MaxButton;        // move it down and up, by a step each time
	Ref<SceneObject> MinBound, MaxBound;
	float MinValue = 0, MaxValue = 1;
	float ValueVelocity = 0.4f;                // of those buttons, share a second: a step lasts one frame
	Ref<SceneObject> Slider;                   // the knob
	Radaz::TouchInput::TouchPriority TouchPriority = Radaz::TouchInput::TouchPriority::Interface6;
	bool SwallowsTouches = true;
	Ref<Engine::Camera> Camera;                // none: GUICamera
	float InitialRatio = 0.5f;
	bool IsHorizontal = true;
	bool UseMultiTouches = true;

	float Ratio() const { return _ratio; }     // 0 to 1
	virtual void SetRatio(float ratio);
	float CurrentValue() const { return MinValue + _ratio * (MaxValue - MinValue); }
	void SetCurrentValue(float value) { SetRatio(MaxValue == MinValue ? 0 : (value - MinValue) / (MaxValue - MinValue)); }
	bool IsHeld() const { return m_Touch && !m_Touch->GetTouchHandler().ClaimedTouches().empty(); }

	bool OnTouchBegan(const TouchInput::TouchEvent& touch) override;
	void OnTouchEnded(const TouchInput::TouchEvent&) override;
	void OnTouchMoved(const TouchInput::TouchEvent& touch) override { UpdateRatio(touch); }

protected:
	void OnWake() override;
	void OnDestroy() override;
	virtual void UpdateRatio(const TouchInput::TouchEvent& touch);

private:
	void ListenTo(UIButton* button, float direction);
	float Along(glm::vec3 point) const { return IsHorizontal ? point.x : point.y; }

	std::unique_ptr<TouchInput::Components::TouchableComponent> m_Touch;
	float _ratio = 0.5f;

	FIELDS(MinButton, MaxButton, MinBound, MaxBound, MinValue, MaxValue, ValueVelocity, Slider, TouchPriority, SwallowsTouches, Camera, InitialRatio,
		IsHorizontal, UseMultiTouches)
};

}
