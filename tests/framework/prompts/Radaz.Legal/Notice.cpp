/*
 * Takes launches as far as the legal notice and checks what is shown, reported and remembered
 * there. NoticeRun loads the modules and the test's documents, then launches the flow at LEGAL,
 * and listens to telemetry so that whatever concerns the notice gathers in one string. Tests move
 * on by pressing buttons and answering age gates, with some seconds of simulated time after each
 * step. The later tests use a plain TestRun and look at text sizes, layout and the decision
 * whether a notice is due without launching the flow.
 */
#include "TestRun.h"
#include <Radaz.AgeGates/AgeGate.h>
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Initialization/ModuleInitializer.h>
#include <Radaz.Legal/LegalRequirementsManager.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.UI/VUIButton.h>
#include <engine/canvas/RectTransform.h>
#include <engine/core/Preferences.h>
#include <engine/drawing/Drawing.h>
#include <engine/files/FileAccess.h>

using Radaz::Flow::FlowManager;
using Radaz::Legal::LegalRequirementsManager;

namespace
{

void StartLegalModules()
{
	for (const char* module : {"Configurations", "Localization", "Legal"})
		Resources::Need<Radaz::Initialization::ModuleInitializer<>>(std::string("Initialization/") + module).Initialize();
}

// A launch that has come as far as the notice.
struct NoticeRun : TestRun, Object, Radaz::Analytics::IEventHandler, Radaz::Analytics::IUserPropertyHandler
{
	std::string reports;

	explicit NoticeRun(const char* document, const char* gates = "")
	{
		// The flow goes on to this scene once the player has agreed, so it must be registered
		// before the launch and have a View to stand on top as INTRO.
		Scenes::Register("Intro", [] { SceneObject::New("Intro")->Add<Radaz::Flow::View>(); });
		StartLegalModules();
		// Both documents are loaded before Launch, because they decide whether the flow stops
		// first at the age gate or at the notice itself.
		LegalRequirementsManager::Configuration()->LoadFromJsonString(document);
		Resources::Need<Radaz::Initialization::ModuleInitializer<>>("Initialization/AgeGates").Initialize();
		Radaz::AgeGates::AgeGateInitializer::Configuration()->LoadFromJsonString(gates);
		Radaz::Analytics::RadazTelemetry::AddEventHandler(this);
		Radaz::Analytics::RadazTelemetry::AddUserPropertyHandler(this);
		FlowManager::Instance().Launch("XML/Flow", {}, "LEGAL");
		Seconds(1);
	}

	// Other events are dropped, and each name ends with a space, so tests can compare the whole
	// string or just ask whether it is empty.
	void OnEventLogged(const std::string& name, const Radaz::Analytics::TelemetryParameters&, bool) override { if (name == "Link" || name == "Logo") reports += name + " "; }
	void OnUserPropertyUpdated(const std::string& name, const std::string& value) override { if (name == "EULA_NOTICE_DATE") reports += value + " "; }
	void OnUserPropertyUpdated(const std::string&, const Radaz::Analytics::TelemetryParameters&) override {}

	static std::string OnTop() { return FlowManager::Instance().CurrentView()->Key; }

	void Press(const char* name)
	{
		auto& button = Scenes::FindObject(name)->Need<Radaz::UI::VUIButton>();
		button.Pressed(button);
		button.Released(button);
		Seconds(0.5);
	}

	// Stops the test if no gate is on top, so each call also proves that the question is there.
	// The right answer is taken from the challenge itself, and the two seconds let the flow move
	// on before OnTop is asked again.
	void AnswerGate(bool isRight)
	{
		REQUIRE(OnTop() == "AGE_GATE");
		auto* gate = FlowManager::Instance().CurrentView()->Owner().GetBelow<Radaz::AgeGates::AgeGate>();
		gate->AttemptChallenge(isRight ? gate->Challenge()->Answer() : "wrong");
		Seconds(2);
	}
	void PassGate() { AnswerGate(true); }
};

}

