#pragma once
#include "BaseTouchComponent.h"

namespace Radaz::TouchInput::Components
{

enum class TouchableComponentState { TouchBegan, TouchMoved, TouchEnded, TouchCancel };

// Hands on all that fingers do on its object. Each touch ends once, however it ends.
class TouchableComponent : public BaseTouchComponent
{
public:
	template <class Touchable> TouchableComponent(Touchable& owner, bool swallowsTouches) : BaseTouchComponent(owner, swallowsTouches), DraggableObj(&owner) {}

	TouchableComponentState TouchComponentState = TouchableComponentState::TouchCancel;

	bool FingerBegin(const TouchEvent& touch) override;
	void FingerCancel(const TouchEvent& touch) override;
	void FingerEnd(const TouchEvent& touch) override;
	void FingerMove(const TouchEvent& touch) override;

private:
	Ref<ITouchable> DraggableObj;
};

}
