#include "VevuZuvodoView.h"
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::VevuZuvodo
{

REGISTER(VevuZuvodoView)

void VevuZuvodoView::OnViewLoaded(const SharedParameters& parameters)
{
	RunGameView::OnViewLoaded(parameters);
	TuningMenu& menu = *Owner().Add<TuningMenu>();
	menu.Offer(*VevuZuvodoWheelSpeedProgression::Loaded<VevuZuvodoWheelSpeedProgression>());
	menu.Offer(*VevuZuvodoObstacleProgression::Loaded<VevuZuvodoObstacleProgression>());
	menu.Offer(*VevuZuvodoDartProgression::Loaded<VevuZuvodoDartProgression>());
	m_Controller->Lost.Add(this, &VevuZuvodoView::OnLost);
	ResetRound();
	GoToStartGameView(Parameters::Make());
}

void VevuZuvodoView::StartRound()
{
	RunGameView::StartRound();
	m_Controller->StartGameFromStartScreen(IsBeginner());
}

void VevuZuvodoView::StopRound()
{
	RunGameView::StopRound();
	m_Controller->Stop();
}

void VevuZuvodoView::ResetRound()
{
	RunGameView::ResetRound();
	m_Controller->SetUpNewGame();
}

void VevuZuvodoView::OnLost() { EndRun(); }

}
