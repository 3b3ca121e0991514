/*
 * Turns the vertical way of a finger into a ratio from 0 to 1 and passes it on to the visuals.
 * Pulling works only while SetStretchable allows it.
 */
#include "DidadAvuroPlayer.h"
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.TouchInput/TouchManager.h>
#include <engine/device/Touches.h>
#include <game/frame/haptics/HapticFeedbackGenerator.h>

namespace RadazTrovapark::DidadAvuro
{

REGISTER(DidadAvuroPlayer)

namespace
{

constexpr float DEFAULT_STRETCH_RATIO = 0.5f;
constexpr float DRAG_SENSIBILITY = 0.15f; // of the picture's height

}

void DidadAvuroPlayer::Init()
{
	SetStretchable(false);
	SetHeight(0);
	// Goes past SetRatio, so nothing vibrates and the visuals rely on Reset.
	m_Ratio = DEFAULT_STRETCH_RATIO;
	m_VisualController->Reset();
}

void DidadAvuroPlayer::SetStretchable(bool isStretchable)
{
	m_IsStretchable = isStretchable;
	// Makes a finger that is already down count as new, so the ratio doesn't jump.
	m_Finger = -1;
}

void DidadAvuroPlayer::SetHeight(float height) { m_VisualController->Owner().SetLocalPosition({0, height, 0}); }

// On a picture 2000 pixels high this is 300.
float DidadAvuroPlayer::FullDragLength() { return Radaz::Cameras::CameraManager::Instance().GUICamera()->PixelRectangle().height * DRAG_SENSIBILITY; }

// The finger that has pressed "play" pulls, too, one on the home button doesn't; of several the last one does.
void DidadAvuroPlayer::OnInput()
{
	if (!m_IsStretchable) return;
	const Touch* touch = Radaz::TouchInput::TouchManager::Instance().FreePointer();
	const int before = std::exchange(m_Finger, touch ? touch->id : -1);
	if (!touch) return;
	const bool isNew = touch->phase == TouchPhase::Began || touch->id != before;
	// With a full length of 300, a y that falls by 60 adds 0.2.
	if (!isNew) SetRatio(m_Ratio + (m_PreviousYDragPosition - touch->position.y) / FullDragLength());
	m_PreviousYDragPosition = touch->position.y;
}

void DidadAvuroPlayer::SetRatio(float ratio)
{
	ratio = std::clamp(ratio, 0.f, 1.f);
	// Pulling on at either end stops here, so it vibrates once on arrival.
	if (ratio == m_Ratio) return;
	m_Ratio = ratio;
	if (ratio == 0 || ratio == 1) Vibrate(Impact::LIGHT);
	m_VisualController->SetScale(ratio);
}

}
