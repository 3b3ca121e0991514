#pragma once
#include "RavoZuzaConstants.h"
#include <engine/audio/AudioClip.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/core/Event.h>

namespace RadazTrovapark::RavoZuza
{

// Where the slide may go: as many places as the board has cells.
struct SlideBounds
{
	static constexpr glm::ivec2 Lowest{-11, -17}, Highest{13, 19};
	static bool Has(glm::ivec2 place) { return glm::clamp(place, Lowest, Highest) == place; }
};

// The slide that carries slab and piece: it goes from cell to cell, along one side at a time.
class RavoZuzaMovementController : public Component
{
public:
	static constexpr float LERP_TIME = 0.2f; // seconds, however far it goes

	Event<> OnMoved;

	void Move(glm::vec2 drag); // in units of the screen
	void MoveBy(glm::ivec2 cells);
	void Reset(); // where it lies at first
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
	float m_Time = 0; // of this way
	bool m_IsLocked = true;

	FIELDS(m_StepSize, m_SlideSFX, m_EdgeSFX)
};

}
