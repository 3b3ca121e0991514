#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::ZizoZover
{

// Bang! The more crabs bump at once, the larger it is.
class BumpStar : public Component
{
public:
	void Hit(glm::vec2 place);

private:
	double m_LastHit = -1;
	int m_Hits = 0;          // at that moment
	glm::vec2 m_FirstPlace{0};

	FIELDS()
};

}
