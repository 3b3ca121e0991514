#include "Component.h"
#include "Lifecycle.h"

namespace Engine
{

void Component::SetEnabled(bool isEnabled) { if (isEnabled != m_IsEnabled) Lifecycle::SetEnabled(*this, isEnabled); }

RoutineHandle Component::StartRoutine(Routine routine) { return RoutineScheduler::Start(*this, std::move(routine)); }
void Component::StopRoutine(std::string_view name) { RoutineScheduler::Stop(*this, name); }
void Component::StopAllRoutines() { RoutineScheduler::StopAllOf(*this); }

}
