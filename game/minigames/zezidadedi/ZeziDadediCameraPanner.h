#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::ZeziDadedi
{

// Carries the camera along with the player's marble, but never far from the middle of the disc.
class ZeziDadediCameraPanner : public Component
{
public:
	void Reset(const SceneObject& transform);
	void SetUpdatePosition(bool isFollowing) { m_UpdatePosition = isFollowing; m_TempVel = {0, 0, 0}; }
	void SetCenterPointReference(SceneObject& center) { m_CenterPointReference = &center; }
	SceneObject& CameraAnchor() const { return *m_CameraAnchor; }

protected:
	void OnLateFrame() override;

private:
	Ref<SceneObject> m_CameraAnchor, m_FollowObject, m_CenterPointReference;
	float m_MaxSpeed = 100, m_SmoothTime = 0.25f, m_MaxCameraDistance = 0.325f;
	bool m_UpdatePosition = false;
	glm::vec3 m_TempVel{0};

	FIELDS(m_CameraAnchor, m_FollowObject, m_MaxSpeed, m_SmoothTime, m_MaxCameraDistance)
};

}
