#include "DelayCall.h"
#include "FrameLoopHooks.h"
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>
#include <engine/core/Time.h>

namespace Radaz::Utilities
{

namespace
{

struct TimeDelayedCall
{
	float SecondsRemaining = 0;
	bool IsComplete = true;
	int ID = 0;
	std::string Tag;
	Callback<> callback;
};

struct State
{
	std::vector<TimeDelayedCall> timedCalls; // finished entries stay and are used again
	std::vector<Callback<>> pendingOneFrameCalls, queuedOneFrameCalls;
	bool hasTimedCalls = false;
	bool isInstalled = false;
	uint16_t lastID = 0;
};

PerRun<State> s_State;

int NextID()
{
	if (++s_State->lastID == 0) ++s_State->lastID;
	return s_State->lastID;
}

void Invoke(const Callback<>& callback)
{
	if (callback.OwnerIsGone())
		Log::Error("The owner of a delayed call has been destroyed. Make sure you cancel any requests that you don't need before cleaning up.");
	else if (!callback)
		Log::Error("Unable to invoke delayed call as there is nothing to call.");
	else if (!Log::Guard(nullptr, [&] { callback(); }))
		Log::Error("Unable to invoke delayed call as an exception was thrown.");
}

// By index, reading the length each time: calls may schedule further ones, which are visited in the same pass when they
// land behind this one.
void StepTimedCalls()
{
	bool hadWork = false;
	for (size_t i = 0; i < s_State->timedCalls.size(); ++i)
	{
		TimeDelayedCall& call = s_State->timedCalls[i];
		if (call.IsComplete) continue;
		hadWork = true;
		call.SecondsRemaining -= Time::Frame();
		if (call.SecondsRemaining > 0) continue;
		const Callback<> callback = std::exchange(call.callback, nullptr);
		Invoke(callback);
		s_State->timedCalls[i].IsComplete = true; // the list may have moved
	}
	s_State->hasTimedCalls = hadWork;
}

void StepOneFrameCalls()
{
	for (const Callback<>& callback : std::exchange(s_State->pendingOneFrameCalls, {})) Invoke(callback);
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

int DelayCall::BySeconds(float length, Callback<> callback, std::string tag)
{
	auto& calls = s_State->timedCalls;
	auto free = std::find_if(calls.begin(), calls.end(), [](const TimeDelayedCall& call) { return call.IsComplete; });
	if (free == calls.end()) free = calls.insert(calls.end(), TimeDelayedCall());
	*free = {length, false, NextID(), std::move(tag), std::move(callback)};
	const int id = free->ID;
	s_State->hasTimedCalls = true;
	Install();
	return id;
}

void DelayCall::ByOneFrame(Callback<> callback)
{
	s_State->queuedOneFrameCalls.push_back(std::move(callback));
	Install();
}

bool DelayCall::CancelWithID(int callID) { return Cancel([&](const TimeDelayedCall& call) { return call.ID == callID; }, false); }

bool DelayCall::CancelWithTag(std::string_view tag)
{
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
	if (s_State->hasTimedCalls || !s_State->pendingOneFrameCalls.empty()) return;
	FrameLoopHooks::RemoveSubsystem<FramePhase::Update>(typeid(DelayCall));
	s_State->isInstalled = false;
}

}
