/*
 * Opens the app's settings screen over a plain scene and checks its rows, dialogs, cameras and
 * counts. SettingsRun launches the flow and offers opening, closing and pressing, each followed by
 * half a second for the views to change. Tests change the shared configuration either before Open,
 * or while the screen is open and then call ConfigurationUpdated to make it follow.
 */
#include "TestRun.h"
#include <Radaz.AgeGates/AgeGate.h>
#include <Radaz.Cameras/CameraManager.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.Settings/Initialization/SettingsInitializer.h>
#include <Radaz.Settings/Telemetry/RadazSettingsEvents.h>
#include <Radaz.UI/VUIButton.h>
#include <Radaz.UI/VUIToggle.h>
#include <engine/core/SceneFile.h>
#include <fstream>

using Radaz::Cameras::CameraManager;
using Radaz::Flow::FlowManager;
using Radaz::Settings::Configurations::SettingsConfiguration;
using Radaz::Settings::Initialization::SettingsInitializer;

namespace
{

// The app's own settings, over an empty screen.
struct SettingsRun : TestRun
{
	SettingsRun()
	{
		Scenes::Register("gallery-round", [] { SceneObject::New("gallery-round")->Add<Radaz::Flow::View>(); });
		FlowManager::Instance().Launch("XML/Flow", {}, "GALLERY_ROUND");
		Frames(5);
	}

	void Open()
	{
		FlowManager::Instance().TriggerAction("GO_TO_SETTINGS");
		Seconds(0.5);
	}

	void Close()
	{
		FlowManager::Instance().TriggerAction("CLOSE");
		Seconds(0.5);
	}

	void Press(const char* name)
	{
		auto& button = Scenes::FindObject(name)->Need<Radaz::UI::VUIButton>();
		button.Released(button);
		Seconds(0.5);
	}

	static std::string OnTop() { return FlowManager::Instance().CurrentView()->Key; }
	// Looks only for an object of that name; where it stands or whether something covers it isn't
	// checked.
	static bool IsShown(const char* name) { return Scenes::FindObject(name); }
};

}

TEST_CASE_FIXTURE(SettingsRun, "Rows come and go with the settings' document, and whole parts of the list with them")
{
	auto& settings = SettingsInitializer::Configuration();
	Open();
	CHECK(IsShown("Language"));
	CHECK(IsShown("Ads"));
	CHECK(IsShown("SuggestedApps"));
	CHECK_FALSE(IsShown("StartAllOver"));

	SettingsInitializer::ConfigurationUpdated()(&settings); // twice the same changes nothing
	// With the privacy policy, the user agreement and the rating switched off, GrownUps goes as a
	// whole. Youtube and Version aren't named and stay.
	settings.LoadFromJsonString(R"({"ShowSuggestedAppsToggle": true, "DisabledSections": ["LANGUAGE", "PRIVACY_POLICY", "USER_AGREEMENT", "RATE_THIS_APP"]})");
	SettingsInitializer::ConfigurationUpdated()(&settings);
	Frames(3);
	CHECK_FALSE(IsShown("Language"));
	CHECK(IsShown("Youtube"));
	CHECK(IsShown("Version"));
	CHECK_FALSE(IsShown("GrownUps"));
	CHECK_FALSE(IsShown("Ads"));
	CHECK(IsShown("SuggestedApps"));

	// The sections switched off before aren't listed here, so Rating is back. SOCIAL_NETWORKING
	// takes Youtube away but leaves Website.
	settings.LoadFromJsonString(R"({"DisabledSections": ["SOCIAL_NETWORKING", "VERSION"]})");
	SettingsInitializer::ConfigurationUpdated()(&settings);
	CHECK(IsShown("Website"));
	CHECK_FALSE(IsShown("Youtube"));
	CHECK_FALSE(IsShown("Version"));
	CHECK(IsShown("Rating"));
}

TEST_CASE_FIXTURE(SettingsRun, "An app's own rows stand where their names say, once, and those after them are counted anew")
{
	const TemporaryFolder folder;
	std::ofstream(folder.path / "Settings.xml") << R"(<SettingsConfiguration _customButtons="Row01Shop Last"/>)";
	// The name is captured by value, because the loop variable is gone when the screen makes the
	// row.
	for (const char* name : {"Row01Shop", "Last"}) Resources::RegisterTemplate(name, [name] { return SceneObject::New(name); });
	// Must be in place before Open, which builds the rows from it.
	Resources::Add(ReadDataAsset(folder.path / "Settings.xml"), "DynamicConfigs/Settings");
	Open();
	SettingsInitializer::ConfigurationUpdated()(&SettingsInitializer::Configuration());
	std::string rows;
	for (const SceneObject* row : Scenes::FindObject("Rows")->Children()) rows += row->Name() + " ";
	// The 01 puts Row01Shop right behind Switches, and the app's rows after it go on from Row02.
	// Last has no number: it stands before the final row and uses none up, so Row06 follows Row05.
	// The update above hasn't added either of them twice.
	CHECK(rows == "Switches Row01Shop(Clone) Row02 Row03 Row04 Row05 Last(Clone) Row06 ");
}

