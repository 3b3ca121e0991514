#include "DashLesson.h"
#include <engine/physics3d/Physics3D.h>

namespace RadazTrovapark::VozezAzuZiza
{

REGISTER(DashLesson)

namespace
{

constexpr float LooksAhead = 2.4f; // units
constexpr float LearnsFor = 15;   // seconds
constexpr float DashHeight = 1;    // that a late finger makes of it

}

void DashLesson::Begin(bool isBeginner)
{
	SlowLesson::Begin(isBeginner);
	if (isBeginner) m_Invitation->Show();
}

void DashLesson::OnFrame()
{
	SlowLesson::OnFrame();
	if (IsOn()) m_Invitation->Owner().SetActive(false); // there is another hand now
	else if (m_Invitation->Owner().IsActive()) m_Invitation->SetTapping(IsOtherWallFree());
}

bool DashLesson::IsNeeded() const
{
	return m_Comet->IsAlive() && !m_Comet->IsJumping() && m_Comet->PlayTime() < LearnsFor && !IsFree(m_Comet->Owner().Position(), {0, LooksAhead, 0}) && IsOtherWallFree();
}

bool DashLesson::IsOtherWallFree() const
{
	const glm::vec3 place = m_Comet->Owner().Position(), across(-2 * VozezAzuZizaPlayerController::WallBounds * float(m_Comet->Side()), 0, 0);
	return IsFree(place, across) && IsFree(place + across, {0, DashHeight + LooksAhead, 0});
}

bool DashLesson::IsFree(glm::vec3 from, glm::vec3 way) const
{
	static const uint32_t s_Thorns = Layers::Mask({"Obstacles"});
	return Physics3D::SphereCast(from, m_Comet->Radius(), way, {.layers = s_Thorns, .most = 1}).empty();
}

}
