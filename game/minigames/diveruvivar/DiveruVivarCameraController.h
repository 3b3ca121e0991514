#pragma once
#include <engine/drawing/Camera.h>
#include <game/frame/turning/DiveruVivarBackgroundCameraController.h>
#include <game/frame/turning/DiveruVivarGameplayButton.h>

namespace RadazTrovapark::DiveruVivar
{

class DiveruVivarController;

// Goes round the tower as the finger drags, and comes down with its top.
class DiveruVivarCameraController : public Component
{
public:
	using TouchEvent = Radaz::TouchInput::TouchEvent;

	void ResetGame();
	void SetCanChangeHeight(bool canChange) { m_CanChangeHeight = canChange; } // and turn
	void SetCameraHeightRotation(float height, float yaw);
	void SetDepth(float depth);
	float TargetHeight() const { return m_TargetHeight; }
	glm::vec3 CameraPosition() const { return m_Camera->Owner().Position(); }

protected:
	void OnWake() override;
	void OnFrame() override;
	void OnLateFrame() override;

private:
	void OnTouchBegin(TouchEvent touch);
	void OnTouchMoved(TouchEvent touch);
	void OnTouchEnded(TouchEvent) { m_HasFingerDown = false; }
	void Turn();
	void TurnBy(float degrees);
	void ChangeHeight();
	void SetHeight(float height);

	Ref<SceneObject> m_CameraPivot, m_GameCameraAnchor; // the first turns, the second goes up and down
	Ref<Camera> m_Camera;
	Ref<DiveruVivarController> m_GameController;
	Ref<DiveruVivarBackgroundCameraController> m_BackgroundCamera;
	Ref<DiveruVivarGameplayButton> m_Button;
	float m_MommentumDampened = 0.1f;                   // part of its speed that it loses in a second

	float m_TargetHeight = 0;
	bool m_HasSetupHeight = false, m_CanChangeHeight = false;
	bool m_HasFingerDown = false;
	float m_RotationMovement = 0;                       // degrees that the finger has turned it in this frame
	float m_Speed = 0;                                  // degrees a second

	FIELDS(m_CameraPivot, m_GameCameraAnchor, m_Camera, m_GameController, m_BackgroundCamera, m_Button, m_MommentumDampened)
};

}
