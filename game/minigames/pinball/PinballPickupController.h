/*
 * Owns the target pool and the list of targets in play. Init must run before SpawnTarget or
 * BringTarget, which both draw from the pool. A hit target calls back here to be replaced, without
 * help from outside.
 */
#pragma once
#include "PinballBallController.h"
#include "PinballTarget.h"
#include <game/frame/gains/Gain.h>

namespace RadazTrovapark::Pinball
{

// Keeps exactly one target over the table.
class PinballPickupController : public Component
{
public:
	void Init();
	void SpawnTarget();
	void BringTarget(); // to where its limits are now, with all its time
	void OnGameOver();
	// Null after Init until the first spawn, so callers must check.
	PinballTarget* Target() const { return m_ActiveTargets.empty() ? nullptr : m_ActiveTargets.front().Get(); }

private:
	void ResetPickups();
	PinballTarget* CreateTarget();
	void OnTargetDestroyed(PinballPickup* target);
	void OnTargetReleased(PinballTarget* target);

	Ref<PinballBallController> m_Balls;
	Ref<PinballTarget> m_TargetTemplate;
	Ref<SceneObject> m_TopLeftSpawnLimit, m_BotRightSpawnLimit;
	Ref<Gain> m_Points;

	std::unique_ptr<Radaz::Patterns::Pooling::Generic::Pool<PinballTarget*>> m_TargetPool;
	std::vector<Ref<PinballTarget>> m_ActiveTargets;

	FIELDS(m_Balls, m_TargetTemplate, m_TopLeftSpawnLimit, m_BotRightSpawnLimit, m_Points)
};

}
