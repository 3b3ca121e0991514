/*
 * Puts a step at a given place in a phase by editing a copy of the frame loop, which is installed
 * only once the index has passed its check; an index equal to the number of steps appends.
 */
#include "FrameLoopHooks.h"
#include <Radaz.Types/Errors.h>

namespace Radaz::Utilities
{

void FrameLoopHooks::Insert(FramePhase phase, std::type_index type, int index, Callback<> run)
{
	FrameLoop loop = FrameLoop::Current();
	auto& steps = loop.Steps(phase);
	if (index < 0 || index > int(steps.size())) throw ArgumentOutOfRangeError("index");
	steps.insert(steps.begin() + index, {type, std::move(run)});
	FrameLoop::Install(std::move(loop));
}

}