TEST_CASE_FIXTURE(SettingsRun, "Where an app can begin all over, it does so only when the player has confirmed it")
{
	int resets = 0;
	// With a handler set, the row StartAllOver is there to be pressed; without one, the first test
	// doesn't find it.
	SettingsConfiguration::ResetHandler() = std::make_shared<Radaz::Settings::Configurations::ResetHandler>(std::vector<Callback<>>{[&] { ++resets; }});
	Open();
	for (const char* answer : {"No", "Yes"})
	{
		Press("StartAllOver");
		REQUIRE(OnTop() == "DIALOG_PROMPT");
		// Holds in both rounds, since No has changed nothing and Yes is pressed only after this
		// check in the second.
		CHECK(resets == 0);
		Press(answer);
		CHECK(OnTop() == "SETTINGS");
	}
	CHECK(resets == 1);
}

TEST_CASE_FIXTURE(SettingsRun, "Closing the settings switches on only the cameras that they have switched off")
{
	auto& cameras = CameraManager::Instance();
	auto* asleep = SceneObject::New("Asleep")->Add<Camera>();
	asleep->SetEnabled(false);
	cameras.RegisterCamera("Asleep", asleep, false);
	// The digits stand for the main camera, the GUI camera and the sleeping one. If closing
	// switched on every camera, the last check would give "111".
	const auto areOn = [&] { return fmt::format("{:d}{:d}{:d}", cameras.MainCamera()->IsEnabled(), cameras.GUICamera()->IsEnabled(), asleep->IsEnabled()); };
	CHECK(areOn() == "110");
	Open();
	CHECK(areOn() == "010");
	Close();
	CHECK(areOn() == "110");
}

TEST_CASE_FIXTURE(SettingsRun, "Legal texts are read after a question for grown-ups; wrong answers lead back")
{
	Open();
	for (const bool isRight : {false, true})
	{
		Press("Terms");
		REQUIRE(OnTop() == "AGE_GATE");
		// A right answer leaves the gate at the first attempt and ends the loop. Wrong ones are
		// given at most twice, after which the settings must be on top again.
		for (int attempt = 0; attempt < 2 && OnTop() == "AGE_GATE"; ++attempt)
		{
			auto* gate = FlowManager::Instance().CurrentView()->Owner().GetBelow<Radaz::AgeGates::AgeGate>();
			std::string answer = gate->Challenge()->Answer();
			// Changes just the first character, to 1 or, if it is 1 already, to 2, so the answer
			// is sure to be wrong but keeps its length.
			if (!isRight) answer.front() = answer.front() == '1' ? '2' : '1';
			gate->AttemptChallenge(answer);
			Seconds(3);
		}
		CHECK(OnTop() == (isRight ? "DIALOG_PROMPT" : "SETTINGS"));
	}
	Close();
	Press("Help"); // everybody may read it
	CHECK(OnTop() == "DIALOG_PROMPT");
}

TEST_CASE_FIXTURE(SettingsRun, "Where a text is a page on the web, everybody is asked first, and told that it leads out of the app")
{
	SettingsInitializer::Configuration().LoadFromJsonString(R"({"PrivacyPolicyUrl": {"DEFAULT": "https://radaz.example/privacy"}})");
	Radaz::Configurations::DynamicConfiguration::Loaded<Radaz::Settings::Help::HelpConfiguration>()->LoadFromJsonString(R"({"HelpAndFaqUrl": {"DEFAULT": "https://radaz.example/help"}})");
	Open();
	for (const char* text : {"Help", "Privacy", "Terms"})
	{
		CAPTURE(text);
		Press(text);
		CHECK(OnTop() == "AGE_GATE");
		// Help and Privacy have an address in the documents above and show the note. Terms has
		// none and is asked about all the same, but without the note.
		CHECK(IsShown("Note") == (std::string(text) != "Terms"));
		Close();
	}
}

TEST_CASE_FIXTURE(SettingsRun, "Each visit is counted, and how often suggested apps were switched in it")
{
	using Radaz::Settings::Telemetry::RadazSettingsEvents;
	SettingsInitializer::Configuration().LoadFromJsonString(R"({"ShowSuggestedAppsToggle": true})");
	CHECK(RadazSettingsEvents::GetAdRemovalStatus() == "AdsEnabled");
	Open();
	auto* toggle = Scenes::FindObject("SuggestedApps")->GetBelow<Radaz::UI::VUIToggle>();
	// The toggle starts switched off, so each of the three calls is a change and counts. It ends
	// switched on, which is reported as AdsDisabled.
	for (const bool isOn : {true, false, true}) toggle->SetOn(isOn);
	CHECK(RadazSettingsEvents::SettingsSessionTelemetryTracking().AlternateStoreButtonTappedCount == 3);
	CHECK(RadazSettingsEvents::GetAdRemovalStatus() == "AdsDisabled");
	Close();
	Open();
	// The count of switches begins at zero with each visit, while the number of visits is saved
	// and goes on to 2.
	CHECK(RadazSettingsEvents::SettingsSessionTelemetryTracking().AlternateStoreButtonTappedCount == 0);
	CHECK(Radaz::Saving::SaveManager::Instance().Load(RadazSettingsEvents::SettingsTrackingTelemetry, "") == R"({"TotalSettingsViewedCount":2})");
}
