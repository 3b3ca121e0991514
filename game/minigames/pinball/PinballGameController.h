#pragma once
#include "PinballBallController.h"
#include "PinballCamera.h"
#include "PinballLevelController.h"
#include "PinballPickupController.h"
#include "PinballScoreController.h"
#include <game/frame/faces/Onlookers.h>
#include <game/frame/stage/PopIn.h>

namespace RadazTrovapark::Pinball
{

// A round: it ends when the clock or a target has run out, or when the ball is lost.
class PinballGameController : public Component
{
public:
	static constexpr const char* ON_LEVEL_COMPLETE_EVENT_KEY = "ON_LEVEL_COMPLETE_EVENT_KEY";

	Event<> RoundIsOver;

	void Init(Radaz::SeededRandom::Random& random);
	void OnGameStart();
	void StopGame(); // in the middle of it
	int CurrentScore() const { return m_ScoreController->GetCurrentScore(); }

protected:
	void OnPhysicsStep() override;
	void OnLateFrame() override;
	void OnDestroy() override;

private:
	void HandleEvent(const GameEvents::BaseGameEvent& gameEvent);
	void OnTargetHit(const GameEvents::ScoreEvent& hit);
	void OnLevelComplete();
	void EnterLevel();
	void OnGameOver();
	void ShowTime();

	Ref<PinballInput> m_Inputs;
	Ref<PinballBallController> m_BallController;
	Ref<PinballScoreController> m_ScoreController;
	Ref<PinballPickupController> m_PickUpController;
	Ref<PinballLevelController> m_LevelController;
	Ref<PinballCamera> m_PinBallCamera;
	Ref<SceneObject> m_LevelMarks; // what stands at the same place in each level
	Ref<Onlookers> m_Spectators;
	Ref<SceneObject> m_SeenBall; // by them
	Ref<Gain> m_AddedTime; // flies to the clock
	Ref<TextMesh> m_TimeDisplay;
	Ref<PopIn> m_Clock;

	PinballConfigData m_Configs;
	bool m_HasStarted = false;
	float m_TimeLeft = 0;
	int m_ShownSeconds = -1;

	FIELDS(m_Inputs, m_BallController, m_ScoreController, m_PickUpController, m_LevelController, m_PinBallCamera, m_LevelMarks, m_Spectators, m_SeenBall, m_AddedTime, m_TimeDisplay, m_Clock)
};

}
