/*
 * Runs a round of the tower game by handing each phase on to the parts it refers to. Loading
 * claims the physics values and resets the round; StartRound then lets the bee move and the score
 * count, and StopRound ends the counting and the hint. A fall ends a running round in two steps: a
 * wait of FallTime, then the fail sequence.
 */
#include "DovozOdevoView.h"
#include <engine/physics3d/Physics3D.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::DovozOdevo
{

REGISTER(DovozOdevoView)

namespace { constexpr float FallTime = 1; } // seconds, until the flower has her

void DovozOdevoView::OnViewLoaded(const SharedParameters& parameters)
{
	TrovaparkView::OnViewLoaded(parameters);
	Owner().Add<TuningMenu>()->Offer(ZovIrorConfig::Document());
	// A changed configuration claims both values again, so that a tuned gravity applies without
	// loading the view anew.
	ZovIrorConfig::Document().Updated.Add(this, [this](auto&) { ClaimPhysics(); });
	ClaimPhysics();
	GameEvents::GameEventDispatcher::AddEventHandler<DovozOdevoBallFellEvent>({this, &DovozOdevoView::OnBallFell});
	ResetRound();
	GoToStartGameView(Parameters::Make());
}

void DovozOdevoView::ClaimPhysics()
{
	m_Gravity = Physics3D::ClaimGravity({0, ZovIrorConfig::Values().Gravity, 0});
	m_SleepThreshold = Physics3D::ClaimSleepThreshold(ZovIrorConfig::Values().PhysicsSleepThreshold);
}

void DovozOdevoView::ResetRound()
{
	TrovaparkView::ResetRound();
	m_FailSequence->Reset();
	m_SpawnController->ResetSpawner();
	m_Bee->ResetGame();
	m_HeightController->Follow(&m_Bee->Owner());
	m_HeightController->Jump();
	m_SpawnController->StartSpawning();
	m_VerticalScroller->ResetGame();
	m_Hint->ResetGame();
	m_CameraRotator->StartAutoRotation();
}

void DovozOdevoView::StartRound()
{
	TrovaparkView::StartRound();
	m_Bee->EnablePhysics();
	m_ScoreController->StartTrackingScore();
	m_CameraRotator->StopAutoRotation();
	m_Hint->SetEnabled(true);
	// The exchange hands over the old value and clears the flag: true in the first round, false in
	// later ones.
	m_Hint->GameStart(std::exchange(m_IsFirstLoop, false));
}

void DovozOdevoView::StopRound()
{
	TrovaparkView::StopRound();
	m_ScoreController->StopTrackingScore();
	m_Hint->StopHint();
	m_Hint->SetEnabled(false);
	// A round stopped within FallTime of the fall would otherwise still get its fail sequence.
	m_Fall.Kill();
}

void DovozOdevoView::OnBallFell(const DovozOdevoBallFellEvent&)
{
	if (!IsRunning()) return;
	m_Bee->OnBallFell();
	// The run must last through the wait and the whole sequence: with a sequence of 2 seconds that
	// is 1 + 2 = 3.
	EndRun(FallTime + m_FailSequence->Length());
	m_Fall = Tween::Delay(this, FallTime, {this, &DovozOdevoView::PlayFailSequence});
}

void DovozOdevoView::PlayFailSequence()
{
	Vibrate(Outcome::ERROR);
	// Her place is read after the wait, and before she leaves.
	m_FailSequence->PlayFailSequence(m_Bee->Owner().Position());
	m_Bee->Leave();
}

}
