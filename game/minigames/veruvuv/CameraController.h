#pragma once
#include <engine/core/Class.h>
#include <engine/drawing/Camera.h>
#include <engine/drawing/Lighting.h>

namespace RadazTrovapark::VeruVuv
{

// Follows the ball from behind, and lets fog lie over the far end of the path.
class CameraController : public Component
{
public:
	void Reset();
	void Follow(SceneObject* player) { m_Player = player; } // none: it stays

protected:
	void OnWake() override;
	void OnDestroy() override;
	void OnPhysicsStep() override;
	void OnFrame() override;

private:
	float m_SmoothTime = 0.2f;
	Fog m_Fog{true, 15, 50, Color::FromHex(0x3E006A)};

	Ref<Camera> m_Camera;
	Ref<SceneObject> m_Player;
	glm::vec3 m_Start{0}; // the ball then stands at 0
	glm::vec3 m_Velocity{0};
	Fog m_DefaultFog;

	FIELDS(m_SmoothTime)
};

}
