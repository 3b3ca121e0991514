/*
 * Moves the wheel up out of its dais and back down, drives the camera to the podium and back, and
 * fades lights and night. Initialize has to come first, because slides and camera moves aim at
 * places that it measures. m_IsWheelIn changes when a slide begins, not when it ends. A new move
 * kills the one still running on the same object, so a change of direction goes on from wherever
 * that stands.
 */
#include "MenuStage.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/drawing/MeshRenderer.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(MenuStage)

using Radaz::Audio::AudioManager;

namespace
{

constexpr float FocusWay = 190; // units that the camera comes nearer
constexpr float NightStrength = 0.75f;
constexpr float DaisTime = 0.2f, FanTime = 1.2f;

}

void MenuStage::Initialize()
{
	m_AnchorHeight = m_WheelAnchor->LocalPosition().y;
	m_DrumHeight = m_Drum->LocalPosition().y;
	m_CameraPlace = m_Camera->LocalPosition().z;
	// The heights are read before this moves anything. Completing both tweens at once puts the
	// wheel down, by 1160 units unless the scene sets another offset, without a visible slide.
	SlideWheel(m_WheelOffScreenPosition, {});
	Tweens::Complete(m_WheelAnchor);
	Tweens::Complete(m_Drum);
	SetWheelSeen(false);
	WheelTouchToggle(false);
}

void MenuStage::SlideWheel(float height, const Callback<>& onDone)
{
	Tweens::Kill(m_WheelAnchor);
	Tweens::Kill(m_Drum);
	Tween::MoveLocal(m_Drum, Axis::Y, m_DrumHeight + height, m_WheelRevealSpeed);
	Tween::MoveLocal(m_WheelAnchor, Axis::Y, m_AnchorHeight + height, m_WheelRevealSpeed).OnComplete(onDone);
}

void MenuStage::SetWheelSeen(bool isSeen)
{
	m_WheelAnchor->SetActive(isSeen);
	m_Drum->SetActive(isSeen);
	m_Lid->SetActive(!isSeen);
}

void MenuStage::SlideInWheel(const Callback<>& onDone, bool enableTouch)
{
	m_IsWheelIn = true;
	SetWheelSeen(true);
	WheelTouchToggle(enableTouch);
	AudioManager::Instance().PlaySFX("show/wheel_in");
	// Without touch the flag isn't even read, so a spin that was asked for waits for the next
	// slide with touch.
	if (enableTouch && std::exchange(m_WheelComesSpinning, false)) m_Scroller->SpinIn();
	SlideWheel(0, {this, [this, onDone, enableTouch]
	{
		if (enableTouch && m_Scroller->IsResting()) m_Scroller->Wake(); // else somebody has something to show first
		onDone();
	}});
}

void MenuStage::SlideOutWheel(const Callback<>& onDone)
{
	// A wheel that is already out has nothing to play, but the caller still gets the callback, at
	// once.
	if (!std::exchange(m_IsWheelIn, false)) return onDone();
	WheelTouchToggle(false);
	m_Scroller->Sleep();
	AudioManager::Instance().PlaySFX("show/wheel_out");
	SlideWheel(m_WheelOffScreenPosition, {this, [this, onDone]
	{
		SetWheelSeen(false);
		onDone();
	}});
}

void MenuStage::WheelTouchToggle(bool isEnabled)
{
	m_Scroller->EnableTileTouch(isEnabled);
	m_WheelTouch->SetActive(isEnabled);
}

void MenuStage::FocusStage(const Callback<>& onDone)
{
	if (m_StageCameraController) m_StageCameraController->PauseRotation();
	AudioManager::Instance().PlaySFX("show/podium");
	Tweens::Kill(m_Camera);
	Tween::MoveLocal(m_Camera, Axis::Z, m_CameraPlace + FocusWay, FocusTime).Ease(Ease::InOutQuad).OnComplete(onDone);
}

void MenuStage::DeFocusStage()
{
	Tweens::Kill(m_Camera);
	Tween::MoveLocal(m_Camera, Axis::Z, m_CameraPlace, FocusTime).Ease(Ease::InOutQuad);
}

void MenuStage::OpenLights() { m_Lights->ShowLightFans(FanTime, {m_Lights.Get(), &BackgroundLightController::PlayIdle}); }

void MenuStage::Darken(bool isDark, float seconds)
{
	m_Lights->FadeLights(isDark ? 0 : 1, seconds);
	SetNight(isDark, seconds);
}

void MenuStage::SetNight(bool isNight, float seconds)
{
	m_Night->SetActive(true);
	Material* color = m_Night->Need<MeshRenderer>().OwnMaterial();
	Tweens::Kill(color);
	// The night has to be active while it fades either way, and goes only when a fade to 0 is
	// over, so IsDark stays true until then.
	Tween::Alpha(color, isNight ? NightStrength : 0, seconds).OnComplete(m_Night, [this, isNight] { m_Night->SetActive(isNight); });
}

void MenuStage::ShowDais(bool isShown)
{
	for (SceneObject* part : m_Dais)
	{
		Tweens::Kill(part);
		Tween::Scale(part, isShown ? 1 : 0.01f, DaisTime).Ease(isShown ? Ease::OutBack : Ease::InQuad);
	}
}

void MenuStage::ThrowConfetti()
{
	m_Confetti->SetActive(false); // so that it can be thrown again
	m_Confetti->SetActive(true);
}

}
