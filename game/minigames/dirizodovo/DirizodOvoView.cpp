/*
 * Leads a round through the hooks of the frame: loading wires the lost game and resets everything,
 * StartRound sets the manager going, and a loss plays the closing sequence, whose end calls
 * EndRun. Meanwhile the state of the pan, the active patty and the number of placed layers decide
 * in every frame which hint is shown.
 */
#include "DirizodOvoView.h"
#include <engine/core/Time.h>
#include <engine/physics2d/Physics2D.h>
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::DirizodOvo
{

REGISTER(DirizodOvoView)

namespace
{

constexpr float Patience = 2;            // seconds, then the hand shows that a press brings the next patty
constexpr float BeginnersPatience = 0.4f;
constexpr float NearTip = 1;             // unit: when a child has seen the hand, it is time to throw
constexpr size_t LessonSize = 3;         // patties: so long he sees the hand

void Show(Hints::TapHint& hint, bool isWanted)
{
	// Asked in every frame, so it acts on a change only; otherwise the hint would be started or
	// sent away again and again.
	if (hint.Owner().IsActive() != isWanted) isWanted ? hint.Show() : hint.Leave();
}

}

void DirizodOvoView::OnViewLoaded(const SharedParameters& parameters)
{
	CustomCameraView::OnViewLoaded(parameters);
	Owner().Add<TuningMenu>()->Offer(ZazuRazarConfigurationValues::Document());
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
	CustomCameraView::StartRound();
	m_IsLearning = IsBeginner();
	m_PattyManager->StartGame();
}

void DirizodOvoView::OnFrame()
{
	const bool isDown = m_Flipper->State() == eFlipperState::START, isInLesson = m_IsLearning && m_PattyManager->PlacedPatties().size() < LessonSize;
	// A frame in which the pan is not down or no patty is wanted sets the wait back to 0, so
	// patience starts anew after it.
	m_WaitsFor = m_PattyManager->ShouldSpawnPatty() && isDown ? m_WaitsFor + Time::Frame() : 0;
	Show(*m_CallHint, m_WaitsFor > (isInLesson ? BeginnersPatience : Patience));

	const Patty* patty = m_PattyManager->ActivePatty();
	const bool isToBeThrown = isInLesson && patty && !patty->IsFlying() && !patty->WasFlipped();
	Show(*m_LetGoHint, isToBeThrown && m_Flipper->State() == eFlipperState::END);
	// A front that hangs over the tip has a distance below 0 and still counts as near. This hint
	// and the one above exclude each other, as one needs the pan down and the other needs it up.
	Show(*m_ThrowHint, isToBeThrown && isDown && patty->DistanceFromTip() < NearTip);
}

void DirizodOvoView::HideHints()
{
	for (const auto& hint : {m_CallHint, m_LetGoHint, m_ThrowHint}) hint->Leave();
}

void DirizodOvoView::StopRound()
{
	CustomCameraView::StopRound();
	m_PattyManager->StopGame();
	m_ClosingSequence->Stop();
	HideHints();
}

void DirizodOvoView::ResetRound()
{
	CustomCameraView::ResetRound();
	m_ClosingSequence->Reset();
	m_PattyManager->Reset();
	m_Diner->Reset();
}

void DirizodOvoView::OnGameLost()
{
	HideHints();
	KeepBest(CurrentScore()); // whoever goes home now has it, too
	m_ClosingSequence->Play({this, [this] { EndRun(); }});
}

}
