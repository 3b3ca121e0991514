/*
 * Turns what a collider holds in its object's own measures into convex parts in world places,
 * appended to the caller's list. The setters only store a value and report that the surface or the
 * shape has changed; Shape() reads the fields and the owner's matrix afresh at each call.
 */
#include "Colliders3D.h"
#include "Physics3D.h"

namespace Engine
{

REGISTER(BoxCollider3D)
REGISTER(SphereCollider3D)
REGISTER(CapsuleCollider3D)
REGISTER(MeshCollider3D)

PhysicsWorld& Collider3D::World() const { return Physics3D::World(); }
glm::dvec3 Collider3D::Placed(glm::dvec3 local) const { return glm::dvec3(glm::dmat4(Owner().WorldMatrix()) * glm::dvec4(local, 1)); }

void Collider3D::SetStaticFriction(float friction)
{
	m_StaticFriction = friction;
	SurfaceHasChanged();
}

glm::dvec3 Collider3D::Scales() const
{
	// The columns' lengths are never negative, so a mirrored object gives the same scales as an
	// unmirrored one.
	const glm::dmat3 axes(Owner().WorldMatrix());
	return {glm::length(axes[0]), glm::length(axes[1]), glm::length(axes[2])};
}

void BoxCollider3D::Shape(std::vector<Convex>& parts) const
{
	Convex box = Convex::Box(m_Centre, glm::dvec3(m_Size) * 0.5, glm::dquat(1, 0, 0, 0));
	for (glm::dvec3& point : box.points) point = Placed(point);
	parts.push_back(box);
}

void SphereCollider3D::Shape(std::vector<Convex>& parts) const
{
	const glm::dvec3 scales = Scales();
	parts.push_back(Convex::Ball(Placed(m_Centre), std::abs(m_Radius) * std::max({scales.x, scales.y, scales.z})));
}

void CapsuleCollider3D::SetSize(float radius, float height)
{
	m_Radius = radius;
	m_Height = height;
	ShapeHasChanged();
}

void CapsuleCollider3D::Shape(std::vector<Convex>& parts) const
{
	const glm::dvec3 scales = Scales();
	// With radius 0.5, height 2 and no scaling, half is 1 - 0.5 = 0.5: two balls whose far ends
	// are 2 apart.
	const double radius = std::abs(m_Radius) * std::max(scales.x, scales.z);
	const double half = std::max(std::abs(m_Height) * scales.y / 2 - radius, 0.);
	const glm::dvec3 centre = Placed(m_Centre), up = Placed(glm::dvec3(m_Centre) + glm::dvec3(0, 1, 0)) - centre;
	// up is as long as scales.y, so the division gives it length 1; a flat object would divide by
	// zero.
	const glm::dvec3 reach = scales.y > 0 ? up / scales.y * half : glm::dvec3(0);
	Convex capsule = Convex::Ball(centre - reach, radius);
	// A capsule no higher than it is wide stays a single ball.
	if (half > 0) capsule.Add(centre + reach);
	parts.push_back(capsule);
}

void MeshCollider3D::SetMesh(Mesh* mesh)
{
	m_Mesh = mesh;
	ShapeHasChanged();
}

void MeshCollider3D::Shape(std::vector<Convex>& parts) const
{
	if (!m_Mesh) return;
	const auto& corners = m_Mesh->Triangles();
	for (size_t i = 0; i + 2 < corners.size(); i += 3)
	{
		Convex triangle;
		for (size_t k = 0; k < 3; ++k) triangle.Add(Placed(m_Mesh->Points().at(corners[i + k])));
		parts.push_back(triangle);
	}
}

}
