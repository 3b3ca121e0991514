/*
 * Moves a part from its offset to its place, fast at first and then slower, and switches itself
 * off on arrival.
 */
#include "SlideIn.h"
#include <engine/core/Time.h>

namespace Radaz::UI
{

REGISTER(SlideIn)

void SlideIn::OnFrame()
{
	m_Time += Time::UnscaledFrame();
	const float left = std::max(1 - m_Time / m_Duration, 0.f);
	// Halfway through the time an offset of 230 is down to 230 * 0.125 = 28.75.
	Shift(m_From * left * left * left);
	if (left == 0) SetEnabled(false);
}

void SlideIn::Shift(glm::vec2 distance)
{
	Owner().SetLocalPosition(Owner().LocalPosition() + glm::vec3(distance - std::exchange(m_Shift, distance), 0));
}

}
