#pragma once
#include "MeshEdges.h"
#include "MeshWriter.h"

namespace Engine
{

// A body that hides what is behind it, in one frame. Its edges are hard: a pixel either belongs to it or not. So thin strips
// are laid over those that show. Along the outline a strip fades from the body's colour to nothing; between two colours on
// the body it blends one into the other. That costs a fraction of drawing everything several times per pixel.
class SolidBody
{
public:
	SolidBody(FramePlan& plan, const DrawnMesh& drawn, const Eye& eye, float time);

	bool IsFaded() const { return m_IsFaded; }
	bool IsPaintedLike(const SolidBody& other) const; // so that one call draws both

	void Write() { WriteFaces(Ink::Solid); } // before all that lets something shine through
	void WriteFaded(); // in its place among these instead, while it appears or vanishes: only its front may show
	void WriteEdges(); // in its place among them too, or what is behind would cover them

	// A light that shines out behind the body, so many of its own units wide. All of a group run together: first the light
	// of each of them is written, then the soft edges.
	struct Halo
	{
		glm::vec4 color;
		float width;
		float order; // see Vertex
		uint32_t group;
	};
	enum class HaloPart { Light, Edge };
	void WriteHalo(const Halo& halo, HaloPart part);
	glm::vec3 FarthestPoint() const;

private:
	struct Width;
	struct Strip
	{
		const MeshEdges::Edge* edge;
		int from;              // the face that gives the inner colour
		int to;                // and the outer one; -1: fades to nothing
		glm::vec3 out;         // away from the face
		glm::vec3 outA, outB;  // at the edge's ends, where it meets its neighbours
	};

	struct End // of a strip along the outline
	{
		uint32_t vertex = uint32_t(-1);
		glm::u8vec4 fill;
		glm::vec3 out;
	};

	const std::pmr::vector<Strip>& Outline();
	void WriteFaces(Ink ink);
	void FindSeenFaces();
	void FindSeenFacesOfStretched();
	const Vertex& At(uint32_t point) const { return m_Corners[m_CornerAt[point]]; }
	glm::vec3 Across(const MeshEdges::Edge& edge, const MeshEdges::Face& face) const;
	std::optional<MeshNumbers> NumbersOf(int face, uint32_t side) const; // none unless the shader reads them
	void AddCorner(const Vertex& corner, const std::optional<MeshNumbers>& numbers) { m_Plan.AddCorner(corner, numbers ? &*numbers : nullptr); }
	void AddStrip(const Strip& strip, const Width& width);
	uint32_t AddEnd(const Strip& strip, uint32_t at, glm::vec3 out, const Width& width); // answers its first vertex

	FramePlan& m_Plan;
	const Eye& m_Eye;
	const DrawnMesh m_Drawn;
	const MeshEdges& m_Edges;
	bool m_IsFaded;                // half-transparent
	float m_Scale;                 // of one of its own units, in the world
	Brush m_Brush;
	std::pmr::vector<uint32_t> m_CornerAt; // by point of the mesh
	std::pmr::vector<Vertex> m_Corners;    // in the world, those that are drawn
	std::pmr::vector<uint8_t> m_IsSeen;    // each face, from its front
	std::pmr::vector<Strip> m_Outline;     // found when first needed
	std::pmr::vector<End> m_Ends;          // the last one at each welded point
};

}
