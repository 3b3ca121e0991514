/*
 * Gives the hooks empty bodies, so that a class overrides only what it needs, and hands the rest
 * on: switching to Lifecycle, routines to RoutineScheduler, with this component as their owner.
 */
#include "Component.h"
#include "Lifecycle.h"

namespace Engine
{

Component::~Component() = default;

// What a class doesn't override does nothing.
void Component::AddNeeded() {}
void Component::OnWake() {}
void Component::OnEnable() {}
void Component::OnStart() {}
void Component::OnInput() {}
void Component::OnPhysicsStep() {}
void Component::OnFrame() {}
void Component::OnLateFrame() {}
void Component::OnDisable() {}
void Component::OnDestroy() {}
void Component::OnAppPause(bool) {}
void Component::OnAppFocus(bool) {}
void Component::OnAppQuit() {}
void Component::OnBecameVisible() {}
void Component::OnBecameInvisible() {}
void Component::OnRectangleChanged() {}
void Component::OnTriggerEnter(Collider&) {}
void Component::OnTriggerExit(Collider&) {}
void Component::OnContactBegin(const Contact&) {}
void Component::OnContactEnd(const Contact&) {}
void Component::EnterWorld() {}
void Component::LeaveWorld() {}

// Setting the value it already has does nothing, so Lifecycle hears of real changes only. The flag
// still has its old value when Lifecycle is called.
void Component::SetEnabled(bool isEnabled) { if (isEnabled != m_IsEnabled) Lifecycle::SetEnabled(*this, isEnabled); }

RoutineHandle Component::StartRoutine(Routine routine) { return RoutineScheduler::Start(*this, std::move(routine)); }
void Component::StopRoutine(std::string_view name) { RoutineScheduler::Stop(*this, name); }
void Component::StopAllRoutines() { RoutineScheduler::StopAllOf(*this); }

}
