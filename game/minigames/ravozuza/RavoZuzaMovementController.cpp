#include "RavoZuzaMovementController.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::RavoZuza
{

REGISTER(RavoZuzaMovementController)

namespace
{

constexpr int Rim = 1; // cells that the mat is larger than the board, on all sides
constexpr glm::ivec2 BoardEnd{RavoZuzaConstants::GRID_WIDTH - 1 + Rim, RavoZuzaConstants::GRID_HEIGHT - 1 + Rim};

}

SlideBounds::SlideBounds(const std::vector<glm::ivec2>& piece) : lowest(-Rim - piece.at(0)), highest(BoardEnd - piece.at(0))
{
	for (const glm::ivec2 cell : piece)
	{
		lowest = glm::max(lowest, -Rim - cell);
		highest = glm::min(highest, BoardEnd - cell);
	}
}

glm::ivec2 RavoZuzaMovementController::Move(glm::vec2 drag)
{
	const bool isSideways = std::abs(drag.x) > std::abs(drag.y);
	const glm::vec2 way = drag * m_StepSize;
	const glm::ivec2 cells = isSideways ? glm::ivec2(int(way.x), 0) : glm::ivec2(0, int(way.y));
	MoveBy(cells);
	return cells;
}

// It counts from where the slab is going to: of quick strokes none is lost.
void RavoZuzaMovementController::MoveBy(glm::ivec2 cells)
{
	if (m_IsLocked || cells == glm::ivec2(0)) return;
	auto& audio = Radaz::Audio::AudioManager::Instance();
	const glm::ivec2 goal = glm::ivec2(glm::round(m_Goal)) + cells;
	if (!m_Bounds.Has(goal)) return audio.PlaySFX(m_EdgeSFX);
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
	const glm::vec2 place = m_Time < LERP_TIME ? glm::mix(m_From, m_Goal, Eased(Ease::Default, m_Time / LERP_TIME)) : m_Goal;
	Owner().SetLocalPosition(PlaceOf(place));
}

void RavoZuzaMovementController::Reset(const std::vector<glm::ivec2>& piece)
{
	m_Bounds = SlideBounds(piece);
	m_From = m_Goal = {0, 0};
	Owner().SetLocalPosition({0, 0, 0});
	Owner().ShowHereAtOnce();
}

}
