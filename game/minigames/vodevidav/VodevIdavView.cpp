/*
 * Ties the round's rules to what is seen around them. Loading claims a stronger gravity, sets up
 * the controller and resets the round; later calls pass start, stop and reset on to the parts.
 * While a hint is due, each frame looks for a ball to point at. When the time is up, the run ends
 * and the scene goes to sleep.
 */
#include "VodevIdavView.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/device/Device.h>
#include <engine/physics3d/Physics3D.h>
#include <game/frame/cameras/SeenPlace.h>
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::VodevIdav
{

REGISTER(VodevIdavView)

namespace
{

constexpr float GAME_PHYSICS_GRAVITY = -60;
constexpr float AnyBallAfter = 4; // seconds without a ball of the right colour

}

void VodevIdavView::OnViewLoaded(const SharedParameters& parameters)
{
	TrovaparkView::OnViewLoaded(parameters);
	Owner().Add<TuningMenu>()->Offer(VodevIdavConfig::Document());
	const glm::vec3 gravity = Physics3D::Gravity();
	// Only the pull downwards is replaced; x and z stay as they were. The claim lasts until
	// OnViewClosed ends it.
	m_Gravity = Physics3D::ClaimGravity({gravity.x, GAME_PHYSICS_GRAVITY, gravity.z});
	m_GameController->Init();
	m_GameController->TimeIsUp.Add(this, &VodevIdavView::OnTimeIsUp);
	Screen::SizeChanged().Add(this, &VodevIdavView::PlaceHint); // the table is seen larger or smaller then
	// Comes after Init, so that ResetGame finds a controller that is set up.
	ResetRound();
	GoToStartGameView(Parameters::Make());
}

void VodevIdavView::OnViewClosed()
{
	m_Gravity.End();
	TrovaparkView::OnViewClosed();
}

void VodevIdavView::ResetRound()
{
	TrovaparkView::ResetRound();
	m_BombShow->Reset();
	m_Feelings->Reset();
	m_Company->Reset();
	m_GameController->ResetGame();
}

void VodevIdavView::StartRound()
{
	TrovaparkView::StartRound();
	m_GameController->OnGameStart();
	m_IsHintDue = IsBeginner();
}

void VodevIdavView::OnFrame()
{
	// Tried again in each frame until a target is found. The cue must be ready first, since
	// ShowHint reads the colour of its waiting ball.
	if (m_IsHintDue && m_GameController->Cue().CanFire()) ShowHint();
}

// On a ball that the one before the cue can melt with. Where there is none for a while, any ball shows at least how to shoot.
void VodevIdavView::ShowHint()
{
	const VodevIdavBall& waiting = *m_GameController->Cue().BallToLaunch();
	const VodevIdavBall* target = nullptr;
	for (const auto& ball : m_GameController->Balls())
	{
		if (!ball->IsInteractable()) continue;
		const bool isLike = ball->BallColor() == waiting.BallColor();
		// A like ball ends the search, any other is only a stopgap. If red waits after 5 seconds
		// and the list is blue, green, red, then blue is held, green is passed over and red
		// replaces blue. After 3 seconds without a red one there is no target yet.
		if (isLike || (!target && RunTime() > AnyBallAfter)) target = ball;
		if (isLike) break;
	}
	if (!target) return;
	m_IsHintDue = false;
	m_HintedBall = target;
	PlaceHint();
	m_TapHint->Show();
}

void VodevIdavView::PlaceHint()
{
	// The window may change its size before any hint was given, hence the check. The hint keeps
	// its own depth.
	if (m_HintedBall) m_TapHint->Owner().SetPosition(glm::vec3(SeenPlace(m_HintedBall->Owner().Position()), m_TapHint->Owner().Position().z));
}

void VodevIdavView::StopRound()
{
	TrovaparkView::StopRound();
	// Without this, a hint that found no target yet could still appear after the round.
	m_IsHintDue = false;
	m_TapHint->Leave();
	m_GameController->OnGameOver();
}

void VodevIdavView::OnTimeIsUp()
{
	EndRun();
	m_Feelings->FallAsleep();
	m_Company->PutOutLamp();
	Radaz::Audio::AudioManager::Instance().StopMusic();
}

}
