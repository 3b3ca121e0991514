/*
 * Steers the camera by switching lead and smoothing time, with a goal between the ball and the
 * cave's middle.
 */
#include "SmoothFollow.h"

namespace RadazTrovapark::VazeReziz
{

REGISTER(SmoothFollow)

namespace
{

constexpr glm::vec3 AheadAtFullSpeed{2, 0, 0}, CloserAhead{0.5f, 0, 0}; // at full speed it lags behind by half of the first
constexpr float SmoothTime = 0.15f, CloserSmoothTime = 0.3f; // seconds

}

void SmoothFollow::SetCanFollow(bool canFollow)
{
	SetEnabled(canFollow);
	// LookCloser may have changed both in the last run.
	SetLead(AheadAtFullSpeed);
	SetSmoothTime(SmoothTime);
	if (!canFollow) JumpToStart();
}

void SmoothFollow::LookCloser()
{
	SetLead(CloserAhead);
	SetSmoothTime(CloserSmoothTime);
}

std::optional<glm::vec3> SmoothFollow::Goal() const
{
	const glm::vec2 ball = Target()->Position();
	// A ball 4 above the cave's middle lifts the camera by only 2.
	return glm::vec3(ball.x + Lead().x, (ball.y + m_Level->HeightAt(ball.x)) / 2, Start().z);
}

}
