/*
 * Keeps the colliders' boxes in Bullet's btDbvt and reports those whose boxes meet a resting or a
 * moving box. Only boxes are compared, so a find is a candidate and not yet a touch. Searches
 * share one stack in the tree: a callback must not begin another search in it or change it.
 */
#include "ColliderTree.h"
#include <BulletCollision/BroadphaseCollision/btDbvt.h>

namespace Engine
{

namespace
{

btVector3 ToBullet(glm::vec3 v) { return {v.x, v.y, v.z}; }
btDbvtVolume Volume(const Bounds& bounds) { return btDbvtVolume::FromMM(ToBullet(bounds.min), ToBullet(bounds.max)); }

struct Finder : btDbvt::ICollide
{
	explicit Finder(const std::function<void(Collider&)>& found) : found(found) {}
	void Process(const btDbvtNode* leaf) override { found(*static_cast<Collider*>(leaf->data)); }
	const std::function<void(Collider&)>& found;
};

}

struct ColliderTree::Tree : btDbvt
{
	btAlignedObjectArray<const btDbvtNode*> open; // while it is searched; keeps its memory
};

ColliderTree::ColliderTree() : m_Tree(std::make_unique<Tree>()) {}
// Defined here, where Tree is complete, as the unique_ptr must delete it.
ColliderTree::~ColliderTree() = default;

ColliderTree::Leaf ColliderTree::Add(Collider& collider, const Bounds& bounds) { return m_Tree->insert(Volume(bounds), &collider); }
void ColliderTree::Remove(Leaf leaf) { m_Tree->remove(static_cast<btDbvtNode*>(leaf)); }

void ColliderTree::Move(Leaf leaf, const Bounds& bounds)
{
	btDbvtVolume volume = Volume(bounds);
	m_Tree->update(static_cast<btDbvtNode*>(leaf), volume);
}

void ColliderTree::Find(const Bounds& bounds, const std::function<void(Collider&)>& found) const
{
	Finder finder(found);
	m_Tree->collideTVNoStackAlloc(m_Tree->m_root, Volume(bounds), m_Tree->open, finder);
}

void ColliderTree::FindAlong(const Bounds& box, glm::vec3 way, const std::function<void(Collider&)>& found) const
{
	const float length = glm::length(way);
	const glm::vec3 half = box.HalfSize();
	// A way of 0 always ends in this branch, so the division by length below is sound.
	if (length <= 4 * glm::length(half)) // a short way: whatever lies near it
	{
		Bounds swept = box;
		swept.Add(Bounds{box.min + way, box.max + way});
		return Find(swept, found);
	}
	const btVector3 grown = ToBullet(half + 1e-4f); // flat worlds have no thickness, which the library would take for a miss
	// The moving box shrinks to a ray from its centre, and the boxes in the tree grow by its half
	// size instead. With half size 1 along x, a box from y 1.5 up begins at about 0.5 and is
	// missed.
	const btVector3 from = ToBullet(box.Centre()), to = ToBullet(box.Centre() + way);
	const btVector3 direction = ToBullet(way / length);
	btVector3 inverse;
	unsigned int signs[3];
	for (int i = 0; i < 3; ++i)
	{
		// Along an axis without movement a large number stands in for the division by 0.
		inverse[i] = direction[i] == 0 ? btScalar(BT_LARGE_FLOAT) : 1 / direction[i];
		signs[i] = inverse[i] < 0;
	}
	Finder finder(found);
	m_Tree->rayTestInternal(m_Tree->m_root, from, to, inverse, signs, length, -grown, grown, m_Tree->open, finder);
}

}
