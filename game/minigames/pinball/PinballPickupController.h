#pragma once
#include "PinballBallController.h"
#include "PinballCamera.h"
#include "PinballTarget.h"
#include <game/frame/gains/Gain.h>

namespace RadazTrovapark::Pinball
{

// Keeps exactly one target over the table.
class PinballPickupController : public Component
{
public:
	void Init();
	void ResetPickups(); // none is there until the next one comes
	void SpawnTarget();
	void BringTarget(); // to where its limits are now, with all its time
	void OnGameOver();
	PinballTarget* Target() const { return m_ActiveTargets.empty() ? nullptr : m_ActiveTargets.front().Get(); }

private:
	PinballTarget* CreateTarget();
	int Worth(glm::vec2 place) const;
	bool IsInReach(glm::vec2 place) const;
	void OnTargetDestroyed(PinballPickup* target);
	void OnTargetReleased(PinballTarget* target);

	Ref<PinballBallController> m_Balls;
	Ref<PinballCamera> m_Camera;
	Ref<PinballTarget> m_TargetTemplate;
	Ref<SceneObject> m_TopLeftSpawnLimit, m_BotRightSpawnLimit;
	std::vector<Ref<SceneObject>> m_Throws; // where flippers throw the ball from
	Ref<Gain> m_Points;

	std::unique_ptr<Radaz::Patterns::Pooling::Generic::Pool<PinballTarget*>> m_TargetPool;
	std::vector<Ref<PinballTarget>> m_ActiveTargets;

	FIELDS(m_Balls, m_Camera, m_TargetTemplate, m_TopLeftSpawnLimit, m_BotRightSpawnLimit, m_Throws, m_Points)
};

}
