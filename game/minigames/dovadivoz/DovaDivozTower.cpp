/*
 * Builds the tower and times its rings. StartMoving makes five and sends the first; after that the
 * timer sends the next when it is due and another is added on top, so four are waiting.
 * OnPhysicsStep drives the timer and the clock that raises the top speed, both only while the
 * tower moves. Clear has to come before a new start, as the list must be empty and
 * m_CurrentPlatformIndex 0.
 */
#include "DovaDivozTower.h"
#include "DovaDivozValueController.h"
#include <engine/animation/Tween.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::DovaDivoz
{

REGISTER(DovaDivozTower)

namespace
{

constexpr float Front = 98.08f; // of the tower: how deep in the picture
constexpr int PLATFORMS_TO_SPAWN_AHEAD = 5;
constexpr float NEXT_PLATFORM_REACTION_DELAY = 0.01f;

constexpr const char* PULSE_GLOW_VALUE_NAME = "_FadeAmount";
constexpr float PULSE_GLOW_TIME = 0.8f;

constexpr size_t RingsThatFeelIt = 9; // no more are in the picture
constexpr float WaveDelay = 0.03f;

float TimeToNextPlatform() { return GlobalRandom::Range(Values().MIN_NEXT_PLATFORM_TIME, Values().MAX_NEXT_PLATFORM_TIME); }

}

void DovaDivozTower::OnWake()
{
	m_NextPlatformTimer.SetStartTime(TimeToNextPlatform());
	m_NextPlatformTimer.OnDone.Add(this, &DovaDivozTower::StartMovingNextPlatform);
}

void DovaDivozTower::StartMoving()
{
	for (int i = 0; i < PLATFORMS_TO_SPAWN_AHEAD; ++i) SpawnPlatform();
	m_Platforms.front()->StartMoving();
	m_NextPlatformTimer.Start();
	m_IsMoving = true;
}

void DovaDivozTower::StopMoving()
{
	m_IsMoving = false;
	m_NextPlatformTimer.Stop();
	for (const auto& each : m_Platforms) each->StopMoving();
}

void DovaDivozTower::Clear()
{
	StopMoving();
	// StopGlow still touches the rings, so it has to come before they are destroyed.
	StopGlow();
	for (const auto& each : m_Platforms) Destroy(&each->Owner());
	m_Platforms.clear();
	m_CurrentPlatformIndex = 0;
	m_TimeElapsed = 0;
}

void DovaDivozTower::OnPhysicsStep()
{
	if (!m_IsMoving) return;
	m_TimeElapsed += Time::PhysicsStep();
	m_NextPlatformTimer.Update();
}

void DovaDivozTower::SpawnPlatform()
{
	const int index = int(m_Platforms.size());
	const float speed = NextPlatformSpeed();
	auto* platform = Copy(*m_OriginalPlatform, {0, float(index) * Values().PLATFORM_HEIGHT_OFFSET, Front + Values().PLATFORM_ROTATION_RADIUS}, &Owner());
	platform->Initialize(index, GlobalRandom::Range(0, 2) == 1, speed);
	m_Platforms.push_back(platform);
}

float DovaDivozTower::NextPlatformSpeed() const
{
	if (int(m_Platforms.size()) < Values().TUTORIAL_PLATFORM_COUNT) return Values().TUTORIAL_PLATFORM_SPEED;
	// The speed is drawn when the ring is made, not when it sets out, and only the upper end
	// grows. With a maximum of 30 and an acceleration of 0.1 it is 36 after a minute.
	return GlobalRandom::Range(Values().MIN_PLATFORM_SPEED, Values().MAX_PLATFORM_SPEED + Values().PLATFORM_SPEED_ACCELERATION * m_TimeElapsed);
}

// The next ring waits until it will arrive late enough after the one that is still on its way.
void DovaDivozTower::StartMovingNextPlatform()
{
	const DovaDivozPlatform& current = *m_Platforms[m_CurrentPlatformIndex];
	DovaDivozPlatform& next = *m_Platforms[m_CurrentPlatformIndex + 1];
	// If the current ring is 0.8 seconds away, the next one needs 1.0 and the reaction time is
	// 0.5, it is 0.3 early and waits 0.31. A ring that was landed on no longer moves and holds
	// nobody up.
	const float early = current.SecondsToFront() + Values().MINIMUM_REACTION_TIME - next.SecondsToFront();
	if (current.IsMoving() && early > 0) return m_NextPlatformTimer.Start(early + NEXT_PLATFORM_REACTION_DELAY);
	next.StartMoving();
	++m_CurrentPlatformIndex;
	SpawnPlatform();
	m_NextPlatformTimer.Start(TimeToNextPlatform());
}

// ---- how it answers a landing

void DovaDivozTower::Glow(const Platforms& rings)
{
	StopGlow();
	m_GlowingPlatforms = rings;
	for (const auto& each : rings) each->PulsePlatformGlow();
	// The glowing rings share one material, so one value pulses them together.
	Tween::Run(this, 0.f, 1.f, PULSE_GLOW_TIME, [this](float time) { m_PlatformGlowMaterial->SetFloat(PULSE_GLOW_VALUE_NAME, m_PulseGlowCurve(time)); })
		.Ease(Ease::Linear).OnComplete(this, &DovaDivozTower::StopGlow);
}

void DovaDivozTower::StopGlow()
{
	Tweens::Kill(this);
	m_PlatformGlowMaterial->SetFloat(PULSE_GLOW_VALUE_NAME, 0);
	for (const auto& each : m_GlowingPlatforms) each->StopPulsePlatformGlow();
	m_GlowingPlatforms.clear();
}

void DovaDivozTower::Nudge(size_t top, glm::vec3 by)
{
	// The third ring below gets two thirds of the push, 0.09 seconds later. Near the bottom the
	// wave ends at ring 0, so the index can't run below it.
	for (size_t below = 0; below < RingsThatFeelIt && below <= top; ++below)
		m_Platforms[top - below]->Nudge(by * (1 - float(below) / RingsThatFeelIt), float(below) * WaveDelay);
}

void DovaDivozTower::OnDestroy() { m_PlatformGlowMaterial->SetFloat(PULSE_GLOW_VALUE_NAME, 0); } // for the next visit

}
