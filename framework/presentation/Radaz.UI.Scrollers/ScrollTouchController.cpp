/*
 * Follows a finger on the list's area and hands its way to the ScrollItemController as start, move
 * and end. A touch begins undecided, turns into a scroll once it has gone far enough along the
 * list, and may then slide outside, after which its moves are dropped. While an entry of the list
 * is being dragged, new touches and moves are ignored.
 */
#include "ScrollItemController.h"
#include "ScrollTouchController.h"
#include <engine/core/Time.h>

namespace Radaz::UI::Scrollers
{

REGISTER(ScrollTouchController)

void ScrollTouchController::OnStart()
{
	m_Touch = std::make_unique<TouchInput::Components::TouchableComponent>(*this, false);
	m_Touch->GetTouchHandler().HandleMultipleTouch = HandleMutipleTouch;
	m_Touch->GetTouchHandler().ShouldCancelPreviousTouches = CancelPreviousTouches;
	m_Touch->RegisterTouchComponent(ScrollItemController->TouchPriority());
}

void ScrollTouchController::OnDestroy()
{
	BaseTouchable::OnDestroy();
	if (m_Touch) m_Touch->UnregisterTouchComponent();
}

void ScrollTouchController::CancelTouches() { if (m_Touch) m_Touch->GetTouchHandler().CancelAllTouches(); }

bool ScrollTouchController::OnTouchBegan(const TouchInput::TouchEvent& touch)
{
	if (!IsActive() || !ScrollItemController || ScrollItemController->IsItemContainerDragged()) return false;
	m_TouchState = ScrollTouchStates::TouchStart;
	m_TouchSubState = ScrollTouchSubStates::TouchFail;
	m_BeganAt = ScrollItemController->PlaceOf(touch);
	m_Way = {0, 0};
	return ScrollItemController->OnTouchStart(*this);
}

void ScrollTouchController::OnTouchMoved(const TouchInput::TouchEvent& touch)
{
	if (!ScrollItemController || ScrollItemController->IsItemContainerDragged() || m_TouchSubState == ScrollTouchSubStates::TouchOutside) return;
	const glm::vec3 place = ScrollItemController->PlaceOf(touch);
	// Measured from where the touch began, not from the last move, so it is the whole way. The
	// tolerance below is held against the unscaled one.
	m_Way = glm::vec2(place - m_BeganAt) * TouchFactor;
	if (m_TouchSubState == ScrollTouchSubStates::TouchFail)
	{
		if (!BeginsToScroll(glm::vec2(place - m_BeganAt))) return;
		m_TouchState = ScrollTouchStates::TouchMove;
		m_TouchSubState = ScrollTouchSubStates::TouchScroll;
	}
	// This move is still passed on; later ones stop at the check above until a new touch begins.
	if (DraggingOutsideCancels && !IsTouchInsideCollider(place)) m_TouchSubState = ScrollTouchSubStates::TouchOutside;
	ScrollItemController->OnTouchMoved(*this, m_Way);
}

// Rather along the list than across it, and far enough for no slip of the finger.
bool ScrollTouchController::BeginsToScroll(glm::vec2 way) const
{
	const bool isVertical = ScrollItemController->IsVertical();
	const float along = std::abs(isVertical ? way.y : way.x), across = std::abs(isVertical ? way.x : way.y);
	// In a vertical list with a tolerance of 10 and a ratio of 0.5, a way of (3, 12) scrolls,
	// since 3 < 6, while (8, 12) does not.
	return glm::length(way) > (isVertical ? DragDeltaTolerance.y : DragDeltaTolerance.x) && across < along * ScrollItemController->MaxScrollableAngleRatio();
}

void ScrollTouchController::OnTouchEnded(const TouchInput::TouchEvent&)
{
	m_TouchState = ScrollTouchStates::TouchEnd;
	// The substate still tells here whether the touch scrolled, so both states are reset only
	// after this call.
	if (ScrollItemController) ScrollItemController->OnTouchEnd(*this);
	m_TouchState = ScrollTouchStates::TouchFail;
	m_TouchSubState = ScrollTouchSubStates::TouchFail;
}

bool ScrollTouchController::IsTouchInsideCollider(glm::vec3 place) const
{
	const Bounds bounds = Need<Collider>().Bounds();
	return ScrollItemController->IsVertical() ? place.x >= bounds.min.x && place.x <= bounds.max.x : place.y >= bounds.min.y && place.y <= bounds.max.y;
}

}
