#pragma once
#include "DiveruVivarBackgroundCameraController.h"
#include "DiveruVivarGameplayButton.h"

namespace RadazTrovapark
{

// Lets the finger turn a tower, which turns on for a while when it is let go. It is the camera that goes round, below a pivot
// in the tower's axis:
//
//     <CameraRotator m_CameraPivot="#pivot" m_InputController="#finger" m_BackgroundController="#background"/>
//
// While it is switched off, fingers turn nothing.
class CameraRotator : public Component
{
public:
	using TouchEvent = Radaz::TouchInput::TouchEvent;

	Event<> Turned; // by the player

	void TurnTo(float degrees);
	void StartAutoRotation() { m_IsAutoRotating = true; } // until the player may turn it
	void StopAutoRotation();
	float Speed() const { return m_Speed; } // degrees a second

protected:
	void OnWake() override;
	void OnLateFrame() override;
	void OnDisable() override { StopAutoRotation(); }

private:
	void OnTouchBegan(TouchEvent touch);
	void OnTouchMoved(TouchEvent touch);
	void OnTouchEnded(TouchEvent) { m_HasFingerDown = false; }
	void TurnBy(float degrees);

	Ref<SceneObject> m_CameraPivot;
	Ref<DiveruVivar::DiveruVivarGameplayButton> m_InputController;
	Ref<DiveruVivar::DiveruVivarBackgroundCameraController> m_BackgroundController;
	float m_MommentumDampened = 0.1f; // part of its speed that it loses in a second

	bool m_IsAutoRotating = false, m_HasFingerDown = false;
	float m_RotationMovement = 0;  // degrees that the finger has turned it in this frame
	float m_Speed = 0;

	FIELDS(m_CameraPivot, m_InputController, m_BackgroundController, m_MommentumDampened)
};

}
