#pragma once
#include "Collider.h"
#include <engine/core/Few.h>
#include <engine/core/Layers.h>

namespace Engine
{

// What a query looks at.
struct QueryFilter
{
	uint32_t layers = Layers::All;
	bool withTriggers = true;
	size_t most = size_t(-1);        // the nearest ones only
	const Collider* only = nullptr;  // nothing but this one
	const Body* except = nullptr;    // anything but this one's colliders
};

struct Hit
{
	Ref<Engine::Collider> collider;
	float distance = 0;  // that the shape went; 0 when it touched from the start
	glm::vec3 point{0};
	glm::vec3 normal{0}; // away from what was hit

	SceneObject& Object() const { return collider->Owner(); }
};

using Hits = Few<Hit>;
using Colliders = Few<Ref<Collider>>;

}
