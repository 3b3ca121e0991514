#pragma once
#include "Crab.h"
#include "CrabPaint.h"

namespace RadazTrovapark::ZizoZover
{

// One of those that make up the tower. Whoever bumps into a block is knocked out, and comes again some time later.
class SmallCrab : public Crab
{
public:
	Event<SmallCrab&> Gone; // from the picture

	void Initialize(SceneObject& cameraParent, SceneObject& deathParent); // with whom it walks, and where it stays behind
	void SetUp(glm::vec3 leadPosition, int color);                        // right below that
	void ResetObject() override;

protected:
	void ObstacleHit(Collider& obstacle) override;

private:
	Ref<SceneObject> m_CameraParent, m_DeathParent;

	FIELDS()
};

}
