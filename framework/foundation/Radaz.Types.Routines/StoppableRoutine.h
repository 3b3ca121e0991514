#pragma once
#include <engine/core/Component.h>
#include <memory>

namespace Radaz::Types::Routines
{

// A routine that can be stopped from outside and, unless told otherwise, stands still while the app is paused.
class StoppableRoutine
{
public:
	StoppableRoutine(Component& component, Routine routine, bool isPausable = true);

	void Stop() { *m_IsStopped = true; } // ends it at its next step
	bool IsRunning() const { return m_Handle.IsRunning(); }

private:
	std::shared_ptr<bool> m_IsStopped = std::make_shared<bool>(false);
	RoutineHandle m_Handle;
};

namespace Extensions
{

// m_Loop = ComponentRoutineExtensions::StartStoppableRoutine(*this, Animate());
class ComponentRoutineExtensions
{
public:
	static StoppableRoutine StartStoppableRoutine(Component& self, Routine routine, bool isPausable = true)
	{
		return {self, std::move(routine), isPausable};
	}
};

}

}
