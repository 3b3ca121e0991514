#pragma once
#include "Object.h"
#include <coroutine>
#include <exception>
#include <functional>
#include <memory>
#include <source_location>
#include <string>
#include <vector>

namespace Engine
{

class Component;
class Routine;
struct RunningRoutine;

// A routine that has been started. Awaiting it waits for its end, however it ends.
class RoutineHandle
{
public:
	bool IsRunning() const;
	void Stop(); // one that stops itself runs on to its next wait
	std::string_view Name() const; // of its function: "Blink"
	bool IsFor(const RunningRoutine& run) const;

private:
	friend class RoutineScheduler;
	std::shared_ptr<RunningRoutine> m_Run;
};

// What a routine waits for.
class Wait
{
public:
	enum class Until { NextFrame, EndOfFrame, Time, RealTime, Routine, Condition };

	Wait(RoutineHandle routine);
	Wait(Until until, double time = 0);
	explicit Wait(std::function<bool()> isOver);

	bool IsOver() const;

	Until until;
	double time = 0;
	RoutineHandle routine;
	std::function<bool()> isOver;
	int awaitedIn = 0; // the frame in which the wait began; it is first asked in the next one
};

Wait NextFrame();
Wait EndOfFrame();
Wait Seconds(float seconds);     // stands still while the time scale is 0
Wait RealSeconds(float seconds);

// For Until and While: g++ 12 destroys twice what an unnamed lambda holds that stands in a co_await expression.
template <class Condition> std::function<bool()> Safely(Condition&& isTrue)
{
	static_assert(std::is_lvalue_reference_v<Condition> || std::is_trivially_copyable_v<Condition>,
		"this lambda holds more than plain data: give it a name first, auto isOver = [request] { ... }; co_await Until(isOver);");
	return std::forward<Condition>(isTrue);
}

template <class Condition> Wait Until(Condition&& isTrue) { return Wait(Safely(std::forward<Condition>(isTrue))); } // asked once a frame
template <class Condition> Wait While(Condition&& isTrue)
{
	return Wait([isTrue = Safely(std::forward<Condition>(isTrue))] { return !isTrue(); });
}

// A function that runs over several frames. A component starts it and it ends with the component:
//
//     Routine Blink(float pause)
//     {
//         while (true)
//         {
//             co_await Seconds(pause);
//             m_Eyes->SetActive(false);
//             co_await NextFrame();
//             m_Eyes->SetActive(true);
//         }
//     }
//     ...
//     StartRoutine(Blink(3));       // runs at once up to its first wait
//
// Take parameters by value, and never make one of a lambda with captures: references die before the routine does.
// `co_await Other()` runs another routine in between; it stops together with the one that awaits it. `co_await tween`,
// `co_await *webRequest` and `co_await handle`, of a routine that has been started, wait for their end.
//
// Lambdas that hold more than plain data (a Ref, a text) get a name before they stand in any co_await expression: g++ 12
// destroys twice what an unnamed one holds there. Until and While refuse them; nothing else can.
class [[nodiscard("a routine begins with StartRoutine(...), or with co_await inside another one")]] Routine
{
public:
	struct promise_type;
	using Frame = std::coroutine_handle<promise_type>;

	Routine(Routine&& other) noexcept : m_Frame(std::exchange(other.m_Frame, nullptr)) {}
	Routine& operator=(Routine&& other) noexcept { std::swap(m_Frame, other.m_Frame); return *this; }
	~Routine() { if (m_Frame) m_Frame.destroy(); }

	// For those who step a routine themselves instead of starting it: runs to the next wait; false when it has ended.
	// Errors reach the caller.
	bool Step();
	const Wait& CurrentWait() const;
	std::string_view Name() const; // of its function: "Blink"

private:
	explicit Routine(Frame frame) : m_Frame(frame) {}
	Frame m_Frame;
};

struct Routine::promise_type
{
	Wait wait = Wait::Until::NextFrame;
	std::unique_ptr<Routine> inner; // awaited by this one and stepped in its place until it has ended
	std::exception_ptr error;
	const char* function = "";

	promise_type();
	~promise_type();
	// Given what the function is given, its object first. Only by-value parameters live as long as the routine.
	template <class First, class... More> explicit promise_type(First&, More&...) : promise_type()
	{
		using Lambda = std::remove_reference_t<First>;
		static_assert(!std::is_const_v<Lambda> || std::is_empty_v<Lambda> || !std::is_invocable_v<Lambda&, More&...>,
			"a lambda with captures is gone before the routine it began: write a function of the class instead");
		static_assert(((!std::is_const_v<More> || std::is_convertible_v<More*, const Object*>) && ...),
			"what a routine is given by const reference may be gone after its first wait: take it by value");
	}

	Routine get_return_object(std::source_location here = std::source_location::current());
	std::suspend_always initial_suspend() noexcept { return {}; }
	std::suspend_always final_suspend() noexcept { return {}; }
	void return_void() {}
	void unhandled_exception();

	struct Awaiter
	{
		bool isOver = false;
		bool await_ready() const noexcept { return isOver; }
		void await_suspend(std::coroutine_handle<>) const noexcept {}
		void await_resume() const noexcept {}
	};

	Awaiter await_transform(Wait next);
	Awaiter await_transform(RoutineHandle other);
	Awaiter await_transform(Routine other);
};

// All running routines. The engine's frame resumes them; components start and stop them.
class RoutineScheduler
{
public:
	static RoutineHandle Start(Component& owner, Routine routine);
	static void StopAllOf(const Component& owner);
	static void Stop(const Component& owner, std::string_view routineName);

private:
	friend class App;
	static void ResumeAfterFrameHooks();
	static void ResumeAtEndOfFrame();
};

}

template <class Owner, class... More> requires std::is_convertible_v<Owner*, Engine::Object*>
struct std::coroutine_traits<void, Owner&, More...>
{
	static_assert(!sizeof(Owner), "a function with co_await answers a Routine, and begins with StartRoutine(...): see Routine.h");
	using promise_type = Engine::Routine::promise_type;
};
