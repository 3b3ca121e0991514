#pragma once
#include <game/frame/cameras/FollowCamera.h>

namespace RadazTrovapark::DovaDivoz
{

// The camera of the game. It climbs with the hopper and backs off at the end, until all that was climbed is in the picture.
// A second, flat camera behind it shows the sky.
class DovaDivozCameraController : public FollowCamera
{
public:
	void ResetCamera();
	void SetTargetHeight(float targetHeight) { m_TargetHeight = targetHeight; }
	void SetMovementSpeedMultiplier(float multiplier) { SetCatchUp(m_CameraMovementSpeed * multiplier); }
	void SetZoomToShowFloor(float height); // so much of the tower

protected:
	void OnWake() override;
	std::optional<glm::vec3> Goal() const override;
	void OnPhysicsStep() override;
	void OnFrame() override;

private:
	void PlaceBackground();
	void ShowBackground(float size); // so much of it

	Ref<Camera> m_Camera, m_BackgroundCamera;
	Ref<SceneObject> m_Sky;          // drawn as large as the picture
	float m_CameraMovementSpeed = 4; // share of the way that it goes in a second
	float m_CameraZoomSpeed = 4;

	glm::vec3 m_SkyScale{1};
	float m_TargetHeight = 0, m_TargetDepth = 0, m_TargetZoom = 0;
	bool m_IsZooming = false;
	float m_KillHeight = 0; // its own when it began to back off

	FIELDS(m_BackgroundCamera, m_Sky, m_CameraMovementSpeed, m_CameraZoomSpeed)
};

}
