/*
 * Shows the flock's gather radius as a dotted ring with a light, and closes it to nothing when the
 * flock is empty.
 */
#include "GatheringCircle.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::Rudaz
{

REGISTER(GatheringCircle)

namespace
{

constexpr float WideningTime = 0.3f;
constexpr float RadiusOfLight = 235; // its bright edge, as drawn
constexpr int Corners = 64;

}

void GatheringCircle::OnFrame()
{
	const float radius = m_Flock->Members().empty() ? 0 : m_Flock->GatherRadius();
	// Stores the new goal and compares the old one in one go. Only a change starts a tween; one
	// begun anew at every frame would hardly get anywhere.
	if (std::exchange(m_Wanted, radius) == radius) return;
	Tweens::Kill(this);
	Tween::Run(this, m_Shown, radius, WideningTime, [this](float shown) { Show(shown); }).Ease(radius > m_Shown ? Ease::OutBack : Ease::OutQuad);
}

void GatheringCircle::Show(float radius)
{
	m_Shown = radius;
	m_Points.resize(Corners + 1);
	// One point more than there are corners: the last lies on the first and closes the ring.
	for (int i = 0; i <= Corners; ++i)
	{
		const float angle = 2 * glm::pi<float>() * float(i) / Corners;
		m_Points[size_t(i)] = glm::vec3(std::cos(angle), std::sin(angle), 0) * radius;
	}
	m_Dots->SetPoints(m_Points);
	m_Light->SetLocalScale(radius / RadiusOfLight);
}

}
