/*
 * Ties the parts of the tower game to the phases of a round. The parts are referred to and not
 * made here, while the claims, the delay after a fall and the flag for the first round are the
 * view's own state.
 */
#pragma once
#include "BeeCatch.h"
#include "DovozOdevoBackgroundVerticalScroller.h"
#include "DovozOdevoBee.h"
#include "DovozOdevoCameraHeightController.h"
#include "DovozOdevoRotationHint.h"
#include "DovozOdevoScoreController.h"
#include "DovozOdevoSpawnController.h"
#include "ZovIrorConfig.h"
#include <engine/core/Claims.h>
#include <game/frame/TrovaparkView.h>
#include <game/frame/turning/CameraRotator.h>

namespace RadazTrovapark::DovozOdevo
{

// Honey Tower: one bursts blocks under a bee and turns the tower, so that she falls deep, but not off it.
class DovozOdevoView : public TrovaparkView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	const eGames* GameKey() const override { return &eGames::ZOV_IROR; }
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override;

private:
	void ClaimPhysics();
	void OnBallFell(const DovozOdevoBallFellEvent& fell);
	void PlayFailSequence();

	Ref<DovozOdevoScoreController> m_ScoreController;
	Ref<DovozOdevoCameraHeightController> m_HeightController;
	Ref<DovozOdevoBackgroundVerticalScroller> m_VerticalScroller;
	Ref<CameraRotator> m_CameraRotator;
	Ref<DovozOdevoSpawnController> m_SpawnController;
	Ref<DovozOdevoRotationHint> m_Hint;
	Ref<DovozOdevoBee> m_Bee;
	Ref<BeeCatch> m_FailSequence;

	// Assigned anew by ClaimPhysics at loading and after each update of the configuration.
	Claim m_Gravity, m_SleepThreshold;
	// Runs from the fall to the fail sequence, unless StopRound kills it.
	Tween m_Fall;
	// Cleared by StartRound and left alone by ResetRound, so it tells the first round from its
	// repeats.
	bool m_IsFirstLoop = true;

	FIELDS(m_ScoreController, m_HeightController, m_VerticalScroller, m_CameraRotator, m_SpawnController, m_Hint, m_Bee, m_FailSequence)
};

}
