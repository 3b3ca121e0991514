/*
 * Turns the events of burst blocks and ended falls into points on the screen, words of praise and
 * the onlookers' moods. The handlers are added once on waking and stay; m_IsTrackingScore decides
 * whether they do anything, so events outside a round leave no trace here.
 */
#include "DovozOdevoScoreController.h"
#include "ZovIrorConfig.h"
#include <engine/core/Whims.h>

namespace RadazTrovapark::DovozOdevo
{

REGISTER(DovozOdevoScoreController)

using GameEvents::GameEventDispatcher;

namespace
{

constexpr std::array m_RewardStrings{"ZOV_IROR_MILESTONE_02", "ZOV_IROR_MILESTONE_03", "ZOV_IROR_MILESTONE_04", "ZOV_IROR_MILESTONE_05", "ZOV_IROR_MILESTONE_06", "ZOV_IROR_MILESTONE_07"};
constexpr float JoyTime = 1.2f;

}

void DovozOdevoScoreController::OnWake()
{
	m_Babies->Watch(*m_Bee);
	GameEventDispatcher::AddEventHandler<DovozOdevoPieceDestroyedEvent>({this, &DovozOdevoScoreController::OnPieceDestroyed});
	GameEventDispatcher::AddEventHandler<DovozOdevoBallScoreEvent>({this, &DovozOdevoScoreController::OnBallScored});
}

void DovozOdevoScoreController::StartTrackingScore()
{
	m_IsTrackingScore = true;
	m_Babies->Rest();
}

void DovozOdevoScoreController::StopTrackingScore()
{
	m_IsTrackingScore = false;
	// A cheer may still have its delayed Rest pending, which would wipe out the startled look.
	Tweens::Kill(this);
	m_Babies->Show("startled");
}

void DovozOdevoScoreController::OnPieceDestroyed(const DovozOdevoPieceDestroyedEvent& piece)
{
	if (m_IsTrackingScore) m_BlockPoints->At(piece.Position, piece.ScoreEarned);
}

void DovozOdevoScoreController::OnBallScored(const DovozOdevoBallScoreEvent& fall)
{
	if (!m_IsTrackingScore) return;
	// A fall of 3 layers at 20 points a layer shows 60.
	m_FallPoints->At(fall.Position, fall.LayersFallen * ZovIrorConfig::Values().PointsPerLayerFallen);
	m_RewardIndex = Whims().Other(m_RewardIndex, int(m_RewardStrings.size()));
	m_RewardText->PulseText(Radaz::UI::Components::Text::LocalizedTextUtility::GetLocalizedText(m_RewardStrings[size_t(m_RewardIndex)], ""));
	Cheer();
}

void DovozOdevoScoreController::Cheer()
{
	m_Babies->Show("cheer");
	// A new cheer replaces the pending rest: with falls at 0 s and 1 s the babies rest at 2.2 s,
	// not at 1.2 s.
	Tweens::Kill(this);
	Tween::Delay(this, JoyTime, [this] { m_Babies->Rest(); });
}

}
