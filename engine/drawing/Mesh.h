#pragma once
#include "Color.h"
#include <array>
#include <engine/core/Resources.h>
#include <engine/core/Geometry.h>
#include <memory>
#include <vector>

namespace Engine
{

struct MeshEdges;

// Points, and triangles between them. All lists but the triangles have one entry a point, or are empty.
//
//     Mesh* quad = Mesh::NewQuad({-50, -50, 100, 100});
//     quad->SetColors(std::vector(4, Color::FromHex(0xF9B700)));
//
// Bounds are always right, without being asked to.
class Mesh : public Asset
{
public:
	using Kind = Mesh;
	static constexpr int Channels = 8;

	Mesh();
	~Mesh() override;

	static Mesh* New(std::string name = {});
	static Mesh* NewQuad(const Rectangle& place, const Rectangle& picture = {0, 0, 1, 1});
	Mesh* Copied() const;

	const std::vector<glm::vec3>& Points() const { return m_Points; }
	const std::vector<uint32_t>& Triangles() const { return m_Triangles; }   // three a triangle
	const std::vector<Color>& Colors() const { return m_Colors; }            // may exceed 1
	const std::vector<glm::vec3>& Normals() const { return m_Normals; }

	// Places in textures. Channel 0 is the main one; its third number chooses the layer of a texture that has several.
	const std::vector<glm::vec4>& Places(int channel = 0) const { return m_Places.at(channel); }

	// Letters are kept as distance fields: a point's value says where the letter ends, 0.5 at its own outline and less
	// for a bolder one or a rim. 0 (or an empty list) stands for ordinary pictures.
	const std::vector<float>& LetterEdges() const { return m_LetterEdges; }

	// Triangles of the same points that cover only pixels without any transparency. Where much lies over much, they save
	// drawing what can't be seen.
	const std::vector<uint32_t>& SolidTriangles() const { return m_SolidTriangles; }

	// Other forms that it can take: how far each point moves to get there. MeshBlend shows what lies between them.
	using BlendShape = std::vector<glm::vec3>;
	const std::vector<BlendShape>& BlendShapes() const { return m_BlendShapes; }
	void AddBlendShape(BlendShape moves);

	// A plain mesh between the forms: so many percent of each blend shape, and below 0 the points move the other way.
	void Bake(const std::vector<float>& percentages, Mesh& into) const;

	void SetPoints(std::vector<glm::vec3> points);
	void SetTriangles(std::vector<uint32_t> triangles);
	void SetColors(std::vector<Color> colors);
	void SetColor(Color color);
	void SetPlaces(std::vector<glm::vec4> places, int channel = 0);
	void SetPlaces(const std::vector<glm::vec2>& places, int channel = 0);
	void SetLetterEdges(std::vector<float> edges);
	void SetSolidTriangles(std::vector<uint32_t> triangles);
	void Clear();

	// None of its triangles is ever seen from behind, so that bodies needn't draw those that look away. Closed ones are found
	// without being told.
	bool IsSeenFromFront() const { return m_IsSeenFromFront; }
	void SetSeenFromFront(bool isSeenFromFront) { m_IsSeenFromFront = isSeenFromFront; Change(); }

	// The same body with fewer triangles, to be drawn where nobody sees a difference; the leanest comes last. They go when
	// the mesh itself changes.
	struct Leaner
	{
		std::shared_ptr<const Mesh> mesh;
		float difference; // how far its surface lies from that of the mesh, at most
	};
	void AddLeaner(Leaner leaner);
	const std::vector<Leaner>& LeanerOnes() const;

	// The lists themselves, emptied, for what is written anew each frame: they keep their memory. To be filled at once.
	struct Lists
	{
		std::vector<glm::vec3>& points;
		std::vector<uint32_t>& triangles;
		std::vector<Color>& colors;
		std::vector<glm::vec4>& places;
		std::vector<float>& letterEdges;
	};
	Lists Rewrite();

	// Adds another mesh, moved, turned and scaled. Lists that only one of the two has are filled up with what counts
	// without them: white, no normal, place 0.
	void Append(const Mesh& other, const glm::mat4& placed = glm::mat4(1));
	void RecalculateNormals(); // of the faces round each point, the larger ones more

	const Bounds& GetBounds() const;

	// For those who keep something made from the mesh: another number after each change.
	uint32_t Version() const { return m_Version; }
	std::shared_ptr<MeshEdges>& KeptEdges() const { return m_KeptEdges; } // drawing's own

private:
	void Change() { ++m_Version; }

	std::vector<glm::vec3> m_Points;
	std::vector<uint32_t> m_Triangles;
	std::vector<Color> m_Colors;
	std::vector<glm::vec3> m_Normals;
	std::array<std::vector<glm::vec4>, Channels> m_Places;
	std::vector<float> m_LetterEdges;
	std::vector<uint32_t> m_SolidTriangles;
	std::vector<BlendShape> m_BlendShapes;
	bool m_IsSeenFromFront = false;
	std::vector<Leaner> m_Leaner;
	uint32_t m_LeanerVersion = 0; // of the mesh when they were added

	uint32_t m_Version = 1;
	mutable uint32_t m_BoundsVersion = 0;
	mutable Bounds m_Bounds;
	mutable std::shared_ptr<MeshEdges> m_KeptEdges;
};

}
