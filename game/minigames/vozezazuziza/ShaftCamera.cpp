/*
 * Raises the goal of the following camera by what half the picture lacks in height.
 */
#include "ShaftCamera.h"

namespace RadazTrovapark::VozezAzuZiza
{

REGISTER(ShaftCamera)

namespace { constexpr float UsualHeight = 4.5533f; } // of the picture, halved

void ShaftCamera::OnWake()
{
	FollowCamera::OnWake();
	m_Camera = Owner().GetBelow<Camera>(true);
}

std::optional<glm::vec3> ShaftCamera::Goal() const
{
	auto goal = FollowCamera::Goal();
	// Half a height of 4 lifts it by 0.5533, so the upper edge stays 4.5533 above the usual goal.
	// Taller pictures get 0 and are never lowered.
	if (goal) goal->y += std::max(UsualHeight - m_Camera->orthographicSize, 0.f);
	return goal;
}

}
