/*
 * Feeds fingers, keys, pauses, links and plug-in calls to the engine and checks what an app would
 * be told. Presses, moves and releases wait until run.Frame(), so a check of phases speaks of the
 * last frame that ran. A finger or key shows one change a frame, and what comes too early for that
 * is kept for a later one. The plug-in class is registered by a static object and then reached by
 * its name alone.
 */
#include "TestRun.h"
#include <engine/device/Device.h>
#include <engine/device/Plugins.h>
#include <engine/device/Touches.h>
#include <engine/device/Window.h>

static std::string Seen()
{
	std::string text;
	// The phase is an index into the letters, so they must stand in the order of TouchPhase.
	// Finger 2 that has just come down gives "2B ".
	for (const Touch& touch : Touches::All()) text += std::to_string(touch.id) + "BMSEC"[int(touch.phase)] + " ";
	return text;
}

TEST_CASE("Each finger has one phase a frame, and is still listed when it has ended")
{
	TestRun run;
	Touches::Press(0, {10, 10});
	Touches::Press(2, {20, 10});
	Touches::Move(0, {12, 10});
	Touches::Move(0, {15, 10});
	Touches::Release(2);
	run.Frame();
	// The moves of finger 0 and the release of finger 2 are held back, because both must begin
	// first.
	CHECK(Seen() == "0B 2B ");
	CHECK(Touches::WasPointerPressed());
	run.Frame();
	CHECK(Seen() == "0M 2E ");
	// The two moves are put together: from 10 by way of 12 to 15 makes one delta of 5.
	CHECK(Touches::Find(0)->delta == glm::vec2(5, 0));
	Touches::Cancel(0);
	Touches::Press(0, {1, 1}); // a new finger of the same id comes a frame later
	run.Frame();
	CHECK(Seen() == "0C ");
	run.Frame();
	CHECK(Seen() == "0B ");
	run.Frame();
	CHECK(Seen() == "0S ");
}

TEST_CASE("Fingers are cancelled one by one, and all of them when the app is sent away")
{
	TestRun run;
	for (int i = 0; i < 5; ++i) Touches::Press(i, {i * 10, 0});
	run.Frame();
	CHECK(Seen() == "0B 1B 2B 3B 4B ");
	Touches::Move(1, {12, 5});
	Touches::Release(2);
	Touches::Cancel(3);
	run.Frame();
	CHECK(Seen() == "0S 1M 2E 3C 4S ");
	// Away and back with no frame between them must still cancel the fingers. 2 and 3 had their
	// last phase in the frame before and aren't listed again.
	Window::SetAway(true);
	Window::SetAway(false);
	run.Frame();
	CHECK(Seen() == "0C 1C 4C ");
	Touches::Release(4); // the real finger goes up later
	run.Frame();
	CHECK(Seen() == "");
}

TEST_CASE("Ten fingers at most, one without multi-touch; quick taps are counted")
{
	TestRun run;
	for (int i = 0; i < 12; ++i) Touches::Press(i, {i, 0});
	run.Frame();
	CHECK(Touches::All().size() == 10);
	Touches::ReleaseAll();
	// The first frame shows the fingers as ended, the second takes them off the list.
	run.Frames(2);
	Touches::SetMultiTouchEnabled(false);
	Touches::Press(0, {5, 5});
	Touches::Press(1, {6, 5});
	run.Frame();
	CHECK(Touches::All().size() == 1);
	// 0 is listed and 1 is down without being heard, so both numbers are taken.
	CHECK(Touches::FreeFinger() == 2); // or the next one would move with the one that isn't heard
	Touches::ReleaseAll();
	run.Frames(2);
	Touches::Press(0, {5, 5});
	run.Frame();
	// Finger 0 came down at (0, 0) and then twice at (5, 5), a few frames apart, which is near
	// enough in place and time to count as three taps.
	CHECK(Touches::Find(0)->tapCount == 3);
	run.Seconds(1);
	Touches::ReleaseAll();
	run.Frame();
	Touches::Press(0, {5, 5});
	run.Frames(2);
	// The finger was held for a second before this press, so the count starts again.
	CHECK(Touches::Find(0)->tapCount == 1);
}

