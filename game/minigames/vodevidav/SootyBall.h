#pragma once
#include "BallColor.h"
#include <engine/animation/ClipPlayer.h>

namespace RadazTrovapark::VodevIdav
{

// Whom a bomb has hit: black, dizzy, it coughs and tiptoes off the table.
class SootyBall : public Component
{
public:
	void Show(glm::vec3 place, float size, eBallColor color);
	void Leave();

private:
	FIELDS()
};

}
