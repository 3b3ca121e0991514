#pragma once
#include <any>
#include <engine/core/Event.h>
#include <string>

namespace Radaz::Settings::Configurations
{

// What players have switched on and off. The settings screen writes it, everybody may read it:
//
//     if (UserPreferences::DeactivateSuggestedApps()) return;
//
// The three switches for sound act at once.
class UserPreferences
{
public:
	struct Defaults
	{
		static constexpr bool AdvertisementsEnabled = true, MobileDataEnabled = false, MusicEnabled = true, SoundEffectsEnabled = true, VoiceoversEnabled = true;
	};
	struct LegacyKeys // of old versions
	{
		static constexpr const char *MobileDataEnabled = "isCellDataEnabled", *MusicEnabled = "isMusicOn", *SoundEffectsEnabled = "isSFXOn", *VoiceoversEnabled = "isVOSFXOn";
	};

	// Under which names they are saved. The settings' configuration says so; until then each has its default.
	static std::string& MobileDataEnabledKey();
	static std::string& MusicEnabledKey();
	static std::string& SoundEffectsEnabledKey();
	static std::string& VoiceoversEnabledKey();
	static bool& ShowSuggestedAppsToggle(); // whether players can choose about suggested apps at all

	static Event<const std::string&, const std::any&>& PreferenceSaved();
	static Event<const std::string&, const std::any&>& PreferenceLoaded(); // each time that somebody reads one
	static Event<const std::string&>& PreferenceDeleted();

	static bool MusicEnabled() { return LoadSwitch(MusicEnabledKey(), Defaults::MusicEnabled); }
	static bool SoundEffectsEnabled() { return LoadSwitch(SoundEffectsEnabledKey(), Defaults::SoundEffectsEnabled); }
	static bool VoiceoversEnabled() { return LoadSwitch(VoiceoversEnabledKey(), Defaults::VoiceoversEnabled); }
	static bool MobileDataEnabled() { return LoadSwitch(MobileDataEnabledKey(), Defaults::MobileDataEnabled); }
	static bool AdvertisementsEnabled() { return Load(AdvertisementsEnabledKey, Defaults::AdvertisementsEnabled); }
	static bool DeactivateSuggestedApps() { return Load(DeactivateSuggestedAppsKey, false) && ShowSuggestedAppsToggle(); }

	static void SetMusicEnabled(bool isEnabled, bool saveState = true);
	static void SetSoundEffectsEnabled(bool isEnabled, bool saveState = true);
	static void SetVoiceoversEnabled(bool isEnabled, bool saveState = true);
	static void SetMobileDataEnabled(bool isEnabled) { Save(MobileDataEnabledKey(), isEnabled); }
	static void SetAdvertisementsEnabled(bool isEnabled) { Save(AdvertisementsEnabledKey, isEnabled); }
	static void SetDeactivateSuggestedApps(bool isDeactivated) { Save(DeactivateSuggestedAppsKey, isDeactivated); }

	static void Load(); // lets the sound follow what is saved
	static void TransferLegacySettings();

	// For preferences of other packages: bool, int, float or text.
	template <class T> static T Load(const std::string& key, T defaultValue);
	template <class T> static void Save(const std::string& key, const T& value);
	static void Delete(const std::string& key);

private:
	static constexpr const char* AdvertisementsEnabledKey = "AdvertisementPromoKey";
	static constexpr const char* DeactivateSuggestedAppsKey = "DeactivateSuggestedAppsToggle";

	static bool LoadSwitch(const std::string& key, bool defaultValue) { return key.empty() ? defaultValue : Load(key, defaultValue); }
};

}
