#pragma once
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::ZizoZover
{

// A block of a stack. Those that crabs run into have a face.
class Block : public Component
{
public:
	void SetUp(glm::vec3 position, bool hasFace);
	void Feel(const char* mood, float seconds) { m_Face->Show(mood, seconds); }

private:
	Ref<Mood> m_Look, m_Face;
	int m_LastLook = -1;

	FIELDS(m_Look, m_Face)
};

}
