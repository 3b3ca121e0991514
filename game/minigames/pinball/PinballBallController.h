#pragma once
#include "Gulp.h"
#include "PinballBall.h"
#include <Radaz.Patterns/Pooling/Pool.h>

namespace RadazTrovapark::Pinball
{

// Launches the ball, and takes it away when it has fallen past the flippers.
class PinballBallController : public Component
{
public:
	Event<PinballBall*> m_OnMainBallAssigned;

	void Init(Callback<> onLastBallDestroyed);
	void ResetController();
	void LaunchBall();
	PinballBall* MainBall() const { return m_ActiveBalls.empty() ? nullptr : m_ActiveBalls.front().Get(); }

protected:
	void OnPhysicsStep() override;

private:
	PinballBall* CreateBall();
	void Nudge(PinballBall& ball, float heightAboveFlippers);
	void OnBallDestroyed(PinballBall* ball);
	void OnReleaseBall(PinballBall* ball);

	Ref<PinballBall> m_BallTemplate;
	Ref<SceneObject> m_SpawnZone;
	Ref<SceneObject> m_DeathThreshold; // whoever is below it is lost
	Ref<SceneObject> m_LastChance;     // and below this one nearly
	Ref<Gulp> m_Gulp;

	std::vector<Ref<PinballBall>> m_ActiveBalls;
	std::unique_ptr<Radaz::Patterns::Pooling::Generic::Pool<PinballBall*>> m_BallPool;
	Callback<> m_OnLastBallDestroyed;
	bool m_IsNearlyLost = false;
	float m_StuckTime = 0;

	FIELDS(m_BallTemplate, m_SpawnZone, m_DeathThreshold, m_LastChance, m_Gulp)
};

}
