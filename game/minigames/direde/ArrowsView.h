#pragma once
#include "Meadow.h"
#include "ProjectileController.h"
#include "ScoreController.h"
#include "ShootingCamera.h"
#include "TargetingController.h"
#include "WindController.h"
#include <game/frame/effects/Burst.h>
#include <game/frame/faces/Onlookers.h>
#include <game/frame/gains/Gain.h>
#include <game/frame/run/RunGameView.h>
#include <game/frame/stage/PopIn.h>

namespace RadazTrovapark::Direde
{

// Windy Arrows: one aims beside the middle of a target and lets the wind do the rest, against the clock.
class ArrowsView : public RunGameView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	const eGames* GameKey() const override { return &eGames::ARROWS; }
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override;

private:
	void OnAimBegins();
	void OnAimIsGivenUp();
	void OnAimEnds(glm::vec2 aim);
	void OnArrived(glm::vec2 place);
	void OnHit(glm::vec2 place);
	void OnMissed(glm::vec2 place);
	void OnFollowDone();
	void OnTimeIsUp();
	void LetStormBegin();
	void ShowWhereAimed(glm::vec2 aim, glm::vec2 wind);

	Ref<TargetingController> m_TargetingController;
	Ref<WindController> m_WindController;
	Ref<ProjectileController> m_Projectile;
	Ref<ShootingCamera> m_ShootingCamera;
	Ref<ScoreController> m_ScoreController;
	Ref<Meadow> m_Meadow;
	Ref<SceneObject> m_Board;
	float m_BoardRadius = 0.79f;
	Ref<SceneObject> m_AimedHere;
	std::vector<Ref<SceneObject>> m_Dots; // from there to the arrow
	std::vector<Ref<Gain>> m_Gains;       // by ring, the outermost first
	Ref<Burst> m_HitBurst;
	std::vector<Ref<PopIn>> m_Displays;   // of time and wind, during a round

	FIELDS(m_TargetingController, m_WindController, m_Projectile, m_ShootingCamera, m_ScoreController, m_Meadow, m_Board, m_BoardRadius, m_AimedHere, m_Dots, m_Gains, m_HitBurst,
		m_Displays)
};

}
