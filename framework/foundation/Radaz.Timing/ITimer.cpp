/*
 * Counts a duration down and tells listeners about it. UpdateTime takes the passed time off what
 * remains while the timer is started and not paused, then raises Updated or, once nothing remains,
 * ends in OnTimerComplete. An AutoTimer hooks that step into TimingFrameLoop itself and lets go of
 * it in Dispose.
 */
#include "ITimer.h"
#include <Radaz.Pausing/PauseManager.h>
#include <Radaz.Utilities/FrameLoopHooks.h>
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>
#include <engine/core/Time.h>

namespace Radaz::Timing
{

using Pausing::PauseManager;

BaseTimer::BaseTimer(float startTime, bool useUnscaledTime)
	: m_Duration(startTime), m_TimeRemaining(startTime), m_UseUnscaledTime(useUnscaledTime)
{
}

BaseTimer::~BaseTimer() = default;

float BaseTimer::CompletionRatio() const
{
	// A duration of 0 counts as done instead of being divided by. The clamp matters when
	// SetDuration changes a running timer: 3 left of a duration cut to 2 gives -0.5, so 0.
	return m_Duration == 0 || m_IsCompleted ? 1 : std::clamp(1 - m_TimeRemaining / m_Duration, 0.f, 1.f);
}

void BaseTimer::Pause()
{
	m_IsPaused = true;
	Paused(*this);
}

void BaseTimer::Resume()
{
	m_IsPaused = false;
	Resumed(*this);
	// After Stop or the end this begins anew with the full duration, since Start resets; listeners
	// hear Resumed, then Started.
	if (!m_IsStarted) Start();
}

void BaseTimer::Reset()
{
	m_IsCompleted = m_IsPaused = m_IsStarted = false;
	m_TimeRemaining = m_Duration;
}

void BaseTimer::Start()
{
	Reset();
	m_IsStarted = true;
	Started(*this);
}

void BaseTimer::Stop()
{
	m_IsStarted = m_IsCompleted = false;
	Stopped(*this);
}

void BaseTimer::SetIsHandlingPauseManager(bool isHandling)
{
	// A repeated value returns here, so Pause and Resume are not added twice.
	if (std::exchange(m_IsHandlingPauseManager, isHandling) == isHandling) return;
	if (isHandling)
	{
		PauseManager::Paused().Add(this, &BaseTimer::Pause);
		PauseManager::Resumed().Add(this, &BaseTimer::Resume);
	}
	else
	{
		PauseManager::Paused().Remove(this, &BaseTimer::Pause);
		PauseManager::Resumed().Remove(this, &BaseTimer::Resume);
	}
}

void BaseTimer::Dispose(bool)
{
	if (std::exchange(m_Disposed, true)) return;
	for (Event<ITimer&>* event : {&Completed, &Paused, &Resumed, &Started, &Stopped, &Updated}) event->Clear();
	PauseManager::Paused().RemoveAllOf(this);
	PauseManager::Resumed().RemoveAllOf(this);
}

void BaseTimer::OnTimerComplete()
{
	// Both flags change before the event, so a listener may call Start from Completed and its new
	// run stays.
	m_IsStarted = false;
	m_IsCompleted = true;
	Completed(*this);
}

void BaseTimer::UpdateTime() { UpdateTime(m_UseUnscaledTime ? Time::UnscaledFrame() : Time::Frame()); }

void BaseTimer::UpdateTime(float deltaTime)
{
	if (!m_IsStarted || m_IsPaused) return;
	m_TimeRemaining -= deltaTime;
	if (m_TimeRemaining <= 0) OnTimerComplete();
	else Updated(*this);
}

AutoTimer::AutoTimer(float startTime, bool useUnscaledTime) : BaseTimer(startTime, useUnscaledTime)
{
	TimingFrameLoop::Updated().Add(this, [this] { Log::Guard(nullptr, [this] { UpdateTime(); }); }); // a listener's error stops no other timer
}

void AutoTimer::Dispose(bool disposing)
{
	BaseTimer::Dispose(disposing);
	TimingFrameLoop::Updated().RemoveAllOf(this);
}

Event<>& TimingFrameLoop::Updated()
{
	static PerRun<Event<>> s_Updated;
	static PerRun<bool> s_IsInstalled;
	if (!std::exchange(*s_IsInstalled, true))
		Utilities::FrameLoopHooks::InsertSubsystem<FramePhase::Update>(typeid(TimingFrameLoop), 0, [] { (*s_Updated)(); });
	return *s_Updated;
}

}
