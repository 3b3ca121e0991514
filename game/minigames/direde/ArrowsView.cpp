/*
 * Leads a round of shooting by answering the events of its parts. A shot goes from OnAimBegins to
 * OnAimEnds, then to OnArrived as a hit or a miss, and OnFollowDone allows the next aim; in
 * between no aim is accepted. When the time is up, LetStormBegin keeps the best score and ends the
 * run. Two rows are counted along the way: misses bring back the hint, hits of the middle bring
 * fireworks and golden arrows.
 */
#include "ArrowsView.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/Whims.h>
#include <game/frame/cameras/SeenPlace.h>
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::Direde
{

REGISTER(ArrowsView)

using Radaz::Audio::AudioManager;
using Radaz::Saving::SaveManager;

namespace
{

constexpr const char* SAVE_KEY_HIGH_SCORE = "ArrowsHighScore";

constexpr glm::vec3 Bow{0, -0.35f, 0.6f};  // from the camera
constexpr float TipAngle = 8, TipTime = 0.5f; // of the board
constexpr glm::vec2 HintFrom{0.5f, -0.55f}; // on the rim, while there is no aim yet
constexpr float HintLean = 0.3f;           // against any wind
constexpr float HintAfter = 0.4f;          // until the camera has come to rest
constexpr int MissesUntilHint = 2;         // in a row

constexpr int MostFireworks = 5;           // at a time
constexpr float NextFirework = 0.14f;      // seconds
constexpr glm::vec3 FireworksFrom{-1.7f, 1.1f, 2}, FireworksTo{1.7f, 2.3f, 3};
constexpr int PraisedAt = 3;               // hits of the middle in a row, and again after as many

}

void ArrowsView::OnViewLoaded(const SharedParameters& parameters)
{
	TrovaparkView::OnViewLoaded(parameters);
	Owner().Add<TuningMenu>()->Offer(ArrowsConfig::Document());
	m_TargetingController->AimBegins.Add(this, &ArrowsView::OnAimBegins);
	m_TargetingController->AimEnds.Add(this, &ArrowsView::OnAimEnds);
	m_TargetingController->AimIsLed.Add(this, &ArrowsView::OnAimIsLed);
	m_Projectile->Arrived.Add(this, &ArrowsView::OnArrived);
	m_ShootingCamera->FollowDone.Add(this, &ArrowsView::OnFollowDone);
	m_ScoreController->TimeIsUp.Add(this, &ArrowsView::LetStormBegin);
	m_WindController->Rises.Add(this, &ArrowsView::OnWindRises);
	Need<Onlookers>().Watch(m_Projectile->Anchor());
	ResetRound();
	GoToStartGameView(Parameters::Make());
}

// ---- the round

void ArrowsView::StartRound()
{
	TrovaparkView::StartRound();
	m_Clock->Return();
	// Has to be known before ShowHintSoon, which does nothing but hide the hint without it.
	m_NeedsHint = IsBeginner();
	m_MissesInRow = 0;
	ShowHintSoon();
	m_TargetingController->Accept(true);
}

void ArrowsView::StopRound()
{
	TrovaparkView::StopRound();
	HideHint();
	m_TargetingController->Reset();
	m_ScoreController->QuitGame();
}

void ArrowsView::ResetRound()
{
	TrovaparkView::ResetRound();
	m_TargetingController->Reset();
	m_WindController->ResetWindLevel();
	m_Projectile->Vanish();
	m_Projectile->SetGolden(false);
	m_MiddlesInRow = 0;
	m_ShootingCamera->Reset();
	m_ScoreController->Reset();
	m_Meadow->Reset();
	m_AimedHere->SetActive(false);
	m_Clock->Owner().SetActive(false);
}

void ArrowsView::LetStormBegin()
{
	AudioManager::Instance().PlaySFX("direde/gale");
	m_ShootingCamera->SetZoomed(false);
	m_WindController->Storm();
	// Asked after Storm has begun, so the meadow goes the way of the wind at that moment; without
	// any sideways wind it goes to the right.
	m_Meadow->BlowAway(m_WindController->CurrentWindDirection().x < 0 ? -1.f : 1.f);
	if (CurrentScore() > SaveManager::Instance().Load(SAVE_KEY_HIGH_SCORE, 0)) SaveManager::Instance().Save(SAVE_KEY_HIGH_SCORE, CurrentScore());
	EndRun();
}

// ---- a shot

void ArrowsView::OnAimBegins()
{
	m_AimedHere->SetActive(false);
	m_Projectile->Vanish(); // or it would hide the middle
	m_ShootingCamera->SetZoomed(true);
	m_Meadow->HoldBreath();
	AudioManager::Instance().PlaySFX("direde/bow_pull");
	ShowHintSoon(); // from where the aim is now
}

void ArrowsView::OnAimIsLed()
{
	// The hint stays away until two misses in a row, or for a beginner until the wind rises.
	m_NeedsHint = false;
	HideHint();
}

void ArrowsView::OnAimEnds(glm::vec2 aim)
{
	// Kept for the whole shot, since the last line picks the wind for the next one. Arrow and dots
	// have to show the same wind.
	const glm::vec2 wind = m_WindController->CurrentWindDirection();
	m_TargetingController->Accept(false);
	m_Projectile->FireArrow(m_ShootingCamera->Owner().Position() + Bow, aim, wind);
	m_ShootingCamera->OnArrowFired(m_Projectile->Anchor());
	m_ScoreController->StartTime();
	m_Meadow->Rest();
	HideHint();
	ShowWhereAimed(aim, wind);
	AudioManager::Instance().PlaySFX("direde/bow_shot");
	m_WindController->SetNextWindDirection();
}

void ArrowsView::ShowWhereAimed(glm::vec2 aim, glm::vec2 wind)
{
	m_AimedHere->SetPosition(glm::vec3(aim, m_AimedHere->Position().z));
	m_AimedHere->SetActive(true);
	for (size_t i = 0; i < m_Dots.size(); ++i)
		m_Dots[i]->SetPosition(glm::vec3(aim + wind * (float(i + 1) / float(m_Dots.size() + 1)), m_Dots[i]->Position().z));
}

void ArrowsView::OnArrived(glm::vec2 place)
{
	// Places are measured from the middle of the board at 0, 0, so the length is the distance from
	// it.
	if (glm::length(place) < m_BoardRadius) OnHit(place);
	else OnMissed(place);
}

void ArrowsView::OnHit(glm::vec2 place)
{
	// An arrow that lands after the end still sticks in the board, but brings nothing.
	m_Projectile->Stick();
	if (!IsRunning()) return; // too late
	m_MissesInRow = 0;
	const int ring = m_ScoreController->OnTargetHit(glm::length(place));
	// Rings count from the outermost, 0, so the last gain belongs to the middle. There has to be a
	// gain for each ring.
	const bool isMiddle = ring == int(m_Gains.size()) - 1;
	m_Gains[size_t(ring)]->At(glm::vec3(place, 0), m_ScoreController->Ring(ring).Points, false);
	m_HitBurst->At(glm::vec3(place, -0.1f));
	// With five rings the outermost gives 0.2 and the middle 1.
	m_Meadow->Cheer(float(ring + 1) / float(m_Gains.size()));
	Celebrate(isMiddle ? m_MiddlesInRow + 1 : 0);
	Tweens::Kill(m_Board, true);
	Tween::PunchTurn(m_Board, {TipAngle, 0, 0}, TipTime, 3, 0.5f);
}

// The more there are, the more fireworks rise behind the target; and who has hit it twice shoots with golden arrows.
void ArrowsView::Celebrate(int middlesInRow)
{
	m_MiddlesInRow = middlesInRow;
	m_Projectile->SetGolden(middlesInRow > 1);
	if (middlesInRow == 0) return;
	m_WindController->Sulk();
	// One firework fewer than middles in a row, five at most: the fourth middle sends up three,
	// after 0.14, 0.28 and 0.42 s. The first has none.
	for (int i = 1; i < std::min(middlesInRow, MostFireworks + 1); ++i)
		Tween::Delay(m_Fireworks, NextFirework * float(i), [this] { m_Fireworks->At(glm::mix(FireworksFrom, FireworksTo, glm::vec3(Whims().Value(), Whims().Value(), Whims().Value()))); });
	if (middlesInRow % PraisedAt == 0) m_Praise->PulseText();
}

void ArrowsView::OnMissed(glm::vec2 place)
{
	Celebrate(0);
	// The count goes on until a hit or a new round, so each further miss asks for the hint again.
	if (++m_MissesInRow >= MissesUntilHint) m_NeedsHint = true;
	m_Meadow->WearArrow(place.x);
	AudioManager::Instance().PlaySFX("direde/arrow_miss");
}

void ArrowsView::OnFollowDone()
{
	// The camera may come back after the round has ended, and then no new aim may begin.
	if (!IsRunning()) return;
	ShowHintSoon();
	m_TargetingController->Accept(true);
}

void ArrowsView::OnWindRises()
{
	AudioManager::Instance().PlaySFX("direde/wind_rises");
	// Only marks the need; the hand comes with the next ShowHintSoon.
	if (IsBeginner()) m_NeedsHint = true;
}

// ---- the hint

void ArrowsView::ShowHintSoon()
{
	// Cancels a wait that is still running, so that two never overlap.
	HideHint();
	if (m_NeedsHint) Tween::Delay(m_Hint, HintAfter, {this, &ArrowsView::ShowHint});
}

// Into the middle, or beside it, against the wind: how far is for the player to find out.
void ArrowsView::ShowHint()
{
	const glm::vec2 wind = m_WindController->CurrentWindDirection();
	// A calm wind has no direction, and normalizing it would divide by zero, so the hand goes to
	// the middle. A wind of 0.3, 0.4 gives -0.18, -0.24.
	const glm::vec2 to = glm::length(wind) > 0 ? -glm::normalize(wind) * HintLean : glm::vec2(0);
	const glm::vec2 from = m_TargetingController->IsAiming() ? m_TargetingController->Aim() : HintFrom;
	m_Hint->Show(SeenPlace(glm::vec3(from, 0)), SeenPlace(glm::vec3(to, 0)));
}

void ArrowsView::HideHint()
{
	// The wait in ShowHintSoon belongs to the hint, so this also stops a hand that hasn't appeared
	// yet.
	Tweens::Kill(m_Hint);
	m_Hint->Leave();
}

}
