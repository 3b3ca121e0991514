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
	const glm::vec2 ball = m_Target->Position();
	const glm::vec3 target{ball.x + m_Ahead, (ball.y + m_Level->HeightAt(ball.x)) / 2, m_StartPosition.z};
	Owner().SetPosition(SmoothDamp(Owner().Position(), target, m_CurrentVelocity, m_SmoothTime, Time::PhysicsStep()));
}

}
