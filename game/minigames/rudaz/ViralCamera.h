#pragma once
#include "ViralFlockController.h"
#include <game/frame/cameras/FollowCamera.h>

namespace RadazTrovapark::Rudaz
{

// Shows somewhat more of what lies ahead of the swarm.
class ViralCamera : public FollowCamera
{
protected:
	std::optional<glm::vec3> Goal() const override;

private:
	Ref<ViralFlockController> m_Flock;
	float m_Ahead = 110; // units, and as many as it lags behind

	FIELDS(m_Flock, m_Ahead)
};

}
