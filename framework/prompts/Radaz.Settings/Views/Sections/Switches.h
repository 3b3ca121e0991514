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

// The two about ads follow each other: who hides all has none between rounds either.
class AdSwitchSection : public ToggleSwitchSection
{
protected:
	void RegisterDelegates() override;
	void UnregisterDelegates() override;

private:
	void OnPreferenceSaved(const std::string& key, const std::any& value);
};

class AdvertisementsSection : public AdSwitchSection
{
public:
	bool IsSectionEnabled() const override;

protected:
	bool LoadState() override { return UserPreferences::AdvertisementsEnabled() && !UserPreferences::DeactivateSuggestedApps(); }
	void SaveState(bool isOn) override;

	FIELDS()
};

// On: the player wants none.
class SuggestedAppsSection : public AdSwitchSection
{
public:
	bool IsSectionEnabled() const override;

protected:
	bool LoadState() override { return UserPreferences::DeactivateSuggestedApps(); }
	void SaveState(bool isOn) override;

	FIELDS()
};

}
