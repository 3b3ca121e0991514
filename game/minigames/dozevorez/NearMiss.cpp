/*
 * Looks in each physics step for an obstacle with a Mood close to the fish, and acts only when the
 * answer differs from m_Grump. A new one is startled, and the fish breathes out when none is left.
 */
#include "NearMiss.h"
#include <engine/animation/Tween.h>
#include <engine/physics2d/Physics2D.h>

namespace RadazTrovapark::DozevOrez
{

REGISTER(NearMiss)

namespace
{

constexpr float Reach = 56;        // units between the two
constexpr float DucksBy = 40, RisesBy = 16; // the lower one and the upper one: what hurts is where their heads are then
constexpr float DuckTime = 0.1f, BackTime = 0.4f;
constexpr float PhewTime = 0.6f;

}

void NearMiss::OnPhysicsStep()
{
	static const uint32_t s_Obstacles = Layers::Mask({"Obstacles"});
	const float radius = m_Collider->Radius() + Reach;
	const auto near = Physics2D::OverlapCircle(Owner().Position(), radius, {.layers = s_Obstacles, .most = 1});
	SceneObject* grump = near.empty() || !near.front()->Owner().GetBelow<Mood>() ? nullptr : &near.front()->Owner();
	if (grump == m_Grump) return;
	// The one left behind goes back even if another follows directly; then that one is startled,
	// and the fish does not breathe yet.
	if (m_Grump) Tween::MoveLocal(m_Grump->Children().front(), glm::vec3(0), BackTime).Ease(Ease::OutBack);
	if (grump) Startle(*grump);
	else Breathe();
	m_Grump = grump;
}

void NearMiss::Startle(SceneObject& grump)
{
	grump.GetBelow<Mood>()->Show("startled", BackTime);
	Tween::MoveLocal(grump.Children().front(), {0, grump.Position().y > Owner().Position().y ? RisesBy : -DucksBy, 0}, DuckTime);
}

void NearMiss::Breathe()
{
	m_Face->Show("phew", PhewTime);
	m_Breath->At(Owner().Position());
}

}
