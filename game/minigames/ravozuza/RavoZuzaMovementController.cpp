/*
 * Turns drags into whole cells and glides the slide to its goal. MoveBy sets goal and start, and
 * each Step then places it by the time passed, until the place equals the goal.
 */
#include "RavoZuzaMovementController.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::RavoZuza
{

REGISTER(RavoZuzaMovementController)

void RavoZuzaMovementController::Move(glm::vec2 drag)
{
	// A drag of 100 units at 0.0358 is 3.58, so 4 cells; a short one rounds to 0 and MoveBy
	// ignores it.
	const glm::ivec2 cells(glm::roundEven(drag * m_StepSize));
	MoveBy(std::abs(drag.x) > std::abs(drag.y) ? glm::ivec2(cells.x, 0) : glm::ivec2(0, cells.y));
}

// It counts from where the slab is going to: of quick strokes none is lost.
void RavoZuzaMovementController::MoveBy(glm::ivec2 cells)
{
	if (m_IsLocked || cells == glm::ivec2(0)) return;
	auto& audio = Radaz::Audio::AudioManager::Instance();
	// Rounded, since Stop may have left the goal between two cells.
	const glm::ivec2 goal = glm::ivec2(glm::round(m_Goal)) + cells;
	// A goal out of bounds is refused whole, not shortened: from x = 12, two cells right would be
	// 14, beyond 13.
	if (!SlideBounds::Has(goal)) return audio.PlaySFX(m_EdgeSFX);
	m_From = Place();
	m_Goal = goal;
	m_Time = 0;
	audio.PlaySFX(m_SlideSFX);
	OnMoved();
}

void RavoZuzaMovementController::Step()
{
	if (!IsMoving()) return;
	m_Time += Time::Frame();
	// The last step takes the goal itself, because IsMoving compares exactly.
	const glm::vec2 place = m_Time < LERP_TIME ? glm::mix(m_From, m_Goal, Eased(Ease::Default, m_Time / LERP_TIME)) : m_Goal;
	Owner().SetLocalPosition(PlaceOf(place));
}

void RavoZuzaMovementController::Reset()
{
	m_From = m_Goal = {0, 0};
	Owner().SetLocalPosition({0, 0, 0});
	Owner().ShowHereAtOnce();
}

}
