/*
 * Keeps a list of the hinges in the world and, through HoldAll, gives them their pins. Hold
 * measures once how the two bodies stand to each other, then makes a pin as soon as the bodies it
 * needs are simulated. A new partner or anchor drops that measurement; new limits replace just the
 * pin.
 */
#include "Hinge2D.h"
#include "Box2DSimulation.h"
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>

namespace Engine
{

REGISTER(Hinge2D)

namespace
{

PerRun<std::vector<Hinge2D*>> s_Hinges;

Pose PoseOf(const SceneObject& object) { return {object.Position(), object.Rotation()}; }

}

struct Hinge2D::Fitted
{
	Pin pin;
	// Tells a partner that has vanished from a hinge that was meant for the world.
	bool hasOther;
};

Hinge2D::Hinge2D() = default;
Hinge2D::~Hinge2D() = default;

void Hinge2D::EnterWorld() { s_Hinges->push_back(this); }

void Hinge2D::LeaveWorld()
{
	std::erase(*s_Hinges, this);
	// The fit stays, so a hinge that comes back holds as at first.
	m_Pin.reset();
}

void Hinge2D::SetTo(Body2D* body)
{
	m_To = body;
	m_Fitted.reset();
	m_Pin.reset();
}

void Hinge2D::SetAnchor(glm::vec2 anchor)
{
	m_Anchor = anchor;
	m_Fitted.reset();
	m_Pin.reset();
}

void Hinge2D::SetLimits(float lowest, float highest)
{
	m_IsLimited = true;
	m_Limits = {lowest, highest};
}

void Hinge2D::HoldAll()
{
	for (Hinge2D* hinge : *s_Hinges) hinge->Hold();
}

void Hinge2D::Fit()
{
	const glm::vec3 place = Owner().ToWorld(glm::vec3(m_Anchor, 0));
	const Pose own = PoseOf(Owner()), other = m_To ? PoseOf(m_To->Owner()) : Pose();
	m_Fitted = std::make_unique<Fitted>(Fitted{{SeenFrom(own, place), SeenFrom(other, place), FlatAngle(own) - FlatAngle(other)}, bool(m_To)});
}

void Hinge2D::Hold()
{
	const auto fail = [this](const char* what)
	{
		Log::Error(Owner().Path() + ": " + what, {}, this);
		m_Pin.reset();
		m_IsBroken = true;
	};
	if (m_IsBroken) return;
	auto* own = Get<Body2D>();
	if (!own) return fail("a hinge needs a Body2D on its object");
	if (m_Fitted && m_Fitted->hasOther && !m_To) return fail("the body that its hinge held is gone");
	if (!m_Fitted) Fit();

	// Sorted, so limits of 5 and -5 work like -5 and 5.
	const std::optional<glm::vec2> limits = m_IsLimited ? std::optional(glm::radians(glm::vec2(std::min(m_Limits.x, m_Limits.y), std::max(m_Limits.x, m_Limits.y)))) : std::nullopt;
	if (m_Pin && m_Pin->Holds() && limits == m_Fitted->pin.limits) return;
	m_Fitted->pin.limits = limits;
	m_Pin.reset();
	SimulatedBody* body = own->Simulated();
	SimulatedBody* other = m_To ? m_To->Simulated() : nullptr;
	// Without a pin the next call tries again, which is how a hidden body gets it back.
	if (body && (other || !m_To)) m_Pin = NewBox2DPin(*body, other, m_Fitted->pin);
}

}
