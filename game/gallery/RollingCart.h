#pragma once
#include <engine/core/Claims.h>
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

private:
	Ref<Camera> m_Camera;
	std::vector<Ref<Body2D>> m_Wheels;
	Claim m_Gravity, m_Continuous;

	FIELDS(m_Camera, m_Wheels)
};

}
