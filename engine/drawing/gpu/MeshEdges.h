#pragma once
#include "../Mesh.h"

namespace Engine
{

// Which faces meet at which edge of a mesh. Faces that only touch with equal points are neighbours too: bodies with flat
// colours have points of their own for each face.
struct MeshEdges
{
	struct Face
	{
		uint32_t corners[3]; // points of the mesh
		uint32_t welded[3];
		glm::vec3 normal;    // as long as twice its area
		float distance;      // of its plane from the origin, in such lengths

		uint32_t SideAt(uint32_t point) const { return welded[0] == point ? 0 : welded[1] == point ? 1 : 2; }
		uint32_t CornerAt(uint32_t point) const { return corners[SideAt(point)]; }
	};

	struct Edge
	{
		uint32_t a, b;  // welded points
		int faces[2];   // the second may be missing: -1
		bool changesColor;
		bool isDetail;  // of a small thing that sits on the body, such as a lamp
		bool isSharp;   // the surface breaks there, it doesn't bend
	};

	std::vector<uint32_t> points; // welded, each by the first of the mesh that lies there
	std::vector<Face> faces;
	std::vector<Edge> edges; // those that can ever be seen as one
	bool isClosed = true;  // has an inside that nobody sees
	bool isTurned = false; // its faces' fronts look inwards
	uint32_t version = 0;  // of the mesh

	// Which way the surface looks at each corner of each face: as the faces round it that go over into this one, on average.
	const std::vector<glm::vec3>& Normals() const;

	explicit MeshEdges(const Mesh& mesh);
	static const MeshEdges& Of(const Mesh& mesh); // kept until the mesh changes

private:
	void Weld(const std::vector<glm::vec3>& points, std::vector<uint32_t>& welded);
	void FindDetails(const std::vector<glm::vec3>& points);
	void ForgetFlatEdges(const Mesh& mesh);

	mutable std::vector<glm::vec3> m_Normals; // found when first needed
};

}
