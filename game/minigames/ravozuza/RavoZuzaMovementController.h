#pragma once
#include "RavoZuzaConstants.h"
#include <engine/audio/AudioClip.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/core/Event.h>

namespace RadazTrovapark::RavoZuza
{

// Where the slide may go: all of the piece stays on the mat.
struct SlideBounds
{
	static constexpr glm::ivec2 MostPlaces{RavoZuzaConstants::GRID_WIDTH + 2, RavoZuzaConstants::GRID_HEIGHT + 2};
	glm::ivec2 lowest{0}, highest{0};

	SlideBounds() = default;
	explicit SlideBounds(const std::vector<glm::ivec2>& piece);
	bool Has(glm::ivec2 place) const { return glm::clamp(place, lowest, highest) == place; }
};

// The slide that carries slab and piece: it goes from cell to cell, along one side at a time.
class RavoZuzaMovementController : public Component
{
public:
	static constexpr float LERP_TIME = 0.2f; // seconds, however far it goes

	Event<> OnMoved;

	glm::ivec2 Move(glm::vec2 drag); // in units of the screen; answers so many cells
	void MoveBy(glm::ivec2 cells);
	void Reset(const std::vector<glm::ivec2>& piece); // where it lies at first
	void Step(); // one physics step on
	void Stop() { m_Goal = m_From = Place(); }
	void SetLocked(bool isLocked) { m_IsLocked = isLocked; } // fingers move nothing

	bool IsMoving() const { return Place() != m_Goal; }
	glm::vec2 Place() const { return CellOf(Owner().LocalPosition()); }
	glm::ivec2 Goal() const { return m_Goal; }

private:
	float m_StepSize = 0.0358f; // cells for each unit of a drag
	Ref<AudioClip> m_SlideSFX, m_EdgeSFX;

	glm::vec2 m_From{0}, m_Goal{0};
	SlideBounds m_Bounds;
	float m_Time = 0; // of this way
	bool m_IsLocked = true;

	FIELDS(m_StepSize, m_SlideSFX, m_EdgeSFX)
};

}
