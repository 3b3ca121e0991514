/*
 * Runs coroutines that belong to a component, a piece at a time between their waits. Start runs
 * the first piece at once and keeps the routine in a list; two passes, one after the frame hooks
 * and one at the end of the frame, resume those whose wait is over. Step goes down through
 * routines awaited within one another, so the innermost wait is the one that counts. Stopping only
 * sets a mark, and a pass clears the marked ones away at its end.
 */
#include "Routine.h"
#include "Component.h"
#include "Log.h"
#include "PerRun.h"
#include "Time.h"

namespace Engine
{

// The copy that a pass holds keeps the frame while it runs, even when the routine ends its own owner.
struct RunningRoutine
{
	Ref<Component> owner;
	Routine routine;
	bool isStopped = false;
	bool hasEnded = false;
	// The wait it last began is out of date while it runs, so ResumeThoseWaitingFor must pass it
	// over and not enter it twice.
	bool isResuming = false;

	bool IsRunning() const { return !isStopped && !hasEnded && owner; }
};

namespace
{

using Run = std::shared_ptr<RunningRoutine>;
PerRun<std::vector<Run>> s_Running;

void ResumeThoseWaitingFor(const RunningRoutine& ended);

void Resume(const Run& run)
{
	bool goesOn = false;
	run->isResuming = true;
	// If Step throws, goesOn stays false and the routine is over.
	Log::Guard(run->owner.Get(), [&] { goesOn = run->routine.Step(); });
	run->isResuming = false;
	run->hasEnded = !goesOn;
	if (run->hasEnded) ResumeThoseWaitingFor(*run);
}

bool IsDue(RunningRoutine& run, bool atEndOfFrame)
{
	const Wait& wait = run.routine.CurrentWait();
	if ((wait.until == Wait::Until::EndOfFrame) != atEndOfFrame) return false;
	if (atEndOfFrame) return true;
	// Seconds(0) too lasts until a later frame.
	if (wait.awaitedIn == Time::FrameCount()) return false;
	if (wait.until != Wait::Until::Condition) return wait.IsOver();
	bool isOver = false;
	if (!Log::Guard(run.owner.Get(), [&] { isOver = wait.IsOver(); })) run.hasEnded = true;
	return isOver;
}

// Those who awaited it go on at once, not a frame later.
void ResumeThoseWaitingFor(const RunningRoutine& ended)
{
	for (size_t i = 0; i < s_Running->size(); ++i)
	{
		// A copy, and the size is read anew each round, as Resume may start routines and so make
		// the vector move.
		const Run run = (*s_Running)[i];
		if (run->isResuming || !run->IsRunning()) continue;
		const Wait& wait = run->routine.CurrentWait();
		if (wait.until == Wait::Until::Routine && wait.routine.IsFor(ended)) Resume(run);
	}
}

// Only those that run when the pass begins. Nothing is erased meanwhile: a routine may start or end others.
void ResumeAll(bool atEndOfFrame)
{
	auto& running = *s_Running;
	// count is fixed before the first: with 3 in the list, a fourth started meanwhile has had its
	// first piece in Start and isn't visited by this pass.
	for (size_t i = 0, count = running.size(); i < count && i < running.size(); ++i)
	{
		if (running[i]->IsRunning() && IsDue(*running[i], atEndOfFrame)) Resume(Run(running[i]));
	}
	std::erase_if(running, [](const Run& run) { return !run->IsRunning(); });
}

}

bool RoutineHandle::IsRunning() const { return m_Run && m_Run->IsRunning(); }
bool RoutineHandle::IsFor(const RunningRoutine& run) const { return m_Run.get() == &run; }
// A routine that stops itself still runs on to its next wait.
void RoutineHandle::Stop() { if (m_Run) m_Run->isStopped = true; }

std::string_view RoutineHandle::Name() const { return m_Run ? m_Run->routine.Name() : std::string_view(); }

Wait::Wait(RoutineHandle routine) : until(Until::Routine), routine(std::move(routine)) {}
Wait::Wait(Until until, double time) : until(until), time(time) {}
Wait::Wait(std::function<bool()> isOver) : until(Until::Condition), isOver(std::move(isOver)) {}

bool Wait::IsOver() const
{
	switch (until)
	{
		case Until::Time: return Time::SinceStart() >= time;
		case Until::RealTime: return Time::Source()->Seconds() >= time;
		case Until::Routine: return !routine.IsRunning();
		case Until::Condition: return isOver();
		default: return true;
	}
}

Wait NextFrame() { return Wait::Until::NextFrame; }
Wait EndOfFrame() { return Wait::Until::EndOfFrame; }
// The end is fixed when the Wait is made: at 12.5, Seconds(2) is over at 14.5, however late it is
// awaited.
Wait Seconds(float seconds) { return Wait(Wait::Until::Time, Time::SinceStart() + seconds); }
Wait RealSeconds(float seconds) { return Wait(Wait::Until::RealTime, Time::Source()->Seconds() + seconds); }

Routine::promise_type::promise_type() = default;
Routine::promise_type::~promise_type() = default;

Routine Routine::promise_type::get_return_object(std::source_location here)
{
	function = here.function_name();
	return Routine(Frame::from_promise(*this));
}

void Routine::promise_type::unhandled_exception() { error = std::current_exception(); }

Routine::promise_type::Awaiter Routine::promise_type::await_transform(Wait next)
{
	wait = std::move(next);
	return {wait.until == Wait::Until::Routine && wait.IsOver()};
}

Routine::promise_type::Awaiter Routine::promise_type::await_transform(RoutineHandle other) { return await_transform(Wait(std::move(other))); }

Routine::promise_type::Awaiter Routine::promise_type::await_transform(Routine other)
{
	inner = std::make_unique<Routine>(std::move(other));
	return {};
}

bool Routine::Step()
{
	if (!m_Frame || m_Frame.done()) return false;
	promise_type& promise = m_Frame.promise();
	do
	{
		// An error in the inner routine leaves through here, so the outer one can't catch it at
		// its await and ends as well.
		if (promise.inner && promise.inner->Step()) return true;
		promise.inner = nullptr;
		m_Frame.resume();
		promise.wait.awaitedIn = Time::FrameCount();
		if (promise.error) std::rethrow_exception(std::exchange(promise.error, nullptr));
	}
	while (promise.inner); // begins at once, and so does what follows one that never waited
	return !m_Frame.done();
}

const Wait& Routine::CurrentWait() const
{
	const promise_type& promise = m_Frame.promise();
	return promise.inner ? promise.inner->CurrentWait() : promise.wait;
}

// The compiler gives the whole line: "Engine::Routine Lamp::Blink(float)".
std::string_view Routine::Name() const
{
	std::string_view name = m_Frame.promise().function;
	// Cut at the bracket it is "Engine::Routine Lamp::Blink"; what follows the last colon or space
	// is "Blink".
	name = name.substr(0, name.find('('));
	return name.substr(name.find_last_of(": ") + 1);
}

RoutineHandle RoutineScheduler::Start(Component& owner, Routine routine)
{
	RoutineHandle handle;
	// The routine is then dropped, and the empty handle counts as not running.
	if (!owner.Owner().IsActiveInHierarchy() || owner.IsDestroyed()) return handle;
	handle.m_Run = std::make_shared<RunningRoutine>(&owner, std::move(routine));
	s_Running->push_back(handle.m_Run);
	owner.m_HasRoutines = true;
	// It is in the list by now, so that its first piece can already stop it by its owner or name.
	// It may be over before Start returns.
	Resume(Run(handle.m_Run));
	return handle;
}

void RoutineScheduler::StopAllOf(const Component& owner)
{
	if (!owner.m_HasRoutines) return;
	// Only marks, so a routine may call this during a pass without upsetting the loop there.
	for (const Run& run : *s_Running) if (run->owner.Get() == &owner) run->isStopped = true;
}

void RoutineScheduler::Stop(const Component& owner, std::string_view routineName)
{
	for (const Run& run : *s_Running) if (run->owner.Get() == &owner && run->routine.Name() == routineName) run->isStopped = true;
}

void RoutineScheduler::ResumeAfterFrameHooks() { ResumeAll(false); }
void RoutineScheduler::ResumeAtEndOfFrame() { ResumeAll(true); }

}
