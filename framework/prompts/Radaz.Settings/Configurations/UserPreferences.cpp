/*
 * Keeps the player's switches in SaveManager, applies those for sound to the audio managers, and
 * tells listeners of loads, saves and deletions. Keys, events and the suggested-apps flag share
 * one state object, whose keys are empty until the settings configuration fills them. That has to
 * happen before Load, which otherwise transfers nothing and applies the defaults for sound.
 */
#include "UserPreferences.h"
#include <Radaz.Audio.Voiceovers/VoiceoverManager.h>
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/Log.h>
#include <engine/core/Preferences.h>

namespace Radaz::Settings::Configurations
{

using Audio::AudioManager;
using Saving::SaveManager;

namespace
{

struct PreferencesState
{
	std::string mobileDataKey, musicKey, soundEffectsKey, voiceoversKey;
	bool showSuggestedAppsToggle = false;
	Event<const std::string&, const std::any&> saved, loaded;
	Event<const std::string&> deleted;
};
PerRun<PreferencesState> s_Preferences;

}

std::string& UserPreferences::MobileDataEnabledKey() { return s_Preferences->mobileDataKey; }
std::string& UserPreferences::MusicEnabledKey() { return s_Preferences->musicKey; }
std::string& UserPreferences::SoundEffectsEnabledKey() { return s_Preferences->soundEffectsKey; }
std::string& UserPreferences::VoiceoversEnabledKey() { return s_Preferences->voiceoversKey; }
bool& UserPreferences::ShowSuggestedAppsToggle() { return s_Preferences->showSuggestedAppsToggle; }
Event<const std::string&, const std::any&>& UserPreferences::PreferenceSaved() { return s_Preferences->saved; }
Event<const std::string&, const std::any&>& UserPreferences::PreferenceLoaded() { return s_Preferences->loaded; }
Event<const std::string&>& UserPreferences::PreferenceDeleted() { return s_Preferences->deleted; }

void UserPreferences::SetMusicEnabled(bool isEnabled, bool saveState)
{
	// With an empty key Save logs an error and stores nothing, but the music still changes below.
	if (saveState) Save(MusicEnabledKey(), isEnabled);
	AudioManager::Instance().MuteMusic(!isEnabled);
}

void UserPreferences::SetSoundEffectsEnabled(bool isEnabled, bool saveState)
{
	if (saveState) Save(SoundEffectsEnabledKey(), isEnabled);
	AudioManager::Instance().MuteSFX(!isEnabled);
}

void UserPreferences::SetVoiceoversEnabled(bool isEnabled, bool saveState)
{
	if (saveState) Save(VoiceoversEnabledKey(), isEnabled);
	// Two managers keep a state for voiceovers, and both have to be told or they disagree.
	AudioManager::Instance().EnableVO(isEnabled);
	Audio::Voiceovers::VoiceoverManager::Instance().IsEnabled = isEnabled;
}

void UserPreferences::Load()
{
	// Comes first, so that the switches below already read the transferred values.
	TransferLegacySettings();
	// Not saved again: the value was just read, and saving would store mere defaults as if the
	// player had chosen them.
	SetMusicEnabled(MusicEnabled(), false);
	SetSoundEffectsEnabled(SoundEffectsEnabled(), false);
	SetVoiceoversEnabled(VoiceoversEnabled(), false);
}

void UserPreferences::TransferLegacySettings()
{
	struct Pair
	{
		const char* olderKey;
		const std::string& key;
		bool defaultValue;
	};
	for (const Pair& each : {Pair{LegacyKeys::MobileDataEnabled, MobileDataEnabledKey(), Defaults::MobileDataEnabled}, Pair{LegacyKeys::MusicEnabled, MusicEnabledKey(), Defaults::MusicEnabled},
		Pair{LegacyKeys::SoundEffectsEnabled, SoundEffectsEnabledKey(), Defaults::SoundEffectsEnabled}, Pair{LegacyKeys::VoiceoversEnabled, VoiceoversEnabledKey(), Defaults::VoiceoversEnabled}})
	{
		// While the current key is empty the older value stays where it is, so a later call can
		// still transfer it.
		if (!Preferences::Has(each.olderKey) || each.key.empty()) continue;
		// Saved before the older key is deleted: "isMusicOn" = false becomes "MusicEnabled" =
		// false under the default names. With the older key gone, the next call skips the pair and
		// can't overwrite a newer choice.
		Save(each.key, Load(each.olderKey, each.defaultValue));
		Delete(each.olderKey);
	}
}

template <class T> T UserPreferences::Load(const std::string& key, T defaultValue)
{
	const T value = SaveManager::Instance().Load(key, defaultValue);
	PreferenceLoaded()(key, value);
	return value;
}

template <class T> void UserPreferences::Save(const std::string& key, const T& value)
{
	if (key.empty()) return Log::Error("Key is null or empty.", "Settings");
	SaveManager::Instance().Save(key, value);
	SaveManager::Instance().Save(); // at once: from here the app may be swiped away
	PreferenceSaved()(key, value);
}

// The template bodies are in this file, so other files can link only against the types
// instantiated below. A further type needs a line of its own here.
#define USER_PREFERENCE(T) \
	template T UserPreferences::Load(const std::string&, T); \
	template void UserPreferences::Save(const std::string&, const T&);
USER_PREFERENCE(bool)
USER_PREFERENCE(int)
USER_PREFERENCE(float)
USER_PREFERENCE(std::string)

void UserPreferences::Delete(const std::string& key)
{
	SaveManager::Instance().Remove(key);
	// Raised whether or not anything was saved under the key.
	PreferenceDeleted()(key);
}

}
