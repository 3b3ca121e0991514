/*
 * Moves the camera at an even speed, by at most m_Speed times the physics step.
 */
#include "RodeZererCamera.h"
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::RodeZerer
{

REGISTER(RodeZererCamera)

glm::vec3 RodeZererCamera::Next(glm::vec3 place, glm::vec3 goal) { return MoveTowards(place, goal, m_Speed * Time::PhysicsStep()); }

}
