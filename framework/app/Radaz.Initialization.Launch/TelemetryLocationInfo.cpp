/*
 * Reads the device's country from the system locale, holds the event that announces a change, and
 * writes single values through to the saves.
 */
#include "TelemetryLocationInfo.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <Radaz.Saving/SaveManager.h>

namespace Radaz::Initialization::Launch::Analytics
{

Events::EachOnce<>& TelemetryLocationInfo::InfoChanged()
{
	static PerRun<Events::EachOnce<>> s_infoChanged;
	return *s_infoChanged;
}

std::string TelemetryLocationInfo::GetNativeCountryCode()
{
	const auto* localization = Core::CoreServices::Get<Localization::Services::ILocalizationService>();
	const auto system = localization ? localization->SystemLocale() : std::nullopt;
	// A missing service, a missing system locale and a locale without a region all end as
	// "Unknown".
	const std::string region = system ? system->Region().GetTag() : "";
	return region.empty() ? "Unknown" : region;
}

void TelemetryLocationInfo::Save(const std::string& key, const std::string& value)
{
	if (key.empty() || value.empty()) return;
	auto& saves = Saving::SaveManager::Instance();
	// The first call sets the value under its key, the second writes the saves out.
	saves.Save(key, value);
	saves.Save();
}

}
