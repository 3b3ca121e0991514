/*
 * Turns the colliders' settings into convex parts in world coordinates, flattened to z 0, with the
 * object's scale already applied; a polygon's pieces are kept until its points change.
 */
#include "Colliders2D.h"
#include "ConvexPieces.h"
#include "Physics2D.h"

namespace Engine
{

REGISTER(BoxCollider2D)
REGISTER(CircleCollider2D)
REGISTER(PolygonCollider2D)

PhysicsWorld& Collider2D::World() const { return Physics2D::World(); }

glm::dvec3 Collider2D::Placed(glm::vec2 local) const
{
	const glm::dvec4 place = glm::dmat4(Owner().WorldMatrix()) * glm::dvec4(local, 0, 1);
	return {place.x, place.y, 0};
}

void BoxCollider2D::Shape(std::vector<Convex>& parts) const
{
	Convex box;
	for (const glm::vec2 corner : {glm::vec2(-1, -1), glm::vec2(1, -1), glm::vec2(1, 1), glm::vec2(-1, 1)})
		box.Add(Placed(m_Offset + corner * m_Size * 0.5f));
	parts.push_back(box);
}

void CircleCollider2D::Shape(std::vector<Convex>& parts) const
{
	const glm::dmat4 matrix(Owner().WorldMatrix());
	// The lengths of the first two columns are the scales along x and y: with 2 and 3, a radius of
	// 0.5 becomes 1.5.
	const double scale = std::max(glm::length(glm::dvec3(matrix[0])), glm::length(glm::dvec3(matrix[1])));
	parts.push_back(Convex::Ball(Placed(m_Offset), std::abs(m_Radius) * scale));
}

void PolygonCollider2D::SetPoints(std::vector<glm::vec2> points)
{
	m_Points = std::move(points);
	// Makes Shape cut the new outline; until then IsOnePiece says true.
	m_Pieces.clear();
	ShapeHasChanged();
}

void PolygonCollider2D::Shape(std::vector<Convex>& parts) const
{
	if (m_Pieces.empty()) m_Pieces = ConvexPieces(m_Points);
	for (const auto& piece : m_Pieces)
	{
		Convex part;
		for (const glm::vec2 point : piece) part.Add(Placed(point));
		parts.push_back(part);
	}
}

}
