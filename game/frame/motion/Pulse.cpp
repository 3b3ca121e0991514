/*
 * Scales its object along a sine, without end or in counted runs. OnFrame does one of three
 * things: it pulses, glides back to the original size after a stop, or counts down the rest
 * between runs, after which the timer calls BeginCycles again. SetEnabled, Stop and EndCycles
 * switch between these through the shared flags.
 */
#include "Pulse.h"
#include <Radaz.Pausing/PauseManager.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>
#include <numbers>

REGISTER(Pulse)

namespace { constexpr float FullTurn = 2 * std::numbers::pi_v<float>; }

void Pulse::OnWake()
{
	m_OriginalScale = Owner().LocalScale();
	m_TimeBetweenCycles.OnDone.Add(this, &Pulse::BeginCycles);
	if (m_PlayOnAwake) SetEnabled(true);
	if (m_TimeBetweenPulseCycles > 0) CountedPulse(m_NumCycles, {}, m_TimeBetweenPulseCycles, true);
}

void Pulse::OnEnable() { if (m_HandleOnEnable) SetEnabled(true); }
void Pulse::OnDisable() { if (m_HandleOnEnable) StopImmediate(); }

void Pulse::SetEnabled(bool isEnabled)
{
	m_IsEnabled = isEnabled;
	m_Timer = 0;
	m_IsResetting = !isEnabled;
	if (!isEnabled) return;
	// GlideBack may have switched the component off, and then no frames would come.
	Component::SetEnabled(true);
	UpdatePulse();
}

void Pulse::Play(float sinPosition)
{
	m_Timer = sinPosition;
	m_IsEnabled = true;
}

void Pulse::Stop()
{
	SetEnabled(false);
	m_IsCycling = false;
	m_TimeBetweenCycles.Stop();
}

void Pulse::StopImmediate()
{
	Stop();
	m_IsResetting = false;
	Owner().SetLocalScale(m_OriginalScale);
}

void Pulse::SetRatio(float ratio)
{
	Owner().SetLocalScale(glm::mix(m_MaxScale, m_MinScale, (std::cos(ratio * FullTurn) + 1) / 2));
}

void Pulse::CountedPulse(float cycles, Callback<> onComplete, float delayBetweenCycles, bool interuptPulse)
{
	if (interuptPulse && m_IsCycling) return;
	m_NumCycles = cycles;
	m_TimeBetweenCycles.SetStartTime(delayBetweenCycles);
	m_OnCyclesComplete = std::move(onComplete);
	BeginCycles();
}

void Pulse::BeginCycles()
{
	m_IsCycling = false; // not in the first step, which belongs to no run yet
	SetEnabled(true);
	m_CyclesStartTime = m_Timer;
	m_IsCycling = true;
}

void Pulse::OnFrame()
{
	if (IsPaused || (m_HandlePauseManager && Radaz::Pausing::PauseManager::IsAnyPaused())) return;
	// The timer has its turn last, so the rest starts to count only once the glide is over.
	if (m_IsEnabled) UpdatePulse();
	else if (m_IsResetting) GlideBack();
	else m_TimeBetweenCycles.Update();
}

void Pulse::GlideBack()
{
	Owner().SetLocalScale(MoveTowards(Owner().LocalScale(), m_OriginalScale, m_Speed / 5 * Time::Frame()));
	if (!AboutEqual(Owner().LocalScale(), m_OriginalScale)) return;
	m_IsResetting = false;
	// A waiting timer still needs OnFrame.
	if (!m_TimeBetweenCycles.IsStarted()) Component::SetEnabled(false);
}

void Pulse::UpdatePulse()
{
	m_Timer += Time::Frame() * m_Speed;
	// Brings the sine from -1..1 to 0..1; a timer of 0 is halfway between the sizes.
	const float ratio = (std::sin(m_Timer) + 1) / 2;
	Owner().SetLocalScale(glm::mix(m_MinScale, m_MaxScale, ratio));
	OnUpdate(ratio);
	// Two cycles are 12.57 radians, floored to 12.
	if (m_IsCycling && m_Timer - m_CyclesStartTime >= std::floor(m_NumCycles * FullTurn)) EndCycles();
}

void Pulse::EndCycles()
{
	m_IsCycling = false;
	if (m_TimeBetweenCycles.StartTime() > 0)
	{
		// Stop halts this timer too, so it has to come before Start.
		Stop();
		m_TimeBetweenCycles.Start();
	}
	// Emptied as it is called, so of several runs with rests between them only the first reports.
	std::exchange(m_OnCyclesComplete, {})();
}
