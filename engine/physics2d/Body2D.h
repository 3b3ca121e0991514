#pragma once
#include <engine/physics/Body.h>

namespace Engine
{

// A body in the flat world; see Body. Its object keeps its place in the depth.
class Body2D : public Body
{
public:
	glm::vec2 Velocity() const { return VelocityNow(); }
	void SetVelocity(glm::vec2 velocity) { SetVelocityNow(glm::vec3(velocity, 0)); }
	float Spin() const { return glm::degrees(SpinNow().z); } // degrees a second
	void SetSpin(float spin) { SetSpinNow({0, 0, glm::radians(spin)}); }

	void AddForce(glm::vec2 force, Force kind = Force::Steady) { Push(glm::vec3(force, 0), kind); }
	void AddForceAt(glm::vec2 force, glm::vec2 point, Force kind = Force::Steady);
	// As a change of velocity it is in degrees a second.
	void AddTorque(float torque, Force kind = Force::Steady);
	// Away from the centre, weaker with the distance and nothing from the radius on.
	void AddExplosion(float strength, glm::vec2 centre, float radius) { Explode(strength, glm::vec3(centre, 0), radius, 0); }

	// What its solid colliders would meet on that way, itself left out.
	Hits Cast(glm::vec2 way, const QueryFilter& filter = {}) const { return CastAlong(glm::vec3(way, 0), filter); }

	void MoveTo(glm::vec2 position);
	void TurnTo(float degrees);

protected:
	PhysicsWorld& World() const override;

private:
	FIELDS()
};

}
