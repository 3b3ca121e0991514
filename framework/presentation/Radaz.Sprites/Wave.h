#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace Radaz::Sprites
{

// Sends waves through an upright row of parts, such as the body of an eel: each part below the object moves sideways and
// turns along, the more the farther it is from the object's pivot. What lies nearer than `begin` stands still.
//
//     <Wave period="2.4" shift="9" length="420" begin="130"/>
class Wave : public Component
{
public:
	float period = 2;     // seconds
	float shift = 10;     // to each side
	float length = 400;   // from one crest to the next
	float begin = 0;
	float rise = 150;     // how much farther it has its full strength

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	struct Part
	{
		Ref<SceneObject> object;
		glm::vec3 position;
	};

	float At(float distance) const;

	std::vector<Part> m_Parts;

	FIELDS(period, shift, length, begin, rise)
};

}
