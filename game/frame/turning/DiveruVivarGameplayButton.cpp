/*
 * Passes touches on to callbacks, and adds up their sideways way to tell a tap from a drag.
 */
#include "DiveruVivarGameplayButton.h"
#include <Radaz.Cameras/CameraManager.h>

namespace RadazTrovapark::DiveruVivar
{

REGISTER(DiveruVivarGameplayButton)

float DiveruVivarGameplayButton::ScreenUnits(float pixels)
{
	constexpr float PictureWidth = 540;
	// In a picture 1080 pixels wide, 30 pixels are 15 units.
	return pixels * PictureWidth / Radaz::Cameras::CameraManager::Instance().GUICamera()->PixelRectangle().width;
}

void DiveruVivarGameplayButton::OnWake() { BeginTouching({.Priority = m_TouchPriority, .HandleMultipleTouch = true}); }

bool DiveruVivarGameplayButton::OnTouchBegan(const TouchEvent& touch)
{
	m_MoveAmount = 0;
	m_ButtonLastPos = touch.Position;
	TouchBeginCallback(touch);
	return true;
}

void DiveruVivarGameplayButton::OnTouchMoved(const TouchEvent& touch)
{
	// Lengths are added without their sign: 10 units to the right and 10 back make 20, which is no
	// tap at a threshold of 15.
	m_MoveAmount += ScreenUnits(std::abs(touch.Position.x - m_ButtonLastPos.x));
	m_ButtonLastPos = touch.Position;
	TouchMovedCallback(touch);
}

void DiveruVivarGameplayButton::OnTouchEnded(const TouchEvent& touch)
{
	if (!touch.IsThumb && m_MoveAmount <= m_MoveThreshold) ButtonFiredCallback(touch);
	TouchEndedCallback(touch);
}

}
