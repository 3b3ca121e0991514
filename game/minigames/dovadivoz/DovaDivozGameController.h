#pragma once
#include "DovaDivozBackgroundController.h"
#include "DovaDivozCameraController.h"
#include "DovaDivozPlayerController.h"
#include "DovaDivozScoreController.h"
#include "DovaDivozTower.h"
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
	void PlayButtonPressed(); // the round begins
	void StopGame();          // and ends without a word, for the player goes home

	const DovaDivozPlatform* NextPlatform(int after = 0) const; // the lowest one that the hopper hasn't landed on; none before a round

protected:
	void OnWake() override;
	void OnPhysicsStep() override;
	void OnDestroy() override;

private:
	void PlayerLandedOnPlatform(DovaDivozPlatform& platform);
	void LandPerfectly(DovaDivozPlatform& platform);
	void BreakCombo();

	void PlayerHitByPlatform(DovaDivozPlatform& platform);
	void ShowWholeTower(float height);

	Ref<DovaDivozPlatform> m_FirstPlatform; // the floor
	Ref<DovaDivozTower> m_Tower;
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

	FIELDS(m_FirstPlatform, m_Tower, m_Player, m_CameraController, m_ScoreController, m_AudioController, m_Background, m_ComboEffect, m_ComboSparks, m_HitStars, m_Boing)
};

}
