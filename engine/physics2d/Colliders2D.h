#pragma once
#include <engine/physics/Collider.h>

namespace Engine
{

// Flat shapes, seen along z: their place in the depth doesn't count, and a half turn about y mirrors them. Offsets and
// sizes are scaled with the object.
class Collider2D : public Collider
{
protected:
	PhysicsWorld& World() const override;
	glm::dvec3 Placed(glm::vec2 local) const;
};

class BoxCollider2D : public Collider2D
{
public:
	glm::vec2 Size() const { return m_Size; }
	void SetSize(glm::vec2 size) { m_Size = size; ShapeHasChanged(); }
	glm::vec2 Offset() const { return m_Offset; }
	void SetOffset(glm::vec2 offset) { m_Offset = offset; ShapeHasChanged(); }

protected:
	void Shape(std::vector<Convex>& parts) const override;

private:
	glm::vec2 m_Size{1};
	glm::vec2 m_Offset{0};

	FIELDS(m_Size, m_Offset)
};

// Stays round: of an uneven scale the larger one counts.
class CircleCollider2D : public Collider2D
{
public:
	float Radius() const { return m_Radius; }
	void SetRadius(float radius) { m_Radius = radius; ShapeHasChanged(); }
	glm::vec2 Offset() const { return m_Offset; }
	void SetOffset(glm::vec2 offset) { m_Offset = offset; ShapeHasChanged(); }

protected:
	void Shape(std::vector<Convex>& parts) const override;

private:
	float m_Radius = 0.5f;
	glm::vec2 m_Offset{0};

	FIELDS(m_Radius, m_Offset)
};

// Any outline that doesn't cross itself, in either direction. As ground without a body it is smooth to roll over, but
// hollow: who gets inside falls through.
class PolygonCollider2D : public Collider2D
{
public:
	const std::vector<glm::vec2>& Points() const { return m_Points; }
	void SetPoints(std::vector<glm::vec2> points);
	bool IsOnePiece() const { return m_Pieces.size() < 2; } // convex, with few corners

protected:
	void Shape(std::vector<Convex>& parts) const override;

private:
	std::vector<glm::vec2> m_Points;
	mutable std::vector<std::vector<glm::vec2>> m_Pieces; // cut when they are first needed

	FIELDS(m_Points)
};

}
