/*
 * Counts down while it hovers, and reports either a hit or a lapse as a game event. Init, once for
 * each pooled object, wires up the timer and the ring; OnSpawned restarts the countdown each time
 * the target comes out. Physics steps drive the timer and the display until the target is
 * collected, released or retired.
 */
#include "PinballTarget.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/core/Numbers.h>
#include <engine/animation/Tween.h>
#include <game/frame/events/GameEventDispatcher.h>

namespace RadazTrovapark::Pinball
{

REGISTER(PinballTarget)

using GameEvents::BaseGameEvent;
using GameEvents::GameEventDispatcher;
using GameEvents::ScoreEvent;
using Radaz::Audio::AudioManager;

namespace
{

constexpr const char* CIRCLE_DISPLAY_SHADER_KEY = "_CutOff";
constexpr float RingSize = 130;
constexpr int HurryFrom = 3; // seconds

}

void PinballTarget::Init(Callback<PinballPickup*> onCollected)
{
	PinballPickup::Init(std::move(onCollected));
	m_Timer.OnDone.Add(this, &PinballTarget::OnTimerExpired);
	m_TimerVisual->Need<MeshFilter>().SetMesh(Mesh::NewQuad({-RingSize / 2, -RingSize / 2, RingSize, RingSize}));
	m_TimerMaterial = m_TimerVisual->OwnMaterial();
}

void PinballTarget::OnSpawned()
{
	PinballPickup::OnSpawned();
	m_Timer.Start();
	m_ShownSeconds = -1;
	ShowTime();
	m_Moves->Play("Hover");
	Tweens::Kill(&Owner());
	Tween::Appear(&Owner(), 1, 0.25f);
}

void PinballTarget::OnPhysicsStep()
{
	m_Timer.Update();
	if (!m_IsCollected && m_Timer.IsStarted()) ShowTime();
}

void PinballTarget::ShowTime()
{
	m_TimerMaterial->SetFloat(CIRCLE_DISPLAY_SHADER_KEY, 1 - m_Timer.Ratio());
	const int seconds = RoundToInt(m_Timer.TimeLeft());
	// Only a changed figure goes on, which keeps the sound to once a second.
	if (std::exchange(m_ShownSeconds, seconds) == seconds) return;
	m_Display->text = std::to_string(seconds);
	if (seconds > HurryFrom) return;
	AudioManager::Instance().PlaySFX("pinball/pin_hurry");
	// Rounding makes this start at about 3.5 seconds left.
	if (seconds == HurryFrom) m_Moves->Play("Hurry");
	Tween::PunchScale(&m_Display->Owner(), glm::vec3(0.3f), 0.3f, 1, 0);
}

void PinballTarget::OnCollected()
{
	// The pickup controller's callback has released this target by the time it returns; the object
	// is still alive, as the pool keeps it.
	PinballPickup::OnCollected();
	m_Timer.Stop();
	ScoreEvent hit;
	hit.Key = ON_TARGET_HIT_EVENT;
	hit.ScoreValue = 1;
	GameEventDispatcher::DispatchEvent(hit);
}

void PinballTarget::OnReleased()
{
	PinballPickup::OnReleased();
	m_Timer.Stop();
}

void PinballTarget::Retire()
{
	// The same flag as for a hit, so contacts and ShowTime both stop.
	m_IsCollected = true;
	m_Timer.Pause();
}

void PinballTarget::OnTimerExpired()
{
	AudioManager::Instance().PlaySFX("pinball/pin_asleep");
	m_Moves->Play("Asleep");
	GameEventDispatcher::DispatchEvent(BaseGameEvent{FAILED_TO_GET_TARGET_EVENT});
}

}
