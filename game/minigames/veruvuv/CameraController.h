#pragma once
#include <game/frame/cameras/FollowCamera.h>

namespace RadazTrovapark::VeruVuv
{

// Follows the ball from behind. In every window as much is seen from left to right.
class CameraController : public FollowCamera
{
protected:
	void OnWake() override;
	void OnFrame() override;

private:
	Ref<Camera> m_Camera;

	FIELDS()
};

}
