#pragma once
#include "DovaDivozBackgroundController.h"
#include "DovaDivozCameraController.h"
#include "DovaDivozPlayerController.h"
#include "DovaDivozScoreController.h"
#include "DovaDivozTower.h"
#include "FastRingWarning.h"
#include <engine/animation/Animator.h>
#include <game/frame/effects/Burst.h>

namespace RadazTrovapark::DovaDivoz
{

// The rules of a round: what a landing and a hit mean, and what everybody does then.
class DovaDivozGameController : public Component
{
public:
	Event<int> GameOver; // with the score

	void ResetGame();         // everything as before a round
	void PlayButtonPressed(bool isBeginner); // the round begins
	void StopGame();          // and ends without a word, for the player goes home

	const DovaDivozPlatform* NextPlatform(int after = 0) const; // the lowest one that the hopper hasn't landed on; none before a round
	bool IsWaiting() const { return m_Tower->IsWaiting(); } // for a beginner's first hop

protected:
	void OnWake() override;
	void OnPhysicsStep() override;
	void OnDestroy() override;

private:
	bool WaitsForHop(const DovaDivozPlatform& next) const;
	void PlayerLandedOnPlatform(DovaDivozPlatform& platform);
	void LandPerfectly(DovaDivozPlatform& platform);
	void BreakCombo();

	void PlayerHitByPlatform(DovaDivozPlatform& platform);
	void ShowWholeTower(float height);

	Ref<DovaDivozPlatform> m_FirstPlatform; // the floor
	Ref<DovaDivozTower> m_Tower;
	Ref<FastRingWarning> m_Warning;
	Ref<DovaDivozPlayerController> m_Player;
	Ref<DovaDivozCameraController> m_CameraController;
	Ref<DovaDivozScoreController> m_ScoreController;
	Ref<DovaDivozAudioController> m_AudioController;
	Ref<DovaDivozBackgroundController> m_Background;
	Ref<Animator> m_ComboEffect;
	Ref<Burst> m_ComboSparks, m_HitStars;
	Ref<SceneObject> m_Boing; // a word for the hit

	Ref<DovaDivozPlatform> m_LastLandedPlatform;
	DovaDivozTower::Platforms m_ComboPlatforms; // landed on perfectly, one after the other
	bool m_IsPlayingGame = false;
	bool m_IsLearning = false; // until the first landing

	FIELDS(m_FirstPlatform, m_Tower, m_Warning, m_Player, m_CameraController, m_ScoreController, m_AudioController, m_Background, m_ComboEffect, m_ComboSparks, m_HitStars,
		m_Boing)
};

}
