#include "SafeAreaPadding.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Hardware/HardwareService.h>

namespace Radaz::UI::Utilities
{

REGISTER(SafeAreaPadding)

void SafeAreaPadding::ApplySafeArea(RectTransform& rectangle)
{
	const auto* hardware = Core::CoreServices::Get<Hardware::HardwareService>();
	const auto display = hardware ? hardware->GetDevice<Hardware::IDisplay>() : nullptr;
	if (!display) return;
	const Rectangle safe = display->SafeArea();
	const glm::vec2 screen = display->Resolution();
	rectangle.SetAnchors({glm::vec2(safe.x, safe.y) / screen, glm::vec2(safe.Right(), safe.Top()) / screen});
}

}
