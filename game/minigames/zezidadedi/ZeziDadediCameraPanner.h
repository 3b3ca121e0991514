#pragma once
#include <game/frame/cameras/FollowCamera.h>

namespace RadazTrovapark::ZeziDadedi
{

// Carries the camera along with the player's marble, but never far from the middle of the disc.
class ZeziDadediCameraPanner : public FollowCamera
{
public:
	void Reset(const SceneObject& transform);
	void SetUpdatePosition(bool isFollowing) { SetEnabled(isFollowing); }
	void SetCenterPointReference(SceneObject& center) { m_CenterPointReference = &center; }
	SceneObject& CameraAnchor() const { return Owner(); }

protected:
	std::optional<glm::vec3> Goal() const override;

private:
	Ref<SceneObject> m_CenterPointReference;
	float m_MaxCameraDistance = 0.325f;

	FIELDS(m_MaxCameraDistance)
};

}
