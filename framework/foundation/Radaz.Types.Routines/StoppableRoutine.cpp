/*
 * Wraps a routine in one that steps it by hand and passes its waits on, so that a shared flag can
 * end it and a pause can hold it.
 */
#include "StoppableRoutine.h"
#include <Radaz.Pausing/PauseManager.h>

namespace Radaz::Types::Routines
{

namespace
{

Routine Run(Routine inner, std::shared_ptr<bool> isStopped, bool isPausable)
{
	while (true)
	{
		const bool isHeld = isPausable && Pausing::PauseManager::IsAnyPaused();
		if (*isStopped || (!isHeld && !inner.Step())) co_return;
		const Wait& wait = inner.CurrentWait();
		if (isHeld && wait.until != Wait::Until::EndOfFrame) co_await NextFrame(); // one at the frame's end stays there
		else co_await wait;
	}
}

}

// m_IsStopped is declared before m_Handle, so the flag exists when Run gets its share.
StoppableRoutine::StoppableRoutine(Component& component, Routine routine, bool isPausable)
	: m_Handle(component.StartRoutine(Run(std::move(routine), m_IsStopped, isPausable)))
{
}

}
