/*
 * Declares the view that owns the course of a round and holds the parts it connects. The base
 * class drives it through the overridden methods, while the parts report back through events, and
 * the game-over sequencer through Reload.
 */
#pragma once
#include "MagnetFace.h"
#include "RidazEdizoCubeOutOfBounds.h"
#include "RidazEdizoGameOverSequencer.h"
#include "RidazEdizoGlobalProgressHandler.h"
#include "RidazEdizoLevelProgressTracker.h"
#include "Studio.h"
#include <engine/core/Claims.h>
#include <game/frame/gameover/LevelGameView.h>
#include <game/frame/hints/DragHint.h>

namespace RadazTrovapark::RidazEdizo
{

// Cube Catcher: with a magnet one brings sleepy cubes into the cells of a picture, until it is whole. Nobody can lose.
class RidazEdizoView : public LevelGameView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	const eGames* GameKey() const override { return &eGames::DEDER_EZER; }
	// Goes up as soon as a picture is complete, not when the next one is laid.
	int LevelToPlay() const override { return m_GlobalProgressHandler->Level(); }
	bool IsSolvedLevelABest() const override { return false; }
	eStartGameButtonActionState GetStartGameButtonActionState() const override { return eStartGameButtonActionState::SWIPE_TO_START; }
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override;
	// Called by the sequencer after its cubes have dropped out of sight, since the reset takes
	// them for the new level.
	void Reload(); // the next picture, and the start screen

private:
	static constexpr const char* CAMERA_TAG = "RidazEdizoCamera"; // under which others find it

	void Initialize();
	void OnGroupPlaced(int count);
	void OnLevelCompleted();
	void ShowHint();
	void HideHint() { m_Hint->Leave(); }

	Ref<Camera> m_GameCamera;
	Ref<ScoopMover> m_Scoop;
	Ref<MagnetFace> m_MagnetFace;
	Ref<RidazEdizoCubeSpawner> m_CubeSpawner;
	Ref<RidazEdizoPixelGenerator> m_PixelGenerator;
	Ref<RidazEdizoCubeOutOfBounds> m_OutOfBounds;
	Ref<RidazEdizoLevelProgressTracker> m_LevelProgressTracker;
	Ref<RidazEdizoGlobalProgressHandler> m_GlobalProgressHandler;
	// A template: each finished level gets its own copy, so no flags or cube places carry over.
	Ref<RidazEdizoGameOverSequencer> m_GameOverSequencer;
	Ref<Studio> m_Studio;
	Ref<Hints::DragHint> m_Hint;

	// Kept as members so that they last as long as the view. The second is claimed on low-end
	// devices only.
	Claim m_Gravity, m_PhysicsStep;

	FIELDS(m_GameCamera, m_Scoop, m_MagnetFace, m_CubeSpawner, m_PixelGenerator, m_OutOfBounds, m_LevelProgressTracker, m_GlobalProgressHandler, m_GameOverSequencer, m_Studio, m_Hint)
};

}
