#pragma once
#include "MusicalRing.h"
#include <engine/core/Routine.h>

namespace RadazTrovapark::Gallery
{

// Moves the host about the pile: he stands on a ring, wherever it goes, and flies in an arc to another.
class HoppingHost : public Component
{
public:
	void StandOn(MusicalRing& ring, float side); // so far from its middle
	bool IsSlidingOff() const { return m_Ring && m_Ring->Tilt() > MusicalRing::Steep; }
	bool IsAt(glm::vec2 place) const;

	// To the ring, which may move meanwhile: so far from its middle, and so far above its top. Then he stands nowhere.
	Routine FlyTo(Ref<MusicalRing> ring, float side, float above, bool turnsOver);

protected:
	void OnFrame() override;

private:
	void PutAt(glm::vec2 feet, float turn); // turns about his middle

	Ref<MusicalRing> m_Ring;
	float m_Side = 0;

	FIELDS()
};

}
