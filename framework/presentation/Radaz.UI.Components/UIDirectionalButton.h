#pragma once
#include "UIButton.h"
#include <Radaz.TouchInput/Components/TouchableComponent.h>

namespace Radaz::UI::Components
{

enum class UIButtonDirection { None, Left, Right };

// A pad of two halves: the one below the finger presses its button. Observers are told the direction. It needs a 3D collider.
class UIDirectionalButton : public TouchInput::BaseTouchable, public TouchInput::ITouchable
{
public:
	Radaz::TouchInput::TouchPriority TouchPriority = Radaz::TouchInput::TouchPriority::Lowest;
	bool SwallowsTouches = true;
	bool UseMultiTouches = true;
	Ref<UIButton> ButtonLeft, ButtonRight;

	UIButtonDirection CurrentDirection() const { return m_Direction; }
	void SetCurrentDirection(UIButtonDirection direction); // presses that half, as a finger does
	void UpdateDirection(glm::vec3 place);                 // presses what lies at a place of the world

	bool OnTouchBegan(const TouchInput::TouchEvent& touch) override;
	void OnTouchMoved(const TouchInput::TouchEvent& touch) override;
	void OnTouchEnded(const TouchInput::TouchEvent&) override { SetCurrentDirection(UIButtonDirection::None); }

protected:
	void OnStart() override;
	void OnDestroy() override;

private:
	std::unique_ptr<TouchInput::Components::TouchableComponent> m_Touch;
	UIButtonDirection m_Direction = UIButtonDirection::None;

	FIELDS(TouchPriority, SwallowsTouches, UseMultiTouches, ButtonLeft, ButtonRight)
};

}
