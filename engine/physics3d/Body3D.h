#pragma once
#include <engine/physics/Body.h>

namespace Engine
{

// A body in the spatial world; see Body. Spin is in degrees a second about each axis, as in 2D.
class Body3D : public Body
{
public:
	glm::vec3 Velocity() const { return VelocityNow(); }
	void SetVelocity(glm::vec3 velocity) { SetVelocityNow(velocity); }
	glm::vec3 Spin() const { return glm::degrees(SpinNow()); }
	void SetSpin(glm::vec3 spin) { SetSpinNow(glm::radians(spin)); }

	void AddForce(glm::vec3 force, Force kind = Force::Steady) { Push(force, kind); }
	void AddTorque(glm::vec3 torque, Force kind = Force::Steady); // as a change of velocity it is in degrees a second
	// Away from the centre, weaker with the distance and nothing from the radius on. The lift makes things fly up, as if
	// it went off that much lower.
	void AddExplosion(float strength, glm::vec3 centre, float radius, float lift = 0) { Explode(strength, centre, radius, lift); }

	void MoveTo(glm::vec3 position) { CarryTo(position, {}); }
	void TurnTo(glm::quat rotation) { CarryTo({}, rotation); }

protected:
	PhysicsWorld& World() const override;

private:
	FIELDS()
};

}
