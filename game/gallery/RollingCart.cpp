/*
 * Claims its own gravity and pushes the cart towards the pointer at each physics step, as long as
 * a wheel touches something.
 */
#include "RollingCart.h"
#include <engine/device/Touches.h>
#include <engine/physics2d/Physics2D.h>

namespace RadazTrovapark::Gallery
{

REGISTER(RollingCart)

namespace { constexpr float CartGravity = -1400, Push = 7000, MostSpeed = 900; }

void RollingCart::OnStart()
{
	m_Gravity = Physics2D::ClaimGravity({0, CartGravity});
	m_Continuous = Physics2D::ClaimContinuous(false);
}

void RollingCart::OnPhysicsStep()
{
	const Touch* touch = Touches::Pointer();
	const bool isOnGround = std::any_of(m_Wheels.begin(), m_Wheels.end(), [](const Ref<Body2D>& wheel) { return wheel->IsTouching(); });
	auto& body = Need<Body2D>();
	// Above MostSpeed the push just stops; nothing brakes the cart.
	if (!touch || !isOnGround || glm::length(body.Velocity()) > MostSpeed) return;
	// The push grows with distance: half of it at 50 units, all of it from 100 on, negative to the
	// left.
	const float way = m_Camera->PlaceAt(touch->position).x - Owner().Position().x;
	body.AddForce(Owner().Right() * glm::clamp(way / 100, -1.f, 1.f) * Push);
}

}
