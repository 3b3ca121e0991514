#pragma once
#include <engine/core/Event.h>
#include <engine/core/FrameLoop.h>

namespace Radaz::Utilities
{

// Adds steps to a phase of the frame and takes them out again, by a key of the caller's own, as a rule its class:
//
//     FrameLoopHooks::AddSubsystem<FramePhase::Update>(typeid(DisplayWatcher), {this, &DisplayWatcher::Look});
//
// Adding twice gives two steps; removing takes the first. One whose owner has been destroyed does nothing any more.
class FrameLoopHooks
{
public:
	template <FramePhase Phase> static void AddSubsystem(std::type_index type, Callback<> updateDelegate)
	{
		FrameLoop::Add(Phase, type, std::move(updateDelegate));
	}
	template <FramePhase Phase> static void InsertSubsystem(std::type_index type, int index, Callback<> updateDelegate)
	{
		Insert(Phase, type, index, std::move(updateDelegate));
	}
	template <FramePhase Phase> static void RemoveSubsystem(std::type_index type) { FrameLoop::Remove(Phase, type); }

private:
	static void Insert(FramePhase phase, std::type_index type, int index, Callback<> run); // throws ArgumentOutOfRangeError
};

}
