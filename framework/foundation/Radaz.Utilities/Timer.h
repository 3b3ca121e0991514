#pragma once
#include <engine/core/Event.h>

namespace Radaz::Utilities
{

// A countdown that its owner steps, as a rule from its frame hook: the one to take when it pauses, repeats or shows its time.
// Something that happens once a little later is a Tween::Delay.
//
//     Timer m_Blink{3};
//     m_Blink.OnDone.Add(this, &Eyes::Blink);      // which starts it again, if it shall repeat
//     m_Blink.Start();
//     void OnFrame() override { m_Blink.Update(); }
//
// Beware of its neighbour in Radaz.Timing: here Stop refills the time left, and time left ends at 0.
class Timer
{
public:
	Event<> OnDone;
	Event<Timer&> OnTimerDone; // right after OnDone
	Event<> OnUpdate;          // on each step that doesn't finish it

	explicit Timer(float time = 0, bool useUnscaledTime = false) : UseUnscaledTime(useUnscaledTime), m_TimeLeft(time), m_StartTime(time) {}
	virtual ~Timer() = default;

	void Start();
	void Start(float time);
	void Restart() { Start(); }
	void Stop();
	void Reset();
	void Pause() { m_IsPaused = true; }
	void Resume(); // starts it if it wasn't running
	void Update();

	float TimeLeft() const { return m_TimeLeft; }
	float TimeSpent() const { return m_StartTime - m_TimeLeft; }
	float Ratio() const; // of the time spent; 1 for a timer of length 0
	float DoneTimeOver() const { return m_DoneTimeOver; } // how far the last step went past the end
	float StartTime() const { return m_StartTime; }
	void SetStartTime(float time) { m_StartTime = time; } // the time left stays
	bool IsPaused() const { return m_IsPaused; }
	bool IsStarted() const { return m_IsStarted; }
	bool IsDone() const { return m_IsDone; }

	bool IsHandlingPauseManager = false; // stands still while the app is paused
	bool UseUnscaledTime;

protected:
	virtual float DeltaTime() const;

private:
	float m_TimeLeft;
	float m_StartTime;
	float m_DoneTimeOver = 0;
	bool m_IsPaused = false;
	bool m_IsStarted = false;
	bool m_IsDone = false;
};

}
