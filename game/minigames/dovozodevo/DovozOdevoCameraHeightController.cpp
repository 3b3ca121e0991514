#include "DovozOdevoCameraHeightController.h"
#include "DovozOdevoEvents.h"
#include "ZovIrorConfig.h"
#include <engine/physics/Collider.h>

namespace RadazTrovapark::DovozOdevo
{

REGISTER(DovozOdevoCameraStoppingTrigger)
REGISTER(DovozOdevoCameraHeightController)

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
