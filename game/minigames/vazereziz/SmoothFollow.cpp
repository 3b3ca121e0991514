#include "SmoothFollow.h"
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::VazeReziz
{

REGISTER(SmoothFollow)

void SmoothFollow::SetCanFollow(bool canFollow)
{
	m_CanFollow = canFollow;
	if (canFollow) return;
	m_CurrentVelocity = glm::vec3(0);
	Owner().SetPosition(m_StartPosition);
	Owner().ShowHereAtOnce();
}

void SmoothFollow::OnPhysicsStep()
{
	if (!m_CanFollow) return;
	const glm::vec3 target{m_Target->Position().x + m_Ahead, m_Target->Position().y, m_StartPosition.z};
	Owner().SetPosition(SmoothDamp(Owner().Position(), target, m_CurrentVelocity, m_SmoothTime, Time::PhysicsStep()));
}

}