TEST_CASE("What lay there before isn't heard until it comes down again, and its number is nobody else's")
{
	TestRun run;
	Touches::Press(0, {10, 10});
	Touches::Press(1, {20, 10});
	run.Frame();
	// Finger 0 is the one put to rest: its move below isn't reported and only 1 is listed, yet its
	// number stays taken.
	Touches::LetRest(Touches::Pointer());
	CHECK(Touches::FreeFinger() == 2);
	Touches::Move(0, {15, 10});
	run.Frames(2);
	CHECK(Seen() == "1S ");
	Touches::Release(0);
	// The release frees the number at once, without a frame.
	CHECK(Touches::FreeFinger() == 0);
	Touches::Press(0, {10, 10});
	run.Frame();
	CHECK(Seen() == "0B 1S ");
}

TEST_CASE("Who presses twice doesn't press what the first press has brought, unless it is at another place or later")
{
	TestRun run;
	// Taps at (100, 100), asks for the second press to be ignored, waits and presses at the given
	// position. The second at the end keeps the cases apart, so that one press isn't taken for the
	// follower of the last.
	const auto seenAfter = [&](glm::vec2 position, float seconds)
	{
		Touches::Press(0, {100, 100});
		run.Frame();
		Touches::Release(0);
		run.Frame();
		Touches::IgnoreSecondPress();
		run.Seconds(seconds);
		Touches::Press(0, position);
		run.Frame();
		const std::string seen = Seen();
		Touches::Release(0);
		run.Seconds(1);
		return seen;
	};
	// 3 pixels away after 0.2 seconds is the same place and too soon. 300 pixels away, or 0.5
	// seconds later, is heard.
	CHECK(seenAfter({103, 100}, 0.2f) == "");
	CHECK(seenAfter({400, 100}, 0.2f) == "0B ");
	CHECK(seenAfter({103, 100}, 0.5f) == "0B ");
}

TEST_CASE("The newest finger leads, but not for long if it is a thumb at the side")
{
	TestRun run;
	const glm::vec2 side(5, 100), middle(Screen::Width() / 2, 100);
	Touches::Press(0, side);
	// It takes a while of resting at the side to become a thumb, so the time has to pass before
	// the check.
	run.Seconds(1);
	CHECK(Touches::Pointer()->isThumb);
	Touches::Press(1, middle);
	run.Frame();
	CHECK(Touches::WasPointerPressed());
	CHECK(Touches::PointerPosition() == middle);
	Touches::Release(1);
	run.Frames(2);
	CHECK_FALSE(Touches::IsPointerDown()); // the thumb before it doesn't lead again

	Touches::Release(0);
	Touches::Press(1, middle);
	run.Frame();
	// Puts down one more finger and returns who leads a frame later. The finger stays down, so
	// each call builds on those before it.
	const auto leaderAfter = [&](int finger, glm::vec2 position)
	{
		Touches::Press(finger, position);
		run.Frame();
		return Touches::Pointer()->id;
	};
	// Finger 1 has led for only a frame, so a newcomer at the side may take over. After 0.6
	// seconds of rest it counts as a thumb and 1 leads again.
	CHECK(leaderAfter(2, side) == 2);
	run.Seconds(0.6);
	CHECK(Touches::Pointer()->id == 1);
	CHECK(leaderAfter(3, side) == 1); // who has played with one finger for a while goes on with it
	CHECK(leaderAfter(4, middle) == 4);
	Touches::Release(4);
	run.Frame();
	CHECK(Touches::IsPointerDown());
	// When 4 goes, the lead falls back to 1, unlike above, where the finger that was left was a
	// thumb.
	CHECK(Touches::Pointer()->id == 1);

	Touches::ReleaseAll();
	run.Frame();
	Touches::Press(0, side);
	Touches::Press(1, side);
	run.Frame();
	CHECK_FALSE(Touches::Find(0)->isThumb); // two that come at once have both something to say

	Touches::ReleaseAll();
	run.Frame();
	Touches::Press(0, middle);
	run.Frame();
	Touches::Move(0, side);
	run.Seconds(1);
	CHECK(leaderAfter(1, side) == 0); // who has slid there and rests plays on
	leaderAfter(2, middle);
	CHECK_FALSE(Touches::Find(0)->isThumb);
	// Time alone doesn't make finger 0 a thumb here, even with another finger down. It takes the
	// next press in the middle.
	run.Seconds(1.5f);
	CHECK_FALSE(Touches::Find(0)->isThumb);
	leaderAfter(3, middle);
	CHECK(Touches::Find(0)->isThumb); // but not for ever, when others want to play
}

