/*
 * Shifts child objects against the distance travelled and wraps them round the middle. Places are
 * worked out afresh from those stored in OnWake, so errors do not pile up.
 */
#include "ParallaxScroller.h"
#include <cmath>

namespace RadazTrovapark
{

REGISTER(ParallaxScroller)

namespace
{

// With middle 0 and size 1536, a place of 900 comes back as -636.
float Round(float place, float middle, float size) { return place - size * std::floor((place - middle) / size + 0.5f); }

}

void ParallaxScroller::OnWake()
{
	m_Start = Owner().Position();
	m_Middle = Owner().ToLocal(glm::vec3(0));
	for (SceneObject* part : Owner().Children()) m_Parts.push_back({part, part->LocalPosition()});
}

void ParallaxScroller::OnLateFrame()
{
	const glm::vec2 seen = Owner().DrawnMatrix()[3]; // between two physics steps
	const glm::vec2 passed = (seen - m_Start) * m_ParallaxSpeed / glm::vec2(Owner().WorldScale());
	for (const Part& part : m_Parts)
	{
		glm::vec3 place = part.object->LocalPosition();
		for (const int axis : {0, 1})
			if (m_ParallaxSpeed[axis] != 0) place[axis] = Round(part.place[axis] - passed[axis], m_Middle[axis], m_Size[axis]);
		part.object->SetLocalPosition(place);
	}
}

}
