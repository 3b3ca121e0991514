#pragma once
#include "VedirOvaObstacleCurves.h"
#include <engine/core/Component.h>

namespace RadazTrovapark::VedirOva
{

// Up to four beetles that run round one ring of the flower, always as far from each other, and cut the beam.
class VedirOvaObstacle : public Component
{
public:
	void Initialize(int shape, int movement);
	void DestroyObstacle(); // they fly off
	void Vanish();          // at once

	bool IsThere() const { return m_IsThere; }
	SceneObject* WhoCutsBeamIn(float seconds) const; // none: the way will be free

protected:
	void OnWake() override;
	void OnPhysicsStep() override;

private:
	float SpeedAt(float lifeTime) const;
	float AngleIn(float seconds) const;
	glm::vec3 PlaceOf(size_t chunk) const;
	void PlaceChunks();

	int m_LayerNumber = 1; // the size of its ring, 1 to 4
	Ref<VedirOvaObstacleCurves> m_Curves;

	std::vector<Ref<SceneObject>> m_Chunks;
	std::vector<float> m_Angles; // of each of them
	Curve m_SpeedCurve;
	float m_CurrentAngle = 0, m_BaseSpeed = 0; // degrees
	float m_LifeTime = 0, m_LifeTimeMultiplier = 1;
	bool m_IsThere = false;

	FIELDS(m_LayerNumber, m_Curves)
};

}
