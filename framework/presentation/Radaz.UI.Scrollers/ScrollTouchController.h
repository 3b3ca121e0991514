#pragma once
#include "ScrollStates.h"
#include <Radaz.TouchInput/BaseTouchable.h>
#include <Radaz.TouchInput/Components/TouchableComponent.h>

namespace Radaz::UI::Scrollers
{

class ScrollItemController;

// The area in which a list can be dragged, on an object with a collider. That has to lie nearer to the camera than the list,
// or drags that begin on an entry are never heard of.
class ScrollTouchController : public TouchInput::BaseTouchable, public TouchInput::ITouchable
{
public:
	bool DraggingOutsideCancels = true;      // a finger that slides off beside the list lets it go
	bool HandleMutipleTouch = true;
	bool CancelPreviousTouches = true;       // a new finger takes over
	glm::vec2 DragDeltaTolerance{10, 10};    // units that a finger may move before it scrolls; x for lists from left to right
	float TouchFactor = 1;                   // how much further than the finger the list goes

	ScrollTouchStates TouchState() const { return m_TouchState; }
	ScrollTouchSubStates TouchSubState() const { return m_TouchSubState; }
	glm::vec3 DragPositionOffSet() const { return Owner().Position() + glm::vec3(m_Way, 0); } // where the area would be if the finger had taken it along
	void CancelTouches();

	bool OnTouchBegan(const TouchInput::TouchEvent& touch) override;
	void OnTouchMoved(const TouchInput::TouchEvent& touch) override;
	void OnTouchEnded(const TouchInput::TouchEvent& touch) override;

protected:
	void OnStart() override;
	void OnDestroy() override;

private:
	bool IsTouchInsideCollider(glm::vec3 place) const; // beside the list; along it a finger may go anywhere
	bool BeginsToScroll(glm::vec2 way) const;

	Ref<Scrollers::ScrollItemController> ScrollItemController;
	std::unique_ptr<TouchInput::Components::TouchableComponent> m_Touch;
	ScrollTouchStates m_TouchState = ScrollTouchStates::TouchStart;
	ScrollTouchSubStates m_TouchSubState = ScrollTouchSubStates::TouchFail;
	glm::vec3 m_BeganAt{0};
	glm::vec2 m_Way{0}; // that the last finger has gone, times TouchFactor

	FIELDS(ScrollItemController, DraggingOutsideCancels, HandleMutipleTouch, CancelPreviousTouches, DragDeltaTolerance, TouchFactor)
};

}
