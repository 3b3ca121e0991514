#pragma once
#include <engine/drawing/Mesh.h>

namespace Engine
{

// What lies along a line, as places in a texture. Its left side is that of somebody who walks it.
struct LinePicture
{
	glm::vec2 startLeft{0, 1}, startRight{0, 0};
	glm::vec2 endLeft{1, 1}, endRight{1, 0};
	float length = 0; // in widths of the line, after which it begins again; 0: pulled from end to end

	bool operator==(const LinePicture&) const = default;
};

struct LineLook
{
	float startWidth = 10;
	float endWidth = 10;
	Color startColor, endColor;
	bool hasRoundEnds = true;
	LinePicture picture;
	float pixel = 0; // how large one is in the world

	bool operator==(const LineLook&) const = default;
};

// Writes a band through the points, with round corners and edges that fade over a pixel. It covers itself only where a
// corner is too sharp for its width. The points lie in the plane of x and y; their z is passed on.
void WriteLine(const std::vector<glm::vec3>& points, const LineLook& look, const Mesh::Lists& to);

}
