/*
 * Tests talks from the call that shows a bubble to the callbacks that tell of its end, together
 * with the voice, the host's mouth and the back key. SomeTalk provides the host and writes down
 * the callbacks in the order in which they come, so one comparison of texts checks both their
 * order and their number. Time passes only through Frames and Seconds, which lets the cases look
 * into the middle of a line. Voices are watched through the manager's event for started voiceovers
 * or its IsPlaying.
 */
#include "TestRun.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Localization/Services/LocalizationService.h>
#include <Radaz.UI.Components.Text/BoundedText.h>
#include <engine/core/Preferences.h>
#include <engine/core/Time.h>
#include <engine/device/Touches.h>
#include <engine/drawing/Camera.h>
#include <engine/drawing/Drawing.h>
#include <game/host/HostManager.h>
#include <game/meta/dialogue/DialogueManager.h>

using namespace RadazTrovapark::Dialogue;
using Radaz::Audio::Voiceovers::VoiceoverManager;
using Radaz::Flow::FlowManager;
using Radaz::Localization::Services::ILocalizationService;
using Radaz::Localization::Services::LocalizationService;
using RadazTrovapark::Host::HostManager;

namespace
{

struct SomeTalk : TestRun
{
	std::string told;

	SomeTalk() { HostManager::Init(); }

	// Static, so that the case which makes its own TestRun for each day can use it without this
	// fixture.
	static void SpeakEnglish()
	{
		const auto localization = std::make_shared<LocalizationService>();
		Radaz::Core::CoreServices::Set<ILocalizationService>(localization);
		localization->SetLocale(*Radaz::Localization::Locales::Locale::Parse("en"));
	}

	void Show(const char* name)
	{
		// Makes a callback that adds its word to what was told. It keeps only the pointer, which
		// is enough for literals, as they last as long as the program.
		const auto tell = [this](const char* word) { return [this, word] { told += word; }; };
		DialogueManager::Instance().Show(*Resources::Load<DialogueSequence>(std::string("dialogues/") + name), {tell("shown "), tell("hiding "), tell("hidden ")});
	}
};

}

TEST_CASE_FIXTURE(SomeTalk, "A big bubble waits after each line, for a tap or the back key, and gives the key back in the end")
{
	int left = 0;
	auto& back = FlowManager::Instance().BackButtonReleased;
	// This listener is there before the bubble. While the bubble is shown it must hear nothing,
	// and the first press after the end has to reach it.
	back.Add([&] { ++left; });
	Show("FirstMeeting");
	Seconds(30);
	CHECK(told == "shown ");
	// A talk that comes while another one waits for the reader isn't shown: it is told at once
	// that it is over, and the first one stays.
	DialogueManager::Instance().Show(*Resources::Load<DialogueSequence>("dialogues/Hello"), {.OnHidden = [&] { told += "busy "; }});
	CHECK(told == "shown busy ");
	told = "shown ";
	CHECK(HostManager::IsShown());
	for (int line = 0; line < 3; ++line)
	{
		back();
		Seconds(1);
	}
	CHECK(told == "shown hiding hidden ");
	CHECK(left == 0);
	back();
	CHECK(left == 1);
	CHECK(HostManager::IsShown()); // he stays on stage
}

TEST_CASE_FIXTURE(SomeTalk, "However fast somebody taps, he says aloud what stands in the bubble, and nothing without one")
{
	SpeakEnglish();
	std::string heard;
	VoiceoverManager::Instance().VoiceoverStarted.Add([&](const auto& each) { heard += each.Resource->Name() + " "; });
	Show("FirstMeeting");
	Seconds(0.8);
	for (int tap = 0; tap < 2; ++tap) FlowManager::Instance().BackButtonReleased(); // the text stands there at once, then the next one
	Seconds(0.1);
	// Both lines were started, each once, though the presses came without a frame between them.
	CHECK(heard == "GT_FTUX_01 GT_FTUX_01_B ");
	CHECK(VoiceoverManager::Instance().IsPlaying());
	DialogueManager::Instance().HideImmediate();
	Seconds(0.1);
	CHECK_FALSE(VoiceoverManager::Instance().IsPlaying());
}

