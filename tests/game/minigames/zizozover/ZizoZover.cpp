/*
 * Plays a running game in which each tap puts a crab under the lead crab, and checks which towers
 * get over which stacks, the rules of the course and its frame rates. CrabRound starts a round and
 * keeps the view and the lead crab; its helpers tap, build an obstacle ahead and tell what is left
 * of the tower. The course itself is tested by asking its manager for piece after piece, without
 * running along it.
 */
#include "../GameRun.h"
#include <engine/device/Touches.h>
#include <game/minigames/zizozover/PopUpObstacleManager.h>
#include <game/minigames/zizozover/SmallCrab.h>
#include <game/minigames/zizozover/ZizoZoverView.h>

using namespace RadazTrovapark::ZizoZover;

namespace
{

struct CrabRound : GameRun
{
	explicit CrabRound(int seed = 1) : GameRun("zizozover", seed)
	{
		Play();
		view = Scenes::FindOne<ZizoZoverView>();
		lead = Scenes::FindOne<CrabPlayerController>();
	}

	void Stack(int crabs, double secondsAFrame = 1 / 60.)
	{
		for (int i = 0; i < crabs; ++i)
		{
			// A held finger gives one crab, so each crab needs a frame pressed and a frame
			// released.
			Touches::Press(0, {200, 200});
			Frame(secondsAFrame);
			Touches::Release(0);
			Frame(secondsAFrame);
		}
	}

	// On the flat ground where each run begins, so far ahead of the lead crab.
	void PutBlocks(int height, float ahead)
	{
		for (int row = 0; row < height; ++row)
		{
			const glm::vec3 place{std::round(lead->Owner().Position().x + ahead), GROUND_HEIGHT + UNIT * float(row), 0};
			Copy(Resources::Need<SceneObject>("Prefabs/zizozover/StackBlock"), place)->SetActive(true);
		}
	}

	int CrabsInTower() const
	{
		const auto crabs = Scenes::FindAll<SmallCrab>();
		return int(std::count_if(crabs.begin(), crabs.end(), [](const SmallCrab* crab) { return crab->IsAlive(); }));
	}

	// Measured in crabs, as each lifts the lead by one UNIT; 0 is on the ground.
	float Height() const { return (lead->Owner().Position().y - GROUND_HEIGHT) / UNIT; }

	ZizoZoverView* view;
	CrabPlayerController* lead;
};

}

TEST_CASE("Who stacks well comes home, who stacks badly is soon out")
{
	const auto bad = GameRun::PlayedBy("zizozover", 0), good = GameRun::PlayedBy("zizozover", 1);
	CHECK(bad.seconds > 5);
	CHECK(good.seconds > bad.seconds * 2.5);
	CHECK(good.score > bad.score * 3);
}

TEST_CASE("Who copies the hint's finger gets over the first three stacks")
{
	for (int seed = 1; seed <= 6; ++seed)
	{
		CAPTURE(seed);
		CrabRound round(seed);
		round.CopyTaps(*Scenes::FindObject("TapHint"));
		CHECK(round.view->IsRunning());
		CHECK(round.view->RunTime() > 14);
	}
}

TEST_CASE("Only a tower that is higher than the stack gets over it, and each crab that bumps into it is a point")
{
	// The lead crab stands above the stacked ones, so three of these get over three blocks. With
	// two against three both are lost, for 2 points, and the lead runs into the third block.
	struct { int crabs, blocks, left; bool lives; } cases[] = {{5, 3, 2, true}, {3, 3, 0, true}, {2, 3, 0, false}, {0, 1, 0, false}, {8, 5, 3, true}};
	for (const auto& each : cases)
	{
		CAPTURE(each.crabs);
		CAPTURE(each.blocks);
		CrabRound round;
		round.Stack(each.crabs);
		round.Seconds(0.2);
		CHECK(round.Height() == doctest::Approx(each.crabs).epsilon(0.001));
		round.PutBlocks(each.blocks, 120);
		round.Seconds(0.48);
		CHECK(round.view->IsRunning() == each.lives);
		CHECK(round.CrabsInTower() == each.left);
		CHECK(round.view->CurrentScore() == std::min(each.crabs, each.blocks));
		if (!each.lives) continue;
		round.Seconds(0.8);
		CHECK(round.Height() == doctest::Approx(each.left).epsilon(0.001)); // down on the ground again
	}
}

TEST_CASE("A press is one crab, however long it is held, and the tower ends below the picture's upper edge")
{
	CrabRound round;
	Touches::Press(0, {200, 200});
	round.Seconds(0.3);
	Touches::Move(0, {220, 200});
	round.Seconds(0.3);
	CHECK(round.CrabsInTower() == 1);
	Touches::Release(0);
	round.Stack(30);
	// The crab of the long press is among the 15; presses beyond the limit add none.
	CHECK(round.CrabsInTower() == 15);
}

TEST_CASE("The course begins flat, never asks for two high stacks in a row, carries each stack on ground, and ends")
{
	CrabRound round;
	auto* course = Scenes::FindOne<PopUpObstacleManager>();
	int holes = 0;
	for (int run = 0; run < 40; ++run)
	{
		course->Reset();
		int lastHeight = 0;
		for (int piece = 2; piece < 11; ++piece)
		{
			course->SpawnObstacle();
			// Pieces 0 and 1 are there after Reset; later ones take the five places in turn, so
			// piece 7 is found in place 2 and piece 10 in place 0.
			const PopUpObstacle& built = *course->Obstacles()[size_t(piece % 5)];
			const auto size = built.CurrentSize();
			REQUIRE((size.height >= 1 && size.height <= 5 && size.width >= 1 && size.width <= 5));
			CHECK_FALSE((size.height == 5 && lastHeight >= 4));
			lastHeight = size.height;
			CHECK(built.Owner().Find("End")->Tag() == (piece == 10 ? "Finish" : "Hot"));
			if (!built.Fish().Owner().IsActive()) continue;
			++holes;
			// An active fish marks a hole. With a width of 3 the stack ends 2.5 UNIT after
			// StackBegin, and the hole has to lie past that or before the beginning.
			const float end = built.StackBegin() + UNIT * (float(size.width) - 0.5f), hole = built.Fish().Owner().Position().x;
			CHECK((end < hole || built.StackBegin() > hole));
		}
	}
	CHECK(holes > 100);
	course->Reset();
	for (int piece = 0; piece < 2; ++piece)
	{
		CHECK(course->Obstacles()[size_t(piece)]->CurrentSize().height == 0);
		for (int ground = 1; ground < 7; ++ground) CHECK(course->Obstacles()[size_t(piece)]->Owner().Find(fmt::format("Ground{}", ground))->IsActive());
	}
}

TEST_CASE("The same presses give the same run at any frame rate")
{
	const auto play = [](int framesASecond)
	{
		CrabRound round(4);
		for (int i = 0; i < 12; ++i)
		{
			round.Stack(1, 1. / framesASecond);
			// Stack has used two frames, so each of the twelve turns lasts one second at any rate.
			round.Frames(framesASecond - 2, 1. / framesASecond);
		}
		return std::pair(round.view->CurrentScore(), round.lead->Owner().Position());
	};
	const auto usual = play(60);
	CHECK(usual.first > 8);
	CHECK(play(30) == usual);
	CHECK(play(120) == usual);
}
