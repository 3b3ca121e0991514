#include "TestRun.h"
#include <Radaz.Flow/FlowManager.h>
#include <engine/device/Touches.h>
#include <game/host/HostManager.h>
#include <game/meta/dialogue/DialogueManager.h>

using namespace RadazTrovapark::Dialogue;
using Radaz::Audio::Voiceovers::VoiceoverManager;
using Radaz::Flow::FlowManager;
using RadazTrovapark::Host::HostManager;

namespace
{

struct SomeTalk : TestRun
{
	std::string told;

	SomeTalk() { HostManager::Init(); }

	void Show(const char* name)
	{
		const auto tell = [this](const char* word) { return [this, word] { told += word; }; };
		DialogueManager::Instance().Show(*Resources::Load<DialogueSequence>(std::string("dialogues/") + name), {tell("shown "), tell("hiding "), tell("hidden ")});
	}
};

}

TEST_CASE_FIXTURE(SomeTalk, "A big bubble waits after each line, for a tap or the back key, and gives the key back in the end")
{
	int left = 0;
	auto& back = FlowManager::Instance().BackButtonReleased;
	back.Add([&] { ++left; });
	Show("FirstMeeting");
	Seconds(30);
	CHECK(told == "shown ");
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

TEST_CASE_FIXTURE(SomeTalk, "A small bubble goes on by itself, and one that is hidden at once ends in the same moment")
{
	Show("ComingSoon");
	Seconds(2);
	CHECK(told == "shown ");
	Seconds(3);
	CHECK(told == "shown hiding hidden ");
	CHECK_FALSE(HostManager::IsShown());
	told.clear();
	Show("Hello");
	Frames(5);
	DialogueManager::Instance().HideImmediate();
	CHECK(told == "hidden ");
	CHECK_FALSE(DialogueManager::Instance().IsShown());
}

TEST_CASE_FIXTURE(SomeTalk, "What the host says in passing isn't said again before its time")
{
	auto* voice = Resources::Load<DialogueManager::VoiceoverResource>("Voiceovers/GT_GAMEOVER");
	REQUIRE(voice);
	int started = 0;
	VoiceoverManager::Instance().VoiceoverStarted.Add([&](const auto&) { ++started; });
	for (const auto& [wait, expected] : {std::pair(0., 1), std::pair(30., 1), std::pair(31., 2)})
	{
		Seconds(wait);
		DialogueManager::Instance().PlayHostVO(voice, {}, false, 60);
		Seconds(0.5);
		CHECK(started == expected);
	}
}
