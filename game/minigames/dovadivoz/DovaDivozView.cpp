/*
 * Runs a round of the hopping game. The player's landing and hit events arrive here and are passed
 * on to score, tower, camera, sound and background. A landing compares the ring's yaw with that of
 * the ring before and raises or breaks the combo; a hit ends the run and draws the camera back.
 * The last ring and the combo list carry over between landings, so ResetRound has to set them
 * before the first one.
 */
#include "DovaDivozView.h"
#include "DovaDivozValueController.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Utilities/DelayCall.h>
#include <engine/animation/Tween.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>
#include <game/frame/scores/HighScoreManager.h>
#include <game/frame/tuning/TuningMenu.h>

namespace RadazTrovapark::DovaDivoz
{

REGISTER(DovaDivozView)

using Radaz::Audio::AudioManager;
using Radaz::Utilities::DelayCall;

namespace
{

constexpr const char* AMBIANCE_TAG = "ZUZIVI_VEDUZ_AMB";
constexpr float HintDelay = 0.9f; // then the first ring can be seen
constexpr float FirstPoints = 100; // as many as the ten rings are worth that the hint is there for

constexpr const char* COMBO_EFFECT_ANIMATION_NAME = "FX";
constexpr float COMBO_EFFECT_HEIGHT_OFFSET = 1.928f;
constexpr float LongCombo = 5; // perfect landings that make the audience jump as high as it can
constexpr glm::vec3 LandingNudge{0, -0.06f, 0}, HitNudge{0.12f, 0, 0};

constexpr float CAMERA_HEIGHT_OFFSET = 1.1f;
constexpr const char* MOVE_CAMERA_DELAY_CALL_TAG = "DOVA_DIVOZ_MOVE_CAMERA_DELAY_CALL_TAG";
constexpr float BackOffDelay = 0.5f;
constexpr float BackOffSpeed = 0.3f;

// Combos of 1 and 2 are light, 3 and 4 medium, 5 and more heavy.
Impact ImpactOf(size_t combo) { return combo < 3 ? Impact::LIGHT : combo < 5 ? Impact::MEDIUM : Impact::HEAVY; }

// From 0 to 360, so a ring that stops short of the front on one side of it is never in line with one that didn't.
float FullYaw(const DovaDivozPlatform& platform) { return platform.Yaw() < 0 ? platform.Yaw() + 360 : platform.Yaw(); }

// With a distance of 3, yaws of 4 and 7 are in line, since the limit itself counts; -1 and 1 are
// not, being taken as 359 and 1.
bool AreInLine(const DovaDivozPlatform& a, const DovaDivozPlatform& b)
{
	return std::abs(FullYaw(a) - FullYaw(b)) <= Values().PLATFORM_COMBO_DISTANCE;
}

}

void DovaDivozView::OnViewLoaded(const SharedParameters& parameters)
{
	TrovaparkView::OnViewLoaded(parameters);
	Owner().Add<TuningMenu>()->Offer(DovaDivozValueController::Document());
	m_Player->LandedOnPlatform.Add(this, &DovaDivozView::PlayerLandedOnPlatform);
	m_Player->HitByPlatform.Add(this, &DovaDivozView::PlayerHitByPlatform);
	ResetRound();
	GoToStartGameView(Parameters::Make());
}

bool DovaDivozView::IsBeginner() const { return HighScoreManager::Instance().LoadAllTimeHighScore(*GameKey()) < FirstPoints; }

// The waiting call's lambda holds this view, so it is taken back before the view goes.
void DovaDivozView::OnDestroy() { DelayCall::CancelWithTag(MOVE_CAMERA_DELAY_CALL_TAG); }

// ---- the round

void DovaDivozView::ResetRound()
{
	TrovaparkView::ResetRound();
	// First of all, or a camera move still waiting from the last hit would disturb the camera that
	// is reset below.
	StopRound();
	m_Tower->Clear();
	m_ComboPlatforms.clear();
	// The first landing needs something to be compared with, and that is the floor.
	m_LastLandedPlatform = m_FirstPlatform;
	m_Player->ResetPlayer();
	m_CameraController->ResetCamera();
	m_ScoreController->ResetGame();
	m_Background->Reset();
	m_Boing->SetActive(false);
}

void DovaDivozView::StartRound()
{
	TrovaparkView::StartRound();
	AudioManager::Instance().StopLoopingSFX(AMBIANCE_TAG, false);
	m_Tower->StartMoving();
	m_Player->StartPlaying();
	m_Player->LookAt(NextPlatform());
	m_ScoreController->StartGame();
	m_AudioController->PlayStartGame();
	// The delay belongs to this view, so StopRound's Tweens::Kill takes it back if the round ends
	// before the hint is due.
	if (IsBeginner()) Tween::Delay(this, HintDelay, {this, [this] { m_TapHint->Show(); }});
}

void DovaDivozView::StopRound()
{
	TrovaparkView::StopRound();
	Tweens::Kill(this);
	DelayCall::CancelWithTag(MOVE_CAMERA_DELAY_CALL_TAG);
	m_TapHint->Leave();
	m_Tower->StopMoving();
	m_Player->StopPlaying();
}

void DovaDivozView::LoseFocus(const SharedParameters& parameters)
{
	TrovaparkView::LoseFocus(parameters);
	// On the way to any other place the music is left as it is.
	if (Radaz::Flow::FlowManager::Instance().LastUsedActionKey != GO_TO_GAME_OVER) return;
	AudioManager::Instance().StopMusic();
	AudioManager::Instance().PlayLoopingSFX(AMBIANCE_TAG, m_Ambiance, 1);
}

// The count of landings serves as index: after 3 landings it is Rings()[3], and with after = 1
// Rings()[4]. Null if the tower has no such ring.
const DovaDivozPlatform* DovaDivozView::NextPlatform(int after) const
{
	const size_t number = size_t(m_ScoreController->CurrentPlatforms() + after);
	return number < m_Tower->Rings().size() ? m_Tower->Rings()[number].Get() : nullptr;
}

void DovaDivozView::OnPhysicsStep()
{
	if (!IsRunning()) return;
	const DovaDivozPlatform& next = *NextPlatform();
	// Below zero the moment to hop has passed while the ring still comes.
	m_Player->SetWorried(next.IsMoving() && next.SecondsToHop() < 0);
}

// ---- landings

void DovaDivozView::PlayerLandedOnPlatform(DovaDivozPlatform& platform)
{
	// Coming down again on the same ring, or on the floor before the first one, earns nothing.
	if (!IsRunning() || m_LastLandedPlatform == &platform) return;
	// Stopped before the comparison, so that the yaw at which it stays decides.
	if (platform.IsMoving()) platform.StopMoving();
	m_AudioController->PlayLand();
	if (AreInLine(platform, *m_LastLandedPlatform)) LandPerfectly(platform);
	else
	{
		Vibrate(Impact::LIGHT);
		BreakCombo();
	}
	// Before CountLanding, while the count is still this ring's own index.
	m_Tower->Nudge(size_t(m_ScoreController->CurrentPlatforms()), LandingNudge);
	AddScore(m_ScoreController->Points());
	m_ScoreController->CountLanding(platform, CurrentScore());
	m_LastLandedPlatform = &platform;
	m_CameraController->SetTargetHeight(m_Player->Owner().Position().y + CAMERA_HEIGHT_OFFSET);
	m_Background->ShowHeight(m_ScoreController->CurrentPlatforms());
	m_Player->LookAt(NextPlatform());
}

void DovaDivozView::LandPerfectly(DovaDivozPlatform& platform)
{
	// The ring before goes in, not this one, so the size is the number of perfect landings in a
	// row. If the floor and rings A and B are in line, the list holds the floor and A after B: a
	// combo of 2, with three platforms glowing.
	m_ComboPlatforms.push_back(m_LastLandedPlatform);
	const size_t combo = m_ComboPlatforms.size();
	m_AudioController->PlayLandCombo(int(combo));
	m_ScoreController->RaiseCombo();
	Vibrate(ImpactOf(combo));

	const glm::vec3 place = platform.Owner().Position();
	m_ComboEffect->Owner().SetPosition({place.x, place.y + COMBO_EFFECT_HEIGHT_OFFSET, m_ComboEffect->Owner().Position().z});
	m_ComboEffect->SetTrigger(COMBO_EFFECT_ANIMATION_NAME);
	m_ComboSparks->At(m_Player->Owner().Position());
	auto glowing = m_ComboPlatforms;
	glowing.push_back(&platform);
	m_Tower->Glow(glowing);
	for (const auto& each : glowing) each->SetLit(true);
	m_Player->BeProud();
	m_Background->Cheer(float(combo) / LongCombo);
}

void DovaDivozView::BreakCombo()
{
	m_ScoreController->BreakCombo();
	for (const auto& each : m_ComboPlatforms) each->SetLit(false);
	// The newest ring isn't in the list yet, but LandPerfectly may have lit it too.
	m_LastLandedPlatform->SetLit(false);
	m_ComboPlatforms.clear();
}

// ---- the end

void DovaDivozView::PlayerHitByPlatform(DovaDivozPlatform& platform)
{
	if (!IsRunning()) return;
	BreakCombo();
	m_AudioController->PlayFail();
	Vibrate(Outcome::ERROR);
	m_ScoreController->HideHighScoreLine();
	m_Tower->Nudge(size_t(m_ScoreController->CurrentPlatforms()), HitNudge);
	m_Background->Gasp();
	m_HitStars->At(m_Player->Owner().Position());
	// A ring at yaw -10 puts the word 1.2 to the right of the hopper, one at 10 puts it to the
	// left.
	const float side = platform.Yaw() < 0 ? 1.f : -1.f;
	m_Boing->SetPosition(m_Player->Owner().Position() + glm::vec3(side * 1.2f, 1.6f, -1));
	m_Boing->SetActive(true);
	EndRun();
	// Only after EndRun, because StopRound cancels what waits under this tag. The height is copied
	// now, so the call doesn't need the ring later.
	DelayCall::BySeconds(BackOffDelay, {this, [this, height = platform.Owner().Position().y] { ShowWholeTower(height); }}, MOVE_CAMERA_DELAY_CALL_TAG);
}

void DovaDivozView::ShowWholeTower(float height)
{
	m_CameraController->SetMovementSpeedMultiplier(BackOffSpeed);
	// Halfway up: for a ring at height 10 the camera aims at 5.
	m_CameraController->SetTargetHeight(height / 2);
	m_CameraController->SetZoomToShowFloor(height);
}

}
