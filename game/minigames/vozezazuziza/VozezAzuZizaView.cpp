/*
 * Ties the parts of the game together: the comet and the thorns raise events, and this view
 * answers them with points, sounds, shaking and moods. OnViewLoaded connects the events once, and
 * StartRound, StopRound and ResetRound then pass each change of the round on to the parts. A thorn
 * that is hit ends the run.
 */
#include "VozezAzuZizaView.h"
#include <Radaz.Audio/AudioManager.h>
#include <game/frame/benchmark/Benchmark.h>
#include <game/frame/scores/HighScoreManager.h>
#include <game/frame/tuning/TuningMenu.h>
#include <game/meta/telemetry/Telemetry.h>

namespace RadazTrovapark::VozezAzuZiza
{

REGISTER(VozezAzuZizaView)

using Benchmarking::Benchmark;
using Radaz::Audio::AudioManager;

namespace
{

constexpr float FirstPoints = 30;     // below that somebody is still learning; the first wall comes by itself
constexpr float LongCombo = 10;       // walls that make the fans jump as high as they can
constexpr float NameFromMiddle = 110, NameTime = 1.2f; // seconds
constexpr glm::vec3 HitShake{0.12f, 0.08f, 0}, WallShake{0.025f, 0, 0};

void TellTelemetry(int combo, int bestCombo)
{
	Telemetry::SetExtraGameProperty(Telemetry::ZIVUD_OVAVA_CURRENT_COMBO_TELEMETRY_PROPERTY, std::to_string(combo));
	Telemetry::SetExtraGameProperty(Telemetry::ZIVUD_OVAVA_MAX_COMBO_TELEMETRY_PROPERTY, std::to_string(bestCombo));
}

}

void VozezAzuZizaView::OnViewLoaded(const SharedParameters& parameters)
{
	TrovaparkView::OnViewLoaded(parameters);
	Owner().Add<TuningMenu>()->Offer(ZivudOvavaConfig::Document());
	m_PlayerController->Dashed.Add(this, &VozezAzuZizaView::OnDashed);
	m_PlayerController->PressedInDash.Add(this, [] { AudioManager::Instance().PlaySFX("vozezazuziza/comet_crackle"); });
	m_PlayerController->WallReached.Add(this, &VozezAzuZizaView::OnWallReached);
	m_PlayerController->EnergyReached.Add(this, &VozezAzuZizaView::OnEnergyReached);
	m_PlayerController->ObstacleHit.Add(this, &VozezAzuZizaView::OnObstacleHit);
	m_ObstacleController->NearlyHit.Add(this, &VozezAzuZizaView::OnNearlyHit);
	// The thorns are not dyed here, because their controller dyes each copy when it makes it.
	m_ColorController->Dye(m_Camera->Owner()); // with all the scenery
	m_ColorController->Dye(m_BlackHole->Owner());
	if (Benchmark::Quality() == Benchmark::eBenchmarkQuality::LOW) for (const auto& pretty : m_OnlyPretty) pretty->SetActive(false); // not where nothing was measured
	// ResetRound uses the onlookers, so they have to be found before it is called below.
	m_Onlookers = &Need<Onlookers>();
	m_Onlookers->Watch(m_PlayerController->Owner());
	ResetRound();
	GoToStartGameView(Parameters::Make());
}

// ---- the round

void VozezAzuZizaView::StartRound()
{
	TrovaparkView::StartRound();
	// Clears what the last round has reported.
	TellTelemetry(0, 0);
	// The look starts first, since StartGame dashes at once and raises Dashed before it returns.
	m_Look->Start();
	m_PlayerController->StartGame();
	m_ObstacleController->StartGame();
	m_ColorController->EnableColorChange(true);
	if (IsBeginner()) m_Lesson->Begin();
}

// A best score of 29 still gets the lesson, 30 does not.
bool VozezAzuZizaView::IsBeginner() const { return HighScoreManager::Instance().LoadAllTimeHighScore(*GameKey()) < FirstPoints; }

void VozezAzuZizaView::StopRound()
{
	TrovaparkView::StopRound();
	m_PlayerController->StopGame();
	// The thorns stop coming and going but stay where they are until they are reset, so the one
	// that was hit remains in sight.
	m_ObstacleController->StopGame();
	m_Combo->StopGame();
	m_ColorController->EnableColorChange(false);
	m_Lesson->Leave();
}

void VozezAzuZizaView::ResetRound()
{
	TrovaparkView::ResetRound();
	m_BlackHole->Reset();
	// This puts the comet back at height 0, from which the obstacle controller counts the way to
	// its first thorn.
	m_PlayerController->Reset();
	m_Look->Rest();
	m_Combo->Reset();
	m_WallStars->Reset();
	m_ObstacleController->Reset();
	m_ColorController->ResetColorController();
	m_Camera->Jump();
	m_Onlookers->Rest();
	m_Host->SetTrigger("Neutral");
}

// ---- what happens to the comet

void VozezAzuZizaView::OnDashed(int side) { AudioManager::Instance().PlaySFX(side < 0 ? "QZJ_Comet_2Left" : "QZJ_Comet_2Right"); }

void VozezAzuZizaView::OnWallReached(int side)
{
	const glm::vec3 place = m_PlayerController->Owner().Position();
	// Raise must come before HasName and Combo, which tell about the combo as it is after this
	// wall. The points are the length of the combo: the third wall in a row gives 3.
	m_WallGain->At(place, m_Combo->Raise());
	if (m_Combo->HasName()) CallOut(side);
	m_WallStars->Stamp(side, place.y);
	m_Camera->Shake(WallShake * float(side), 0.12f, 1);
	// A combo of 5 makes them cheer at half strength, and from 10 on it is full.
	for (const auto& fans : m_Fans) fans->Cheer(std::min(float(m_Combo->Combo()) / LongCombo, 1.f));
}

// Called only while the combo has a name, so the key is not empty. The text appears on the side of
// the wall that was reached.
void VozezAzuZizaView::CallOut(int side)
{
	m_ComboName->Owner().SetLocalPosition({NameFromMiddle * float(side), 0, 0});
	m_ComboName->SetKey(m_Combo->Name());
	m_ComboName->ShowText(NameTime, {}, 0);
}

void VozezAzuZizaView::OnEnergyReached(VozezAzuZizaObstacle& energy)
{
	// The position is read while the energy still stands there; afterwards it belongs to its pool
	// and may be placed elsewhere.
	m_EnergyGain->At(energy.Owner().Position(), 1);
	m_ObstacleController->RemoveObstacle(energy);
}

void VozezAzuZizaView::OnNearlyHit(VozezAzuZizaObstacle& obstacle)
{
	obstacle.Squint();
	m_Look->BeStartled();
	AudioManager::Instance().PlaySFX("vozezazuziza/comet_near");
}

void VozezAzuZizaView::OnObstacleHit(VozezAzuZizaObstacle& obstacle)
{
	// Reported before the run ends, as ResetRound sets both numbers back to 1.
	TellTelemetry(m_Combo->Combo(), m_Combo->BestCombo());
	AudioManager::Instance().PlaySFX("QZJ_Comet_Fail");
	Vibrate(Outcome::ERROR);
	m_Camera->Shake(HitShake, 0.3f);
	m_Onlookers->Show("startled");
	m_Host->SetTrigger("Surprised");
	// The effect gets the comet's look and the very thorn that was hit, before EndRun closes the
	// run.
	m_BlackHole->PlayBlackHoleEffect(*m_Look, obstacle);
	EndRun();
}

}