TEST_CASE("A key that is pressed and let go between two frames is down for one")
{
	TestRun run;
	Keys::Press(Key::Escape);
	Keys::Release(Key::Escape);
	// The release is held back for a frame, or the app would never see the key down.
	run.Frame();
	CHECK(Keys::WasPressed(Key::Escape));
	CHECK(Keys::IsDown(Key::Escape));
	run.Frame();
	CHECK(Keys::WasReleased(Key::Escape));
	CHECK_FALSE(Keys::IsDown(Key::Escape));

	for (int i = 0; i < 3; ++i)
	{
		Keys::Press(Key::Right);
		Keys::Release(Key::Right);
	}
	int presses = 0;
	// Three presses and three releases need a frame each, which makes six. None may be merged with
	// its neighbour.
	for (int i = 0; i < 6; ++i)
	{
		run.Frame();
		presses += Keys::WasPressed(Key::Right);
	}
	CHECK(presses == 3);
}

TEST_CASE("Without a window, an app that is sent away comes back by itself")
{
	struct Sleeper : Component
	{
		std::string heard;
		void OnAppPause(bool isPaused) override { heard += isPaused ? "away " : "back "; }
	};
	TestRun run;
	auto* sleeper = SceneObject::New("Sleeper")->Add<Sleeper>();
	Window::Minimise();
	// No frame is run, so both calls must have come from within Minimise.
	CHECK(sleeper->heard == "away back ");
}

TEST_CASE("Only web pages and mails are opened, and nothing that a shell could read")
{
	TestRun run;
	Links::SetOnlyRecorded(true);
	CHECK(Links::Open("https://example.com/?a=$(reboot)"));
	// Plain http is refused as well, and so are an address with a space in it, one that begins
	// like a command line option, and an empty one.
	for (const char* bad : {"http://example.com", "file:///etc/passwd", "https://a b", "-h", "", "javascript:alert(1)"}) CHECK_FALSE(Links::Open(bad));
	CHECK(Links::Opened().size() == 1);
}

namespace
{

struct Storage : Plugin
{
	Storage()
	{
		fields["mPressure"] = 0.5f;
		Method("getFreeSpace", [](auto&) { return 12; });
		// any_cast wants the exact type. A std::any that holds a const char* would throw, so the
		// test passes std::string.
		Method("join", [](const PluginArguments& a) { return std::any_cast<std::string>(a.at(0)) + std::any_cast<std::string>(a.at(1)); });
	}
};
// This is constructed before the tests run and ties the name to Storage. Callers must spell the
// name in the same way.
const PluginClass<Storage> s_Class("com.radaz.test.Storage");

}

TEST_CASE("Plug-in classes are called by name, and every call is kept")
{
	TestRun run;
	CHECK(Plugins::CallStatic<int>("com.radaz.test.Storage", "getFreeSpace") == 12);
	CHECK(Plugins::CallStatic<std::string>("com.radaz.test.Storage", "join", {std::string("a"), std::string("b")}) == "ab");
	CHECK(Plugins::Calls().back() == "com.radaz.test.Storage.join(\"a\", \"b\")");
	Plugins::SetAnswer("com.radaz.test.Storage", "getFreeSpace", 3);
	// An answer that has been set goes before the method, which would still return 12.
	CHECK(Plugins::CallStatic<int>("com.radaz.test.Storage", "getFreeSpace") == 3);
	CHECK(std::any_cast<float>(Plugins::Static("com.radaz.test.Storage").fields["mPressure"]) == 0.5f);
	CHECK_THROWS_AS(Plugins::CallStaticAny("com.radaz.test.Storage", "explode"), PluginError);
	CHECK_THROWS_AS(Plugins::New("com.radaz.Nothing"), PluginError);
}
