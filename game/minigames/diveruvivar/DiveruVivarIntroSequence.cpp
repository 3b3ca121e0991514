/*
 * Flies the camera round the tower as the level opens, then hands over to play. Initialize parks
 * the camera and takes its height control away; StartSequence arms the flight, which OnLateFrame
 * carries out until CompleteSequence gives control back, calls EnablePlay and brings in the firing
 * UI. m_IsPlayingSequence gates the flight, so the camera stays parked here until StartSequence.
 */
#include "DiveruVivarIntroSequence.h"
#include "DiveruVivarAudioController.h"
#include "DiveruVivarController.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::DiveruVivar
{

REGISTER(DiveruVivarIntroSequence)

namespace
{

constexpr float DURATION = 2.25f;
constexpr float INTRO_CAMERA_DEPTH = -40, PLAY_CAMERA_DEPTH = -24;
constexpr float FIRING_UI_HIDDEN_LOCATION = -5, FIRING_UI_ANIMATION_DURATION = 1;

}

void DiveruVivarIntroSequence::Initialize()
{
	m_IsPlayingSequence = false;
	HideFiringUI();
	m_CameraController->SetCanChangeHeight(false);
	m_CameraController->SetDepth(INTRO_CAMERA_DEPTH);
	m_CameraController->SetCameraHeightRotation(m_StartHeight, 0);
}

void DiveruVivarIntroSequence::StartSequence(bool playSFX)
{
	m_CurrentSequenceTime = 0;
	m_IsPlayingSequence = true;
	if (playSFX) DiveruVivarAudioController::PlayIntro();
}

void DiveruVivarIntroSequence::OnLateFrame()
{
	if (!m_IsPlayingSequence) return;
	// The share of the flight, not seconds: after 1.125 s it is 0.5, and a curve value of 0.5
	// there gives 180 degrees and a depth of -32.
	m_CurrentSequenceTime = std::min(m_CurrentSequenceTime + Time::Frame() / DURATION, 1.f);
	const float way = m_AnimationCurve(m_CurrentSequenceTime), height = glm::mix(m_StartHeight, m_CameraController->TargetHeight(), way);
	m_CameraController->SetCameraHeightRotation(height, way * 360);
	m_CameraController->SetDepth(glm::mix(INTRO_CAMERA_DEPTH, PLAY_CAMERA_DEPTH, way));
	m_Controller->UpdateMeshesFromIntroHeight(height);
	if (m_CurrentSequenceTime >= 1) CompleteSequence();
}

void DiveruVivarIntroSequence::CompleteSequence()
{
	m_IsPlayingSequence = false;
	m_CameraController->SetCanChangeHeight(true);
	m_Controller->EnablePlay();
	ShowFiringUI();
}

void DiveruVivarIntroSequence::HideFiringUI()
{
	// Ends a slide still running, so that two don't pull the UI different ways.
	Tweens::Kill(m_FiringUI);
	m_AmmoCountObject->Leave();
	m_SwapButton->Leave();
	Tween::MoveLocal(m_FiringUI, Axis::Y, FIRING_UI_HIDDEN_LOCATION, FIRING_UI_ANIMATION_DURATION).Ease(Ease::InOutQuad);
}

void DiveruVivarIntroSequence::ShowFiringUI()
{
	Tweens::Kill(m_FiringUI);
	// Count and button return only once the slide is over.
	Tween::MoveLocal(m_FiringUI, Axis::Y, 0, FIRING_UI_ANIMATION_DURATION).Ease(Ease::InOutQuad).OnComplete(this, [this]
	{
		m_AmmoCountObject->Return();
		m_SwapButton->Return();
		DiveruVivarAudioController::PlaySpoonSound();
	});
}

}
