#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark
{

// Scenery that passes more slowly the farther away it is. The scene lays it out round (0, 0), then the camera carries it;
// what lies directly below it goes past and comes again from the other side.
//
//     <object name="Hills"><ParallaxScroller m_ParallaxSpeed="0.2 0" m_Size="1536 0"/>       two strips, 768 apart
//
// It leaves heights alone when it only goes sideways, so its things may bob up and down.
class ParallaxScroller : public Component
{
protected:
	void OnWake() override;
	void OnLateFrame() override;

private:
	struct Part
	{
		Ref<SceneObject> object;
		glm::vec2 place;
	};

	glm::vec2 m_ParallaxSpeed{0};   // 1: as fast as the things that the camera passes
	glm::vec2 m_Size{1024};         // after which all comes again: the picture's and that of the largest part, at least

	std::vector<Part> m_Parts;
	glm::vec2 m_Start{0};  // in the world
	glm::vec2 m_Middle{0}; // of the picture, as seen from the object

	FIELDS(m_ParallaxSpeed, m_Size)
};

}
