#include "AdvertisementConsole.h"
#include <Radaz.Debugging/Devorla.h>
#include <engine/core/EnumNames.h>
#include <engine/core/PerRun.h>

namespace Radaz::Advertising::Debugging
{

namespace { PerRun<bool> s_IsEnabled; }

bool AdvertisementConsole::IsEnabled() { return *s_IsEnabled; }
void AdvertisementConsole::SetIsEnabled(bool isEnabled) { *s_IsEnabled = isEnabled; }

void AdvertisementConsole::LogMessage(eLevel level, std::string_view text)
{
	if (*s_IsEnabled) Radaz::Debugging::Devorla::Log("Ads", fmt::format("{}: {}", EnumName(level), text));
}

}
