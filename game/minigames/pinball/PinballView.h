#pragma once
#include "PinballBallController.h"
#include "PinballCamera.h"
#include "PinballLevelController.h"
#include "PinballPickupController.h"
#include <engine/core/Claims.h>
#include <game/frame/TrovaparkView.h>
#include <game/frame/events/GameEventDispatcher.h>
#include <game/frame/faces/Onlookers.h>
#include <game/frame/hints/TapHint.h>
#include <game/frame/stage/PopIn.h>

namespace RadazTrovapark::Pinball
{

// Pinball Climb: a tower of pinball tables, from hatch to hatch upwards. A round ends when the clock or a target has run out, or
// when the ball is lost.
class PinballView : public TrovaparkView, public Radaz::SeededRandom::ISeed
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	void OnViewClosed() override;
	const eGames* GameKey() const override { return &eGames::PINBALL; }
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override;
	void SeedRandom(Radaz::SeededRandom::Random& random) override { m_Random = random.GetRandomInstance(*this); }

protected:
	void OnPhysicsStep() override;
	void OnLateFrame() override;

private:
	void HandleEvent(const GameEvents::BaseGameEvent& gameEvent);
	void OnTargetHit(const GameEvents::ScoreEvent& hit);
	void OnLevelComplete();
	void EnterLevel() { m_LevelMarks->SetPosition({0, m_LevelController->LevelStart(), 0}); }
	void OnGameOver();
	void ShowTime();

	Ref<PinballInput> m_Inputs;
	Ref<PinballBallController> m_BallController;
	Ref<PinballPickupController> m_PickUpController;
	Ref<PinballLevelController> m_LevelController;
	Ref<PinballCamera> m_PinBallCamera;
	Ref<SceneObject> m_LevelMarks; // what stands at the same place in each level
	Ref<Onlookers> m_Spectators;
	Ref<SceneObject> m_SeenBall; // by them
	Ref<Gain> m_AddedTime;       // flies to the clock
	Ref<TextMesh> m_TimeDisplay;
	Ref<PopIn> m_Clock;
	std::vector<Ref<Hints::TapHint>> m_TapHints;

	std::shared_ptr<Radaz::SeededRandom::Random> m_Random;
	Claim m_Gravity, m_Units;
	PinballConfigData m_Configs;
	float m_TotalTime = 0; // seconds of the whole round, with those that were gained
	int m_ShownSeconds = -1;

	FIELDS(m_Inputs, m_BallController, m_PickUpController, m_LevelController, m_PinBallCamera, m_LevelMarks, m_Spectators, m_SeenBall, m_AddedTime, m_TimeDisplay, m_Clock, m_TapHints)
};

}
