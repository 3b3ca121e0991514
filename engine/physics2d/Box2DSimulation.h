#pragma once
#include <engine/physics/Simulation.h>

namespace Engine
{

// The library is made for things of about a metre; see Physics2D::SetUnitsPerMetre. Whether fast things are stopped on
// their way may change while it runs.
std::unique_ptr<Simulation> NewBox2DSimulation(float unitsPerMetre, const bool& isContinuous);

// A place of the world as a body sees it, and how far the body is turned, in radians.
glm::vec2 SeenFrom(const Pose& body, glm::vec3 place);
float FlatAngle(const Pose& body);

struct Pin
{
	glm::vec2 place, otherPlace;                // as the two bodies see it
	float restAngle = 0;                        // of the first body from the other, where the limits count from
	std::optional<glm::vec2> limits = {};       // radians
	bool operator==(const Pin&) const = default;
};

class SimulatedPin
{
public:
	virtual ~SimulatedPin() = default;
	virtual bool Holds() const = 0; // false once one of the bodies has gone
};
std::unique_ptr<SimulatedPin> NewBox2DPin(SimulatedBody& body, SimulatedBody* other, const Pin& pin); // without another: to the world

}
