#pragma once
#include <Radaz.Types/IDisposable.h>
#include <engine/core/Event.h>

namespace Radaz::Timing
{

// A countdown that tells its listeners instead of being asked. AutoTimer steps itself, Timer is stepped by its owner.
// Games take its neighbour in Radaz.Utilities; beware: here Stop keeps the time remaining, which goes below 0 at the end.
class ITimer
{
public:
	// Raised after the state has changed.
	Event<ITimer&> Completed, Paused, Resumed, Started, Stopped, Updated;

	virtual ~ITimer() = default;
	virtual float CompletionRatio() const = 0;
	virtual float Duration() const = 0;
	virtual void SetDuration(float seconds) = 0;
	virtual bool IsCompleted() const = 0;
	virtual bool IsPaused() const = 0;
	virtual bool IsStarted() const = 0;
	virtual float TimeElapsed() const = 0;
	virtual float TimeRemaining() const = 0;
	virtual void Pause() = 0;
	virtual void Reset() = 0;
	virtual void Resume() = 0; // starts it when it isn't running
	virtual void Start() = 0;
	virtual void Stop() = 0;
};

class BaseTimer : public Object, public ITimer, public Types::IDisposable
{
public:
	~BaseTimer() override;

	float CompletionRatio() const final;
	float Duration() const final { return m_Duration; }
	void SetDuration(float seconds) final { m_Duration = seconds; }
	bool IsCompleted() const final { return m_IsCompleted; }
	bool IsPaused() const final { return m_IsPaused; }
	bool IsStarted() const final { return m_IsStarted; }
	float TimeElapsed() const final { return m_Duration - m_TimeRemaining; }
	float TimeRemaining() const final { return m_TimeRemaining; }
	void Pause() final;
	void Reset() final;
	void Resume() final;
	void Start() final;
	void Stop() override;

	// Paused and resumed together with the app; a resume also starts one that was idle.
	bool IsHandlingPauseManager() const { return m_IsHandlingPauseManager; }
	void SetIsHandlingPauseManager(bool isHandling);

	bool Disposed() const { return m_Disposed; }
	void Dispose() final { Dispose(true); }

protected:
	explicit BaseTimer(float startTime = 0, bool useUnscaledTime = false);

	virtual void Dispose(bool disposing); // forgets all listeners; the state stays as it is
	virtual void OnTimerComplete();
	virtual void UpdateTime();
	void UpdateTime(float deltaTime);

private:
	float m_Duration;
	float m_TimeRemaining;
	bool m_UseUnscaledTime;
	bool m_IsHandlingPauseManager = false;
	bool m_IsCompleted = false;
	bool m_IsPaused = false;
	bool m_IsStarted = false;
	bool m_Disposed = false;
};

// Steps itself at the beginning of each frame's update phase, before the components' frame hooks.
class AutoTimer : public BaseTimer
{
public:
	explicit AutoTimer(float startTime = 0, bool useUnscaledTime = false);
	using BaseTimer::Dispose;

protected:
	void Dispose(bool disposing) override;
};

class Timer : public BaseTimer
{
public:
	explicit Timer(float startTime = 0, bool useUnscaledTime = false) : BaseTimer(startTime, useUnscaledTime) {}

	void ManagedUpdate() { UpdateTime(); }
	void ManagedUpdate(float deltaTime) { BaseTimer::UpdateTime(deltaTime); }
};

// The frame's step behind the automatic timers; others may join.
class TimingFrameLoop
{
public:
	static Event<>& Updated();
};

}
