#include "AdvertisementConsole.h"
#include <Radaz.Debugging/Devorla.h>
#include <engine/core/EnumNames.h>
#include <engine/core/PerRun.h>
#include <engine/scripts/Script.h>

namespace Radaz::Advertising::Debugging
{

namespace
{

PerRun<bool> s_IsEnabled;

Routine ListenToAds(Script&, ScriptLine& line)
{
	if (!line.Take("log")) Script::Fail("ads can only log what they do");
	AdvertisementConsole::SetIsEnabled(true);
	co_return;
}
const ScriptCommand s_Ads("ads", "ads log: from here on the log tells what ads do, and why none comes", &ListenToAds);

}

bool AdvertisementConsole::IsEnabled() { return *s_IsEnabled; }
void AdvertisementConsole::SetIsEnabled(bool isEnabled) { *s_IsEnabled = isEnabled; }

void AdvertisementConsole::LogMessage(eLevel level, std::string_view text)
{
	if (*s_IsEnabled) Radaz::Debugging::Devorla::Log("Ads", fmt::format("{}: {}", EnumName(level), text));
}

}
