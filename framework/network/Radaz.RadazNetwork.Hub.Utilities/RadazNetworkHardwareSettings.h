#pragma once
#include <string>

namespace Radaz::RadazNetwork::Hub::Utilities
{

// The shapes for which the popup may have templates of its own, width to height.
enum class ePlayerAspect { None, _4x3, _2x1, _16x9, _3x4, _1x2, _9x16 };

// The screen's shape, as far as the popup and reports want to know it.
class RadazNetworkHardwareSettings
{
public:
	static bool IsPortrait();
	static std::string GetAspectRatio(); // "16:9", whichever way the device is held; "Others" for an uncommon one
	static ePlayerAspect PlayerAspect();
};

}
