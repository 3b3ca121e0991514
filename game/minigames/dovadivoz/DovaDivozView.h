#pragma once
#include "DovaDivozBackgroundController.h"
#include "DovaDivozCameraController.h"
#include "DovaDivozPlayerController.h"
#include "DovaDivozScoreController.h"
#include "DovaDivozTower.h"
#include <engine/animation/Animator.h>
#include <engine/audio/AudioClip.h>
#include <game/frame/TrovaparkView.h>
#include <game/frame/effects/Burst.h>
#include <game/frame/hints/TapHint.h>

namespace RadazTrovapark::DovaDivoz
{

// Tower Hop: rings swing round a tower, and a hopper jumps onto one after the other. Here stands what a landing and a hit mean,
// and what everybody does then.
class DovaDivozView : public TrovaparkView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	void LoseFocus(const SharedParameters& parameters) override;
	const eGames* GameKey() const override { return &eGames::ZUZIVI_VEDUZ; }
	bool IsBeginner() const override; // who hasn't got beyond the first rings yet
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override;

	const DovaDivozPlatform* NextPlatform(int after = 0) const; // the lowest one that the hopper hasn't landed on; none before a round

protected:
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
	Ref<Hints::TapHint> m_TapHint;
	Ref<AudioClip> m_Ambiance; // the wind behind the game-over screen

	Ref<DovaDivozPlatform> m_LastLandedPlatform;
	DovaDivozTower::Platforms m_ComboPlatforms; // landed on perfectly, one after the other

	FIELDS(m_FirstPlatform, m_Tower, m_Player, m_CameraController, m_ScoreController, m_AudioController, m_Background, m_ComboEffect, m_ComboSparks, m_HitStars,
		m_Boing, m_TapHint, m_Ambiance)
};

}
