/*
 * Sorts the screen's shape into names and classes. IsPortrait and PlayerAspect go by the area that
 * the app fills, taken from the display service or, without one, from the screen.
 */
#include "RadazNetworkHardwareSettings.h"
#include <Radaz.Hardware/HardwareService.h>

namespace Radaz::RadazNetwork::Hub::Utilities
{

namespace
{

float ContentAspect() // width / height of what the app fills
{
	const auto display = Hardware::HardwareService::DisplayIfThere();
	// A height of 0 is taken as 1, so nothing is divided by zero.
	return display ? display->ContentAspectRatio() : float(Screen::Width()) / float(std::max(Screen::Height(), 1));
}

}

bool RadazNetworkHardwareSettings::IsPortrait() { return ContentAspect() < 1; }

std::string RadazNetworkHardwareSettings::GetAspectRatio()
{
	constexpr std::pair<int, const char*> Names[] = {{211, "19:9"}, {200, "2:1"}, {177, "16:9"}, {172, "160:93"}, {160, "16:10"}, {133, "4:3"}, {56, "75:133"}};
	const double width = Screen::Width(), height = Screen::Height();
	const double longer = IsPortrait() ? height : width, shorter = IsPortrait() ? width : height;
	// Cut off, not rounded: 1920 by 1080 gives 177, which is "16:9". The table is matched exactly,
	// so 178 is among the "Others".
	const int hundredths = shorter > 0 ? int(longer * 100 / shorter) : 0;
	for (const auto& [ratio, name] : Names) if (ratio == hundredths) return name;
	return "Others";
}

ePlayerAspect RadazNetworkHardwareSettings::PlayerAspect()
{
	const float aspect = ContentAspect();
	if (aspect < 1)
	{
		// Turned over so that the same limits serve both ways: 1080 by 1920 gives about 1.78 and
		// is _9x16.
		const float upright = 1 / aspect;
		return upright >= 2 ? ePlayerAspect::_1x2 : upright >= 1.77f ? ePlayerAspect::_9x16 : ePlayerAspect::_3x4;
	}
	return aspect >= 2 ? ePlayerAspect::_2x1 : aspect >= 1.77f ? ePlayerAspect::_16x9 : ePlayerAspect::_4x3;
}

}