TEST_CASE("With a question before it, the notice comes behind that, and the launch goes on")
{
	NoticeRun run(R"({"Enabled": true, "UseNewPopup": true, "UseAgeGate": true, "MessageKey": "LEGAL_POPUP_FIRST_MESSAGE", "Update": {"NoticeDate": "2026-03-01T10:00:00"}})");
	const auto& gate = *FlowManager::Instance().Views.at("AGE_GATE");
	CHECK(gate.ExitsOnBack);
	run.PassGate();
	CHECK_FALSE(gate.ExitsOnBack); // the next one can be left
	REQUIRE(run.OnTop() == "LEGAL_PROMPT");
	// The document gives 2026-03-01T10:00:00, but only the day is reported, without the time.
	CHECK(run.reports == "2026-03-01 ");
	run.Press("Agree");
	CHECK(run.OnTop() == "INTRO");
}

TEST_CASE("The question before the notice comes again, however often it is answered wrongly")
{
	NoticeRun run(R"({"Enabled": true, "UseNewPopup": true, "UseAgeGate": true, "MessageKey": "LEGAL_POPUP_FIRST_MESSAGE"})", R"({"DefaultAgeGateChallengeType": "ExitGate"})");
	// AnswerGate requires the gate on top each time, so the second and third round show that it
	// has come back after a wrong answer, and PassGate shows it for the third.
	for (int i = 0; i < 3; ++i) run.AnswerGate(false);
	run.PassGate();
	CHECK(run.OnTop() == "LEGAL_PROMPT");
}

TEST_CASE("Links and badge of the notice are reported when their pages open, not before")
{
	// The ESRB part is JSON inside a JSON text, hence the escaped quotes. Its UseAgeGate is
	// separate from that of the notice, which is false here so that the launch stops at the notice
	// directly.
	NoticeRun run(R"({"Enabled": true, "UseNewPopup": true, "UseAgeGate": false, "MessageKey": "LEGAL_POPUP_FIRST_MESSAGE", "Update": {"NoticeDate": "2026-03-01"},
		"Links": [{"Text": "SETTINGS_HELP_BUTTON", "URL": {"DEFAULT": "https://radaz.example/help"}}],
		"ESRB": "{\"Show\": true, \"CanTap\": true, \"Url\": \"https://radaz.example/rating\", \"UseAgeGate\": true}"})");
	for (const char* name : {"Link(Clone)", "Rating"})
	{
		run.reports.clear();
		run.Press(name);
		// Leaves the gate without an answer: the notice is on top again and nothing has been
		// reported. The second press, followed by the right answer, is the one that counts.
		FlowManager::Instance().TriggerAction("CLOSE");
		run.Seconds(0.5);
		REQUIRE(run.OnTop() == "LEGAL_PROMPT");
		CHECK(run.reports.empty());
		run.Press(name);
		run.PassGate();
		CHECK_FALSE(run.reports.empty());
	}
}

TEST_CASE("A text has the size that its language needs in this picture")
{
	TestRun run;
	StartLegalModules();
	// The override for fr is passed over, and so is the Landscape one with 20. The one for en
	// without an orientation gives 30 and 25, in place of the text's own 40.
	run.AddFile("scenes/test.xml", R"(<scene uses="Radaz.UI Radaz.LegalRequirements.Popup"><object name="Text"><VUIText fontSize="40"/><AdjustTextBasedOnLocale><_overrides>
		<override LocaleId="fr" FontSize="10"/><override LocaleId="en" Orientation="Landscape" FontSize="20"/><override LocaleId="en" FontSize="30" MinTextSize="25"/>
		</_overrides></AdjustTextBasedOnLocale></object></scene>)");
	Scenes::Load("test");
	const auto& text = Scenes::FindObject("Text")->Need<Radaz::UI::VUIText>();
	CHECK(text.FontSize() == 30);
	CHECK(text.SmallestSize() == 25);
}

