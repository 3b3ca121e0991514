#pragma once
#include <engine/core/Class.h>
#include <engine/drawing/Camera.h>

namespace RadazTrovapark::VeruVuv
{

// Follows the ball from behind.
class CameraController : public Component
{
public:
	void Reset();
	void Follow(SceneObject* player) { m_Player = player; } // none: it stays

protected:
	void OnWake() override;
	void OnPhysicsStep() override;
	void OnFrame() override;

private:
	float m_SmoothTime = 0.2f;

	Ref<Camera> m_Camera;
	Ref<SceneObject> m_Player;
	glm::vec3 m_Start{0}; // the ball then stands at 0
	glm::vec3 m_Velocity{0};

	FIELDS(m_SmoothTime)
};

}
