/*
 * Ties a ride to the view's rounds. Loading sets up physics, listens to score and game, and
 * initializes the game; each round then starts, stops and resets it along with the ambient sound
 * and the lesson. When the game reports the end, the view stops the round, keeps the score and
 * goes on to the game over view.
 */
#include "RiderView.h"
#include "RiderAudioController.h"
#include <engine/physics2d/Physics2D.h>
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::Rider
{

REGISTER(RiderView)

namespace { constexpr int FirstSteps = 40; } // of the way, with several wide gaps

void RiderView::OnViewLoaded(const SharedParameters& parameters)
{
	CustomCameraView::OnViewLoaded(parameters);
	Owner().Add<TuningMenu>()->Offer(VozozovuvConfig::Document());
	m_IsContinuous = Physics2D::ClaimContinuous(false); // it would pull the wheels off
	m_Units = Physics2D::ClaimUnitsPerMetre(0.5f);
	const int pieces = Layers::Number("NoSelfCollision");
	Physics2D::SetLayersTouch(pieces, pieces, false); // of a bike that has fallen apart
	// Both listeners are in place before Initialize, so nothing raised from there on is missed.
	m_ScoreController->PointsWon.Add(this, &RiderView::AddScore);
	m_GameController->RideIsOver.Add(this, &RiderView::OnRideIsOver);
	m_GameController->Initialize();
	GoToStartGameView(Parameters::Make());
}

void RiderView::OnViewOpened()
{
	CustomCameraView::OnViewOpened(); // silences what was heard before
	RiderAudioController::PlayDayAmbientLoop();
}

void RiderView::OnViewClosed()
{
	RiderAudioController::StopAmbientLoops();
	// These claims were made at loading and change physics settings, so they have to end with the
	// view.
	m_IsContinuous.End();
	m_Units.End();
	CustomCameraView::OnViewClosed();
}

void RiderView::StartRound()
{
	CustomCameraView::StartRound();
	m_GameController->StartGame();
	m_Lesson->Begin(IsBeginner());
}

void RiderView::StopRound()
{
	CustomCameraView::StopRound();
	m_GameController->StopGame();
	m_Lesson->End();
}

void RiderView::ResetRound()
{
	CustomCameraView::ResetRound();
	m_GameController->ResetGame();
	RiderAudioController::PlayDayAmbientLoop();
}

// A best of 39 steps still counts as a beginner, 40 no longer.
bool RiderView::IsBeginner() const { return m_ScoreController->BestDistance() < FirstSteps; }

void RiderView::OnRideIsOver()
{
	StopRound();
	KeepBest(CurrentScore());
	GoToGameOverView(Parameters::Make({{SCORE, CurrentScore()}, {GAME_KEY, GameKey()}, {EXTRA_PARAMETER, m_LevelController->CurrentLevel()}}));
}

}
