/*
 * Turns the display's safe area into anchors, fractions of its resolution; without a display the
 * rectangle keeps the anchors it has.
 */
#include "SafeAreaPadding.h"
#include <Radaz.Hardware/HardwareService.h>

namespace Radaz::UI::Utilities
{

REGISTER(SafeAreaPadding)

void SafeAreaPadding::ApplySafeArea(RectTransform& rectangle)
{
	const auto display = Hardware::HardwareService::DisplayIfThere();
	if (!display) return;
	const Rectangle safe = display->SafeArea();
	const glm::vec2 screen = display->Resolution();
	rectangle.SetAnchors({glm::vec2(safe.x, safe.y) / screen, glm::vec2(safe.Right(), safe.Top()) / screen});
}

}
