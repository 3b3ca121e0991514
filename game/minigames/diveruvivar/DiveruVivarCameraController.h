/*
 * Declares the component that sets the height of the game's camera and passes turning on to a
 * CameraRotator. ResetGame stops both, and SetCanChangeHeight lets them go on; the target height
 * is updated either way.
 */
#pragma once
#include <engine/drawing/Camera.h>
#include <game/frame/turning/CameraRotator.h>

namespace RadazTrovapark::DiveruVivar
{

class DiveruVivarController;

// Comes down with the top of the tower. Round it goes its rotator.
class DiveruVivarCameraController : public Component
{
public:
	void ResetGame();
	void SetCanChangeHeight(bool canChange); // and turn
	void SetCameraHeightRotation(float height, float yaw);
	void SetDepth(float depth);
	float TargetHeight() const { return m_TargetHeight; }
	float TurningSpeed() const { return m_Rotator->Speed(); }
	glm::vec3 CameraPosition() const { return m_Camera->Owner().Position(); }

protected:
	void OnWake() override;
	void OnFrame() override;
	void OnLateFrame() override;

private:
	void SetHeight(float height);

	Ref<SceneObject> m_GameCameraAnchor; // goes up and down
	Ref<Camera> m_Camera;
	Ref<DiveruVivarController> m_GameController;
	Ref<CameraRotator> m_Rotator;

	float m_TargetHeight = 0;
	// The first is false from a reset until the starting height has been set in one jump.
	bool m_HasSetupHeight = false, m_CanChangeHeight = false;

	FIELDS(m_GameCameraAnchor, m_Camera, m_GameController, m_Rotator)
};

}
