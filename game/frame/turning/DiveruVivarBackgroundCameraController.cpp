#include "DiveruVivarBackgroundCameraController.h"

namespace RadazTrovapark::DiveruVivar
{

REGISTER(DiveruVivarBackgroundCameraController)

namespace
{

constexpr float BACKGROUND_WIDTH = 1024, BACKGROUND_PAN_FACTOR = -1;

void PutBeside(SceneObject& panel, const SceneObject& other, float distance) { panel.SetPosition(other.Position() + glm::vec3(distance, 0, 0)); }

}

void DiveruVivarBackgroundCameraController::PanBackground(float movement)
{
	if (std::abs(movement) > 360) movement = std::fmod(movement, 360.0f);
	m_Movement.x = movement * BACKGROUND_PAN_FACTOR;
	m_BackgroundParent->SetPosition(m_BackgroundParent->Position() + m_Movement);
	movement < 0 ? PanBackgroundRight() : PanBackgroundLeft();
}

void DiveruVivarBackgroundCameraController::PanBackgroundRight()
{
	const bool isOneLeft = m_BackgroundOne->Position().x <= m_BackgroundTwo->Position().x;
	SceneObject& left = isOneLeft ? *m_BackgroundOne : *m_BackgroundTwo;
	if (left.Position().x > 0) PutBeside(isOneLeft ? *m_BackgroundTwo : *m_BackgroundOne, left, -BACKGROUND_WIDTH);
}

void DiveruVivarBackgroundCameraController::PanBackgroundLeft()
{
	const bool isOneRight = m_BackgroundOne->Position().x >= m_BackgroundTwo->Position().x;
	SceneObject& right = isOneRight ? *m_BackgroundOne : *m_BackgroundTwo;
	if (right.Position().x < 0) PutBeside(isOneRight ? *m_BackgroundTwo : *m_BackgroundOne, right, BACKGROUND_WIDTH);
}

}
