/*
 * Runs callbacks after some seconds or a frame later, from one step in the frame loop's update
 * phase. BySeconds and ByOneFrame store the request in State and install Step, which works through
 * the timed calls first, then the one-frame calls, and takes itself out of the loop when neither
 * kind is left. Finished or cancelled timed entries are only marked and their places used again,
 * which lets callbacks ask for calls or cancel them in the middle of a pass.
 */
#include "DelayCall.h"
#include "FrameLoopHooks.h"
#include <deque>
#include <engine/core/App.h>
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>
#include <engine/core/Time.h>
#include <engine/files/NumberText.h>

namespace Radaz::Utilities
{

namespace
{

// Where in the code a call was asked for: its callback has no name of its own.
std::string TargetName(const std::source_location& origin)
{
	if (!App::IsDebugBuild()) return "[Non-Debug Build]";
	const std::string_view file = origin.file_name();
	std::string_view function = origin.function_name();
	function = function.substr(0, function.find('('));
	return FormatText("{0}:{1}:{2}()", file.substr(file.rfind('/') + 1), origin.line(), function.substr(function.find_last_of(": ") + 1));
}

bool IsOwnerGone(const Callback<>& callback, const std::source_location& origin)
{
	if (callback.OwnerIsGone())
		Log::Error("The object behind '" + TargetName(origin)
			+ "' Delayed call has been destroyed. Make sure you cancel any requests that you don't need before cleaning up.");
	return callback.OwnerIsGone();
}

struct TimeDelayedCall
{
	float SecondsRemaining = 0;
	bool IsComplete = true;
	int ID = 0;
	std::string Tag;
	Callback<> callback;
	std::source_location origin;

	void Tick(float delta)
	{
		SecondsRemaining -= delta;
		if (SecondsRemaining > 0) return;
		// The callback leaves the entry before it runs, since it may cancel this call and fill the
		// same entry anew. If call 7 does so, the entry then holds call 8, differs from id and
		// stays pending.
		const int id = ID;
		const Callback<> due = std::exchange(callback, nullptr);
		if (!IsOwnerGone(due, origin)) Invoke(due);
		if (ID == id) IsComplete = true; // else it has cancelled itself and asked for another call, which came here
	}

private:
	void Invoke(const Callback<>& due) const
	{
		try
		{
			if (!due) throw std::logic_error("there is nothing to call");
			due();
		}
		catch (const std::exception& error)
		{
			Log::Error("Unable to invoke delayed call '" + TargetName(origin) + "' as an exception was thrown.");
			Log::Exception(error);
		}
	}
};

struct OneFrameCall
{
	Callback<> callback;
	std::source_location origin;
};

struct State
{
	std::deque<TimeDelayedCall> timedCalls; // finished entries stay and are used again; none moves while it is being called
	std::vector<OneFrameCall> pendingOneFrameCalls, queuedOneFrameCalls;
	bool hasTimedCalls = false;
	bool isInstalled = false;
	uint16_t lastID = 0;
};

PerRun<State> s_State;

int NextID()
{
	// After 65535 the count wraps to 0, which is skipped, so 1 comes next and numbers repeat in a
	// long run.
	if (++s_State->lastID == 0) ++s_State->lastID;
	return s_State->lastID;
}

// By index, reading the length each time: calls may ask for further ones, which are visited in the same pass when they
// land behind this one.
void StepTimedCalls()
{
	bool hadWork = false;
	for (size_t i = 0; i < s_State->timedCalls.size(); ++i)
	{
		TimeDelayedCall& call = s_State->timedCalls[i];
		if (call.IsComplete) continue;
		hadWork = true;
		call.Tick(Time::Frame());
	}
	// A call that ran in this pass still counts as work. One it asked for may have landed in an
	// earlier entry, unvisited so far, and the next pass has to find it.
	s_State->hasTimedCalls = hadWork;
}

void StepOneFrameCalls()
{
	for (const OneFrameCall& call : std::exchange(s_State->pendingOneFrameCalls, {}))
		if (!IsOwnerGone(call.callback, call.origin)) Log::Guard(nullptr, [&] { call.callback(); });
	// Requests move up only after the pending calls have run, so one made from such a callback
	// waits for the next step.
	s_State->pendingOneFrameCalls.swap(s_State->queuedOneFrameCalls);
}

template <class Wanted> bool Cancel(Wanted isWanted, bool all)
{
	bool found = false;
	for (TimeDelayedCall& call : s_State->timedCalls)
	{
		if (call.IsComplete || !isWanted(call) || (found && !all)) continue;
		call.IsComplete = found = true;
	}
	return found;
}

}

int DelayCall::BySeconds(float length, Callback<> callback, std::string tag, std::source_location origin)
{
	auto& calls = s_State->timedCalls;
	auto free = std::find_if(calls.begin(), calls.end(), [](const TimeDelayedCall& call) { return call.IsComplete; });
	if (free == calls.end()) free = calls.insert(calls.end(), TimeDelayedCall());
	*free = {length, false, NextID(), std::move(tag), std::move(callback), origin};
	const int id = free->ID;
	s_State->hasTimedCalls = true;
	Install();
	return id;
}

void DelayCall::ByOneFrame(Callback<> callback, std::source_location origin)
{
	if (!callback) return;
	s_State->queuedOneFrameCalls.push_back({std::move(callback), origin});
	Install();
}

bool DelayCall::CancelWithID(int callID) { return Cancel([&](const TimeDelayedCall& call) { return call.ID == callID; }, false); }

bool DelayCall::CancelWithTag(std::string_view tag)
{
	// An empty tag would match all calls that have none.
	return !tag.empty() && Cancel([&](const TimeDelayedCall& call) { return call.Tag == tag; }, true);
}

// The step is only in the frame loop while there is work.
void DelayCall::Install()
{
	if (!std::exchange(s_State->isInstalled, true)) FrameLoopHooks::AddSubsystem<FramePhase::Update>(typeid(DelayCall), &Step);
}

void DelayCall::Step()
{
	if (s_State->hasTimedCalls) StepTimedCalls();
	StepOneFrameCalls();
	// The swap has emptied the queue, so the pending list stands for all one-frame calls.
	if (s_State->hasTimedCalls || !s_State->pendingOneFrameCalls.empty()) return;
	FrameLoopHooks::RemoveSubsystem<FramePhase::Update>(typeid(DelayCall));
	s_State->isInstalled = false;
}

}
