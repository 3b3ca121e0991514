/*
 * Opens the tile in the middle when the wheel comes to rest and closes it when the wheel moves,
 * along with PLAY, the lights and the dialogue that belong to that tile. The wheel reports its
 * movement here, and taps on the tile or on PLAY go back to it. The resting flag holds this
 * together: it lets a stop count once, and lets the hints and bounces run.
 */
#include "GameItemManager.h"
#include "GameScrollController.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>
#include <game/meta/dialogue/DialogueManager.h>
#include <game/meta/schedule/GameScheduleService.h>
#include <game/meta/schedule/QZKSession.h>
#include <game/meta/telemetry/Telemetry.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(GameItemManager)

using Dialogue::DialogueManager;
using GameSchedule::GameScheduleService;
using Radaz::Audio::AudioManager;
using Sessions::QZKSession;

void GameItemManager::OnStart()
{
	m_PlayButton->ButtonFiredResponse.Add(m_Wheel.Get(), &GameScrollController::Play);
	m_OpenTile->StartCountdown();
	m_OpenTile->Button().ButtonFiredResponse.Add(this, &GameItemManager::OnTileTapped);
	m_GivesHints = !QZKSession::IsCurrentStepBefore(Sessions::eSessionSteps::SESSION_1_STEP_5_PART_1);
}

void GameItemManager::OnWheelGrabbed()
{
	m_GivesHints = true;
	OnWheelMoveBegin();
}

void GameItemManager::OnWheelMoveBegin()
{
	m_IsResting = false;
	m_OpenTile->Close();
	// The game gets its place on the wheel back before another one opens.
	if (m_OpenItem) m_OpenItem->SetOpen(false);
	m_PlayButton->CancelButton();
	ShowPlayButton(false);
	for (const auto& aboutTile : {m_LastChanceDialogue, m_ComingSoonSequence}) // it isn't true of the next one
		if (DialogueManager::Instance().IsSaying(*aboutTile)) DialogueManager::Instance().Hide();
}

void GameItemManager::OnWheelReachedCenter(bool isForwards)
{
	Vibrate(Impact::LIGHT);
	AudioManager::Instance().PlaySFX("show/wheel_tick");
	m_Drum->Click(isForwards);
}

void GameItemManager::OnWheelStopped(bool isOpenAlready)
{
	// A second stop without a movement between changes nothing, so the tile isn't opened or
	// counted in the telemetry twice.
	if (std::exchange(m_IsResting, true) || m_Wheel->GameCount() == 0) return;
	m_Stillness = m_CurrentBounceTime = 0;
	m_OpenItem = &m_Wheel->SelectedItem();
	m_OpenItem->SetOpen(true);
	if (isOpenAlready) m_OpenTile->Stand(m_OpenItem->Game(), m_OpenItem->Status());
	else m_OpenTile->Open(m_OpenItem->Game(), m_OpenItem->Status());
	Vibrate(Outcome::SUCCESS);
	Telemetry::OpenMainMenuGameTile(m_OpenItem->GameID());
	ShowPlayButton(true);
	SayGoodbye();
}

// What isn't there yet only makes the host talk; whoever wants to know more presses PLAY.
void GameItemManager::OnTileTapped()
{
	if (m_OpenTile->IsComingSoon()) DialogueManager::Instance().Show(*m_ComingSoonSequence, {}, false);
	else m_Wheel->Play();
}

void GameItemManager::SayGoodbye()
{
	const bool leaves = QZKSession::HasGoneLive() && GameScheduleService::GetLosingGame() == &m_OpenItem->Game();
	// The cooldown is asked last, when the game does leave and this is the last day to vote.
	if (leaves && GameScheduleService::IsLastVotingDay() && GameScheduleService::ShowLastChanceCooldown()) DialogueManager::Instance().Show(*m_LastChanceDialogue, {}, false);
}

void GameItemManager::ShowPlayButton(bool isShown)
{
	// Asking for what is already so must not start the tween and the sound again.
	if (std::exchange(m_IsPlayShown, isShown) == isShown) return;
	SceneObject& button = m_PlayButton->Owner();
	m_SpinLights->SetActive(!isShown);
	// A button that is still vanishing would otherwise go on doing so while it pops up.
	Tweens::Kill(&button);
	if (!isShown)
	{
		Tween::Vanish(&button, 0.15f);
		return;
	}
	button.SetActive(true);
	button.SetLocalScale(0.2f);
	Tween::Scale(&button, 1, 0.3f).Ease(Ease::OutBack, 2.2f);
	AudioManager::Instance().PlaySFX("show/play_up");
}

void GameItemManager::OnLaunch(float seconds)
{
	m_IsResting = false;
	m_OpenTile->Launch(seconds);
	m_Drum->LightUp();
}

void GameItemManager::CloseImmediate()
{
	// Without this the next OnWheelStopped would take the wheel for resting still and leave the
	// tile closed.
	m_IsResting = false;
	m_OpenTile->CloseImmediate();
	if (m_OpenItem) m_OpenItem->SetOpen(false);
}

void GameItemManager::PlayHint()
{
	m_OpenTile->PlayHint();
	// Once a hint has been asked for from outside, OnFrame goes on giving them, each a full
	// m_HintTime after the last.
	m_GivesHints = true;
	m_Stillness = 0;
}

void GameItemManager::EnableTouch(bool isEnabled)
{
	m_OpenTile->Button().SetEnabled(isEnabled);
	m_PlayButton->SetEnabled(isEnabled);
}

void GameItemManager::OnFrame()
{
	if (!m_IsResting) return;
	m_Stillness += Time::Frame();
	m_CurrentBounceTime += Time::Frame();
	// Hints and bounces have clocks of their own. With a hint time of 4 seconds and no touch, a
	// hint comes at 4, a bounce just after 5 and the next hint at 8; a touch sets both clocks
	// back.
	if (m_GivesHints && m_Stillness >= m_HintTime) PlayHint();
	if (m_CurrentBounceTime <= SELECTED_BOUNCE_CD || !QZKSession::HasGoneLive()) return;
	m_CurrentBounceTime = 0;
	m_OpenTile->Bounce();
}

}
