/*
 * Plays a game in which a tap sends a comet from one wall to the other past thorns, and checks its
 * frame rates, combos, thorn order and restarts. The cases open a GameRun, press and release a
 * simulated finger or let the autopilot play, and let time pass in between. The two combo cases
 * stop the obstacle controller first, so that the score follows the walls.
 */
#include "../GameRun.h"
#include <engine/device/Touches.h>
#include <game/minigames/vozezazuziza/VozezAzuZizaView.h>

using namespace RadazTrovapark::VozezAzuZiza;

namespace
{

// Where comet and thorns are after some seconds of steady dashes.
std::vector<glm::vec3> Places(int framesPerSecond)
{
	GameRun game("vozezazuziza");
	game.Play();
	for (int dash = 0; dash < 8; ++dash)
	{
		// Half a second free and a tenth pressed: 30 and 6 frames at 60 a second, 15 and 3 at 30.
		// The rate has to be a multiple of ten, or the runs would differ in length.
		game.Frames(framesPerSecond / 2, 1. / framesPerSecond);
		Touches::Press(0, {200, 200});
		game.Frames(framesPerSecond / 10, 1. / framesPerSecond);
		Touches::Release(0);
	}
	std::vector<glm::vec3> places{Scenes::FindOne<VozezAzuZizaPlayerController>()->Owner().Position()};
	for (const auto& thorn : Scenes::FindOne<VozezAzuZizaObstacleController>()->Obstacles()) places.push_back(thorn->Owner().Position());
	return places;
}

}

TEST_CASE("Who dashes in time lives much longer than who dashes late")
{
	const auto bad = GameRun::PlayedBy("vozezazuziza", 0), good = GameRun::PlayedBy("vozezazuziza", 1);
	CHECK(good.seconds > bad.seconds * 2.5);
	CHECK(good.score > bad.score * 2);
}

TEST_CASE("Who copies the hint's finger gets past the first thorns")
{
	for (const int seed : {1, 2, 3})
	{
		GameRun game("vozezazuziza", seed);
		game.Play();
		game.CopyTaps(*Scenes::FindObject("TapHint"));
		const auto& comet = *Scenes::FindOne<VozezAzuZizaPlayerController>();
		CHECK(comet.IsAlive());
		CHECK(comet.TravelDistance() > 25);
	}
}

TEST_CASE("Comet and thorns are where they are at any frame rate")
{
	const auto places = Places(60);
	// At least two thorns must be among the places. The comparison below is exact, so a drift by
	// rounding would show, as would a different number of thorns.
	REQUIRE(places.size() > 2);
	CHECK(places == Places(30));
	CHECK(places == Places(120));
}

TEST_CASE("The comet that has been eaten is whole again in each next round")
{
	GameRun game("vozezazuziza");
	game.Play();
	const auto size = [] { return Scenes::FindOne<CometLook>()->Squash().WorldScale(); };
	const glm::vec3 whole = size();
	for (int round = 0; round < 2; ++round)
	{
		game.SecondsUntilOver();
		game.Seconds(0.7);
		CHECK(size().x < whole.x / 2);
		game.Again();
		CHECK(size() == whole);
	}
}

TEST_CASE("Walls that follow each other quickly are worth more and more, and a slow one begins anew")
{
	GameRun game("vozezazuziza");
	game.Play();
	auto* view = Scenes::FindOne<VozezAzuZizaView>();
	Scenes::FindOne<VozezAzuZizaObstacleController>()->StopGame();
	const auto dashAfter = [&](double seconds)
	{
		game.Seconds(seconds);
		Touches::Press(0, {200, 200});
		game.Seconds(0.2);
		Touches::Release(0);
		return view->CurrentScore();
	};
	game.Seconds(0.2);
	CHECK(view->CurrentScore() == 1);
	CHECK(dashAfter(0.5) == 1 + 2);
	CHECK(dashAfter(1) == 1 + 2 + 3);
	CHECK(dashAfter(0) == 1 + 2 + 3 + 4);
	// The 0.2 seconds pressed come on top of the wait: 1.2 seconds from dash to dash keep the
	// combo, 2.5 end it, and the wall is worth 1 again.
	CHECK(dashAfter(2.3) == 1 + 2 + 3 + 4 + 1);
}

TEST_CASE("A long combo is called out below the points of the next walls, however soon these come")
{
	GameRun game("vozezazuziza");
	game.Play();
	Scenes::FindOne<VozezAzuZizaObstacleController>()->StopGame();
	game.Seconds(0.2);
	const auto& name = Scenes::FindObject("ComboName")->Need<TextMesh>();
	constexpr float Line = 105; // so far apart both can be read
	// The comet has reached the first wall by itself, so the count goes on from 2.
	for (int wall = 2; wall <= 10; ++wall)
	{
		Scenes::FindOne<VozezAzuZizaPlayerController>()->WallReached(wall % 2 ? 1 : -1);
		game.Seconds(0.1);
		CHECK(name.Renderer()->IsEnabled() == (wall >= 5));
		if (wall >= 5) CHECK(name.text == (wall < 10 ? "SUPER!" : "MEGA!"));
		for (const auto* points : Scenes::FindAll<TextMesh>())
			if (points->text.starts_with('+')) CHECK(points->Owner().Position().y > name.Owner().Position().y + Line);
	}
}

TEST_CASE("The first thorn is on the right, never more than four in a row stick out of one wall, and at first none float in the middle")
{
	GameRun game("vozezazuziza", 3);
	game.Play();
	auto* comet = Scenes::FindOne<VozezAzuZizaPlayerController>();
	auto* thorns = Scenes::FindOne<VozezAzuZizaObstacleController>();
	RadazTrovapark::Autopilot::Start(1);
	const VozezAzuZizaObstacle* last = nullptr;
	int inARow = 0, most = 0, seen = 0;
	while (comet->IsAlive() && comet->PlayTime() < 60)
	{
		game.Frames(1);
		const VozezAzuZizaObstacle* newest = nullptr;
		// Takes the last thorn in the list that isn't energy. The game goes on by one frame at a
		// time, so that no thorn slips by between two looks.
		for (const auto& thorn : thorns->Obstacles()) if (!thorn->IsEnergy()) newest = thorn;
		if (!newest || newest == last) continue;
		if (!last) CHECK(newest->Type() == eObstacleType::RIGHT);
		if (comet->PlayTime() < 15) CHECK(newest->Type() != eObstacleType::CENTER);
		// RIGHT, RIGHT, CENTER counts 1, 2, 1.
		inARow = last && newest->Type() == last->Type() ? inARow + 1 : 1;
		most = std::max(most, inARow);
		last = newest;
		++seen;
	}
	// With few thorns seen, as after an early death, the limit of four would prove little.
	CHECK(seen > 20);
	CHECK(most <= 4);
}
