/*
 * Holds the state of a round and runs it in physics steps, while the view decides when a round
 * begins and ends. The view calls Init once on load, ResetGame from its reset, and OnGameStart and
 * OnGameOver around the play. Word goes back through the two events.
 */
#pragma once
#include "VodevIdavFiring.h"
#include "VodevIdavObjectProvider.h"
#include "VodevIdavScoreController.h"
#include <engine/physics3d/Colliders3D.h>
#include <game/frame/motion/CameraShakeController.h>

namespace RadazTrovapark::VodevIdav
{

// The rules of a round: the balls on the table, the clock, the bombs that fall.
class VodevIdavGameController : public Component
{
public:
	// The view answers this by ending the run, so the controller needs no reference to it.
	Event<> TimeIsUp;
	Event<VodevIdavBall&> BombFalls;

	void Init();
	void ResetGame();
	void OnGameStart();
	void OnGameOver();
	VodevIdavBall& GetPoolBall(bool isBomb);
	// This is the live list and not a copy, so a loop over it must not add or remove balls.
	const std::vector<Ref<VodevIdavBall>>& Balls() const { return m_Balls; } // all that are not in the pool
	float TimeLeft() const { return m_TimeLeft; }
	// The reference is followed without a check, so it has to be set in the scene.
	VodevIdavFiring& Cue() const { return *m_FiringController; }

protected:
	void OnPhysicsStep() override;

private:
	void OnBallRecycled(VodevIdavBall& ball);
	void HandleEvent(const MergeBallEvent& event);
	void OnMaxSizeReached(glm::vec3 place);
	void OnAddedTimeDone();
	void InitializeBoardBalls();
	void UpdateClock();
	void UpdateBombs();
	void SpawnBomb();
	glm::vec3 OnBoard(glm::vec3 place) const; // not within the rails

	Ref<VodevIdavFiring> m_FiringController;
	Ref<VodevIdavObjectProvider> m_ObjectPool;
	Ref<VodevIdavScoreController> m_ScoreController;
	Ref<CameraShakeController> m_CameraShake;
	Ref<BoxCollider3D> m_BoardCollider;
	Ref<AddTimeTextController> m_AddedTimeText;

	std::vector<Ref<VodevIdavBall>> m_Balls;
	bool m_GameStarted = false, m_SpawnedFirstBomb = false;
	float m_TimeLeft = 0, m_CurrentBombTime = 0;
	int m_Round = 0;

	FIELDS(m_FiringController, m_ObjectPool, m_ScoreController, m_CameraShake, m_BoardCollider, m_AddedTimeText)
};

}
