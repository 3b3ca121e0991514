#pragma once
#include <engine/physics2d/Colliders2D.h>

namespace RadazTrovapark::ZizoZover
{

// Ground that may be missing. It is as wide as its collider.
class PopUpGroundSection : public Component
{
public:
	float Width() const { return m_Collider->Size().x; }
	int UnitWidth() const;       // blocks that it carries
	float LeftPosition() const;  // of the first one
	float Middle() const { return Owner().Position().x; }

protected:
	void OnWake() override { m_Collider = &Need<BoxCollider2D>(); }

private:
	Ref<BoxCollider2D> m_Collider;

	FIELDS()
};

}
