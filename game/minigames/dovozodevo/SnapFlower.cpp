/*
 * Opens the mouth wide while the bee is near the edge on this object's side, and starts a clip
 * only when that changes.
 */
#include "SnapFlower.h"
#include <game/frame/cameras/SeenPlace.h>

namespace RadazTrovapark::DovozOdevo
{

REGISTER(SnapFlower)

namespace { constexpr float NearEdge = 0.3f; } // from the tower's axis

void SnapFlower::OnEnable() { Open(false); }

void SnapFlower::OnFrame()
{
	const glm::vec3 bee = m_Bee->Position();
	// Equal signs mean the same side: -0.2 times -2 is above zero, -0.2 times 2 is not.
	const bool isNearEdge = glm::length(glm::vec2(bee.x, bee.z)) > NearEdge && SeenPlace(bee).x * Owner().Position().x > 0;
	if (isNearEdge != m_IsWideOpen) Open(isNearEdge);
}

void SnapFlower::Open(bool isWide)
{
	m_IsWideOpen = isWide;
	m_Mouth->Play(isWide ? "OpensWide" : "Waits");
}

}
