#pragma once
#include "MeshRenderer.h"

namespace Engine
{

// A plain rectangle round its object, for colours and shaders that need no drawing: a veil over the screen, a wall.
//
//     <Sheet size="4000 2000"/><MeshRenderer m_Materials="Materials/Transitions/Fade"/>
class Sheet : public MeshFilter
{
protected:
	void OnWake() override { SetMesh(Mesh::NewQuad({-size.x / 2, -size.y / 2, size.x, size.y})); }

private:
	glm::vec2 size{100};

	FIELDS(size)
};

}
