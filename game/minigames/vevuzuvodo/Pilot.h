#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::VevuZuvodo
{

// Whose rocket is lost: he opens his parachute, and sails home.
class Pilot : public Component
{
public:
	void JumpOut(glm::vec3 place);
	void Reset();

private:
	FIELDS()
};

}
