/*
 * Turns the camera's degrees into a way for two background panels, one unit to the left for each
 * degree.
 */
#include "DiveruVivarBackgroundCameraController.h"
#include "EndlessPanels.h"

namespace RadazTrovapark::DiveruVivar
{

REGISTER(DiveruVivarBackgroundCameraController)

namespace { constexpr float BACKGROUND_WIDTH = 1024, BACKGROUND_PAN_FACTOR = -1; }

void DiveruVivarBackgroundCameraController::PanBackground(float movement)
{
	// Keeps a step shorter than a panel, as MovePanels shifts only one in a call: 400 becomes 40.
	if (std::abs(movement) > 360) movement = std::fmod(movement, 360.f);
	MovePanels(*m_BackgroundParent, *m_BackgroundOne, *m_BackgroundTwo, movement * BACKGROUND_PAN_FACTOR, BACKGROUND_WIDTH);
}

}
