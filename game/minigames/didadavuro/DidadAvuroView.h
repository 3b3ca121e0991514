/*
 * Declares the view that holds a round of the game together: it owns the round's state, speed,
 * hints and timers, and directs player, level, camera, hearts and effects through references. The
 * base class calls the overrides for loading, start, stop and reset, and the level's landmarks
 * drive the rest through the private handlers. ResetRound brings the state back to its beginning,
 * and StartRound sets what depends on the player's experience.
 */
#pragma once
#include "Bystanders.h"
#include "DidadAvuroCamera.h"
#include "DidadAvuroLives.h"
#include "ShapePreview.h"
#include <engine/animation/Timeline.h>
#include <game/frame/gains/Gain.h>
#include <game/frame/hints/DragHint.h>
#include <game/frame/TrovaparkView.h>

namespace RadazTrovapark::DidadAvuro
{

// Shape Shifter: a jelly slides along a track, and is pulled into the shape of the next gate.
class DidadAvuroView : public TrovaparkView, public Radaz::SeededRandom::ISeed
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	const eGames* GameKey() const override { return &eGames::DIVUZOV; }
	eStartGameButtonActionState GetStartGameButtonActionState() const override { return eStartGameButtonActionState::BUTTON_DOWN_TO_START; }
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override;
	// The level gets the new generator with the next ResetRound, not at once.
	void SeedRandom(Radaz::SeededRandom::Random& random) override { m_Random = random.GetRandomInstance(*this); }

	float CurrentSpeed() const; // units a second

protected:
	void OnPhysicsStep() override;

private:
	// RIDING goes to FALLING on a bridge or to OUT at a gate. Only ResetRound leads back.
	enum class State { RIDING, FALLING, OUT };
	// UP makes the jelly taller and narrower, DOWN wider and lower.
	enum class Pull { NONE, UP, DOWN };

	Pull MissingPull() const;
	void ShowPull(Pull pull);
	void AddPassiveScore();
	void Fall();
	void CheckForFall();

	void OnReached(DidadAvuroLandmark& landmark);
	void Land();
	void OnGateReached(DidadAvuroGate& gate);
	void OnGatePassed(DidadAvuroGate& gate);
	void OnGateHit(DidadAvuroGate& gate);
	void OnLevelPassed(DidadAvuroLandmark& finish);
	void LightUpTrack();
	void OnPlayerFell();
	void Die();
	void GoToGameOver(float after);
	void ShowRails(bool isOnBridge);

	Ref<DidadAvuroLevelController> m_LevelController;
	Ref<DidadAvuroPlayer> m_PlayerController;
	Ref<DidadAvuroCamera> m_CameraController;
	Ref<DidadAvuroLives> m_Lives;
	Ref<ShapePreview> m_ShapePreview;
	Ref<Bystanders> m_Bystanders;
	Ref<Gain> m_GateGain, m_LevelGain;
	Ref<LocalizedPulseText> m_Praise;
	Ref<Hints::DragHint> m_Hint;
	Ref<Burst> m_Confetti, m_Drops, m_PoolBalls;
	Ref<ClipPlayer> m_HeartLostFeedback;
	Ref<SceneObject> m_RailSparks;
	Ref<Timeline> m_DeathTimeline;
	Ref<Material> m_TrackMaterial;

	std::shared_ptr<Radaz::SeededRandom::Random> m_Random;
	State m_State = State::RIDING;
	int m_CurrentLevel = 1;
	// 1 while riding, 0.5 in a fall, and -0.25 once a fall has reached the bridge's end.
	float m_SpeedPart = 1; // of the usual one
	int m_Lessons = 0;     // gates before which a beginner is still shown how to pull
	bool m_IsNewToBridges = false;
	Pull m_ShownPull = Pull::NONE; // by a hand
	// While this is set, each riding step checks the width against the rails.
	bool m_IsOnBridge = false;
	float m_UntilPassiveScore = 0; // seconds
	// Seconds since the fall began; the height follows from it.
	float m_FallTime = 0;

	FIELDS(m_LevelController, m_PlayerController, m_CameraController, m_Lives, m_ShapePreview, m_Bystanders, m_GateGain, m_LevelGain, m_Praise, m_Hint, m_Confetti, m_Drops, m_PoolBalls,
		m_HeartLostFeedback, m_RailSparks, m_DeathTimeline, m_TrackMaterial)
};

}
