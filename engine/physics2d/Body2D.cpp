/*
 * Lifts flat forces, points and angles into the spatial calls of Body: z is 0 for forces, the
 * object's own depth for MoveTo, and the axis of torques and turns.
 */
#include "Body2D.h"
#include "Physics2D.h"

namespace Engine
{

REGISTER(Body2D)

PhysicsWorld& Body2D::World() const { return Physics2D::World(); }

void Body2D::AddForceAt(glm::vec2 force, glm::vec2 point, Force kind)
{
	const glm::vec3 at(point, 0);
	Push(glm::vec3(force, 0), kind, &at);
}

void Body2D::AddTorque(float torque, Force kind) { Twist({0, 0, kind == Force::VelocityChange ? glm::radians(torque) : torque}, kind); }
void Body2D::MoveTo(glm::vec2 position) { CarryTo(glm::vec3(position, Owner().Position().z), {}); }
void Body2D::TurnTo(float degrees) { CarryTo({}, glm::angleAxis(glm::radians(degrees), glm::vec3(0, 0, 1))); }

}
