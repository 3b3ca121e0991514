#include "FrameLoopHooks.h"
#include <Radaz.Types/Errors.h>

namespace Radaz::Utilities
{

void FrameLoopHooks::CheckIndex(FramePhase phase, int index)
{
	if (index < 0 || index > int(FrameLoop::Current().Steps(phase).size())) throw ArgumentOutOfRangeError("index");
}

void FrameLoopHooks::Insert(FramePhase phase, std::type_index type, int index, std::function<void()> run)
{
	FrameLoop loop = FrameLoop::Current();
	auto& steps = loop.Steps(phase);
	steps.insert(index < 0 ? steps.end() : steps.begin() + index, {type, std::move(run)});
	FrameLoop::Install(std::move(loop));
}

void FrameLoopHooks::Remove(FramePhase phase, std::type_index type)
{
	FrameLoop loop = FrameLoop::Current();
	auto& steps = loop.Steps(phase);
	const auto found = std::find_if(steps.begin(), steps.end(), [&](const FrameStep& step) { return step.key == type; });
	if (found == steps.end()) return;
	steps.erase(found);
	FrameLoop::Install(std::move(loop));
}

}
