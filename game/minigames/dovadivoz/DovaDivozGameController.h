#pragma once
#include "DovaDivozBackgroundController.h"
#include "DovaDivozCameraController.h"
#include "DovaDivozPlayerController.h"
#include "DovaDivozScoreController.h"
#include <Radaz.Utilities/Timer.h>
#include <engine/animation/Animator.h>
#include <engine/animation/Curve.h>

namespace RadazTrovapark::DovaDivoz
{

// A round: sends one ring after the other round the tower, and decides what a landing and a hit mean.
class DovaDivozGameController : public Component
{
public:
	Event<int> GameOver; // with the score

	void ResetGame();         // everything as before a round
	void PlayButtonPressed(); // the round begins
	void StopGame();          // and ends without a word, for the player goes home

	const DovaDivozPlatform* NextPlatform() const; // the lowest one that the hopper hasn't landed on; none before a round

protected:
	void OnWake() override;
	void OnPhysicsStep() override;
	void OnDestroy() override;

private:
	void SpawnPlatform();
	float NextPlatformSpeed() const;
	void StartMovingNextPlatform();

	void PlayerLandedOnPlatform(DovaDivozPlatform& platform);
	void LandPerfectly(DovaDivozPlatform& platform);
	void BreakCombo();
	void PulseGlow(DovaDivozPlatform& platform);
	void StopGlow();
	void NudgeTower(glm::vec3 by); // from the top down

	void PlayerHitByPlatform(DovaDivozPlatform& platform);
	void ShowWholeTower(float height);

	Ref<DovaDivozPlatform> m_OriginalPlatform; // a template
	Ref<DovaDivozPlatform> m_FirstPlatform;    // the floor
	Ref<DovaDivozPlayerController> m_Player;
	Ref<DovaDivozCameraController> m_CameraController;
	Ref<DovaDivozScoreController> m_ScoreController;
	Ref<DovaDivozAudioController> m_AudioController;
	Ref<DovaDivozBackgroundController> m_Background;
	Ref<Animator> m_ComboEffect;
	Ref<Material> m_PlatformGlowMaterial;
	Curve m_PulseGlowCurve; // how much a perfect landing glows, over 0 to 1

	std::vector<Ref<DovaDivozPlatform>> m_Platforms;      // from the bottom up
	std::vector<Ref<DovaDivozPlatform>> m_ComboPlatforms; // landed on perfectly, one after the other
	Ref<DovaDivozPlatform> m_LastLandedPlatform;
	Radaz::Utilities::Timer m_NextPlatformTimer;
	size_t m_CurrentPlatformIndex = 0; // the last one that has set out
	float m_TimeElapsed = 0;
	bool m_IsPlayingGame = false;

	FIELDS(m_OriginalPlatform, m_FirstPlatform, m_Player, m_CameraController, m_ScoreController, m_AudioController, m_Background, m_ComboEffect,
		m_PlatformGlowMaterial, m_PulseGlowCurve)
};

}
