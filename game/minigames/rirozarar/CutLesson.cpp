/*
 * Decides whether the lesson on cutting is due, by looking for jelly above a folded drill that is
 * playing.
 */
#include "CutLesson.h"
#include <engine/physics3d/Physics3D.h>

namespace RadazTrovapark::RiroZArar
{

REGISTER(CutLesson)

namespace { constexpr float LooksAhead = 4, ClearOfTeeth = 0.7f; } // units

bool CutLesson::IsNeeded() const
{
	if (!m_Drill->IsPlaying() || m_Drill->IsCutting()) return false;
	// The box is 4.7 high and its middle 1.65 above the drill, so it reaches from 0.7 below to 4
	// above.
	const glm::vec3 middle = m_Drill->Owner().Position() + glm::vec3(0, (LooksAhead - ClearOfTeeth) / 2, 0);
	bool hasJelly = false;
	for (const auto& met : Physics3D::OverlapBox(middle, {0.1f, LooksAhead + ClearOfTeeth, 0.1f}, {1, 0, 0, 0}))
	{
		// Leaves at once, so a shutter outweighs jelly whichever is met first.
		if (met->Get<Shutter>()) return false; // between its teeth nobody may begin to cut
		hasJelly |= met->Get<Jelly>() != nullptr;
	}
	return hasJelly;
}

}
