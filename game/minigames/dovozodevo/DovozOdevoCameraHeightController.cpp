#include "DovozOdevoCameraHeightController.h"
#include "DovozOdevoEvents.h"
#include "ZovIrorConfig.h"
#include <engine/physics/Collider.h>

namespace RadazTrovapark::DovozOdevo
{

REGISTER(DovozOdevoCameraStoppingTrigger)
REGISTER(DovozOdevoCameraHeightController)

namespace { constexpr float Lost = 2.2f; } // below the camera's anchor: no shaft is so deep that she gets as fast

void DovozOdevoCameraStoppingTrigger::OnTriggerEnter(Collider& other)
{
	static const int bee = Layers::Number("PS_Scoop");
	if (other.Owner().Layer() == bee) OnTriggerFired(); // blocks fall past it, too
}

void DovozOdevoCameraHeightController::OnWake()
{
	FollowCamera::OnWake();
	for (const auto& trigger : m_Triggers) trigger->OnTriggerFired.Add(this, &DovozOdevoCameraHeightController::OnTriggerFired);
}

// Blocks may push her so far out that she falls past all triggers.
void DovozOdevoCameraHeightController::OnPhysicsStep()
{
	FollowCamera::OnPhysicsStep();
	if (Target() && Target()->Position().y < Owner().Position().y - Lost) OnTriggerFired();
}

glm::vec3 DovozOdevoCameraHeightController::Next(glm::vec3 place, glm::vec3 goal)
{
	return glm::mix(place, goal, std::clamp(ZovIrorConfig::Values().CameraCatchUpPercentage, 0.f, 1.f));
}

void DovozOdevoCameraHeightController::OnTriggerFired()
{
	Follow(nullptr);
	GameEvents::GameEventDispatcher::DispatchEvent(DovozOdevoBallFellEvent());
}

}
