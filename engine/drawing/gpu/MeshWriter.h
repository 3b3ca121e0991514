#pragma once
#include "../Mesh.h"
#include "FramePlan.h"
#include "MaterialLook.h"
#include "TextureArrays.h"
#include <span>

namespace Engine
{

// From where a picture is taken.
struct Eye
{
	glm::vec3 position{0};
	glm::vec3 right{1, 0, 0};
	glm::vec3 up{0, 1, 0};
	glm::vec3 forward{0, 0, 1};
	bool isPerspective = false;
	float pixelsPerUnit = 1; // perspective: at distance 1

	float DistanceTo(glm::vec3 point) const { return glm::dot(point - position, forward); } // along the view
	float PixelsPerUnitAt(glm::vec3 point) const;
	bool Sees(glm::vec3 pointOfFace, glm::vec3 normal) const; // the face's front
	bool IsInFog() const;
};

// A mesh, where it stands and what it is made of.
struct DrawnMesh
{
	const Mesh* mesh = nullptr;
	const Material* material = nullptr;
	glm::mat4 placed{1};
	const Rectangle* seenIn = nullptr; // of the world: what lies outside is cut away
};

// The corners of a mesh as they are drawn: moved into the world, and coloured as the material says. All of them, or some.
void WriteVertices(std::span<Vertex> to, const DrawnMesh& drawn, const MaterialLook& look, const Eye& eye, TexturePlace page, float order = 0,
	std::span<const uint32_t> points = {});

// What a shader can read of one of its points; the normal is the mesh's own.
MeshNumbers NumbersAt(const DrawnMesh& drawn, uint32_t point, glm::vec3 normal);

// What a material needs to be drawn with, its textures where they are in memory now.
Brush BrushOf(FramePlan& plan, const MaterialLook& look, const Eye& eye, float time, TexturePlace& page);

// Writes meshes into a plan, cut and shaken as their materials say.
class MeshWriter
{
public:
	MeshWriter(FramePlan& plan, const Eye& eye, float time) : m_Plan(plan), m_Eye(eye), m_Time(time), m_Keeps(&plan.workbench), m_Corners(&plan.workbench), m_Cut(&plan.workbench) {}

	void Write(const DrawnMesh& drawn);
	void WriteSolidInside(const DrawnMesh& drawn);

	// Of everything written from now on; see Vertex.
	void SetOrder(float order) { m_Order = order; }

private:
	uint32_t AddVertices(const DrawnMesh& drawn, const MaterialLook& look, TexturePlace page); // answers the first
	void AddNumbers(const DrawnMesh& drawn, uint32_t firstVertex);
	void SetLetterSlopes(const DrawnMesh& drawn, uint32_t firstVertex, uint32_t step);
	struct Corner
	{
		Vertex vertex;
		MeshNumbers numbers; // if its shader reads any
	};
	using Polygon = std::pmr::vector<Corner>;

	void AddTriangles(const Brush& brush, const MaterialLook& look, const DrawnMesh& drawn, const std::vector<uint32_t>& triangles, uint32_t firstVertex);
	void SetKeeps(const MaterialLook& look, const DrawnMesh& drawn);
	void AddKept(const std::vector<uint32_t>& triangles, uint32_t firstVertex, uint32_t step);
	void AddCut(const uint32_t* triangle, uint32_t firstVertex, uint32_t step);
	static void CutAway(Polygon& polygon, Polygon& kept, int axis, float limit, float side);
	void WriteGlitched(const DrawnMesh& drawn, const MaterialLook& look, const Brush& brush, uint32_t firstVertex);

	FramePlan& m_Plan;
	const Eye& m_Eye;
	float m_Time;
	float m_Order = 0;
	std::pmr::vector<MaterialLook::Keep> m_Keeps; // of the mesh that is being written: between which lines it is seen
	Polygon m_Corners, m_Cut;                     // of the triangle that is being cut
};

}
