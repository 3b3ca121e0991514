/*
 * Holds what goes beyond reading and writing a preference: extra conditions for showing two of the
 * rows, and the counting of taps.
 */
#include "Switches.h"
#include "../../Initialization/SettingsInitializer.h"
#include "../../Telemetry/RadazSettingsEvents.h"

namespace Radaz::Settings::Views::Sections
{

REGISTER(MusicSection)
REGISTER(SoundEffectsSection)
REGISTER(VoiceoversSection)
REGISTER(AdvertisementsSection)
REGISTER(SuggestedAppsSection)

using Initialization::SettingsInitializer;

bool AdvertisementsSection::IsSectionEnabled() const { return ToggleSwitchSection::IsSectionEnabled() && SettingsInitializer::Configuration().CanToggleAdvertisement; }
bool SuggestedAppsSection::IsSectionEnabled() const { return ToggleSwitchSection::IsSectionEnabled() && SettingsInitializer::Configuration().ShowSuggestedAppsToggle; }

void SuggestedAppsSection::SaveState(bool isOn)
{
	UserPreferences::SetDeactivateSuggestedApps(isOn);
	// Each change counts, in either direction: switching on and off again adds 2 to what the
	// closing event reports.
	Telemetry::RadazSettingsEvents::SettingsSessionTelemetryTracking().Increment();
}

}
