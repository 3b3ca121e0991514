#pragma once
#include "ArrowsConfig.h"
#include <engine/core/Event.h>
#include <engine/drawing/Camera.h>

namespace RadazTrovapark::Direde
{

// Stands behind the archer and looks closer while he aims. Then it chases the arrow, and comes back.
class ShootingCamera : public Component
{
public:
	Event<> FollowDone;

	void SetZoomed(bool isZoomed) { m_IsZooming = isZoomed; }
	void OnArrowFired(SceneObject& arrow);
	void Reset();

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	void Follow();

	float m_ZoomedFOV = 28.4f, m_ZoomTime = 0.25f;
	glm::vec2 m_SmoothTime{0.1f, 0.3f}; // of the chase, at its beginning and at its end
	glm::vec3 m_Behind{0, 0.6f, -4.5f}; // the arrow
	float m_NearestToTarget = -4.5f, m_Lowest = -0.2f, m_Highest = 2; // neither below the meadow nor above the hills, wherever an arrow goes

	Ref<Camera> m_Camera;
	glm::vec3 m_Home{0}, m_Velocity{0};
	float m_InitialFOV = 0;
	Ref<SceneObject> m_Arrow;
	float m_FollowedFor = 0, m_Zoom = 0;
	bool m_IsZooming = false;

	FIELDS(m_ZoomedFOV, m_ZoomTime, m_SmoothTime, m_Behind, m_NearestToTarget, m_Lowest, m_Highest)
};

}
