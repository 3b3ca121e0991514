/*
 * Connects Body to the spatial world and turns torques given as velocity changes into radians.
 */
#include "Body3D.h"
#include "Physics3D.h"

namespace Engine
{

REGISTER(Body3D)

void Body3D::AddTorque(glm::vec3 torque, Force kind) { Twist(kind == Force::VelocityChange ? glm::radians(torque) : torque, kind); }

PhysicsWorld& Body3D::World() const { return Physics3D::World(); }

}
