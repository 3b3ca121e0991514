#pragma once
#include "BlackHole.h"
#include "DashLesson.h"
#include "VozezAzuZizaObstacleController.h"
#include "WallCombo.h"
#include "WallStars.h"
#include <game/frame/cameras/FollowCamera.h>
#include <game/frame/faces/Onlookers.h>
#include <game/frame/gains/Gain.h>
#include <game/frame/TrovaparkView.h>
#include <game/frame/stage/Audience.h>

namespace RadazTrovapark::VozezAzuZiza
{

// Comet Weave: a comet is sent from wall to wall, past hungry thorns of ice.
class VozezAzuZizaView : public TrovaparkView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	const eGames* GameKey() const override { return &eGames::ZIVUD_OVAVA; }
	bool IsBeginner() const override; // who has hardly got past a thorn
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override;

private:
	void OnDashed(int side);
	void OnWallReached(int side);
	void CallOut(int side);
	void OnEnergyReached(VozezAzuZizaObstacle& energy);
	void OnNearlyHit(VozezAzuZizaObstacle& obstacle);
	void OnObstacleHit(VozezAzuZizaObstacle& obstacle);

	Ref<VozezAzuZizaPlayerController> m_PlayerController;
	Ref<VozezAzuZizaObstacleController> m_ObstacleController;
	Ref<VozezAzuZizaColorController> m_ColorController;
	Ref<CometLook> m_Look;
	Ref<WallCombo> m_Combo;
	Ref<WallStars> m_WallStars;
	Ref<BlackHole> m_BlackHole;
	Ref<Gain> m_WallGain, m_EnergyGain;
	Ref<LocalizedPulseText> m_ComboName; // below the points, also those of the next walls
	Ref<FollowCamera> m_Camera;
	Ref<Animator> m_Host;
	std::vector<Ref<Audience>> m_Fans;
	Ref<DashLesson> m_Lesson;
	std::vector<Ref<SceneObject>> m_OnlyPretty; // slow devices do without

	Ref<Onlookers> m_Onlookers;

	FIELDS(m_PlayerController, m_ObstacleController, m_ColorController, m_Look, m_Combo, m_WallStars, m_BlackHole, m_WallGain, m_EnergyGain, m_ComboName, m_Camera, m_Host,
		m_Fans, m_Lesson, m_OnlyPretty)
};

}
