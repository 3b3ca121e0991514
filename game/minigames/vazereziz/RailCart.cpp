/*
 * Sets the cart's height by a cosine wave, -30 at the rail's x and 30 at 384 to either side, and
 * tilts it by the wave's slope.
 */
#include "RailCart.h"

namespace RadazTrovapark::VazeReziz
{

REGISTER(RailCart)

namespace
{

constexpr float Dip = 30; // to each side, as it is drawn
constexpr float Period = 768;

}

void RailCart::OnLateFrame()
{
	const float x = Owner().LocalPosition().x, waves = 2 * glm::pi<float>() / Period, way = (x - m_Rail->LocalPosition().x) * waves;
	Owner().SetLocalPosition({x, -Dip * std::cos(way), 0});
	Owner().SetLocalAngles({0, 0, glm::degrees(std::atan(Dip * waves * std::sin(way)))});
}

}
