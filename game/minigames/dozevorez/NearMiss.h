#pragma once
#include <engine/physics2d/Colliders2D.h>
#include <game/frame/effects/Burst.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::DozevOrez
{

// Slipping past a grump by a hair's breadth: it ducks with its eyes popping out until the fish is past, which breathes again.
// It stands on the fish's collider.
class NearMiss : public Component
{
protected:
	void OnWake() override { m_Collider = &Need<CircleCollider2D>(); }
	void OnPhysicsStep() override;

private:
	void Startle(SceneObject& grump);
	void Breathe();

	Ref<Mood> m_Face; // the fish's
	Ref<Burst> m_Breath;

	Ref<CircleCollider2D> m_Collider;
	Ref<SceneObject> m_Grump; // that is within reach now

	FIELDS(m_Face, m_Breath)
};

}
