#pragma once
#include "Body2D.h"

namespace Engine
{

class SimulatedPin;

// Pins its object's body to another one, or to the world: wheels, flaps, chains. Both turn about the pin; the two don't touch
// each other.
//
//     <object name="Wheel"><Body2D/><CircleCollider2D m_Radius="20"/><Hinge2D m_To="#frame"/></object>
//     <Hinge2D m_To="#piece2" m_Anchor="12 0" m_IsLimited="true" m_Limits="-5 5"/>
//
// While one of the bodies is hidden or out of the simulation it holds nothing, and then again as at first.
class Hinge2D : public Component
{
public:
	Hinge2D();
	~Hinge2D() override;

	void SetTo(Body2D* body);          // where both stand now is how they belong together; none: the world
	glm::vec2 Anchor() const { return m_Anchor; } // of the pin, in its object
	void SetAnchor(glm::vec2 anchor);
	void SetLimits(float lowest, float highest); // degrees from how the two stood at first, counter-clockwise
	void SetFree() { m_IsLimited = false; }

private:
	friend class Physics2D;
	static void HoldAll(); // before each step

	void EnterWorld() override;
	void LeaveWorld() override;
	void Hold();
	void Fit();

	Ref<Body2D> m_To;
	glm::vec2 m_Anchor{0};
	bool m_IsLimited = false;
	glm::vec2 m_Limits{0};

	struct Fitted;
	std::unique_ptr<Fitted> m_Fitted; // how the two belong together
	std::unique_ptr<SimulatedPin> m_Pin;
	bool m_IsBroken = false; // and has said so

	FIELDS(m_To, m_Anchor, m_IsLimited, m_Limits)
};

}
