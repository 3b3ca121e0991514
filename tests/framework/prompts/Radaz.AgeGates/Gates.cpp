/*
 * Opens age gates through the app's real flow and answers them as a player would, by reading the
 * labels and pressing the keys. Ask sets up a gate and shows it, Answer finds out from the texts
 * what is asked and gives a right or a wrong reply, and the callbacks write their names into one
 * string. Comparing that string checks both which callbacks came and in what order. Time has to be
 * run on after an answer, because the verdict is shown for a while before the gate closes.
 */
#include "TestRun.h"
#include <Radaz.AgeGates/AgeGateBuilder.h>
#include <Radaz.AgeGates/AgeGateView.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Initialization/ModuleInitializer.h>
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.UI.Components/UIButton.h>
#include <engine/device/Touches.h>

using namespace Radaz::AgeGates;
using Radaz::Flow::FlowManager;
using Radaz::UI::VUIButton;
using Radaz::UI::VUIText;
using Type = AgeGateChallengeType;

namespace
{

// The app's own gate, over an empty screen. Texts are their keys here, so that questions can be understood.
struct GateRun : TestRun
{
	std::string heard;

	GateRun()
	{
		Scenes::Register("gallery-round", [] { SceneObject::New("gallery-round")->Add<Radaz::Flow::View>(); });
		FlowManager::Instance().Launch("XML/Flow", {}, "GALLERY_ROUND");
		Resources::Need<Radaz::Initialization::ModuleInitializer<>>("Initialization/AgeGates").Initialize();
		AgeGateInitializer::Configuration()->LoadFromJsonString(R"({"MinimumAge": 0})"); // callers choose
		Frames(5);
	}

	// Depends on the keys of the gates' views ending this way; Gate may be used only while this
	// holds.
	static bool IsOpen() { return FlowManager::Instance().CurrentView()->Key.ends_with("AGE_GATE"); }
	static AgeGate& Gate() { return *FlowManager::Instance().CurrentView()->Owner().GetBelow<AgeGate>(); }

	// Opens a gate for ages from 18 with a range of 100 years. The caller's own changes come last,
	// so they can replace any of these settings. The builder ends with this function, while its
	// callbacks are called later and write into the fixture.
	void Ask(Type type, const std::function<void(AgeGateBuilder&)>& say = {})
	{
		AgeGateBuilder gate;
		gate.ChallengeType = type;
		gate.ChallengeParameters->Set(ChallengeKeys::AgeRange, 100);
		gate.ChallengeParameters->Set(ChallengeKeys::MinimumAge, 18);
		gate.Succeeded.Add([this] { heard += "Succeeded "; });
		gate.Failed.Add([this] { heard += "Failed "; });
		gate.Cancelled.Add([this] { heard += "Cancelled "; });
		// Several fingers must be allowed again by the time this is called; otherwise the text
		// differs and the comparison fails.
		gate.Closed.Add([this](AgeGateChallengeResult) { heard += Touches::IsMultiTouchEnabled() ? "Closed " : "Closed too early "; });
		if (say) say(gate);
		gate.ShowAgeGate();
		Frames(5);
		REQUIRE(IsOpen());
	}

	// Calls the key's response directly, so the check for a key that is switched off has to be
	// made here.
	static void Press(VUIButton& key) { if (key.IsInteractable()) key.Released(key); }
	static void Type_(const std::string& digits) { for (const char digit : digits) Press(Scenes::FindObject(std::string("Key") + digit)->Need<VUIButton>()); }

	static std::string Text(const char* name)
	{
		const SceneObject* label = Scenes::FindObject(name);
		return label ? label->Need<VUIText>().Value() : "";
	}

