#pragma once
#include "Geometry.h"
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/drawing/MeshRenderer.h>
#include <engine/physics3d/Colliders3D.h>
#include <optional>

namespace Radaz::Mathematics
{

// A flat outline that becomes a filled mesh, to be seen and to be hit. Its points lie in the object's own x-y plane.
//
//     <MeshFilter/><MeshRenderer m_Materials="Materials/Grass"/><MeshCollider3D/><Polygon Vertices="..." _render="true"/>
class Polygon : public Component
{
public:
	bool StretchUV = false; // the picture is stretched over the outline's box; else it keeps its proportions and repeats
	bool InvertU = false, InvertV = false;
	std::vector<glm::vec3> Vertices{{1, 0, 0}, {-0.5f, 0.8660254f, 0}, {-0.5f, -0.8660254f, 0}};
	PlaneType ProjectedPlane = PlaneType::Xy; // in which world places are looked at
	bool UseColliderDepth = false;            // the collider is as deep as ColliderDepth; else as flat as the mesh
	float ColliderDepth = 1;

	using Indices = std::optional<std::vector<int>>; // three a triangle; none when the outline crosses itself

	static Indices Triangulate(const std::vector<glm::vec2>& vertices);
	static float ComputeArea(const std::vector<glm::vec2>& vertices); // above 0 when they run counter-clockwise
	static bool Snip(const std::vector<glm::vec2>& vertices, int u, int v, int w, int n, const std::vector<int>& vertexArray);
	static glm::vec2 GetRandomPoint(const std::vector<glm::vec2>& vertices, const Indices& triangulationIndices);
	static std::vector<glm::vec3> GenerateUnitCircle(int verticesCount);

	void Triangulate();
	void CreateMesh();
	void Refresh(); // after a change of the vertices

	bool Render() const { return _render; }
	void SetRender(bool render);
	bool IsValid() const { return _triangulationIndices.has_value(); }
	float Length() const; // in the world, without the closing edge
	void SetVertice(int index, glm::vec2 vertice);
	glm::vec3 ToWorldSpaceVertice(int index) const { return ToWorldSpaceVertice(Vertices.at(index)); }
	glm::vec3 ToWorldSpaceVertice(glm::vec3 vertice) const { return Owner().ToWorld(vertice); }
	glm::vec3 ToLocalSpaceVertice(glm::vec3 vertice) const { return Owner().ToLocal(vertice); }
	std::vector<glm::vec3> GetWorldSpaceVertices() const;
	glm::vec2 ToVector2(glm::vec3 vertice) const { return Plane::ToVector2(vertice, ProjectedPlane); }
	bool IsInside(glm::vec3 position) const;
	glm::vec2 GetRandomPoint() const { return GetRandomPoint(_projectedVertices, _triangulationIndices); }
	std::string GetMeshColliderName() const { return Owner().Name() + " (Collider)"; }

protected:
	void OnWake() override { Refresh(); }
	void OnDestroy() override;

private:
	void ProjectVertices();
	void CreateCollider(Mesh& mesh);
	void WritePrism(Mesh& mesh) const;
	std::vector<glm::vec4> PlacesInPicture() const;

	bool _render = false;
	Indices _triangulationIndices;
	std::vector<glm::vec2> _projectedVertices;
	Ref<Mesh> m_Mesh;
	Ref<Mesh> m_ColliderMesh; // a deep collider's own

	FIELDS(StretchUV, InvertU, InvertV, Vertices, ProjectedPlane, UseColliderDepth, ColliderDepth, _render)
};

}
