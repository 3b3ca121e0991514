#pragma once
#include "TextLayout.h"
#include <engine/drawing/Mesh.h>

namespace Engine
{

// Writes letters into a mesh, which then needs the font's texture.
class LetterMesh
{
public:
	LetterMesh(Mesh& mesh, size_t letters); // how many it will be

	// With a rim, the letter is that much larger on all sides.
	void Add(const PlacedGlyph& placed, float rim, const Color& color);

private:
	Mesh::Lists m_Lists;
};

}
