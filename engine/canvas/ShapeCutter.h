#pragma once
#include <engine/drawing/Mesh.h>
#include <initializer_list>

namespace Engine
{

// Cuts away parts of a mesh that is being written.
class ShapeCutter
{
public:
	// Keeps what lies on one side: where dot(point, inside) is at least `from`.
	struct Line
	{
		glm::vec2 inside;
		float from;
	};

	explicit ShapeCutter(Mesh::Lists& shape) : m_Shape(shape) {}

	void Keep(std::initializer_list<Line> inside);                         // of all these lines
	void KeepSector(glm::vec2 middle, float part, bool isClockwise);       // of a circle, from the top on; the edge that moves is soft

private:
	void KeepTriangle(const uint32_t* triangle, std::initializer_list<Line> inside);
	void Cut(const uint32_t* triangle, std::initializer_list<Line> inside); // into s_Polygon
	void AddPolygon();
	void CutAway(const Line& line);
	void FadeBeyond(const Line& line);
	uint32_t AddBetween(uint32_t a, uint32_t b, float t);

	Mesh::Lists& m_Shape;
	static std::vector<uint32_t> s_Before, s_Polygon, s_Kept; // keep their memory: things may fill up frame by frame
};

}
