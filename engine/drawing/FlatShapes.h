#pragma once
#include "Mesh.h"
#include <functional>

namespace Engine
{

glm::vec2 Direction(float angle); // of length 1; 0 is right, a quarter turn (in radians) up

// Draws plain shapes into a mesh, with edges that fade over a pixel: what changes its form while the app runs, and pictures
// that have to be there before anything is loaded. What is added later lies on top.
//
//     FlatShapes shapes(1.5f);
//     shapes.Fill({{-50, -40}, {50, -40}, {0, 60}}, Color::White, 12);
//     shapes.WriteTo(*m_Mesh);                              // m_Mesh = Mesh::New("sail"), shown by a MeshFilter
class FlatShapes
{
public:
	explicit FlatShapes(float pixel) : m_Pixel(pixel) {} // how large one is in the world

	// Any outline that runs counter-clockwise and doesn't cross itself; its corners can be rounded.
	void Fill(std::vector<glm::vec2> outline, Color color, float corner = 0);
	void RoundedRectangle(glm::vec2 middle, glm::vec2 size, float corner, Color color);
	void Disc(glm::vec2 middle, float radius, Color color) { RoundedRectangle(middle, glm::vec2(2 * radius), radius, color); }
	void Stroke(const std::vector<glm::vec2>& way, float width, Color color); // with round ends, unless it ends where it began

	// All that is there so far: to nothing on the way from one place to another, or as strong at each corner as is answered.
	void FadeOut(glm::vec2 from, glm::vec2 to);
	void Shade(const std::function<float(glm::vec2)>& strengthAt);

	void WriteTo(Mesh& mesh) const;

private:
	uint32_t Add(glm::vec2 point, Color color);

	float m_Pixel;
	std::vector<glm::vec3> m_Points;
	std::vector<Color> m_Colors;
	std::vector<uint32_t> m_Triangles;
};

}
