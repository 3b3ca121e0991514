/*
 * Brings a small crab in below the lead, and takes it out again when it bumps. It then stays
 * behind under the other parent, and Gone follows three seconds later.
 */
#include "SmallCrab.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::ZizoZover
{

REGISTER(SmallCrab)

namespace { constexpr float DEATH_COOLDOWN = 3; }

void SmallCrab::Initialize(SceneObject& cameraParent, SceneObject& deathParent)
{
	m_CameraParent = &cameraParent;
	m_DeathParent = &deathParent;
}

void SmallCrab::SetUp(glm::vec3 leadPosition, int color)
{
	Owner().SetParent(m_CameraParent, Keep::World);
	Owner().SetPosition(leadPosition - glm::vec3(0, UNIT, 0));
	Owner().SetActive(true);
	Owner().GetBelow<CrabPaint>()->SetRampIndex(color);
	SetAlive(true);
	Animations().PlaySpawn();
}

void SmallCrab::ResetObject()
{
	Crab::ResetObject();
	// Also drops a Gone that is still waiting, so a crab that was reset isn't reported later.
	Tweens::Kill(this);
	Owner().SetActive(false);
}

void SmallCrab::ObstacleHit(Collider& obstacle)
{
	Crab::ObstacleHit(obstacle);
	SetAlive(false);
	Owner().SetParent(m_DeathParent, Keep::World);
	Tween::Delay(this, DEATH_COOLDOWN, [this] { Gone(*this); });
}

}
