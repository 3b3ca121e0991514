/*
 * Shows a single star for bumps in quick succession, halfway between the first place and the
 * latest.
 */
#include "BumpStar.h"
#include <engine/animation/ClipPlayer.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::ZizoZover
{

REGISTER(BumpStar)

namespace
{

constexpr double AtOnce = 0.05; // seconds
constexpr float SizeOfOne = 0.5f, SizeOfMore = 0.17f, LargestSize = 1.2f;

}

void BumpStar::Hit(glm::vec2 place)
{
	const double now = Time::SinceStart();
	if (now - m_LastHit > AtOnce)
	{
		m_Hits = 0;
		m_FirstPlace = place;
	}
	m_LastHit = now;
	++m_Hits;
	Owner().SetActive(true);
	Owner().SetPosition({(place + m_FirstPlace) / 2.f, Owner().Position().z});
	// One hit gives 0.5, two 0.67, five 1.18; the sixth would give 1.35 and is held at 1.2.
	Owner().SetLocalScale(std::min(SizeOfOne + SizeOfMore * float(m_Hits - 1), LargestSize));
	Owner().ShowHereAtOnce(); // not on its way from the last bump
	Need<ClipPlayer>().Play();
}

}
