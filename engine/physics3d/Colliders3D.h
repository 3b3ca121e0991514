#pragma once
#include <engine/drawing/Mesh.h>
#include <engine/physics/Collider.h>

namespace Engine
{

// Solid shapes; centres and sizes are scaled with the object.
class Collider3D : public Collider
{
public:
	// What lies still holds on by this, what slides is slowed by Friction(). The same, unless it is set.
	float StaticFriction() const { return m_StaticFriction < 0 ? Friction() : m_StaticFriction; }
	void SetStaticFriction(float friction);

protected:
	PhysicsWorld& World() const override;
	glm::dvec3 Placed(glm::dvec3 local) const;
	glm::dvec3 Scales() const; // how long the object's own axes are in the world

private:
	float m_StaticFriction = -1;

	FIELDS(m_StaticFriction)
};

class BoxCollider3D : public Collider3D
{
public:
	glm::vec3 Size() const { return m_Size; }
	void SetSize(glm::vec3 size) { m_Size = size; ShapeHasChanged(); }
	glm::vec3 Centre() const { return m_Centre; }
	void SetCentre(glm::vec3 centre) { m_Centre = centre; ShapeHasChanged(); }

protected:
	void Shape(std::vector<Convex>& parts) const override;

private:
	glm::vec3 m_Size{1};
	glm::vec3 m_Centre{0};

	FIELDS(m_Size, m_Centre)
};

// Stays round: of an uneven scale the largest one counts.
class SphereCollider3D : public Collider3D
{
public:
	float Radius() const { return m_Radius; }
	void SetRadius(float radius) { m_Radius = radius; ShapeHasChanged(); }
	glm::vec3 Centre() const { return m_Centre; }
	void SetCentre(glm::vec3 centre) { m_Centre = centre; ShapeHasChanged(); }

protected:
	void Shape(std::vector<Convex>& parts) const override;

private:
	float m_Radius = 0.5f;
	glm::vec3 m_Centre{0};

	FIELDS(m_Radius, m_Centre)
};

// Stands upright in its object. The height counts from end to end.
class CapsuleCollider3D : public Collider3D
{
public:
	void SetSize(float radius, float height);

protected:
	void Shape(std::vector<Convex>& parts) const override;

private:
	float m_Radius = 0.5f;
	float m_Height = 2;
	glm::vec3 m_Centre{0};

	FIELDS(m_Radius, m_Height, m_Centre)
};

// The faces of a mesh, for odd shapes that stand still or are moved by the game. Only its surface is solid.
class MeshCollider3D : public Collider3D
{
public:
	Mesh* GetMesh() const { return m_Mesh; }
	void SetMesh(Mesh* mesh); // again after its points have changed

protected:
	void Shape(std::vector<Convex>& parts) const override;

private:
	Ref<Mesh> m_Mesh;

	FIELDS(m_Mesh)
};

}
