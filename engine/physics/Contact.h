#pragma once
#include "Collider.h"
#include <array>

namespace Engine
{

struct ContactPoint
{
	glm::vec3 position;
	glm::vec3 normal; // away from the other
};

// The first eight, in a place of their own: telling of them needs no memory.
class ContactPoints
{
public:
	void Add(const ContactPoint& point) { if (m_Count < m_Points.size()) m_Points[m_Count++] = point; }
	void TurnRound() { for (ContactPoint& point : *this) point.normal = -point.normal; }

	bool empty() const { return m_Count == 0; }
	size_t size() const { return m_Count; }
	const ContactPoint& front() const { return m_Points.front(); }
	ContactPoint* begin() { return m_Points.data(); }
	ContactPoint* end() { return m_Points.data() + m_Count; }
	const ContactPoint* begin() const { return m_Points.data(); }
	const ContactPoint* end() const { return m_Points.data() + m_Count; }

private:
	std::array<ContactPoint, 8> m_Points;
	size_t m_Count = 0;
};

// Somebody touches: what OnContactBegin and OnContactEnd tell, and Body::ForEachContact.
struct Contact
{
	Collider& own;
	Collider& other;                  // its object has the tag and the layer
	ContactPoints points;             // none at the end of a contact
	glm::vec3 relativeVelocity{0};    // of the other as seen from here, before they met
	float impulse = 0;                // how hard it was

	SceneObject& OtherObject() const { return other.Owner(); }
	Body* OtherBody() const { return other.Body(); }
};

}
