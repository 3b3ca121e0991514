/*
 * Runs the rounds of the climbing game and hands them on to the player context and the rescue.
 * When the player context reports a fail, the rescue counts the miss and the run ends.
 */
#include "RodeZererView.h"
#include <game/frame/scores/HighScoreManager.h>
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::RodeZerer
{

REGISTER(RodeZererView)

namespace { constexpr int PointsAtFirstLedge = 3 * RodeZererNode::Points; }

void RodeZererView::OnViewLoaded(const SharedParameters& parameters)
{
	TrovaparkView::OnViewLoaded(parameters);
	Owner().Add<TuningMenu>()->Offer(RodeZererLevelConfigs::Document());
	m_Score->UpdateScore(0);
	m_PlayerContext->Failed.Add(this, &RodeZererView::OnFail);
	m_PlayerContext->Initialize();
	GoToStartGameView(Parameters::Make());
}

// Read anew from the all-time high score at each start. A best of exactly PointsAtFirstLedge
// already counts as experienced.
bool RodeZererView::IsBeginner() const { return HighScoreManager::Instance().LoadAllTimeHighScore(*GameKey()) < PointsAtFirstLedge; }

void RodeZererView::StartRound()
{
	TrovaparkView::StartRound();
	m_PlayerContext->StartGame(IsBeginner());
}

void RodeZererView::ResetRound()
{
	TrovaparkView::ResetRound();
	m_PlayerContext->Reset();
	m_Rescue->Reset();
}

void RodeZererView::OnFail()
{
	m_Rescue->Miss();
	EndRun();
}

}
