/*
 * Loads small JSON documents into the configurations behind the settings and checks what they then
 * offer: sections, links, help, credits and legal text. Input that can't be used is left out or
 * replaced by a default, and some tests look for the message in the log as well.
 */
#include "TestRun.h"
#include <Radaz.Settings/Initialization/SettingsInitializer.h>
#include <Radaz.Settings/Languages/LanguageData.h>

using namespace Radaz::Settings;
using Radaz::Configurations::DynamicConfiguration;

TEST_CASE("The settings' document says what is offered, and each new one says it anew")
{
	TestRun run;
	Radaz::Settings::Configurations::SettingsConfiguration& settings = Radaz::Settings::Initialization::SettingsInitializer::Configuration();
	settings.LoadFromJsonString(R"({"DisabledSections": ["CREDITS"], "ESRB": "{\"Show\": false, \"Url\": \"https://board.example\"}", "PrivacyPolicyUrl": {"DEFAULT": "https://a.example"}})");
	CHECK_FALSE(settings.IsSectionEnabled("CREDITS"));
	CHECK(settings.IsSectionEnabled(""));
	CHECK_FALSE(settings.ESRBLogo.Show);
	CHECK(settings.GetUrl(Radaz::Settings::Configurations::SettingsUrlType::PrivacyPolicy) == "https://a.example");
	// CREDITS isn't named any more and is enabled again, as nothing is carried over from the
	// document before. ESRB is an object here instead of a text, so its Show is ignored and stays
	// true.
	settings.LoadFromJsonString(R"({"ESRB": {"Show": false}})"); // only a text counts
	CHECK(settings.IsSectionEnabled("CREDITS"));
	CHECK(settings.ESRBLogo.Show);
	settings.LoadFromJsonString(R"({"ESRB": "{broken"})");
	CHECK(settings.ESRBLogo.Show);
	CHECK(run.Logged("expected a name in quotes"));
}

TEST_CASE("Help shows each question once, and only those for this platform")
{
	TestRun run;
	auto* help = DynamicConfiguration::Create<Help::HelpConfiguration>();
	// The second Q is a duplicate and the first answer stays. R is for another platform, S names
	// no platform and T has no answer, so one question is left.
	help->LoadFromJsonString(R"({"HowToPlay": [{"Question": "Q", "Answer": "A", "Platforms": ["ANDROID"]}, {"Question": "Q", "Answer": "B", "Platforms": ["GOOGLEPLAY"]},
		{"Question": "R", "Answer": "A", "Platforms": ["IOS"]}, {"Question": "S", "Answer": "A"}, {"Question": "T", "Platforms": ["ANDROID"]}]})");
	CHECK(help->HowToPlay() == Help::HelpConfiguration::Questions{{"Q", "A"}});
	CHECK(run.Logged("Attempted to add the same Q twice"));
}

TEST_CASE("Credits have a line for each name, and gaps between groups")
{
	std::string text;
	Credits::CreditsConfiguration::Parse(text, {{"Team", {{"Art", {}, {"A", "B"}}}, {}}});
	CHECK(text == "Team\n\nArt\nA\nB\n\n\n");
}

TEST_CASE("A text that isn't there in the player's language is read in English")
{
	TestRun run;
	auto* terms = DynamicConfiguration::Create<LocalizedTextFile::UserAgreementConfiguration>();
	terms->LoadFromJsonString(R"({"fr": {"Content": ["un", "deux"]}})");
	CHECK(terms->Text().empty());
	CHECK(run.Logged("No content found for en"));
	// The 2 isn't a text and leaves an empty line in its place.
	terms->LoadFromJsonString(R"({"en": {"Content": ["one", 2, "three"]}})");
	CHECK(terms->Text() == "one\n\nthree\n");
}
