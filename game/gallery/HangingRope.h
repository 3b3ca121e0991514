#pragma once
#include <engine/lines/Line.h>
#include <engine/physics2d/Body2D.h>

namespace RadazTrovapark::Gallery
{

// Hangs a body on a rope of hinged pieces, and draws the Line on its object through them.
class HangingRope : public Component
{
protected:
	void OnStart() override;
	void OnLateFrame() override;

private:
	Ref<Body2D> m_Held;
	int m_Pieces = 10;
	float m_PieceLength = 40;
	std::vector<Ref<SceneObject>> m_Links; // from the top
	std::vector<glm::vec3> m_Points;

	FIELDS(m_Held, m_Pieces, m_PieceLength)
};

}
