/*
 * Finds where the line from the camera through the ball meets the bat's depth, and slides the bat
 * aside while that point is within 190 of its home.
 */
#include "ShyBat.h"
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::VazeReziz
{

REGISTER(ShyBat)

namespace
{

constexpr float Distance = 190; // as it is drawn
constexpr float ShySpeed = 6;   // share of the way in a second

}

void ShyBat::OnLateFrame()
{
	const glm::vec3 eye = m_Camera->DrawnMatrix()[3], ball = m_Ball->DrawnMatrix()[3];
	const SceneObject& home = *Owner().Parent();
	const float farther = (home.DrawnMatrix()[3].z - eye.z) / (ball.z - eye.z);
	const glm::vec2 way = -home.ToLocal(eye + (ball - eye) * farther);
	// At 50 from home it moves 140 the other way; from 190 on it returns.
	const glm::vec2 aside = Normalized(glm::vec3(way, 0)) * std::max(Distance - glm::length(way), 0.f);
	Owner().SetLocalPosition(glm::mix(Owner().LocalPosition(), glm::vec3(aside, 0), std::min(ShySpeed * Time::Frame(), 1.f)));
}

}
