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
#include <game/frame/hints/DragHint.h>
#include <game/frame/TrovaparkView.h>
#include <game/frame/stage/PopIn.h>

namespace RadazTrovapark::Direde
{

// Windy Arrows: one aims beside the middle of a target and lets the wind do the rest, against the clock.
class ArrowsView : public TrovaparkView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;
	const eGames* GameKey() const override { return &eGames::ARROWS; }
	eStartGameButtonActionState GetStartGameButtonActionState() const override { return eStartGameButtonActionState::BUTTON_DOWN_TO_START; }
	void StartRound() override;
	void StopRound() override;
	void ResetRound() override;

private:
	void OnAimBegins();
	void OnAimIsLed();
	void OnAimEnds(glm::vec2 aim);
	void OnArrived(glm::vec2 place);
	void OnHit(glm::vec2 place);
	void OnMissed(glm::vec2 place);
	void Celebrate(int middlesInRow);
	void OnFollowDone();
	void OnWindRises();
	void LetStormBegin();
	void ShowWhereAimed(glm::vec2 aim, glm::vec2 wind);
	void ShowHintSoon();
	void ShowHint();
	void HideHint();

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
	Ref<Burst> m_HitBurst, m_Fireworks;
	Ref<LocalizedPulseText> m_Praise;
	Ref<PopIn> m_Clock;                   // during a round
	Ref<Hints::DragHint> m_Hint;

	bool m_NeedsHint = false; // how to aim, until the finger does it
	int m_MissesInRow = 0, m_MiddlesInRow = 0;

	FIELDS(m_TargetingController, m_WindController, m_Projectile, m_ShootingCamera, m_ScoreController, m_Meadow, m_Board, m_BoardRadius, m_AimedHere, m_Dots, m_Gains, m_HitBurst, m_Fireworks, m_Praise,
		m_Clock, m_Hint)
};

}
