/*
 * Marks each hit with the next star of a fixed ring, which must hold at least one; when all are
 * used, the oldest moves up to the new place.
 */
#include "WallStars.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::VozezAzuZiza
{

REGISTER(WallStars)

namespace
{

constexpr float StarFromMiddle = 2.13f, EdgeFromMiddle = 1.95f;
constexpr float GrowTime = 0.14f;

}

void WallStars::Stamp(int side, float height)
{
	SceneObject& star = *m_Stars[m_Next];
	m_Next = (m_Next + 1) % m_Stars.size();
	star.SetPosition({StarFromMiddle * float(side), height, star.Position().z});
	star.ShowHereAtOnce();
	star.SetActive(true);
	// Growth left from its earlier use must not run against the new one.
	Tweens::Kill(&star);
	Tween::Appear(&star, 1, GrowTime);
	m_Sparks->At({EdgeFromMiddle * float(side), height, star.Position().z});
}

void WallStars::Reset() { for (const auto& star : m_Stars) star->SetActive(false); }

}