	// As somebody who reads the screen and taps its keys.
	void Answer(bool isRight)
	{
		const std::string prompt = Text("Prompt"), title = Text("Task");
		if (const size_t times = prompt.find(" x "); times != std::string::npos)
		{
			const int product = std::stoi(prompt) * std::stoi(prompt.substr(times + 3));
			// A wrong reply has as many digits as the right one in these cases: 3 x 4 gets 11
			// instead of 12, and 2 x 3 gets 5 instead of 6.
			Type_(std::to_string(isRight ? product : product == 40 ? 60 : product < 10 ? 5 : 11));
		}
		else if (prompt.starts_with("AGEGATE_"))
		{
			std::string digits;
			// Each key in the prompt ends in its digit, so AGEGATE_7 gives 7; the eight characters
			// before it are skipped.
			for (size_t at = 0; (at = prompt.find("AGEGATE_", at)) != std::string::npos; at += 8) digits += prompt[at + 8];
			// Changes the fourth digit alone, so the sequence must have at least four.
			if (!isRight) digits[3] = digits[3] == '0' ? '1' : '0';
			// Born in 2008 one is 18 in 2026 and may pass; 2009 gives 17.
			Type_(digits);
		}
		else if (title == "AGEGATE_YOB") Type_(isRight ? "2008" : "2009"); // it is 2026
		else if (title == "PARENTS_BIRTHDAYGATE_DOB")
		{
			FlowManager::Instance().CurrentView()->Owner().GetBelow<Radaz::UI::VUIDropdown>()->SetValue(isRight ? 18 : 17);
			Press(Scenes::FindObject("Ok")->Need<VUIButton>());
		}
		else for (VUIButton* key : FlowManager::Instance().CurrentView()->Owner().GetAllBelow<VUIButton>())
		{
			const std::string picture = key->Text() ? key->Text()->Value() : "";
			// The right picture is the one whose name ends the title. For a wrong reply any other
			// will do, but keys without a text or a target, which are no answers, are passed over.
			if (picture.empty() || title.ends_with("_" + picture) != isRight || !key->Target()) continue;
			Press(*key);
			// One press is enough, and the view's keys may change after it.
			break;
		}
		Seconds(1.5); // until the verdict has been read
	}
};

}

TEST_CASE_FIXTURE(GateRun, "Each question opens for its answer, comes anew after a wrong one, and closes after a second")
{
	for (const Type type : {Type::Sequence, Type::Multiplication, Type::BirthYear, Type::YearDropdownGate, Type::Shape, Type::ExitGate})
	{
		CAPTURE(EnumName(type));
		heard.clear();
		Ask(type);
		// One wrong answer leaves the gate open and isn't told to the caller: the text below has
		// no "Failed" before the first "Succeeded".
		Answer(false);
		REQUIRE(IsOpen());
		Answer(true);
		Ask(type);
		// Two wrong answers in a row end the gate as failed.
		Answer(false);
		Answer(false);
		CHECK_FALSE(IsOpen());
		CHECK(heard == "Succeeded Closed Failed Closed ");
	}
}

TEST_CASE_FIXTURE(GateRun, "A wrong year is answered above the list, which then rolls back to its beginning")
{
	Ask(Type::YearDropdownGate);
	auto& years = *FlowManager::Instance().CurrentView()->Owner().GetBelow<Radaz::UI::VUIDropdown>();
	const auto& window = *years.Owner().GetBelow<Engine::ScrollView>();
	years.SetValue(17);
	Seconds(0.7);
	// The list has to be rolled down first, or its return to the beginning would prove nothing.
	CHECK(window.Offset() > 500);
	Press(Scenes::FindObject("Ok")->Need<VUIButton>());
	CHECK(Text("Task") == "AGEGATE_TRY");
	Seconds(3);
	CHECK(Text("Task") == "PARENTS_BIRTHDAYGATE_DOB");
	CHECK(window.Offset() < 1);
}

TEST_CASE_FIXTURE(GateRun, "Documents choose the question for a place, unless the caller insists")
{
	// From top to bottom: no document leaves the caller's choice; a default replaces it; a caller
	// who insists keeps it; a rule for the place goes before the default; and an unknown name in
	// such a rule leads back to the caller's choice, not to the default.
	const struct { const char* document; const char* place; bool insists; Type asked; } cases[] = {
		{"{}", "Drawer", false, Type::Shape},
		{R"({"DefaultAgeGateChallengeType": "Multiplication"})", "", false, Type::Multiplication},
		{R"({"DefaultAgeGateChallengeType": "Multiplication"})", "", true, Type::Shape},
		{R"({"DefaultAgeGateChallengeType": "Sequence", "AgeGateOverrides": {"Drawer": "ExitGate"}})", "Drawer", false, Type::ExitGate},
		{R"({"DefaultAgeGateChallengeType": "YearDropdownGate", "AgeGateOverrides": {"Drawer": "Riddle"}})", "Drawer", false, Type::Shape}};
	for (const auto& [document, place, insists, asked] : cases)
	{
		CAPTURE(document);
		AgeGateInitializer::Configuration()->LoadFromJsonString(document);
		Ask(Type::Shape, [&](AgeGateBuilder& gate)
		{
			gate.FiringLocation = place;
			gate.ForceBuilderChallengeType = insists;
		});
		CHECK(Gate().ChallengeType == asked);
		FlowManager::Instance().TriggerAction("CLOSE");
		Seconds(0.5);
	}
}

