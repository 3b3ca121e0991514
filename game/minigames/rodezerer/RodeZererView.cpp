#include "RodeZererView.h"
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::RodeZerer
{

REGISTER(RodeZererView)

void RodeZererView::OnViewLoaded(const SharedParameters& parameters)
{
	RunGameView::OnViewLoaded(parameters);
	m_Config = RodeZererLevelConfigs::Loaded<RodeZererLevelConfigs>();
	Owner().Add<TuningMenu>()->Offer(*m_Config);
	m_Score->UpdateScore(0);
	m_PlayerContext->Failed.Add(this, &RodeZererView::OnFail);
	m_PlayerContext->Initialize();
	GoToStartGameView(Parameters::Make());
}

void RodeZererView::StartRound()
{
	RunGameView::StartRound();
	m_PlayerContext->StartGame(IsBeginner());
}

void RodeZererView::ResetRound()
{
	RunGameView::ResetRound();
	m_PlayerContext->Reset();
	m_Rescue->Reset();
}

void RodeZererView::OnFail()
{
	m_Rescue->Miss();
	EndRun();
}

}
