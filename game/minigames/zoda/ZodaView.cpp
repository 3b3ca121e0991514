/*
 * Carries the flood game from the loaded view through its rounds. OnViewLoaded picks the mode,
 * restores the saved level and loads its board; later StartRound, or the callback at the end of a
 * board transition, begins the level. The game controller reports through callbacks whether a
 * level was solved, failed or reset. CurrentLevelNumber counts the lessons too and decides what is
 * loaded and saved, and whether the tutorial runs, while m_IsPlaying keeps a transition that ends
 * after the round was stopped from beginning a level.
 */
#include "ZodaView.h"
#include "LevelSelect.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.TouchInput/TouchManager.h>
#include <game/frame/scores/HighScoreManager.h>
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::Zoda
{

REGISTER(ZodaView)

using Radaz::Audio::AudioManager;
using Radaz::TouchInput::TouchManager;

namespace { constexpr float DuckDepth = -80; }

PerRun<int> ZodaView::CurrentLevelNumber, ZodaView::NumberOfLevels, ZodaView::TutorialLevelCount;

void ZodaView::OnViewLoaded(const SharedParameters& parameters)
{
	LevelGameView::OnViewLoaded(parameters);
	Owner().Add<TuningMenu>()->Offer(ZodaConfigurationValues::Document());
	*NumberOfLevels = ZodaConfigurationValues::Values().NumberOfLevels;
	*TutorialLevelCount = ZodaConfigurationValues::Values().TutorialLevelCount;
	// The typed flag wins where it is given; otherwise the text form is compared, and with neither
	// the mode is infinite. It has to be settled before GameKey is used below, since the mode
	// decides under which key the progress is kept.
	m_IsInfiniteMode = Parameters->Has(PARAM_KEY_INFINITE_MODE_ENABLED) ? GetParameter(PARAM_KEY_INFINITE_MODE_ENABLED) : GetParameter(InfiniteModeAsText, "true") == "true";
	Need<Onlookers>().Watch(m_Diver->Owner());
	m_GameController->m_OnLevelComplete = {this, &ZodaView::OnLevelComplete};
	m_GameController->m_OnLevelFailed = {this, &ZodaView::OnLevelFailed};
	m_GameController->m_OnLevelReset = {this, &ZodaView::OnLevelReset};

	// Turns the saved display level back into a number that counts the lessons. With 3 lessons a
	// saved 4 gives 4 + 3 - 1 = 6, and DisplayLevelOf(6) is 4 again. A saved 0 starts with the
	// first lesson.
	const int saved = HighScoreManager::Instance().LoadCurrentLevelID(*GameKey());
	*CurrentLevelNumber = saved <= 0 ? 0 : saved + *TutorialLevelCount - 1;
	LoadLevel();
	GoToStartGameView(Parameters::Make());
}

// After the last level the first one after the lessons comes again.
void ZodaView::LoadLevel()
{
	// With 50 levels and 3 lessons, number 50 becomes 3, whose document is Level_4. This comes
	// first because the board and the score both read the number.
	if (*CurrentLevelNumber >= *NumberOfLevels) *CurrentLevelNumber = *TutorialLevelCount;
	m_Board->Initialize(fmt::format("Level_{}", *CurrentLevelNumber + 1));
	m_ScoreUI->UpdateLevel(LevelToPlay());
	m_GameController->Initialize(*m_Board, m_IsInfiniteMode);
}

void ZodaView::UpdateLevel()
{
	LoadLevel();
	HighScoreManager::Instance().Save(*GameKey(), CurrentDisplayLevel());
}

void ZodaView::GoToCollectionScreen()
{
	m_HasPaid = GetParameter(PAID, false);
	const Callback<> onSelected(this, &ZodaView::UpdateLevel);
	Radaz::Flow::FlowManager::Instance().TriggerAction(GO_TO_LEVEL_SELECT, Parameters::Make({{ZodaLevelSelectView::PARAM_KEY_LEVEL_SELECT_CALLBACK, onSelected}}));
}

void ZodaView::GainFocus(const SharedParameters& parameters)
{
	LevelGameView::GainFocus(parameters);
	// Only the way back from the level selection needs the start view again, with the paid flag
	// that GoToCollectionScreen put aside.
	if (!CameFrom(LEVEL_SELECT_KEY)) return;
	parameters->Set(PAID, m_HasPaid);
	GoToStartGameView(parameters);
}

void ZodaView::LoseFocus(const SharedParameters& parameters)
{
	LevelGameView::LoseFocus(parameters);
	StopRound();
	for (const auto& panel : m_HiddenUI) panel->Leave();
}

// ---- the round ----

void ZodaView::StartRound()
{
	m_IsPlaying = true;
	for (const auto& panel : m_HiddenUI) panel->Return();
	// While the board is still moving in, the callback given in ResetRound begins the level
	// instead, as m_IsPlaying is already set by then.
	if (!m_Board->IsInTransition()) BeginLevel();
}

void ZodaView::StopRound()
{
	m_IsPlaying = false;
	m_Board->EnabledTaps(false);
	m_FTUXContext->ResetContext();
}

void ZodaView::ResetRound()
{
	m_Diver->Leave();
	m_Accident->CleanUp();
	// After a failure the same board is reset, with nothing loaded or saved. The exchange also
	// clears the flag, so the next reset goes on to a level change.
	if (std::exchange(m_WasLevelFailed, false)) return m_GameController->ResetLevel();
	UpdateLevel();
	m_Board->LevelTransitionStart({this, [this] { if (m_IsPlaying) BeginLevel(); }});
}

void ZodaView::BeginLevel()
{
	m_GameController->LevelStart();
	if (IsLesson()) m_FTUXContext->StartTutorial();
}

void ZodaView::OnLevelReset(bool restartTutorial)
{
	m_FTUXContext->ResetContext();
	if (restartTutorial && m_IsPlaying && IsLesson()) m_FTUXContext->StartTutorial();
}

// ---- how it ends ----

void ZodaView::OnLevelComplete()
{
	// Everything below speaks of the next level. With 3 lessons, solving number 1 leads to lesson
	// 2 without a screen; solving number 2 makes it 3, which is no lesson, so the round ends.
	// Saving at once keeps the progress even if the player leaves now.
	++*CurrentLevelNumber;
	HighScoreManager::Instance().Save(*GameKey(), CurrentDisplayLevel());
	AudioManager::Instance().PlaySFX(m_LevelCompleteJingle);
	m_Diver->Surf(m_Board->SolvedColor(), m_GameController->MovesToSpare());
	Tween::PunchMove(m_Viewers, {0, 34, 0}, 1.2f, 4, 0.2f); // they jump for joy
	if (!IsLesson()) EndLevel(CurrentDisplayLevel(), true); // the one before it
	else m_TouchesOff = TouchManager::ClaimTouchesOff();
	m_Board->LevelTransitionEnd(IsLesson() ? Callback<>(this, &ZodaView::OnLevelEndDone) : Callback<>());
}

// One lesson leads to the next without a screen between them.
void ZodaView::OnLevelEndDone()
{
	m_Diver->Leave();
	UpdateLevel();
	m_Board->LevelTransitionStart({this, &ZodaView::OnLevelStartDone});
}

void ZodaView::OnLevelStartDone()
{
	// Gives back the claim made in OnLevelComplete, once the next lesson's board is in place.
	m_TouchesOff.End();
	BeginLevel();
}

void ZodaView::OnLevelFailed()
{
	// Tells ResetRound to repeat this level; CurrentLevelNumber stays as it is.
	m_WasLevelFailed = true;
	AudioManager::Instance().PlaySFX(m_LevelFailedJingle);
	m_Diver->Slip();
	m_Accident->Happen(*m_Board);
	Tween::MoveLocal(m_Viewers, Axis::Y, DuckDepth, 0.15f).After(0.35f); // and peep out again a little later
	Tween::MoveLocal(m_Viewers, Axis::Y, 0, 0.4f).After(0.8f).Ease(Ease::OutBack);
	EndLevel(CurrentDisplayLevel(), false);
}

}
