/*
 * Checks the swimming game: kicks, obstacles, gems, the hint, and the towns in the background.
 * Cases hold the fish up with ApplyMomentum, press through Touches, or set its height in each
 * frame, and then read the score, the places or whether the round still runs. Several depend on
 * the fish sinking by itself, which ends a round without kicks in under three seconds. Obstacles
 * collects places after a fixed stretch of swimming, to compare frame rates.
 */
#include "../GameRun.h"
#include <engine/device/Touches.h>
#include <game/frame/scores/HighScoreManager.h>
#include <game/minigames/dozevorez/DozevOrezView.h>

using namespace RadazTrovapark::DozevOrez;

namespace
{

// Where obstacles and gems stand after a few seconds of steady kicks.
std::vector<glm::vec3> Obstacles(int framesPerSecond)
{
	GameRun game("dozevorez");
	game.Play();
	auto* fish = Scenes::FindOne<FishController>();
	for (int kick = 0; kick < 13; ++kick)
	{
		fish->ApplyMomentum();
		// A kick is followed by 0.4 seconds at any rate: 12, 24 or 48 frames. Thirteen of them
		// make 5.2 seconds.
		game.Frames(framesPerSecond * 2 / 5, 1. / framesPerSecond);
	}
	std::vector<glm::vec3> places;
	for (const auto* each : Scenes::FindAll<MovingObstacleController>())
		if (!each->PlayerPassed || each->Owner().Position().x > 0) places.push_back(each->Owner().Position());
	return places;
}

}

TEST_CASE("Who swims well lives longer than who swims badly")
{
	const auto bad = GameRun::PlayedBy("dozevorez", 0), good = GameRun::PlayedBy("dozevorez", 1);
	CHECK(good.seconds > bad.seconds * 1.3);
}

TEST_CASE("A fish that nobody kicks sinks to the sea floor, in everybody's first round as in any other, and a hand taps in the first one")
{
	GameRun game("dozevorez");
	for (const bool isFirst : {true, false})
	{
		CAPTURE(isFirst);
		if (isFirst) game.Play(); else game.Again();
		CHECK((Scenes::FindObject("TapHint") != nullptr) == isFirst);
		CHECK(game.SecondsUntilOver() < 3);
		// Written at the end of a pass, so the first round runs before this save and the second
		// one after it.
		RadazTrovapark::HighScoreManager::Instance().Save(RadazTrovapark::eGames::ZADO_ZUZ, 10);
	}
}

TEST_CASE("Obstacles and gems come at even distances, at any frame rate")
{
	const auto places = Obstacles(60);
	// Two empty lists would be equal as well, so the comparison needs some places to mean
	// anything.
	REQUIRE(places.size() > 3);
	CHECK(places == Obstacles(30));
	CHECK(places == Obstacles(120));
	for (const glm::vec3 place : places) CHECK(std::fmod(place.x - places[0].x, 180) == doctest::Approx(0).epsilon(0.1));
}

TEST_CASE("Who gets past a grump has earned points, who bumps into it hasn't")
{
	for (const bool bumps : {true, false})
	{
		GameRun game("dozevorez");
		game.Play();
		const auto* view = Scenes::FindOne<DozevOrezView>();
		SceneObject& fish = Scenes::FindOne<FishController>()->Owner();
		const SceneObject* grumps = nullptr;
		for (int frame = 0; frame < 300 && view->IsRunning() && view->CurrentScore() == 0; ++frame)
		{
			// Gems are a kind of moving obstacle too and have to be left out by their type. The
			// pointer keeps its last value when no other obstacle lies ahead.
			for (const auto* each : Scenes::FindAll<MovingObstacleController>()) if (!each->PlayerPassed && !dynamic_cast<const GemMovingObstacleController*>(each)) grumps = &each->Owner();
			// The obstacle's own height leads through it unharmed, while -400 runs into it. Until
			// one is found the fish is held at 0, so it can't sink in the meantime.
			const float height = !grumps ? 0 : bumps ? -400 : grumps->Position().y;
			fish.SetPosition({fish.Position().x, height, fish.Position().z});
			game.Frame();
		}
		CHECK(view->IsRunning() != bumps);
		CHECK(view->CurrentScore() == (bumps ? 0 : 10));
	}
}

TEST_CASE("Gems that follow each other within a second are worth more and more")
{
	GameRun game("dozevorez");
	game.Play();
	auto* view = Scenes::FindOne<DozevOrezView>();
	auto* fish = Scenes::FindOne<FishController>();
	const auto eat = [&] { fish->GemHitAction(fish->Owner()); return view->CurrentScore(); };
	// Each kick is followed by 0.3 seconds and keeps the fish off the sea floor. Three kicks take
	// 0.9 seconds, so the row of gems goes on; four take 1.2, so the next gem is worth 25 again.
	const auto swim = [&](int kicks) { for (; kicks > 0; --kicks, game.Seconds(0.3)) fish->ApplyMomentum(); };
	CHECK(eat() == 25);
	swim(3);
	CHECK(eat() == 25 + 50);
	CHECK(eat() == 25 + 50 + 75);
	swim(4);
	CHECK(eat() == 25 + 50 + 75 + 25);
}

TEST_CASE("A press is one kick, however long it is held, and a second thumb gives the next")
{
	GameRun game("dozevorez");
	game.Play();
	const SceneObject& fish = Scenes::FindOne<FishController>()->Owner();
	// Each call lets 0.1 seconds pass, so the order and number of the checks are part of the
	// timing.
	const auto rises = [&] { const float before = fish.Position().y; game.Seconds(0.1); return fish.Position().y > before; };
	game.Seconds(0.4);
	CHECK_FALSE(rises());
	Touches::Press(0, {200, 200});
	CHECK(rises());
	Touches::Move(0, {210, 200});
	game.Seconds(0.3);
	CHECK_FALSE(rises());
	Touches::Press(1, {300, 200});
	CHECK(rises());
	Touches::Release(0);
	Touches::Move(1, {310, 200});
	game.Seconds(0.3);
	CHECK_FALSE(rises());
}

TEST_CASE("A new round begins in empty water")
{
	GameRun game("dozevorez");
	game.Play();
	Touches::Press(0, {200, 200});
	game.SecondsUntilOver();
	Touches::Release(0);
	game.Again();
	const float fish = Scenes::FindOne<FishController>()->Owner().Position().x;
	for (const auto* obstacle : Scenes::FindAll<MovingObstacleController>()) CHECK(obstacle->Owner().Position().x < fish);
}

TEST_CASE("Points lead past other towns, and a new round begins at the first one")
{
	GameRun game("dozevorez");
	game.Play();
	auto* daylight = Scenes::FindOne<RadazTrovapark::Daylight>();
	const auto town = [&]
	{
		// Names of all visible towns are joined, so two shown at once would give "TownCastle" and
		// fail.
		std::string seen;
		for (const char* name : {"Town", "Castle", "Ships"}) if (daylight->Owner().Find(std::string("Towns/") + name)->IsActive()) seen += name;
		return seen;
	};
	CHECK(town() == "Town");
	for (const auto& [score, expected] : {std::pair(499, "Town"), {500, "Castle"}, {1300, "Ships"}, {0, "Town"}})
	{
		CAPTURE(score);
		daylight->Show(score);
		// The way back to 0 gets no time at all: the first town has to be there at once.
		game.Seconds(score ? 2 : 0);
		CHECK(town() == expected);
	}
}
