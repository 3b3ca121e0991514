/*
 * Checks the climbing game from its level plans up to whole rounds: that walls can be climbed,
 * that taps grab or miss, what pegs pay and what progress is kept. Plans are tested as plain data
 * with CanBeClimbed; the other cases run the scene, mostly by waiting with WaitFor until the
 * swinging hand is at a given angle and then tapping, or by letting the autopilot play. Levels are
 * numbered from 0, and saved progress counts only if it's stored before the scene is loaded.
 */
#include "../GameRun.h"
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/Preferences.h>
#include <engine/device/Touches.h>
#include <game/frame/hints/TapHint.h>
#include <game/frame/scores/HighScoreManager.h>
#include <game/minigames/rodezerer/NextPeg.h>
#include <game/minigames/rodezerer/RodeZererPlayerContext.h>

using namespace RadazTrovapark::RodeZerer;
using Radaz::Configurations::DynamicConfiguration;

namespace
{

const LevelConfigData& Levels()
{
	// Static, because the returned reference points into the configuration and has to outlive the
	// call. It's fetched anew each time, as another run may have loaded its own.
	static Ref<RodeZererLevelConfigs> s_Config;
	s_Config = DynamicConfiguration::Loaded<RodeZererLevelConfigs>();
	return s_Config->Data();
}

// From one peg to the next an arm's length, over firm ones only.
bool CanBeClimbed(const LevelPlan& plan)
{
	std::vector<bool> isReached(plan.nodes.size());
	isReached[0] = true;
	// Each pass spreads from the reached pegs to those within 1 unit of an arm's length. A path
	// without detours has fewer steps than there are pegs, so this many passes are enough in
	// whatever order the pegs are listed. The first peg counts as reached, so the plan mustn't be
	// empty.
	for (size_t round = 0; round < plan.nodes.size(); ++round)
		for (size_t from = 0; from < plan.nodes.size(); ++from)
			for (size_t to = 0; to < plan.nodes.size() && isReached[from]; ++to)
				if (!plan.nodes[to].isBroken && std::abs(glm::distance(plan.nodes[from].place, plan.nodes[to].place) - ArmLength) < 1) isReached[to] = true;
	// The end needs no arm's length: a reached peg has to be right there.
	for (size_t i = 0; i < plan.nodes.size(); ++i) if (isReached[i] && glm::distance(plan.nodes[i].place, plan.end) < 1) return true;
	return false;
}

// Waits until the free hand is so many degrees before the next peg, and tells how long that took.
double WaitFor(TestRun& run, float degrees, int framesPerSecond = 60)
{
	const auto* next = Scenes::FindOne<NextPeg>();
	int frames = 0;
	// The hand moves in jumps from frame to frame, so the angle only has to fall into a window 5.2
	// degrees wide. While there is no next peg, it just waits on. After 5 seconds it gives up and
	// returns 5 at any frame rate.
	for (; frames < 5 * framesPerSecond && !(next->Degrees() && std::abs(*next->Degrees() - degrees) < 2.6f); ++frames) run.Frame(1. / framesPerSecond);
	return double(frames) / framesPerSecond;
}

void Tap(TestRun& run)
{
	Touches::Press(0, {200, 300});
	// The finger is down for three frames and one more passes after the release, so the hand
	// swings on for four frames in all.
	run.Frames(3);
	Touches::Release(0);
	run.Frame();
}

}

TEST_CASE("Every level can be climbed, the listed ones are the chosen ones, and the others follow a seed")
{
	// Needed before Levels, which asks for a configuration that is already loaded.
	GameRun game("rodezerer");
	const auto& levels = Levels();
	REQUIRE(levels.Levels.size() == 20);
	const LevelPlan third = LevelPlan::Of(levels, 2, 0), last = LevelPlan::Of(levels, 19, 0);
	CHECK(third.nodes.size() == 7);
	CHECK(third.end.y == doctest::Approx(945).epsilon(0.001));
	CHECK(last.nodes.size() == 19);
	CHECK(last.end.y == doctest::Approx(2140).epsilon(0.001));
	for (int number = 0; number < 200; ++number)
	{
		CAPTURE(number);
		const LevelPlan plan = LevelPlan::Of(levels, number, number * 7919);
		CHECK(CanBeClimbed(plan));
		CHECK(plan.SmallestGap() >= 110);
		// Beyond the list, the height of the last level, number 19, remains the least.
		CHECK(plan.end.y >= levels.Levels[size_t(std::min(number, 19))].Height);
	}
}

TEST_CASE("A good climber gets much farther than a bad one, who is soon off the highest walls")
{
	const auto high = []
	{
		// Stored first and loaded afterwards, so that the climb starts at the last listed level.
		Radaz::Saving::SaveManager::Instance().Save(RodeZererLevelController::SAVE_KEY_LEVEL, 19);
		App::LoadFirstScene("rodezerer");
	};
	const auto bad = GameRun::PlayedBy("rodezerer", 0, high), good = GameRun::PlayedBy("rodezerer", 1, high);
	CHECK(good.seconds > bad.seconds * 4);
	CHECK(good.score > bad.score * 4);
}

TEST_CASE("He swings alike at any frame rate")
{
	const auto seconds = [](int framesPerSecond)
	{
		GameRun game("rodezerer");
		game.Play();
		return WaitFor(game, 0, framesPerSecond);
	};
	const double usual = seconds(60);
	// Shows that the hand really had to swing there and wasn't at the peg from the start.
	CHECK(usual > 0.8);
	CHECK(seconds(30) == doctest::Approx(usual).epsilon(0.05));
	CHECK(seconds(120) == doctest::Approx(usual).epsilon(0.05));
}

