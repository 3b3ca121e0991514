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

	void Write() { WriteFaces(Ink::Solid); } // before all that lets something shine through
	void WriteFaded(); // in its place among these instead, while it appears or vanishes: only its front may show
	void WriteEdges(Ink ink = Ink::Blended); // in its place among them too, or what is behind would cover them
	void WriteFaces(Ink ink);

	// The body grown on all sides by so many of its own units, in one colour and at one depth (see Vertex::order): a halo
	// that shines out behind it. Those of one group run together.
	SolidBody Hull(float width, glm::vec4 color, float order, uint32_t group) const;
	glm::vec3 FarthestPoint() const;

private:
	struct Width;
	struct Strip;

	void FindSeenFaces();
	glm::vec3 Across(uint32_t from, uint32_t to, int face) const;
	void AddStrip(const Strip& strip, const Width& width);

	FramePlan& m_Plan;
	const Eye& m_Eye;
	const MeshEdges& m_Edges;
	bool m_HasBorders;             // between colours
	bool m_IsTurned;               // faces run the other way round
	float m_Scale;                 // of one of its own units, in the world
	Brush m_Brush;
	std::vector<Vertex> m_Corners; // of the mesh, in the world
	std::vector<bool> m_IsSeen;    // each face, from its front
};

}
