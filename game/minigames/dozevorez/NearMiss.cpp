#include "NearMiss.h"
#include <engine/animation/Tween.h>
#include <engine/physics2d/Physics2D.h>

namespace RadazTrovapark::DozevOrez
{

REGISTER(NearMiss)

namespace
{

constexpr float Reach = 24;    // units between the two
constexpr float DuckBy = 10;
constexpr float DuckTime = 0.5f;
constexpr float PhewTime = 0.6f;

}

void NearMiss::OnPhysicsStep()
{
	static const uint32_t s_Obstacles = Layers::Mask({"Obstacles"});
	const float radius = m_Collider->Radius() + Reach;
	const auto near = Physics2D::OverlapCircle(Owner().Position(), radius, {.layers = s_Obstacles, .most = 1});
	SceneObject* grump = near.empty() || !near.front()->Owner().GetBelow<Mood>() ? nullptr : &near.front()->Owner();
	if (grump == m_Grump) return;
	if (grump) Startle(*grump);
	else Breathe();
	m_Grump = grump;
}

void NearMiss::Startle(SceneObject& grump)
{
	grump.GetBelow<Mood>()->Show("startled", DuckTime);
	const float away = grump.Position().y > Owner().Position().y ? DuckBy : -DuckBy;
	Tween::PunchMove(grump.Children().front(), {0, away, 0}, DuckTime, 1, 0);
}

void NearMiss::Breathe()
{
	m_Face->Show("phew", PhewTime);
	m_Breath->At(Owner().Position());
}

}