TEST_CASE_FIXTURE(GateRun, "Where all ages may pass, the year is remembered, but nobody is born in the future")
{
	Ask(Type::BirthYear, [](AgeGateBuilder& gate) { gate.SaveBirthYear = true; });
	// 2050 lies after 2026, so the gate stays open and asks again.
	Type_("2050");
	Seconds(1.5);
	REQUIRE(IsOpen());
	// This makes a child of seven, who passes although Ask has set 18.
	Type_("2019");
	Seconds(1.5);
	CHECK(heard == "Succeeded Closed ");
	CHECK(Radaz::Saving::SaveManager::Instance().Load("BIRTHYEAR", 0) == 2019);
}

TEST_CASE_FIXTURE(GateRun, "Who turns back has cancelled; levels that are drawn later are the same as without a gate")
{
	GlobalRandom::Seed(7);
	// Making up a question needs chance too, but must not use up the shared numbers, so their
	// state has to be the same after the gate has closed.
	const auto before = GlobalRandom::GetState();
	Ask(Type::Sequence);
	Type_("12");
	Press(Scenes::FindObject("Close")->Need<VUIButton>());
	Seconds(0.5);
	CHECK(heard == "Cancelled Closed ");
	CHECK(GlobalRandom::GetState() == before);
}

TEST_CASE_FIXTURE(GateRun, "A list of years without a range gives way to numbers")
{
	// Takes away the smallest age as well as the range. Which question comes instead is left open
	// here, as Answer reads it from the screen.
	Ask(Type::YearDropdownGate, [](AgeGateBuilder& gate) { *gate.ChallengeParameters = {}; });
	CHECK(Logged("No 'AgeRange' parameter was present"));
	Answer(true);
	CHECK(heard == "Succeeded Closed ");
}

TEST_CASE_FIXTURE(GateRun, "What isn't the picture or the name of an app is left out, and the gate opens all the same")
{
	// These keys get a number where a picture or a name belongs. Each must be passed over without
	// keeping the question from being made.
	Ask(Type::ExitShapeImage, [](AgeGateBuilder& gate) { for (const char* key : {"ChangeToLayer", "IMAGE_SHAPE_GATE", "MASK_SHAPE_GATE", "APP_NAME"}) gate.ChallengeParameters->Set(key, 7); });
	REQUIRE(Gate().Challenge());
	CHECK_FALSE(Gate().Challenge()->Answer().empty());
}

TEST_CASE_FIXTURE(GateRun, "Three digits are as many as an age has, but they can still be confirmed or taken back")
{
	Ask(Type::Age, [](AgeGateBuilder& gate) { gate.FlowAction = "GO_TO_MIXED_AUDIENCE_AGE_GATE"; });
	Type_("1234");
	CHECK(Text("Input") == "123");
	// With three digits typed no more are taken, so there has to be room again before the next
	// ones.
	Press(Scenes::FindObject("Erase")->Need<VUIButton>());
	Type_("036");
	// An age may have fewer than three digits, so it is judged when it is confirmed and not at a
	// certain length.
	Press(Scenes::FindObject("Done")->Need<VUIButton>());
	Seconds(1.5);
	CHECK(heard == "Succeeded Closed ");
}

TEST_CASE_FIXTURE(GateRun, "The arrow keys lead from the upper keys to the cross")
{
	for (const auto& [type, names] : {std::pair(Type::Sequence, std::vector{"Key1", "Key2", "Key3"}), {Type::Shape, {"Shape1", "Shape2"}}})
	{
		Ask(type);
		for (const char* name : names)
		{
			CAPTURE(name);
			CHECK(Scenes::FindObject(name)->Need<VUIButton>().Neighbour(MoveDirection::Up) == &Scenes::FindObject("Close")->Need<VUIButton>());
		}
		FlowManager::Instance().TriggerAction("CLOSE");
		Seconds(0.5);
	}
}

