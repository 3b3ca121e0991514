#pragma once
#include <engine/drawing/Camera.h>
#include <engine/physics2d/Body2D.h>

namespace RadazTrovapark::Gallery
{

// Rolls to where a finger is held, as long as a wheel has ground below it.
class RollingCart : public Component
{
protected:
	void OnStart() override;
	void OnPhysicsStep() override;
	void OnDestroy() override;

private:
	Ref<Camera> m_Camera;
	std::vector<Ref<Body2D>> m_Wheels;
	glm::vec2 m_OldGravity{0};
	bool m_WasContinuous = true;

	FIELDS(m_Camera, m_Wheels)
};

}
