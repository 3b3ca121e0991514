/*
 * Joins the block game to the frame for level games: loading sets the gravity, listens for both
 * outcomes, resets the round and then opens the start screen. A won level ends with a payoff
 * sequence, a lost one without.
 */
#include "DiveruVivarView.h"
#include <Radaz.Audio/AudioManager.h>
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

// Whoever leaves in the middle of the intro hears no more of it in the menu.
void DiveruVivarView::OnViewClosed()
{
	LevelGameView::OnViewClosed();
	Radaz::Audio::AudioManager::Instance().StopAllAudio();
}

void DiveruVivarView::ShowLevelComplete(int level)
{
	// Each win gets its own copy, which must know the win sequence before EndLevel receives it.
	auto* payoff = Copy(*m_PayoffSequence, &Owner());
	payoff->Initialize(*m_WinSequence);
	EndLevel(level, true, payoff);
}

}
