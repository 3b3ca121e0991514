#include "SmoothFollow.h"
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::VazeReziz
{

REGISTER(SmoothFollow)

namespace { constexpr float CloserAhead = 0.5f; }

void SmoothFollow::SetCanFollow(bool canFollow)
{
	m_CanFollow = canFollow;
	m_IsCloser = false;
	if (canFollow) return;
	m_CurrentVelocity = glm::vec3(0);
	Owner().SetPosition(m_StartPosition);
	Owner().ShowHereAtOnce();
}

void SmoothFollow::OnPhysicsStep()
{
	if (!m_CanFollow) return;
	const glm::vec2 ball = m_Target->Position();
	const glm::vec3 target{ball.x + (m_IsCloser ? CloserAhead : m_Ahead), (ball.y + m_Level->HeightAt(ball.x)) / 2, m_StartPosition.z};
	Owner().SetPosition(SmoothDamp(Owner().Position(), target, m_CurrentVelocity, m_IsCloser ? 2 * m_SmoothTime : m_SmoothTime, Time::PhysicsStep()));
}

}
