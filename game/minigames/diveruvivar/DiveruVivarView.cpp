#include "DiveruVivarView.h"
#include <engine/physics3d/Physics3D.h>
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::DiveruVivar
{

REGISTER(DiveruVivarView)
REGISTER(DiveruVivarPayoffSequence)

void DiveruVivarView::OnViewLoaded(const SharedParameters& parameters)
{
	LevelGameView::OnViewLoaded(parameters);
	Owner().Add<TuningMenu>()->Offer(Progression::DiveruVivarProgression::Document());
	m_Gravity = Physics3D::ClaimGravity({0, -15, 0});
	m_Controller->LevelComplete.Add(this, &DiveruVivarView::ShowLevelComplete);
	m_Controller->LevelLost.Add(this, &DiveruVivarView::ShowLevelLost);
	ResetRound();
	GoToStartGameView(Parameters::Make());
}

void DiveruVivarView::ShowLevelComplete(int level)
{
	auto* payoff = Copy(*m_PayoffSequence, &Owner());
	payoff->Initialize(*m_WinSequence);
	EndLevel(level, true, payoff);
}

}
