#pragma once
#include <game/frame/cameras/FollowCamera.h>

namespace RadazTrovapark::VozezAzuZiza
{

// Climbs with the comet. In low windows it stands further up, so that everybody sees thorns as long before they come.
class ShaftCamera : public FollowCamera
{
protected:
	void OnWake() override;
	std::optional<glm::vec3> Goal() const override;

private:
	Ref<Camera> m_Camera;

	FIELDS()
};

}
