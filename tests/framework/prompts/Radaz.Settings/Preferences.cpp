/*
 * Checks that choices made in the settings work at once and survive a restart or a sudden end. A
 * restart is played by ending one TestRun and starting another on the same folder or on a copy of
 * it, with the preferences opened before the settings are set up.
 */
#include "TestRun.h"
#include <Radaz.Audio.Voiceovers/VoiceoverManager.h>
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Localization/Configurations/LocalizationConfiguration.h>
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.Settings/Configurations/UserPreferences.h>
#include <Radaz.Settings/Initialization/SettingsInitializer.h>
#include <engine/core/Preferences.h>

using Radaz::Audio::AudioManager;
using Radaz::Settings::Configurations::UserPreferences;
using Radaz::Settings::Initialization::SettingsInitializer;

TEST_CASE("What is switched off falls silent at once, and stays so after a restart; switches of old versions are taken over once")
{
	const TemporaryFolder device;
	// One digit for each of music, effects, voices and the voiceover manager, with 1 for silent.
	// "0011" thus means that the old switch has silenced the voices in both managers but not the
	// effects.
	const auto silent = []
	{
		const auto& audio = AudioManager::Instance();
		return fmt::format("{:d}{:d}{:d}{:d}", audio.IsMusicMuted(), audio.IsSFXMuted(), !audio.IsVOEnabled(), !Radaz::Audio::Voiceovers::VoiceoverManager::Instance().IsEnabled);
	};
	{
		TestRun run(device.path);
		Preferences::Open(device.path / "preferences");
		Preferences::SetInt("isVOSFXOn", 0);
		SettingsInitializer::Configuration();
		UserPreferences::Load();
		CHECK(silent() == "0011");
		// The old key must go once it is taken over, or the next Load would silence the voices
		// again that are switched on below.
		CHECK_FALSE(Preferences::Has("isVOSFXOn"));
		UserPreferences::SetMusicEnabled(false);
		UserPreferences::SetVoiceoversEnabled(true);
		CHECK(silent() == "1000");
		Preferences::Save();
	}
	TestRun run(device.path);
	Preferences::Open(device.path / "preferences");
	SettingsInitializer::Configuration();
	UserPreferences::Load();
	CHECK(silent() == "1000");
}

TEST_CASE("What was chosen in the settings is kept when the app is killed there")
{
	using Language = Radaz::Localization::Configurations::UserPreferences;
	using Radaz::Saving::SaveManager;
	for (const bool isLanguage : {false, true}) // each for itself, for either would save the other
	{
		const TemporaryFolder device, killed;
		{
			TestRun run(device.path);
			Preferences::Open(device.path / "preferences");
			SettingsInitializer::Configuration();
			SaveManager& saved = SaveManager::Instance();
			if (isLanguage) Language().SetPreferredLocale(Radaz::Localization::Locales::Locale::Parse("fr"));
			else UserPreferences::SetMusicEnabled(false);
			saved.WaitUntilWritten();
			// Copied while the first run is still alive, so nothing that it writes when it ends
			// gets into the copy.
			std::filesystem::copy(device.path, killed.path, std::filesystem::copy_options::recursive);
		}
		TestRun run(killed.path);
		Preferences::Open(killed.path / "preferences");
		SettingsInitializer::Configuration();
		// In the round for music the switch is off and no language is stored; in the other the
		// language is stored and music is still on. Both values therefore equal isLanguage.
		CHECK(UserPreferences::MusicEnabled() == isLanguage);
		CHECK(Language().PreferredLocale().has_value() == isLanguage);
	}
}

TEST_CASE("Suggested apps can only be switched off while the settings offer it")
{
	TestRun run;
	auto& settings = SettingsInitializer::Configuration();
	UserPreferences::SetDeactivateSuggestedApps(true);
	CHECK(UserPreferences::DeactivateSuggestedApps());
	settings.LoadFromJsonString(R"({"ShowSuggestedAppsToggle": false})");
	CHECK_FALSE(UserPreferences::DeactivateSuggestedApps());
}
