/*
 * Counts down by the frame time of each Update call; every start goes through Reset and Stop,
 * which refill the time left from the start time, so a new length has to be set before.
 */
#include "Timer.h"
#include <Radaz.Pausing/PauseManager.h>
#include <engine/core/Time.h>

namespace Radaz::Utilities
{

void Timer::Start()
{
	Reset();
	m_IsStarted = true;
}

void Timer::Start(float time)
{
	m_StartTime = time;
	Start();
}

void Timer::Stop()
{
	m_IsStarted = false;
	m_IsDone = false;
	m_TimeLeft = m_StartTime;
}

void Timer::Reset()
{
	Stop();
	m_IsPaused = false;
	m_DoneTimeOver = 0;
}

void Timer::Resume()
{
	m_IsPaused = false;
	if (!m_IsStarted) Start();
}

float Timer::Ratio() const { return m_StartTime == 0 ? 1 : std::clamp(1 - m_TimeLeft / m_StartTime, 0.f, 1.f); }
float Timer::DeltaTime() const { return UseUnscaledTime ? Time::UnscaledFrame() : Time::Frame(); }

void Timer::Update()
{
	if (!m_IsStarted || m_IsPaused || (IsHandlingPauseManager && Pausing::PauseManager::IsAnyPaused())) return;
	m_TimeLeft -= DeltaTime();
	if (!(m_TimeLeft <= 0))
	{
		OnUpdate();
		return;
	}
	m_DoneTimeOver = -m_TimeLeft;
	m_TimeLeft = 0;
	// The state is final before the events are raised, so a handler may call Start without having
	// it undone here.
	m_IsStarted = false;
	m_IsDone = true;
	OnDone();
	OnTimerDone(*this);
}

}
