#pragma once
#include <game/frame/cameras/FollowCamera.h>

namespace RadazTrovapark::Rider
{

// Looks ahead of the bike, and sees more the higher it flies.
class RiderCameraController : public FollowCamera
{
public:
	void ResetCamera();

protected:
	std::optional<glm::vec3> Goal() const override;
	void OnLateFrame() override;

private:
	static constexpr glm::vec3 CAMERA_OFFSET{6.45f, 3, -10};
	static constexpr float PLAYER_HEIGHT = 1.5f;
	static constexpr float PLAYER_MAX_HEIGHT = 40;
	static constexpr float BASE_ZOOM = 17;
	static constexpr float MAX_ZOOM = 40;

	void Zoom();

	Ref<SceneObject> m_CarController;
	Ref<Camera> m_Camera;
	Ref<SceneObject> m_BackgroundParent;     // the land: it keeps its height and shrinks less than the road
	float m_BackgroundZoomMultiplier = 1;
	Ref<SceneObject> m_Sky;                  // always as large as the picture

	float m_TargetZoom = BASE_ZOOM;

	FIELDS(m_CarController, m_Camera, m_BackgroundParent, m_BackgroundZoomMultiplier, m_Sky)
};

}
