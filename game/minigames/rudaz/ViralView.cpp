/*
 * Ties the parts of the game together: it passes on start and stop, and turns what happens to the
 * swarm into points, sounds and the end of the run. The swarm reports through events, which are
 * connected once when the view is loaded.
 */
#include "ViralView.h"
#include <Radaz.Audio/AudioManager.h>
#include <fmt/format.h>
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::Rudaz
{

REGISTER(ViralView)

using Radaz::Audio::AudioManager;

namespace
{

constexpr int POINTS_MULTIPLIER = 10;
constexpr float DriftTime = 1; // seconds
constexpr float NEUTRALIZED_SEQUENCE_DURATION = 2;

}

void ViralView::OnViewLoaded(const SharedParameters& parameters)
{
	TrovaparkView::OnViewLoaded(parameters);
	Owner().Add<TuningMenu>()->Offer(ViralConfig::Document());
	m_FlockController->VirusJoinedFlock.Add(this, &ViralView::OnVirusJoined);
	m_FlockController->VirusLost.Add(this, &ViralView::OnVirusLost);
	m_FlockController->LastVirusLost.Add(this, &ViralView::OnLastVirusLost);
	m_Inputs->Steered.Add(this, &ViralView::EndHint);
	ResetRound();
	GoToStartGameView(Parameters::Make());
}

void ViralView::ResetRound()
{
	TrovaparkView::ResetRound();
	m_Washing->Stop();
	// The progression comes first, as the level takes the first germ's skin and the pool sizes
	// from it. The camera jumps only when that germ is in place.
	m_Progression.Init(ViralConfig::Values());
	m_LevelController->Init(m_Progression);
	m_Camera->Jump();
	m_UnlockVirusCounter->UpdateText(fmt::format("{}/{}", m_Progression.NumberOfUnlockedViruses(), ViralProgression::NumberOfViruses));
}

void ViralView::StartRound()
{
	TrovaparkView::StartRound();
	// The swarm before the level, which reads its place and running time for the first fields.
	m_FlockController->OnGameStart();
	m_LevelController->OnGameStart();
	if (IsBeginner()) m_HintDelay = Tween::Delay(this, DriftTime, [this] { m_Hint->Show(); });
}

// Comes with the first steering and again at the end of the round, so it has to cope with a hint
// that was never shown.
void ViralView::EndHint()
{
	m_HintDelay.Kill();
	m_Hint->Leave();
}

void ViralView::StopRound()
{
	TrovaparkView::StopRound();
	EndHint();
	m_FlockController->OnGameOver();
	m_LevelController->OnGameOver();
}

void ViralView::OnVirusJoined(ViralAlliedUnit& virus)
{
	// A larger swarm earns more for each newcomer: with 4 members listed it is 40.
	const int points = int(m_FlockController->Members().size()) * POINTS_MULTIPLIER;
	m_Gain->At(virus.Owner().Position(), points);
	m_Progression.AddPoints(points);
}

// Comes for the last germ, too, before OnLastVirusLost, so the level lists that one as well and
// can return it.
void ViralView::OnVirusLost(ViralAlliedUnit& virus)
{
	m_LevelController->OnVirusLost(virus);
	AudioManager::Instance().PlaySFX("QZJ_Viral_Hit");
	Vibrate(Outcome::WARNING);
}

void ViralView::OnLastVirusLost(ViralAlliedUnit& virus)
{
	virus.Owner().SetActive(false);
	m_Washing->Play(virus.Skin(), virus.Place());
	AudioManager::Instance().StopMusic(false);
	AudioManager::Instance().PlaySFX("QZJ_Viral_Fail");
	// Unlocked and saved now, because the next ResetRound reads the progression anew from what is
	// saved.
	if (m_Progression.OnGameOver()) m_Progression.UnlockNextVirus();
	EndRun(NEUTRALIZED_SEQUENCE_DURATION);
}

}
