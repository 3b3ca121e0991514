/*
 * Lets the hand tap only while the way across and the stretch above it are free, and sends it away
 * after 12 seconds of play.
 */
#include "DashLesson.h"
#include <engine/physics3d/Physics3D.h>

namespace RadazTrovapark::VozezAzuZiza
{

REGISTER(DashLesson)

namespace
{

constexpr float LooksAhead = 2.4f; // units
constexpr float DashHeight = 1;    // that a late finger makes of it
constexpr float LearnsFor = 12;    // seconds

}

void DashLesson::OnFrame()
{
	if (!m_Hand->Owner().IsActive()) return;
	m_Hand->SetTapping(IsOtherWallFree());
	if (m_Comet->PlayTime() > LearnsFor) Leave();
}

bool DashLesson::IsOtherWallFree() const
{
	// From side 1 the way leads to the left by twice the wall's distance, from side -1 to the
	// right.
	const glm::vec3 place = m_Comet->Owner().Position(), across(-2 * VozezAzuZizaPlayerController::WallBounds * float(m_Comet->Side()), 0, 0);
	// The second cast starts at the far wall and looks 3.4 units up.
	return IsFree(place, across) && IsFree(place + across, {0, DashHeight + LooksAhead, 0});
}

bool DashLesson::IsFree(glm::vec3 from, glm::vec3 way) const
{
	static const uint32_t s_Thorns = Layers::Mask({"Obstacles"});
	// One hit is enough for a no, so the search stops there.
	return Physics3D::SphereCast(from, m_Comet->Radius(), way, {.layers = s_Thorns, .most = 1}).empty();
}

}
