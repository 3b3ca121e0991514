/*
 * Listens for merge events, shows the points where they happened and saves a new high score at
 * once. Apart from that it moves the clock: into the middle at the start, then to its corner, and
 * away when it is hidden.
 */
#include "VodevIdavScoreController.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/animation/Tween.h>

namespace RadazTrovapark::VodevIdav
{

REGISTER(VodevIdavScoreController)

using GameEvents::GameEventDispatcher;
using Radaz::Audio::AudioManager;
using Radaz::Saving::SaveManager;

namespace
{

constexpr const char* MERGE_BALL_HIGHSCORE_SAVE_KEY = "MERGE_BALL_HIGHSCORE_SAVE_KEY";
constexpr int TIMER_PULSE_COUNT = 3;
constexpr float AppearTime = 0.3f, WayTime = 0.5f;

}

void VodevIdavScoreController::Init()
{
	GameEventDispatcher::AddEventHandler<MergeBallEvent>({this, &VodevIdavScoreController::HandleEvent});
}

void VodevIdavScoreController::HideClock()
{
	// A start sequence that is still running would otherwise go on moving the hidden clock.
	Tweens::Kill(m_TimeTextAnchor);
	m_TimeTextAnchor->SetActive(false);
}

// It is seen in the middle of the table before it goes to its corner, with which it then moves when the window changes.
void VodevIdavScoreController::OnGameStart()
{
	SceneObject* clock = m_TimeTextAnchor;
	clock->SetActive(true);
	clock->SetPosition(m_StartTimerAnchor->Position());
	Tweens::Kill(clock);
	// Only x is read, so the anchor has to be scaled evenly.
	const float size = m_StartTimerAnchor->LocalScale().x;
	// This takes 0.8 seconds: 0.3 to appear at the anchor's size, then 0.5 in which scaling to 1
	// and moving to the parent's origin run together.
	Sequence(clock).Append(Tween::Appear(clock, size, AppearTime))
		.Append(Tween::Scale(clock, 1, WayTime)).Join(Tween::MoveLocal(clock, glm::vec3(0), WayTime));
}

void VodevIdavScoreController::CheerClock()
{
	AudioManager::Instance().PlaySFX("vodevidav/clock");
	m_TimePulse->CountedPulse(TIMER_PULSE_COUNT, {m_TimePulse.Get(), &Pulse::Stop}, 0, true);
}

// Without a saved value this is 0, so the first score above 0 becomes the high score.
int VodevIdavScoreController::GetHighScore() const { return SaveManager::Instance().Load(MERGE_BALL_HIGHSCORE_SAVE_KEY, 0); }

void VodevIdavScoreController::HandleEvent(const MergeBallEvent& event)
{
	// Merges and bursts come as the same event type and differ only in their key. Any other key
	// leaves before the high score is looked at.
	if (event.Key == ON_BALL_MERGE_EVENT_KEY) m_MergePoints->At(event.Location, VodevIdavConfig::Values().PointsPerMerge);
	else if (event.Key == ON_MAX_SIZE_BALL_REACHED_EVENT_KEY) m_BurstPoints->At(event.Location, VodevIdavConfig::Values().PointPerMaxSizeReached);
	else return;
	// Saved during play and not at the end, so a round that is broken off keeps its record. An
	// equal score is not written again.
	if (m_ScoreUI->Score() > GetHighScore()) SaveManager::Instance().Save(MERGE_BALL_HIGHSCORE_SAVE_KEY, m_ScoreUI->Score());
}

}
