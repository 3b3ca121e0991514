#include "DovaDivozGameController.h"
#include "DovaDivozValueController.h"
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.Utilities/DelayCall.h>
#include <engine/animation/Tween.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Time.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

namespace RadazTrovapark::DovaDivoz
{

REGISTER(DovaDivozGameController)

using Radaz::Cameras::CameraManager;
using Radaz::Utilities::DelayCall;
using Values = DovaDivozValueController;
using Impact = HapticFeedbackGenerator::eImpactHapticFeedbackType;

namespace
{

constexpr float PLATFORM_HEIGHT_OFFSET = 0.7f;
constexpr float TowerAxis = 98.08f + Values::PLATFORM_ROTATION_RADIUS;
constexpr int PLATFORMS_TO_SPAWN_AHEAD = 5;
constexpr float NEXT_PLATFORM_REACTION_DELAY = 0.01f;

constexpr const char* PULSE_GLOW_VALUE_NAME = "_FadeAmount";
constexpr float PULSE_GLOW_TIME = 0.8f;
constexpr const char* COMBO_EFFECT_ANIMATION_NAME = "FX";
constexpr float COMBO_EFFECT_HEIGHT_OFFSET = 1.928f;
constexpr int RingsThatFeelIt = 9; // no more are in the picture
constexpr float WaveDelay = 0.03f;

constexpr float CAMERA_HEIGHT_OFFSET = 1.1f;
constexpr const char* MOVE_CAMERA_DELAY_CALL_TAG = "DOVA_DIVOZ_MOVE_CAMERA_DELAY_CALL_TAG";
constexpr float BackOffDelay = 0.5f;
constexpr float BackOffSpeed = 0.3f;

float TimeToNextPlatform() { return GlobalRandom::Range(Values::MIN_NEXT_PLATFORM_TIME, Values::MAX_NEXT_PLATFORM_TIME); }

Impact ImpactOf(size_t combo) { return combo < 3 ? Impact::LIGHT : combo < 5 ? Impact::MEDIUM : Impact::HEAVY; }

}

void DovaDivozGameController::OnWake()
{
	CameraManager::Instance().MainCamera()->SetEnabled(false);
	m_NextPlatformTimer.SetStartTime(TimeToNextPlatform());
	m_NextPlatformTimer.OnDone.Add(this, &DovaDivozGameController::StartMovingNextPlatform);
	m_Player->LandedOnPlatform.Add(this, &DovaDivozGameController::PlayerLandedOnPlatform);
	m_Player->HitByPlatform.Add(this, &DovaDivozGameController::PlayerHitByPlatform);
}

void DovaDivozGameController::OnDestroy()
{
	StopGame();
	Tweens::Kill(m_PlatformGlowMaterial);
	m_PlatformGlowMaterial->SetFloat(PULSE_GLOW_VALUE_NAME, 0); // others may load it again
	if (!CameraManager::IsInstanceNull() && CameraManager::Instance().MainCamera()) CameraManager::Instance().MainCamera()->SetEnabled(true);
}

// ---- the round

void DovaDivozGameController::ResetGame()
{
	StopGame();
	StopGlow();
	for (const auto& platform : m_Platforms) Destroy(&platform->Owner());
	m_Platforms.clear();
	m_ComboPlatforms.clear();
	m_LastLandedPlatform = m_FirstPlatform;
	m_TimeElapsed = 0;
	m_CurrentPlatformIndex = 0;
	m_Player->ResetPlayer();
	m_CameraController->ResetCamera();
	m_ScoreController->ResetGame();
	m_Background->ShowHeight(0);
}

void DovaDivozGameController::PlayButtonPressed()
{
	m_IsPlayingGame = true;
	for (int i = 0; i < PLATFORMS_TO_SPAWN_AHEAD; ++i) SpawnPlatform();
	m_Player->StartPlaying();
	m_ScoreController->StartGame();
	m_Platforms.front()->StartMoving();
	m_NextPlatformTimer.Start();
	m_AudioController->PlayStartGame();
}

void DovaDivozGameController::StopGame()
{
	m_IsPlayingGame = false;
	m_NextPlatformTimer.Stop();
	DelayCall::CancelWithTag(MOVE_CAMERA_DELAY_CALL_TAG);
	if (m_Player) m_Player->StopPlaying();
}

void DovaDivozGameController::OnPhysicsStep()
{
	if (!m_IsPlayingGame) return;
	m_TimeElapsed += Time::PhysicsStep();
	m_NextPlatformTimer.Update();
}

// ---- rings

void DovaDivozGameController::SpawnPlatform()
{
	const int index = int(m_Platforms.size());
	const float speed = NextPlatformSpeed();
	auto* platform = Copy(*m_OriginalPlatform, {0, float(index) * PLATFORM_HEIGHT_OFFSET, TowerAxis}, &Owner());
	platform->Initialize(index, GlobalRandom::Range(0, 2) == 1, speed);
	m_Platforms.push_back(platform);
}

float DovaDivozGameController::NextPlatformSpeed() const
{
	if (m_Platforms.size() < Values::TUTORIAL_PLATFORM_COUNT) return Values::TUTORIAL_PLATFORM_SPEED;
	return GlobalRandom::Range(Values::MIN_PLATFORM_SPEED, Values::MAX_PLATFORM_SPEED + Values::PLATFORM_SPEED_ACCELERATION * m_TimeElapsed);
}

// The next ring waits until it will arrive late enough after the one that is still on its way.
void DovaDivozGameController::StartMovingNextPlatform()
{
	const DovaDivozPlatform& current = *m_Platforms[m_CurrentPlatformIndex];
	DovaDivozPlatform& next = *m_Platforms[m_CurrentPlatformIndex + 1];
	const float early = current.SecondsToFront() + Values::MINIMUM_REACTION_TIME - next.SecondsToFront();
	if (current.IsMoving() && early > 0) return m_NextPlatformTimer.Start(early + NEXT_PLATFORM_REACTION_DELAY);
	next.StartMoving();
	++m_CurrentPlatformIndex;
	SpawnPlatform();
	m_NextPlatformTimer.Start(TimeToNextPlatform());
}

const DovaDivozPlatform* DovaDivozGameController::NextPlatform() const
{
	const size_t landings = size_t(m_ScoreController->CurrentPlatforms());
	return landings < m_Platforms.size() ? m_Platforms[landings].Get() : nullptr;
}

// ---- landings

void DovaDivozGameController::PlayerLandedOnPlatform(DovaDivozPlatform& platform)
{
	if (!m_IsPlayingGame || m_LastLandedPlatform == &platform) return;
	if (platform.IsMoving()) platform.StopMoving();
	m_AudioController->PlayLand();
	// Yaws count from 0 to 360 here, so a ring that stops short of the front on one side of it is never perfect.
	const auto fullYaw = [](const DovaDivozPlatform& each) { return each.Yaw() < 0 ? each.Yaw() + 360 : each.Yaw(); };
	if (std::abs(fullYaw(platform) - fullYaw(*m_LastLandedPlatform)) <= Values::PLATFORM_COMBO_DISTANCE) LandPerfectly(platform);
	else
	{
		HapticFeedbackGenerator::Instance().GenerateImpactHapticFeedback(Impact::LIGHT);
		BreakCombo();
	}
	m_ScoreController->IncrementScore(platform);
	m_LastLandedPlatform = &platform;
	m_CameraController->SetTargetHeight(m_Player->Owner().Position().y + CAMERA_HEIGHT_OFFSET);
	m_Background->ShowHeight(m_ScoreController->CurrentPlatforms());
	NudgeTower({0, -0.06f, 0});
}

void DovaDivozGameController::LandPerfectly(DovaDivozPlatform& platform)
{
	m_ComboPlatforms.push_back(m_LastLandedPlatform);
	m_AudioController->PlayLandCombo(int(m_ComboPlatforms.size()));
	m_ScoreController->RaiseCombo();
	HapticFeedbackGenerator::Instance().GenerateImpactHapticFeedback(ImpactOf(m_ComboPlatforms.size()));
	PulseGlow(platform);
}

void DovaDivozGameController::BreakCombo()
{
	m_ScoreController->BreakCombo();
	m_ComboPlatforms.clear();
	for (const auto& each : m_Platforms) each->SetLit(false);
}

void DovaDivozGameController::PulseGlow(DovaDivozPlatform& platform)
{
	StopGlow();
	const glm::vec3 place = platform.Owner().Position();
	m_ComboEffect->Owner().SetPosition({place.x, place.y + COMBO_EFFECT_HEIGHT_OFFSET, m_ComboEffect->Owner().Position().z});
	m_ComboEffect->SetTrigger(COMBO_EFFECT_ANIMATION_NAME);
	platform.PulsePlatformGlow();
	platform.SetLit(true);
	for (const auto& each : m_ComboPlatforms) each->PulsePlatformGlow();
	Tween::Run(m_PlatformGlowMaterial, 0.f, 1.f, PULSE_GLOW_TIME, [this](float ratio) { m_PlatformGlowMaterial->SetFloat(PULSE_GLOW_VALUE_NAME, m_PulseGlowCurve(ratio)); })
		.Ease(Ease::Linear).OnComplete(this, &DovaDivozGameController::StopGlow);
}

void DovaDivozGameController::StopGlow()
{
	Tweens::Kill(m_PlatformGlowMaterial);
	m_PlatformGlowMaterial->SetFloat(PULSE_GLOW_VALUE_NAME, 0);
	m_FirstPlatform->StopPulsePlatformGlow();
	for (const auto& each : m_Platforms) each->StopPulsePlatformGlow();
}

void DovaDivozGameController::NudgeTower(glm::vec3 by)
{
	const int top = m_ScoreController->CurrentPlatforms() - 1;
	for (int i = 0; i < RingsThatFeelIt && i <= top; ++i) m_Platforms[size_t(top - i)]->Nudge(by * (1 - float(i) / RingsThatFeelIt), float(i) * WaveDelay);
}

// ---- the end

void DovaDivozGameController::PlayerHitByPlatform(DovaDivozPlatform& platform)
{
	if (!m_IsPlayingGame) return;
	StopGame();
	BreakCombo();
	m_AudioController->PlayFail();
	for (const auto& each : m_Platforms) if (each->IsMoving()) each->StopMoving();
	HapticFeedbackGenerator::Instance().GenerateNotificationHapticFeedback(HapticFeedbackGenerator::eNotificationHapticFeedbackType::ERROR);
	DelayCall::BySeconds(BackOffDelay, {this, [this, height = platform.Owner().Position().y] { ShowWholeTower(height); }}, MOVE_CAMERA_DELAY_CALL_TAG);
	m_ScoreController->SaveHighScore();
	m_ScoreController->DisableThresholdLines();
	NudgeTower({0.12f, 0, 0});
	GameOver(m_ScoreController->CurrentScore());
}

void DovaDivozGameController::ShowWholeTower(float height)
{
	m_CameraController->SetMovementSpeedMultiplier(BackOffSpeed);
	m_CameraController->SetTargetHeight(m_Platforms.front()->Owner().Position().y + height / 2);
	m_CameraController->SetZoomToShowFloor(height);
}

}
