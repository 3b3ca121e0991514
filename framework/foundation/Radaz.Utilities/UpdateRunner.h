#pragma once
#include <engine/core/Component.h>
#include <engine/core/Event.h>

namespace Radaz::Utilities
{

// Gives static services a call per frame, among the components' own, through a hidden object that lives for the whole
// run. FrameLoopHooks is the newer way to the same end.
class UpdateRunner : public Component
{
public:
	static Event<>& UpdateCallback();
	static Event<>& LateFrameCallback();
	static UpdateRunner& Instance();

protected:
	void OnFrame() override { UpdateCallback()(); }
	void OnLateFrame() override { LateFrameCallback()(); }
};

}
