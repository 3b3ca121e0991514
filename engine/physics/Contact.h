#pragma once
#include "Collider.h"
#include <engine/core/Few.h>

namespace Engine
{

struct ContactPoint
{
	glm::vec3 position;
	glm::vec3 normal; // away from the other
};

// Somebody touches: what OnContactBegin and OnContactEnd tell, and Body::ForEachContact.
struct Contact
{
	Collider& own;
	Collider& other;                  // its object has the tag and the layer
	Few<ContactPoint> points;         // none at the end of a contact
	glm::vec3 relativeVelocity{0};    // of the other as seen from here, before they met
	float impulse = 0;                // how hard it was

	SceneObject& OtherObject() const { return other.Owner(); }
	Body* OtherBody() const { return other.Body(); }
};

}
