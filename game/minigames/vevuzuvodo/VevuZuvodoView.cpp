/*
 * Ties the round's start, stop and reset in the frame to the game controller. Each override lets
 * TrovaparkView do its part first, then passes the step on. The way back is the controller's Lost
 * event, which ends the run.
 */
#include "VevuZuvodoView.h"
#include <Radaz.Audio/AudioManager.h>
#include <game/frame/scores/HighScoreManager.h>
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::VevuZuvodo
{

REGISTER(VevuZuvodoView)

namespace { constexpr int FirstPlanet = 40; } // points, of which PLAY itself brings the first ten

void VevuZuvodoView::OnViewLoaded(const SharedParameters& parameters)
{
	TrovaparkView::OnViewLoaded(parameters);
	TuningMenu& menu = *Owner().Add<TuningMenu>();
	menu.Offer(VevuZuvodoWheelSpeedProgression::Document());
	menu.Offer(VevuZuvodoObstacleProgression::Document());
	menu.Offer(VevuZuvodoDartProgression::Document());
	m_Controller->Lost.Add(this, &VevuZuvodoView::OnLost);
	// The planet is set up before the start view opens, so it is there behind it; StartRound only
	// sets the game going.
	m_Controller->SetUpNewGame();
	GoToStartGameView(Parameters::Make());
}

void VevuZuvodoView::StartRound()
{
	TrovaparkView::StartRound();
	m_Controller->StartGameFromStartScreen(IsBeginner());
}

void VevuZuvodoView::StopRound()
{
	TrovaparkView::StopRound();
	m_Controller->Stop();
}

void VevuZuvodoView::ResetRound()
{
	TrovaparkView::ResetRound();
	m_Controller->SetUpNewGame();
	Radaz::Audio::AudioManager::Instance().PlaySFX("QZJ_VevuZuvodo_NewPlanet");
}

void VevuZuvodoView::OnLost() { EndRun(); }
// A best score of 39 still counts as a beginner's, 40 no longer does.
bool VevuZuvodoView::IsBeginner() const { return HighScoreManager::Instance().LoadAllTimeHighScore(*GameKey()) < FirstPlanet; }

}
