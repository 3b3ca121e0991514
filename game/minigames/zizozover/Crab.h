#pragma once
#include "CrabAnimationController.h"
#include "ZizoZoverPhysicObject.h"

namespace RadazTrovapark::ZizoZover
{

// A crab, alone or as a part of the tower: it sways with those below it, stretches while it falls, and claps together when it
// lands.
class Crab : public ZizoZoverPhysicObject
{
public:
	Event<Crab&, SceneObject&> Bumped;      // into this block, or the wall of a hole
	Event<SceneObject&> CollectableGrabbed; // a coin
	Event<Crab&> FellIntoHole;              // all the way

	void Squash(float by, float after = 0); // 0.1: by a tenth, for a moment
	void Carry(int crabs);                  // another one has come
	void BeRelieved() { m_AnimationController->PlayRelief(); }
	void Cheer() { m_AnimationController->PlayCheer(); }

	void ResetObject() override;

protected:
	void GroundHit(Collider& ground) override;
	void ObstacleHit(Collider& obstacle) override;
	void ApplyGravity() override;

	void OnWake() override;
	void OnPhysicsStep() override;
	void OnFrame() override;
	void OnTriggerEnter(Collider& other) override;

	CrabAnimationController& Animations() { return *m_AnimationController; }

private:
	void Land(float speed);

	Ref<SceneObject> m_Feet; // all that is seen stands on them
	float m_WidthInHole = 1; // 0.6: it has to make itself thin

	Ref<CrabAnimationController> m_AnimationController;
	int m_CrabsBelow = 0;
	bool m_IsInHole = false;

	FIELDS(m_Feet, m_WidthInHole)
};

}