TEST_CASE("Parts of a notice get higher with the window, or with another part")
{
	TestRun run;
	// The camera sees 2 * 768 = 1536 units in height, and half of that, 768, in width, as the
	// window is half as wide as high. Letter is anchored wide and gets those 768; its height of
	// 100 becomes 200.
	Drawing::SetScreenSize(600, 1200);
	run.AddFile("scenes/test.xml", R"(<scene uses="Engine Radaz.Legal.Views"><object name="Camera" position="0 0 -1000"><Camera isOrthographic="true" orthographicSize="768"/></object><object name="Canvas"><Canvas/>
		<object id="paper" name="Paper"><RectTransform size="600 400"/></object><object name="Logo"><RectTransform size="300 10"/><RelativeHeightScaler _container="#paper" _fraction="0.25"/></object>
		<object name="Letter"><RectTransform anchors="Wide" size="0 100"/><AspectRatioHeightScaler/></object></object></scene>)");
	Scenes::Load("test");
	run.Frames(2);
	const auto sizeOf = [](const char* name) { return Scenes::FindObject(name)->Need<RectTransform>().Size(); };
	CHECK(sizeOf("Letter") == glm::vec2(768, 200));
	// A quarter of Paper's height: 0.25 * 400 = 100, and 0.25 * 800 = 200 after the change below.
	// The width of 300 stays.
	CHECK(sizeOf("Logo") == glm::vec2(300, 100));
	Scenes::FindObject("Paper")->Need<RectTransform>().SetSize(1, 800);
	run.Frames(2);
	CHECK(sizeOf("Logo") == glm::vec2(300, 200));
}

TEST_CASE("The notice comes once, and once more for each later date when that has come")
{
	TestRun run;
	StartLegalModules();
	auto& configuration = *LegalRequirementsManager::Configuration();
	// Replaces the whole document for each question, while what SaveLastShown has stored stays, so
	// the order of the checks matters.
	const auto isDue = [&](const char* noticeDate)
	{
		configuration.LoadFromJsonString(std::string(R"({"Enabled": true, "UseNewPopup": true, "MessageKey": "LEGAL_POPUP_FIRST_MESSAGE", "Update": {"NoticeDate": ")") + noticeDate + "\"}}");
		return LegalRequirementsManager::ShouldShowUpdate();
	};
	using namespace std::chrono;
	run.clock->SetUtc(sys_days(2026y / 6 / 1) + 12h);
	CHECK(isDue("2026-01-01"));
	CHECK(isDue("no date"));
	CHECK_FALSE(isDue("2026-06-02"));
	// Asking alone stores nothing: the same date is still due until SaveLastShown is called.
	CHECK(isDue("2026-01-01"));
	LegalRequirementsManager::SaveLastShown();
	CHECK_FALSE(isDue("2026-01-01"));
	CHECK_FALSE(isDue("2026-06-02"));
	// Midnight is the very first moment of the later date, so a notice is due from the start of
	// its day on.
	run.clock->SetUtc(sys_days(2026y / 6 / 2));
	run.Frame();
	CHECK(isDue("2026-06-02"));
	configuration.LoadFromJsonString(R"({"Enabled": false})");
	CHECK_FALSE(LegalRequirementsManager::ShouldShowUpdate());
}

TEST_CASE("Who has agreed isn't asked again, even if the app is ended by force right afterwards")
{
	TestRun run;
	const auto file = AppFolders::Get().persistent / "preferences";
	Preferences::Open(file);
	StartLegalModules();
	LegalRequirementsManager::Configuration()->LoadFromJsonString(R"({"Enabled": true, "MessageKey": "LEGAL_POPUP_FIRST_MESSAGE"})");
	CHECK(LegalRequirementsManager::ShouldShowPopup());
	LegalRequirementsManager::SaveLastShown();
	// Preferences::Save isn't called here, since the check below is to show that SaveLastShown
	// alone brings the answer to the disk. Without the wait, the file could be read before it is
	// written.
	Radaz::Saving::SaveManager::Instance().WaitUntilWritten();
	Preferences::Open(file); // as the next start finds it
	CHECK_FALSE(LegalRequirementsManager::ShouldShowPopup());
}
