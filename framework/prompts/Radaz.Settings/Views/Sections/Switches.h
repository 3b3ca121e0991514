/*
 * Ties each switch row to one of the player's preferences. The base asks LoadState when the row
 * wakes and passes each change to SaveState; the rows keep no copy of the value.
 */
#pragma once
#include "../../Configurations/UserPreferences.h"
#include "SettingsSection.h"

// The rows for what players switch on and off.
namespace Radaz::Settings::Views::Sections
{

using Configurations::UserPreferences;

class MusicSection : public ToggleSwitchSection
{
protected:
	bool LoadState() override { return UserPreferences::MusicEnabled(); }
	void SaveState(bool isOn) override { UserPreferences::SetMusicEnabled(isOn); }

	FIELDS()
};

class SoundEffectsSection : public ToggleSwitchSection
{
protected:
	bool LoadState() override { return UserPreferences::SoundEffectsEnabled(); }
	void SaveState(bool isOn) override { UserPreferences::SetSoundEffectsEnabled(isOn); }

	FIELDS()
};

class VoiceoversSection : public ToggleSwitchSection
{
protected:
	bool LoadState() override { return UserPreferences::VoiceoversEnabled(); }
	void SaveState(bool isOn) override { UserPreferences::SetVoiceoversEnabled(isOn); }

	FIELDS()
};

class AdvertisementsSection : public ToggleSwitchSection
{
public:
	// Adds a flag of the configuration to the base's test, so the row can be hidden even though
	// its section is on.
	bool IsSectionEnabled() const override;

protected:
	bool LoadState() override { return UserPreferences::AdvertisementsEnabled(); }
	void SaveState(bool isOn) override { UserPreferences::SetAdvertisementsEnabled(isOn); }

	FIELDS()
};

// On: the player wants none.
class SuggestedAppsSection : public ToggleSwitchSection
{
public:
	bool IsSectionEnabled() const override;

protected:
	// Passed on without being inverted, since the preference is also true when suggestions are
	// off. AdvertisementsSection works the other way round: on means enabled.
	bool LoadState() override { return UserPreferences::DeactivateSuggestedApps(); }
	void SaveState(bool isOn) override;

	FIELDS()
};

}
