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

void AdSwitchSection::RegisterDelegates()
{
	ToggleSwitchSection::RegisterDelegates();
	UserPreferences::PreferenceSaved().Add(this, &AdSwitchSection::OnPreferenceSaved);
}

void AdSwitchSection::UnregisterDelegates()
{
	ToggleSwitchSection::UnregisterDelegates();
	UserPreferences::PreferenceSaved().Remove(this, &AdSwitchSection::OnPreferenceSaved);
}

// Shows it, without taking it for a tap.
void AdSwitchSection::OnPreferenceSaved(const std::string& key, const std::any&)
{
	if (key != UserPreferences::DeactivateSuggestedAppsKey || Switch().IsOn() == LoadState()) return;
	ToggleSwitchSection::UnregisterDelegates();
	Switch().SetOn(LoadState());
	ToggleSwitchSection::RegisterDelegates();
}

void AdvertisementsSection::SaveState(bool isOn)
{
	UserPreferences::SetAdvertisementsEnabled(isOn);
	if (isOn && UserPreferences::DeactivateSuggestedApps()) UserPreferences::SetDeactivateSuggestedApps(false);
}

void SuggestedAppsSection::SaveState(bool isOn)
{
	UserPreferences::SetDeactivateSuggestedApps(isOn);
	Telemetry::RadazSettingsEvents::SettingsSessionTelemetryTracking().Increment();
}

}
