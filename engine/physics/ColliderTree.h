#pragma once
#include <engine/core/Geometry.h>
#include <functional>
#include <memory>

namespace Engine
{

class Collider;

// Finds the colliders near a place without looking at all of them, by the boxes around them.
class ColliderTree
{
public:
	using Leaf = void*;

	ColliderTree();
	~ColliderTree();

	Leaf Add(Collider& collider, const Bounds& bounds);
	void Move(Leaf leaf, const Bounds& bounds);
	void Remove(Leaf leaf);

	void Find(const Bounds& bounds, const std::function<void(Collider&)>& found) const;
	// What a box meets that moves along a way.
	void FindAlong(const Bounds& box, glm::vec3 way, const std::function<void(Collider&)>& found) const;

private:
	struct Tree;
	std::unique_ptr<Tree> m_Tree;
};

}
