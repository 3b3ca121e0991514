#pragma once
#include <engine/core/Class.h>
#include <engine/text/TextMesh.h>

namespace RadazTrovapark::VeruVuv
{

// What a landing was worth: "+5" that rises from the record and fades.
class TextMeshController : public Component
{
public:
	void SetScoreAndMoveUp(int bonusScore, glm::vec3 from);

private:
	float m_MovingUpSpeed = 5; // units a second

	FIELDS(m_MovingUpSpeed)
};

}