TEST_CASE_FIXTURE(SomeTalk, "The arrow leads on however long it is pressed; a thumb that lay beside it has read nothing")
{
	Drawing::SetScreenSize(540, 960);
	// The case needs a camera of its own to turn the arrow's place into the pixel that is touched.
	auto* camera = SceneObject::New("Camera")->Add<Camera>();
	camera->isOrthographic = true;
	camera->orthographicSize = 683;
	camera->Owner().SetPosition({0, 0, -1000});
	SpeakEnglish();
	int lines = 0;
	VoiceoverManager::Instance().VoiceoverStarted.Add([&](const auto&) { ++lines; });
	Show("FirstMeeting");
	Seconds(8);
	const glm::vec3 arrow = Scenes::FindObject("Arrow")->Position();
	// The first touch lies 200 units below the arrow and must leave the count at 1; the second
	// one, held for a second as well, brings the next line.
	for (const auto& [place, expected] : {std::pair(arrow - glm::vec3(0, 200, 0), 1), {arrow, 2}})
	{
		Touches::Press(0, glm::vec2(camera->WorldToScreen(place)));
		Seconds(1);
		Touches::Release(0);
		Frames(2);
		CHECK(lines == expected);
	}
}

TEST_CASE_FIXTURE(SomeTalk, "A line that he begins again stands where it stood")
{
	SpeakEnglish();
	std::vector<float> places;
	for (int time = 0; time < 2; ++time)
	{
		Show("FirstMeeting");
		Seconds(2);
		for (const auto* text : DialogueManager::Instance().Owner().GetAllBelow<Radaz::UI::Components::Text::BoundedText>()) places.push_back(text->Owner().LocalPosition().y);
		DialogueManager::Instance().HideImmediate();
	}
	// One text in each round; with more or fewer the comparison below would set the wrong places
	// side by side.
	REQUIRE(places.size() == 2);
	// Shows that the line was moved at all; a text that stayed at 0 both times would pass the next
	// check for nothing.
	CHECK(places[0] > 0);
	CHECK(places[1] == places[0]);
}

TEST_CASE_FIXTURE(SomeTalk, "A small bubble goes on by itself, and one that is hidden at once ends in the same moment")
{
	Show("ComingSoon");
	CHECK(told == "shown "); // it doesn't pop up first
	// By itself the bubble lasts more than 2 seconds and, with its way out, less than 5.
	Seconds(2);
	CHECK(told == "shown ");
	Seconds(3);
	CHECK(told == "shown hiding hidden ");
	CHECK_FALSE(HostManager::IsShown());
	told.clear();
	Show("Hello");
	Frames(5);
	DialogueManager::Instance().HideImmediate();
	CHECK(told == "shown hidden ");
	CHECK_FALSE(DialogueManager::Instance().IsShown());

	told.clear(); // who ends it takes nobody's place
	Show("Hello");
	// The callbacks given to Hide come in addition to those of Show: the first follows "hiding",
	// the last follows "hidden".
	DialogueManager::Instance().Hide([&] { told += "first "; }, [&] { told += "last "; });
	Seconds(1);
	CHECK(told == "shown hiding first hidden last ");

	told.clear(); // the next one begins while the last one goes
	Show("ComingSoon");
	Seconds(1);
	DialogueManager::Instance().Hide();
	Frames(3);
	// Three frames after Hide the old bubble is still on its way out. Its "hidden" has to come at
	// once, and a second later its end must not have taken the new one away.
	DialogueManager::Instance().Show(*Resources::Load<DialogueSequence>("dialogues/Hello"), {.OnHidden = [&] { told += "second "; }});
	CHECK(told == "shown hiding hidden ");
	Seconds(1);
	CHECK(DialogueManager::Instance().IsShown());
	DialogueManager::Instance().HideImmediate();
	CHECK(told == "shown hiding hidden second ");
}

