#pragma once
#include "DovozOdevoRotationHint.h"
#include <game/frame/turning/DiveruVivarBackgroundCameraController.h>
#include <game/frame/turning/DiveruVivarGameplayButton.h>

namespace RadazTrovapark::DovozOdevo
{

// The finger turns the tower, which turns on for a while when it is let go. Before a round it turns by itself.
// It is the camera that goes round.
class DovozOdevoCameraRotator : public Component
{
public:
	using TouchEvent = Radaz::TouchInput::TouchEvent;

	void StartAutoRotation() { m_IsAutoRotating = true; }
	void StopAutoRotation();

protected:
	void OnWake() override;
	void OnLateFrame() override;

private:
	void OnTouchBegan(TouchEvent touch);
	void OnTouchMoved(TouchEvent touch);
	void OnTouchEnded(TouchEvent touch);
	void Turn(float degrees);

	Ref<SceneObject> m_CameraPivot;
	Ref<DiveruVivar::DiveruVivarGameplayButton> m_InputController;
	Ref<DovozOdevoRotationHint> m_Hint;
	Ref<DiveruVivar::DiveruVivarBackgroundCameraController> m_BackgroundController;
	float m_MommentumDampened = 0.1f; // part of its speed that it loses in a second

	bool m_IsAutoRotating = false, m_HasFingerDown = false;
	float m_RotationMovement = 0; // degrees that the finger has turned it in this frame
	float m_Speed = 0;            // degrees a second

	FIELDS(m_CameraPivot, m_InputController, m_Hint, m_BackgroundController, m_MommentumDampened)
};

}