TEST_CASE("A hand shows beginners when to tap: who copies it gets onto the first ledge")
{
	GameRun game("rodezerer");
	game.Play();
	game.Seconds(0.7);
	game.CopyTaps(Scenes::FindOne<RadazTrovapark::Hints::TapHint>()->Owner());
	game.Seconds(4);
	// Three pegs at the usual points lead to the first ledge, where level 1 begins.
	CHECK(Scenes::FindOne<RadazTrovapark::ScoreText>()->Number() == 3 * RodeZererNode::Points);
	CHECK(Scenes::FindOne<RodeZererLevelController>()->CurrentConfigLevel() == 1);
}

TEST_CASE("A tap grabs the peg that the claw is over, and is the end where there is none; again, all is as at first")
{
	GameRun game("rodezerer");
	RadazTrovapark::HighScoreManager::Instance().Save(RadazTrovapark::eGames::ZID_OVIRI_Z_IZE, 1); // no beginner any more
	game.Play();
	const auto* player = Scenes::FindOne<RodeZererPlayerContext>();
	const auto* score = Scenes::FindOne<RadazTrovapark::ScoreText>();
	// Asks for the current level at each call, so it also counts rightly after a new start.
	const auto litNodes = [&] { const auto& nodes = player->Levels().Current().Nodes(); return std::count_if(nodes.begin(), nodes.end(), [](const auto& node) { return node->IsLit(); }); };

	WaitFor(game, 10);
	Tap(game);
	CHECK(score->Number() == RodeZererNode::Points);
	// The peg he hangs from at first is lit as well, so one catch makes two.
	CHECK(litNodes() == 2);

	// 60 degrees is too far from the peg to grab it, while 10 was near enough.
	WaitFor(game, 60);
	Tap(game);
	CHECK(game.SecondsUntilOver(5) < 3);
	const Animator& host = *Scenes::FindObject("Host")->Get<Animator>();
	CHECK(host.IsInState("Surprised"));
	game.Again();
	CHECK(host.IsInState("Neutral"));
	CHECK(score->Number() == 0);
	// Lets him swing for a while without a tap: only the first peg may be lit.
	WaitFor(game, 90);
	CHECK(litNodes() == 1);
}

TEST_CASE("A peg gives its points once; a star goes first, then the peg below it")
{
	GameRun game("rodezerer");
	game.Play();
	RodeZererNode& node = *Scenes::FindOne<RodeZererPlayerContext>()->Levels().Current().Nodes().back();
	struct Case { PlannedNode plan; std::array<int, 3> points; };
	// Each case lists what three takes in a row must give. The plain pegs pay 10 at size 1 and 5
	// at sizes 2 and 3, then nothing; the one with a star pays 50, then 5, then nothing.
	for (const Case& each : {Case{{{}, 1}, {10, 0, 0}}, {{{}, 2}, {5, 0, 0}}, {{{}, 3}, {5, 0, 0}}, {{{}, 1, true}, {50, 5, 0}}})
	{
		CAPTURE(each.plan.size);
		node.Place(each.plan, Color::White);
		for (const int points : each.points) CHECK(node.TakePoints() == points);
		// Makes the same peg pay again from the beginning, a star included.
		node.Reset();
		CHECK(node.TakePoints() == each.points[0]);
	}
}

TEST_CASE("Beyond the listed levels, too, no wall has the colour of the one below")
{
	GameRun game("rodezerer");
	// The list ends at number 19, so 20 is the first level beyond it.
	Radaz::Saving::SaveManager::Instance().Save(RodeZererLevelController::SAVE_KEY_LEVEL, int(Levels().Levels.size()));
	App::LoadFirstScene("rodezerer");
	game.Seconds(2);
	auto& levels = *Scenes::FindOne<RodeZererLevelController>();
	const auto wall = [&] { return levels.Current().Owner().Find("Wall")->Get<Radaz::Sprites::RadazSprite>()->CurrentSprite(); };
	for (int level = 0; level < 3; ++level)
	{
		// Kept before GoOn, after which the current level is another one.
		const auto below = wall();
		levels.GoOn();
		CHECK(wall() != below);
	}
}

TEST_CASE("Who has reached a ledge begins there the next time")
{
	GameRun game("rodezerer");
	game.Play();
	RadazTrovapark::Autopilot::Start(1);
	game.Seconds(15);
	// Copied as a number, because the controller goes with its scene when that is loaded again.
	const int level = Scenes::FindOne<RodeZererLevelController>()->CurrentConfigLevel();
	CHECK(level > 0);
	App::LoadFirstScene("rodezerer");
	game.Seconds(2);
	CHECK(Scenes::FindOne<RodeZererLevelController>()->CurrentConfigLevel() == level);
}

TEST_CASE("A level that was won is kept, also when the app is killed in the middle of the round")
{
	// Declared before the game, so it's destroyed after it and the folder is there as long as the
	// game may write.
	const TemporaryFolder device;
	GameRun game("rodezerer");
	Preferences::Open(device.path / "preferences");
	game.Play();
	RadazTrovapark::Autopilot::Start(1);
	const auto& levels = *Scenes::FindOne<RodeZererLevelController>();
	// Stops as soon as the first level is won, in the middle of the round, and after 30 seconds at
	// the latest.
	for (int frame = 0; frame < 1800 && levels.CurrentConfigLevel() == 0; ++frame) game.Frame();
	// Saving goes on in the background; without waiting, the file might not have the new level
	// yet.
	Radaz::Saving::SaveManager::Instance().WaitUntilWritten();
	Preferences::Open(device.path / "preferences"); // what the next start finds
	CHECK(Preferences::GetInt(RodeZererLevelController::SAVE_KEY_LEVEL) == 1);
	CHECK(Preferences::GetInt(RodeZererPlayerContext::SAVE_KEY_LEVEL_COUNT) == 2);
}
