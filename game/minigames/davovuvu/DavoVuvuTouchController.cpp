/*
 * Turns a finger's path into steps of one cell up, down, left or right. Distance is measured from
 * m_LastTouchPosition, which a new touch or UpdateLastTouchPosition sets; until then, a finger
 * beyond SWIPE_DISTANCE asks for a move with each event.
 */
#include "DavoVuvuTouchController.h"
#include <game/frame/cameras/TouchPlace.h>

namespace RadazTrovapark::DavoVuvu
{

REGISTER(DavoVuvuTouchController)

void DavoVuvuTouchController::Initialize(Callback<glm::ivec2> startMove)
{
	m_StartMove = std::move(startMove);
	BeginTouching();
}

bool DavoVuvuTouchController::OnTouchBegan(const TouchEvent& touch)
{
	m_LastTouchPosition = m_TouchPosition = PlaceOf(touch);
	return true;
}

// A quick finger gets far in a frame: what counts is the direction that it took first.
void DavoVuvuTouchController::OnTouchMoved(const TouchEvent& touch)
{
	const glm::vec2 before = std::exchange(m_TouchPosition, PlaceOf(touch));
	// A jump from (0, 0) to (60, 30) makes 68 steps. At step 23 x passes 20 while y is about 10,
	// so it goes right; the end point alone would give up, as y is tested first.
	const int steps = int(glm::distance(before, m_TouchPosition)) + 1; // of a unit at most
	for (int step = 1; step <= steps; ++step)
	{
		const glm::ivec2 direction = DirectionTo(glm::mix(before, m_TouchPosition, float(step) / float(steps)));
		if (direction != glm::ivec2(0)) return m_StartMove(direction);
	}
}

glm::ivec2 DavoVuvuTouchController::DirectionTo(glm::vec2 place) const
{
	const glm::vec2 way = place - m_LastTouchPosition;
	if (std::abs(way.y) > SWIPE_DISTANCE) return {0, way.y > 0 ? 1 : -1};
	if (std::abs(way.x) > SWIPE_DISTANCE) return {way.x > 0 ? 1 : -1, 0};
	return {0, 0};
}

}
