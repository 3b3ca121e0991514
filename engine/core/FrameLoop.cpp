/*
 * Keeps the current frame loop as an immutable shared value, and the load hooks as a linked list.
 * Each change copies the loop, edits the copy and installs it, so a phase that is running never
 * sees its steps move.
 */
#include "FrameLoop.h"
#include "Log.h"
#include "PerRun.h"

namespace Engine
{

namespace
{

PerRun<std::shared_ptr<const FrameLoop>> s_Loop{std::make_shared<const FrameLoop>()};
// Set before any constructor runs, so static hooks in other files can link themselves in at any
// order of initialisation.
constinit LoadHook* s_FirstHook = nullptr;

}

FrameLoop FrameLoop::Current() { return **s_Loop; }
void FrameLoop::Install(FrameLoop loop) { *s_Loop = std::make_shared<const FrameLoop>(std::move(loop)); }

void FrameLoop::Add(FramePhase phase, std::type_index key, std::function<void()> run)
{
	FrameLoop loop = Current();
	loop.Steps(phase).push_back({key, std::move(run)});
	Install(std::move(loop));
}

void FrameLoop::AddAfter(FramePhase phase, std::type_index after, std::type_index key, std::function<void()> run)
{
	FrameLoop loop = Current();
	auto& steps = loop.Steps(phase);
	const auto found = std::find_if(steps.begin(), steps.end(), [&](const FrameStep& step) { return step.key == after; });
	// Without a step of that key the new one goes to the end: B after A turns A, C into A, B, C,
	// but C alone into C, B.
	steps.insert(found == steps.end() ? found : found + 1, {key, std::move(run)});
	Install(std::move(loop));
}

void FrameLoop::Remove(FramePhase phase, std::type_index key)
{
	FrameLoop loop = Current();
	auto& steps = loop.Steps(phase);
	const auto found = std::find_if(steps.begin(), steps.end(), [&](const FrameStep& step) { return step.key == key; });
	if (found == steps.end()) return;
	steps.erase(found);
	Install(std::move(loop));
}

void FrameLoop::Run(FramePhase phase)
{
	const auto loop = *s_Loop; // a step may install another loop; this phase goes on with the one it began with
	for (const FrameStep& step : loop->m_Phases[int(phase)]) Log::Guard(nullptr, step.run);
}

// Puts itself at the front of the list, which keeps its address and never drops it, so a hook must
// outlive every RunAll.
LoadHook::LoadHook(LoadPoint point, void (*run)()) : m_Point(point), m_Run(run), m_Next(std::exchange(s_FirstHook, this)) {}

void LoadHook::RunAll(LoadPoint point)
{
	for (const LoadHook* hook = s_FirstHook; hook; hook = hook->m_Next)
		if (hook->m_Point == point) Log::Guard(nullptr, hook->m_Run);
}

}
