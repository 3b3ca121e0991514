#pragma once
#include "TouchHandler.h"
#include <engine/core/Calls.h>
#include <engine/core/Component.h>
#include <engine/core/Event.h>

namespace Radaz::TouchInput
{

// Makes an object touchable without a class of its own: others listen to its events, or its scene lists what to call.
//
//     <TouchHandlerBehaviour><_handler SwallowsTouches="true" _priority="Medium"/><_touchStarted>...</_touchStarted></TouchHandlerBehaviour>
class TouchHandlerBehaviour : public Component, public ITouchHandler
{
public:
	Event<ITouchHandler&, const TouchEvent&> TouchStarted, TouchMoved, TouchEnded, TouchCancelled;
	std::function<bool(const TouchEvent&)> Filter; // false: that finger isn't wanted

	SceneObject& Owner() const override { return Component::Owner(); }
	bool FingerBegin(const TouchEvent& touch) override;
	void FingerCancel(const TouchEvent& touch) override;
	void FingerEnd(const TouchEvent& touch) override;
	void FingerMove(const TouchEvent& touch) override;

protected:
	void OnWake() override { _handler.Delegate = this; }
	void OnEnable() override;
	void OnDisable() override;

private:
	TouchHandler _handler;
	Calls _touchStarted, _touchMoved, _touchEnded, _touchCancelled;

	FIELDS(_handler, _touchStarted, _touchMoved, _touchEnded, _touchCancelled)
};

}
