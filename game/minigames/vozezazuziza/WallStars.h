#pragma once
#include <game/frame/effects/Burst.h>

namespace RadazTrovapark::VozezAzuZiza
{

// Where the comet hits a wall it leaves a star in the rock, and all of them stay lit: the way up is a string of one's own hits.
class WallStars : public Component
{
public:
	void Stamp(int side, float height);
	void Reset();

private:
	std::vector<Ref<SceneObject>> m_Stars; // taken in turn
	Ref<Burst> m_Sparks;

	size_t m_Next = 0;

	FIELDS(m_Stars, m_Sparks)
};

}
