#pragma once
#include "DiveruVivarCameraController.h"
#include <engine/animation/Curve.h>
#include <game/frame/stage/PopIn.h>

namespace RadazTrovapark::DiveruVivar
{

// The camera flies once round the tower, up to its top. Then the spoon comes with the first ball.
class DiveruVivarIntroSequence : public Component
{
public:
	void Initialize();
	void StartSequence(bool playSFX);
	void HideFiringUI();

protected:
	void OnLateFrame() override;

private:
	void CompleteSequence();
	void ShowFiringUI();

	Ref<DiveruVivarCameraController> m_CameraController;
	Ref<DiveruVivarController> m_Controller;
	Ref<SceneObject> m_FiringUI;
	Ref<PopIn> m_AmmoCountObject, m_SwapButton;
	float m_StartHeight = 0;
	Curve m_AnimationCurve;

	bool m_IsPlayingSequence = false;
	float m_CurrentSequenceTime = 0;

	FIELDS(m_CameraController, m_Controller, m_FiringUI, m_AmmoCountObject, m_SwapButton, m_StartHeight, m_AnimationCurve)
};

}
