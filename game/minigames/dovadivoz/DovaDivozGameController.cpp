/*
 * Runs a round from the start button to the hit that ends it. The hopper's two events drive it: a
 * landing is judged against the ring landed on before and passed on to tower, score, camera and
 * background, while a hit closes the round and sends out the score. ResetGame has to come before
 * PlayButtonPressed, since the tower adds its rings to those it still has. m_IsPlayingGame gates
 * both events, so a hopper that comes down after the end changes nothing.
 */
#include "DovaDivozGameController.h"
#include "DovaDivozValueController.h"
#include <Radaz.Utilities/DelayCall.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

namespace RadazTrovapark::DovaDivoz
{

REGISTER(DovaDivozGameController)

using Radaz::Utilities::DelayCall;

namespace
{

constexpr const char* COMBO_EFFECT_ANIMATION_NAME = "FX";
constexpr float COMBO_EFFECT_HEIGHT_OFFSET = 1.928f;
constexpr float LongCombo = 5; // perfect landings that make the audience jump as high as it can
constexpr glm::vec3 LandingNudge{0, -0.06f, 0}, HitNudge{0.12f, 0, 0};

constexpr float Worrying = 0.7f; // seconds before a ring arrives

constexpr float CAMERA_HEIGHT_OFFSET = 1.1f;
constexpr const char* MOVE_CAMERA_DELAY_CALL_TAG = "DOVA_DIVOZ_MOVE_CAMERA_DELAY_CALL_TAG";
constexpr float BackOffDelay = 0.5f;
constexpr float BackOffSpeed = 0.3f;

Impact ImpactOf(size_t combo) { return combo < 3 ? Impact::LIGHT : combo < 5 ? Impact::MEDIUM : Impact::HEAVY; }

// From 0 to 360, so a ring that stops short of the front on one side of it is never in line with one that didn't.
float FullYaw(const DovaDivozPlatform& platform) { return platform.Yaw() < 0 ? platform.Yaw() + 360 : platform.Yaw(); }

// Yaws of 1 and 3 are 2 apart, but 1 and -1 become 1 and 359, which is 358 apart.
bool AreInLine(const DovaDivozPlatform& a, const DovaDivozPlatform& b)
{
	return std::abs(FullYaw(a) - FullYaw(b)) <= Values().PLATFORM_COMBO_DISTANCE;
}

}

void DovaDivozGameController::OnWake()
{
	m_Player->LandedOnPlatform.Add(this, &DovaDivozGameController::PlayerLandedOnPlatform);
	m_Player->HitByPlatform.Add(this, &DovaDivozGameController::PlayerHitByPlatform);
}

void DovaDivozGameController::OnDestroy()
{
	DelayCall::CancelWithTag(MOVE_CAMERA_DELAY_CALL_TAG);
}

// ---- the round

void DovaDivozGameController::ResetGame()
{
	StopGame();
	m_Tower->Clear();
	// This list and the last ring would otherwise still refer to what Clear has just destroyed.
	// Starting from the floor means that the first ring is compared with the floor's yaw.
	m_ComboPlatforms.clear();
	m_LastLandedPlatform = m_FirstPlatform;
	m_Player->ResetPlayer();
	m_CameraController->ResetCamera();
	m_ScoreController->ResetGame();
	m_Background->Reset();
	m_Boing->SetActive(false);
}

void DovaDivozGameController::PlayButtonPressed()
{
	m_IsPlayingGame = true;
	m_Tower->StartMoving();
	m_Player->StartPlaying();
	m_Player->LookAt(NextPlatform());
	m_ScoreController->StartGame();
	m_AudioController->PlayStartGame();
}

void DovaDivozGameController::StopGame()
{
	m_IsPlayingGame = false;
	m_Tower->StopMoving();
	m_Player->StopPlaying();
	DelayCall::CancelWithTag(MOVE_CAMERA_DELAY_CALL_TAG);
}

const DovaDivozPlatform* DovaDivozGameController::NextPlatform(int after) const
{
	const size_t number = size_t(m_ScoreController->CurrentPlatforms() + after);
	return number < m_Tower->Rings().size() ? m_Tower->Rings()[number].Get() : nullptr;
}

void DovaDivozGameController::OnPhysicsStep()
{
	if (!m_IsPlayingGame) return;
	// The tower keeps four rings above the last one that set out, so there is a next one as long
	// as the hopper lands only on rings that have set out.
	const DovaDivozPlatform& next = *NextPlatform();
	m_Player->SetWorried(next.IsMoving() && next.SecondsToFront() < Worrying);
}

// ---- landings

void DovaDivozGameController::PlayerLandedOnPlatform(DovaDivozPlatform& platform)
{
	if (!m_IsPlayingGame || m_LastLandedPlatform == &platform) return;
	if (platform.IsMoving()) platform.StopMoving();
	m_AudioController->PlayLand();
	if (AreInLine(platform, *m_LastLandedPlatform)) LandPerfectly(platform);
	else
	{
		Vibrate(Impact::LIGHT);
		// This has to run while m_LastLandedPlatform is still the ring before, whose lamps it puts
		// out.
		BreakCombo();
	}
	// The landing isn't counted yet, so this is the index of the ring just landed on: 0 for the
	// first one.
	m_Tower->Nudge(size_t(m_ScoreController->CurrentPlatforms()), LandingNudge);
	m_ScoreController->IncrementScore(platform);
	m_LastLandedPlatform = &platform;
	m_CameraController->SetTargetHeight(m_Player->Owner().Position().y + CAMERA_HEIGHT_OFFSET);
	m_Background->ShowHeight(m_ScoreController->CurrentPlatforms());
	m_Player->LookAt(NextPlatform());
}

void DovaDivozGameController::LandPerfectly(DovaDivozPlatform& platform)
{
	// The ring before joins the list, not this one, so its size counts the landings in line: with
	// three rings in line it holds two and the combo is 2.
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

void DovaDivozGameController::BreakCombo()
{
	m_ScoreController->BreakCombo();
	for (const auto& each : m_ComboPlatforms) each->SetLit(false);
	// The top ring of a combo is lit but not yet in the list.
	m_LastLandedPlatform->SetLit(false);
	m_ComboPlatforms.clear();
}

// ---- the end

void DovaDivozGameController::PlayerHitByPlatform(DovaDivozPlatform& platform)
{
	if (!m_IsPlayingGame) return;
	// StopGame cancels the delayed camera move, so it has to come before the one that is set up
	// below.
	StopGame();
	BreakCombo();
	m_AudioController->PlayFail();
	Vibrate(Outcome::ERROR);
	DelayCall::BySeconds(BackOffDelay, {this, [this, height = platform.Owner().Position().y] { ShowWholeTower(height); }}, MOVE_CAMERA_DELAY_CALL_TAG);
	m_ScoreController->DisableThresholdLines();
	m_Tower->Nudge(size_t(m_ScoreController->CurrentPlatforms()), HitNudge);
	m_Background->Gasp();
	m_HitStars->At(m_Player->Owner().Position());
	const float side = platform.Yaw() < 0 ? 1.f : -1.f;
	m_Boing->SetPosition(m_Player->Owner().Position() + glm::vec3(side * 1.2f, 1.6f, -1));
	m_Boing->SetActive(true);
	GameOver(m_ScoreController->CurrentScore());
}

void DovaDivozGameController::ShowWholeTower(float height)
{
	m_CameraController->SetMovementSpeedMultiplier(BackOffSpeed);
	// The camera aims halfway up the climb: for a ring at height 12 it goes to 6 and zooms for 12.
	m_CameraController->SetTargetHeight(height / 2);
	m_CameraController->SetZoomToShowFloor(height);
}

}