TEST_CASE("He doesn't say again what he has just said, on the next day either")
{
	// Outlives the runs below, so what one day has stored is there on the next.
	const TemporaryFolder device;
	for (const auto& names : {std::array{"Hello", "HelloAgain"}, std::array{"Idle", "Idle"}}) // a group of lines with some of them, and a list
	{
		std::string last, oneBefore;
		// These are 2, 2 and 100 lines. Because the first days are so short, the first line of the
		// next day is compared with both lines of the day before.
		for (const int times : {1, 1, 50}) // on three days
		{
			const TestRun run(device.path);
			Preferences::Open(device.path / "preferences");
			SomeTalk::SpeakEnglish();
			for (int i = 0; i < 2 * times; ++i)
			{
				const std::string line = Resources::Load<DialogueSequence>(std::string("dialogues/") + names.at(size_t(i % 2)))->Draw(0).m_LocalizedKey;
				CHECK(line != last);
				CHECK(line != oneBefore);
				// The line moves into last and the former last into oneBefore: after A, B and C
				// they hold C and B.
				oneBefore = std::exchange(last, line);
			}
		}
	}
}

TEST_CASE_FIXTURE(SomeTalk, "What the host says in passing isn't said again before its time")
{
	int started = 0;
	VoiceoverManager::Instance().VoiceoverStarted.Add([&](const auto&) { ++started; });
	// The second try comes about 30.5 seconds after the first and is too early for the 60; the
	// third comes after about 62. It is heard only if the refused try hasn't started the waiting
	// time anew.
	for (const auto& [wait, expected] : {std::pair(0., 1), std::pair(30., 1), std::pair(31., 2)})
	{
		Seconds(wait);
		// The line is loaded again for each try, so it has to be recognised even when it is
		// another object.
		Resources::Forget("Voiceovers/GT_IDLE"); // with the scene that it belonged to
		DialogueManager::Instance().PlayHostVO(Resources::Load<DialogueManager::VoiceoverResource>("Voiceovers/GT_IDLE"), {}, false, 60);
		Seconds(0.5);
		CHECK(started == expected);
	}
}

TEST_CASE_FIXTURE(SomeTalk, "With voices switched off he moves his mouth as long as the line would last; switched off in the middle of it, it stops")
{
	SpeakEnglish();
	auto* host = Copy(*Resources::Load<SceneObject>("Prefabs/host/LivingHost"));
	auto* face = host->Add<RadazTrovapark::Host::TalkingFace>();
	host->Add<RadazTrovapark::Host::StandIn>();
	auto& voices = VoiceoverManager::Instance();
	auto* line = Resources::Load<Radaz::Audio::Voiceovers::VoiceoverResource>("Voiceovers/GT_HELLO_01");
	DialogueManager::Instance().PlayHostVO(line);
	Seconds(0.5);
	CHECK(voices.IsPlaying());
	// Switched off in the middle of the line: the voice has to stop within two frames, and the
	// mouth must not go on to the line's end.
	voices.IsEnabled = false;
	Frames(2);
	CHECK_FALSE(voices.IsPlaying());
	Seconds(1);
	CHECK_FALSE(face->IsTalking());

	DialogueManager::Instance().PlayHostVO(line);
	// Now the voice is off from the start. The mouth still moves 0.2 seconds before the line would
	// end and is at rest 0.8 seconds after.
	Seconds(line->PlaybackDuration() - 0.2);
	CHECK(face->IsTalking());
	CHECK_FALSE(voices.IsPlaying());
	Seconds(1);
	CHECK_FALSE(face->IsTalking());
}

TEST_CASE_FIXTURE(SomeTalk, "A small bubble can be read to its end with voices switched off, too")
{
	SpeakEnglish();
	double stayed[2];
	for (const bool isMuted : {false, true})
	{
		VoiceoverManager::Instance().IsEnabled = !isMuted;
		Show("SecondDay");
		const double shownAt = Time::SinceStart();
		while (DialogueManager::Instance().IsShown()) Frames(1);
		// The flag serves as the index: 0 holds the time with voices, 1 the time without.
		stayed[isMuted] = Time::SinceStart() - shownAt;
	}
	// Without this, two bubbles that vanished at once would count as equally long.
	CHECK(stayed[0] > 3);
	CHECK(stayed[1] == doctest::Approx(stayed[0]).epsilon(0.02));
}
