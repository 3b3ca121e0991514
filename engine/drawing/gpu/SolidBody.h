#pragma once
#include "MeshWriter.h"

namespace Engine
{

struct MeshEdges;

// A body that hides what is behind it, in one frame. Its edges are hard: a pixel either belongs to it or not. So thin strips
// are laid over those that show. Along the outline a strip fades from the body's colour to nothing; between two colours on
// the body it blends one into the other. That costs a fraction of drawing everything several times per pixel.
class SolidBody
{
public:
	SolidBody(FramePlan& plan, const DrawnMesh& drawn, const Eye& eye, float time);

	void Write();      // before all that lets something shine through
	void WriteFaded(); // in its place among these instead, while it appears or vanishes: only its front may show
	void WriteEdges(); // in its place among them too, or what is behind the body would cover them

private:
	struct Width;
	struct Strip;

	void WriteFaces(Ink ink);
	glm::vec3 Across(uint32_t from, uint32_t to, int face) const;
	void AddStrip(const Strip& strip, const Width& width);

	FramePlan& m_Plan;
	const Eye& m_Eye;
	const MeshEdges& m_Edges;
	const bool m_IsFaded;
	Brush m_Brush;
	std::vector<Vertex> m_Corners; // of the mesh, in the world
	std::vector<bool> m_IsSeen;    // each face, from its front
};

}
