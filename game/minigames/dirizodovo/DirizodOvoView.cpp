#include "DirizodOvoView.h"
#include <engine/physics2d/Physics2D.h>
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::DirizodOvo
{

REGISTER(DirizodOvoView)

void DirizodOvoView::OnViewLoaded(const SharedParameters& parameters)
{
	CustomCameraView::OnViewLoaded(parameters);
	m_Config = ZazuRazarConfigurationValues::Loaded<ZazuRazarConfigurationValues>();
	Owner().Add<TuningMenu>()->Offer(*m_Config);
	m_Units = Physics2D::ClaimUnitsPerMetre(0.5f);
	m_PattyManager->OnGameLost.Add(this, &DirizodOvoView::OnGameLost);
	ResetRound();
	GoToStartGameView(Parameters::Make());
}

void DirizodOvoView::OnViewClosed()
{
	m_Units.End();
	CustomCameraView::OnViewClosed();
}

void DirizodOvoView::StartRound()
{
	m_PattyManager->StartGame();
	if (IsBeginner()) m_Hint->Show();
}

void DirizodOvoView::StopRound()
{
	m_PattyManager->StopGame();
	m_ClosingSequence->Stop();
	m_Hint->Leave();
}

void DirizodOvoView::ResetRound()
{
	m_ClosingSequence->Reset();
	m_PattyManager->Reset();
	m_Diner->Reset();
}

void DirizodOvoView::OnGameLost()
{
	m_Hint->Leave();
	KeepBest(m_PattyManager->Score()); // whoever goes home now has it, too
	m_ClosingSequence->Play({this, [this] { EndRound(m_PattyManager->Score()); }});
}

}
