/*
 * Hangs the spider at the picture's right edge, and smooths only his height, so sideways he moves
 * exactly as the picture does. Thread and lens are set last, from where that puts him.
 */
#include "Cameraman.h"
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::RodeZerer
{

REGISTER(Cameraman)

namespace
{

constexpr float AtEdge = 312;        // of the picture, from its middle
constexpr float Above = 330;         // the climber
constexpr float BelowLedge = 130;    // at least
constexpr float ClimbingTime = 0.5f;
constexpr float ThreadLength = 16;   // as drawn
constexpr float MostTilt = 55;       // degrees

}

void Cameraman::OnFrame()
{
	if (Time::Frame() <= 0) return;
	const RodeZererLevel& level = m_Levels->Current();
	const float ledge = level.LedgePosition().y, x = m_View->Owner().DrawnMatrix()[3].x + AtEdge;
	const glm::vec3 place = Owner().Position();
	// A window in the way lifts him over it, but the ledge has the last word: he stays at least
	// 130 below it.
	const float wanted = std::min(level.HeightBesideWindows({x, m_Climber->Position().y + Above}), ledge - BelowLedge);
	const float y = SmoothDamp(place, {place.x, wanted, place.z}, m_Velocity, ClimbingTime, Time::Frame()).y;
	Owner().SetPosition({x, y, place.z});
	m_Thread->SetLocalScale({1, std::max(ledge - m_Thread->Position().y, 0.f) / ThreadLength, 1});

	// Taken from climber to lens, so level is 0 degrees; 300 across and 300 up gives 45.
	const glm::vec2 way = glm::vec2(m_Lens->Position()) - glm::vec2(m_Climber->Position()); // the lens looks to the left
	m_Lens->SetLocalAngles({0, 0, glm::clamp(glm::degrees(std::atan2(way.y, way.x)), -MostTilt, MostTilt)});
}

}