TEST_CASE_FIXTURE(GateRun, "Shirts that nobody has drawn are left out")
{
	// One name has no picture and another comes twice in different spelling; a question that can
	// be answered must still come out of the rest.
	AgeGateInitializer::Configuration()->LoadFromJsonString(R"({"ExitGateImages": ["Banana", "sun", "SUN", "Heart", "Star"]})");
	Ask(Type::ExitGate);
	CHECK(Logged("Banana"));
	Answer(true);
	CHECK(heard == "Succeeded Closed ");
}

TEST_CASE_FIXTURE(GateRun, "A number pad in the world takes all that can be typed, and asks for numbers where pictures were wanted")
{
	// The keys of this pad are buttons in the world and not in the view, so Press can't be used
	// for them.
	const auto tap = [](const std::string& name)
	{
		auto& key = Scenes::FindObject(name)->Need<Radaz::UI::Components::UIButton>();
		if (key.IsEnabled) key.ButtonFiredResponse();
	};
	// An empty answer means that the gate itself is asked for the right one. A year and an age
	// have no single right answer, so those are given here.
	const struct { Type wanted, asked; const char* answer; } cases[] = {
		{Type::Default, Type::Sequence, ""}, {Type::Multiplication, Type::Multiplication, ""}, {Type::Shape, Type::Sequence, ""}, {Type::BirthYear, Type::BirthYear, "1986"}, {Type::Age, Type::Age, "36"}};
	for (const auto& [wanted, asked, answer] : cases)
	{
		CAPTURE(EnumName(wanted));
		heard.clear();
		Ask(wanted, [](AgeGateBuilder& gate) { gate.FlowAction = "GO_TO_NUMBER_AGE_GATE"; });
		REQUIRE(Gate().ChallengeType == asked);
		if (asked == Type::Age) for (const char* key : {"Key1", "Key9", "Erase"}) tap(key);
		for (const char digit : *answer ? answer : Gate().Challenge()->Answer()) tap(std::string("Key") + digit);
		if (asked == Type::Age) tap("Done");
		// The answer is complete by now, so this key must neither spoil it nor bring a second
		// verdict.
		tap("Key5"); // too late
		Seconds(1.5);
		CHECK(heard == "Succeeded Closed ");
	}
	heard.clear();
	Ask(Type::Sequence, [](AgeGateBuilder& gate) { gate.FlowAction = "GO_TO_NUMBER_AGE_GATE"; });
	tap("Close");
	Seconds(0.5);
	CHECK(heard == "Cancelled Closed ");
}

TEST_CASE_FIXTURE(GateRun, "A number pad with a question of its own asks for that, whatever documents and callers want")
{
	AgeGateInitializer::Configuration()->LoadFromJsonString(R"({"DefaultAgeGateChallengeType": "AccessCode"})");
	// The text in view becomes an element of the scene, with its attributes. The pad's own
	// smallest age of 12 counts and not the 18 from Ask: 12 passes and 11 fails, here at the first
	// attempt.
	const struct { const char* view; Type asked; const char* answer; const char* heard; } cases[] = {
		{"MultiplicationAgeGateView", Type::Multiplication, "", "Succeeded Closed "}, {"SequenceAgeGateView InputLength=\"6\"", Type::Sequence, "", "Succeeded Closed "},
		{"BirthYearAgeGateView", Type::BirthYear, "1986", "Succeeded Closed "}, {"YearsAgeOldGateView _minimumAge=\"12\"", Type::Age, "12", "Succeeded Closed "},
		{"YearsAgeOldGateView _minimumAge=\"12\"", Type::Age, "11", "Failed Closed "}};
	for (const auto& [view, asked, answer, expected] : cases)
	{
		CAPTURE(view);
		heard.clear();
		AddFile("scenes/numberagegate.xml", std::string("<scene uses=\"Radaz.AgeGates.Legacy\"><copy of=\"Prefabs/gates/NumberGate\" name=\"NumberAgeGate\"><") + view + "/></copy></scene>");
		KeepAppsFiles();
		Ask(Type::Shape, [](AgeGateBuilder& gate) { gate.FlowAction = "GO_TO_NUMBER_AGE_GATE"; });
		REQUIRE(Gate().ChallengeType == asked);
		const std::string typed = *answer ? answer : Gate().Challenge()->Answer();
		// Asks for six digits in the case that sets InputLength; the others are compared with
		// their own length and pass.
		CHECK(typed.size() == (std::string_view(view).ends_with("\"6\"") ? 6 : typed.size()));
		Gate().AttemptChallenge(typed);
		Seconds(1.5);
		CHECK(heard == expected);
	}
}
