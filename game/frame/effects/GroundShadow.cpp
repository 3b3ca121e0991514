/*
 * Casts a ray down from the caster in each late frame, and places and scales the shadow by what it
 * hits.
 */
#include "GroundShadow.h"
#include <engine/physics3d/Physics3D.h>

namespace RadazTrovapark
{

REGISTER(GroundShadow)

namespace { constexpr float Above = 0.01f; } // the ground, or it would sink into it here and there

void GroundShadow::OnWake() { m_Scale = Owner().LocalScale(); }

void GroundShadow::OnLateFrame()
{
	const glm::vec3 caster = m_Caster->DrawnMatrix()[3];
	const auto hits = Physics3D::RayCast({caster, {0, -1, 0}}, m_Reach, {.layers = m_Ground, .most = 1});
	// With a reach of 4 and ground 1 below, the scale is 0.75 of the original. Without a hit it is
	// nearly nothing.
	Owner().SetLocalScale(m_Scale * (hits.empty() ? 0.001f : 1 - hits.front().distance / m_Reach));
	if (!hits.empty()) Owner().SetPosition(hits.front().point + glm::vec3(0, Above, 0));
}

}
