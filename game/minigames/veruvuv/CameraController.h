#pragma once
#include <game/frame/cameras/FollowCamera.h>

namespace RadazTrovapark::VeruVuv
{

// Follows the ball from behind.
class CameraController : public FollowCamera
{
	FIELDS()
};

}
