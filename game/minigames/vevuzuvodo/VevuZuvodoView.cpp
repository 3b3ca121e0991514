#include "VevuZuvodoView.h"
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::VevuZuvodo
{

REGISTER(VevuZuvodoView)

namespace { constexpr float TimeToSeeHimJump = 1.3f; }

void VevuZuvodoView::OnViewLoaded(const SharedParameters& parameters)
{
	RunGameView::OnViewLoaded(parameters);
	Owner().Add<TuningMenu>()->Offer(*VevuZuvodoWheelSpeedProgression::Loaded<VevuZuvodoWheelSpeedProgression>());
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

void VevuZuvodoView::OnLost() { EndRun(TimeToSeeHimJump); }

}
