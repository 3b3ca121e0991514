#include "Gaze.h"
#include <engine/core/Time.h>

namespace RadazTrovapark
{

REGISTER(Gaze)

namespace
{

constexpr float FarAway = 100; // units; nearer things are looked at less sideways
constexpr float TurningSpeed = 12;    // part of the way in a second

}

void Gaze::OnLateFrame()
{
	glm::vec3 wanted = m_Ahead;
	if (m_Target)
	{
		const glm::vec3 way = Owner().Parent()->ToLocal(m_Target->Position()) - m_Ahead;
		const glm::vec3 flat(way.x, way.y, 0);
		wanted += flat * (m_Reach / std::max(glm::length(flat), FarAway));
	}
	Owner().SetLocalPosition(glm::mix(Owner().LocalPosition(), wanted, std::min(TurningSpeed * Time::Frame(), 1.f)));
}

}
