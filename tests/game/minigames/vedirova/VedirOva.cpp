/*
 * Tries the game of torch, flowers and beetles. A flower has rings that the beam fills one after
 * another, and a plan that says which beetles are there at each ring. Many tests take the current
 * flower, give it known rings and a known plan with InitializeTarget, and fill it by hand or with
 * a finger. The others watch what follows a full ring: points, the next flower or level, the saved
 * level and the hint.
 */
#include "../GameRun.h"
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/Preferences.h>
#include <engine/device/Touches.h>
#include <game/minigames/vedirova/VedirOvaView.h>

using namespace RadazTrovapark::VedirOva;

namespace
{

const LevelData TwoBeetles{.AllowedObstacles = {2}, .AllowedObstacleMovement = {1}};

// As if the beam were on until the ring is full.
void FillRing(VedirOvaTarget& flower)
{
	// The ring is kept, because the flower goes on to its next one as soon as this is full. Asking
	// for CurrentLayer in the loop would fill the whole flower.
	const VedirOvaLayer* ring = &flower.CurrentLayer();
	while (!ring->IsFilled()) flower.AddFill();
}

VedirOvaTarget& CurrentFlower() { return Scenes::FindOne<VedirOvaPlayerController>()->CurrentTarget(); }

// Gives the beetles in the form of the plan, one digit for each, so that both can be compared as
// text.
std::string WhereBeetlesAre(const VedirOvaTarget& flower)
{
	std::string rings;
	for (const VedirOvaObstacle* each : flower.Owner().GetAllBelow<VedirOvaObstacle>()) rings += each->IsThere() ? '1' : '0';
	return rings;
}

}

TEST_CASE("Who lets go in time lives much longer and scores much more")
{
	const auto bad = GameRun::PlayedBy("vedirova", 0), good = GameRun::PlayedBy("vedirova", 1);
	CHECK(good.seconds > bad.seconds * 1.8); // a minute is the most that is measured
	CHECK(good.score > bad.score * 1.5);
}

TEST_CASE("Each ring is worth its own number of points, however it is filled")
{
	GameRun game("vedirova");
	game.Play();
	auto* flower = &CurrentFlower();
	int points = 0;
	flower->PointsWon.Add(flower, [&](int more) { points += more; });
	const struct { int rings, points; } cases[] = {{1, 24}, {2, 70}, {3, 132}, {4, 192}};
	for (const auto& each : cases)
	{
		// The numbers are for a whole flower, so each case starts from zero.
		points = 0;
		flower->InitializeTarget(each.rings, "", TwoBeetles, false);
		for (int ring = 0; ring < each.rings; ++ring) FillRing(*flower);
		CHECK(points == each.points);
	}
}

TEST_CASE("Beetles come, stay and go as the flower's plan says")
{
	GameRun game("vedirova");
	game.Play();
	auto* flower = &CurrentFlower();
	// One group for each ring, from the first to be filled. The first ring begins with none,
	// filling it brings 1110, filling the second brings 0101, and the fourth ring has no group and
	// keeps that.
	flower->InitializeTarget(4, "0000,1110,0101", TwoBeetles, false);
	flower->ActivateTarget();
	CHECK(WhereBeetlesAre(*flower) == "0000");
	for (const char* expected : {"1110", "0101", "0101"}) // the plan says nothing about the last ring
	{
		FillRing(*flower);
		CHECK(WhereBeetlesAre(*flower) == expected);
	}
	FillRing(*flower);
	CHECK(WhereBeetlesAre(*flower) == "0101"); // they go with it
}

TEST_CASE("The next flower's beetles are there long before the torch may shine again, and the last flower is gone")
{
	GameRun game("vedirova");
	game.Play();
	const auto* controller = Scenes::FindOne<VedirOvaGameController>();
	const auto* torch = Scenes::FindOne<VedirOvaPlayerController>();
	for (int flowers = 0; flowers < 6; ++flowers)
	{
		auto* last = &CurrentFlower();
		const int level = controller->CurrentLevel();
		while (!last->CurrentLayer().IsFilled()) FillRing(*last);
		game.Seconds(0.5);
		CHECK_FALSE(last->Owner().IsActive());
		// Within a level another flower has taken over by now. If it is still the same one, it was
		// the level's last, and the change takes 1.5 seconds more.
		const bool isNextLevel = &CurrentFlower() == last;
		if (isNextLevel) game.Seconds(1.5);
		CHECK(controller->CurrentLevel() == level + int(isNextLevel));
		game.Seconds(0.2);
		CHECK(&CurrentFlower() != last);
		CHECK(CurrentFlower().Owner().IsActive());
		CHECK_FALSE(torch->CanShoot());
		game.Seconds(0.9);
		CHECK(torch->CanShoot());
	}
}

TEST_CASE("A level is on disk as soon as its last flower is full: an app that is killed then loses none")
{
	// Made before the game, so it is removed after it.
	const TemporaryFolder device;
	GameRun game("vedirova");
	Preferences::Open(device.path / "preferences");
	game.Play();
	const auto saved = [] { return Preferences::GetInt(VedirOvaGameController::VEDIR_OVA_LEVEL_KEY); };
	for (int flowers = 0; flowers < 2 && saved() == 0; ++flowers) // the first level has one or two
	{
		game.Seconds(1.6);
		auto& flower = CurrentFlower();
		while (!flower.CurrentLayer().IsFilled()) FillRing(flower);
	}
	// Saving may still be going on, and the file is to be read only when it is complete.
	Radaz::Saving::SaveManager::Instance().WaitUntilWritten();
	Preferences::Open(device.path / "preferences"); // as the next start does
	CHECK(saved() == 1);
}

TEST_CASE("After a full ring the finger has to come down anew, at any frame rate")
{
	for (const int framesPerSecond : {30, 60, 120})
	{
		GameRun game("vedirova");
		game.Play();
		Touches::Press(0, {270, 700});
		game.Frames(3 * framesPerSecond, 1. / framesPerSecond);
		// Three seconds would be long enough for more, but a finger that stays down fills one
		// ring, and that is worth 24.
		CHECK(Scenes::FindOne<VedirOvaView>()->CurrentScore() == 24);
		CHECK_FALSE(Scenes::FindOne<VedirOvaPlayerController>()->IsShooting());
		Touches::Release(0);
	}
}

TEST_CASE("A hand shows what to do to who waits, until a ring is full")
{
	GameRun game("vedirova");
	game.Play();
	const SceneObject& hand = *Scenes::FindOne<VedirOvaView>()->Owner().Find("Hint");
	game.Seconds(3.5);
	CHECK_FALSE(hand.IsActive());
	game.Seconds(1);
	CHECK(hand.IsActive());
	Touches::Press(0, {270, 700});
	game.Seconds(1.2);
	CHECK_FALSE(hand.IsActive());
	Touches::Release(0);
	game.Seconds(6);
	CHECK_FALSE(hand.IsActive());
}

TEST_CASE("Who lets go at the last moment gives a beetle a fright")
{
	GameRun game("vedirova");
	game.Play();
	auto* flower = &CurrentFlower();
	auto* torch = Scenes::FindOne<VedirOvaPlayerController>();
	int frights = 0;
	torch->NearMiss.Add(torch, [&](SceneObject*) { ++frights; });
	flower->InitializeTarget(2, "01", TwoBeetles, false);
	flower->ActivateTarget();
	// Lets frames pass until a beetle will, or won't, be in the beam's way after so many seconds.
	const auto waitUntilNext = [&](float seconds, bool comes) { while (bool(flower->WhoCutsBeamIn(seconds)) != comes) game.Frame(); };
	game.Seconds(0.3);
	// Letting go 0.1 seconds before the beetle counts as a fright, 0.3 seconds before it doesn't.
	// So the count is 1 after both.
	for (const float early : {0.1f, 0.3f})
	{
		// Waits for a beetle to come and to pass, so that the press begins with the whole gap
		// ahead.
		waitUntilNext(0, true);
		waitUntilNext(0, false);
		Touches::Press(0, {270, 700});
		waitUntilNext(early, true);
		Touches::Release(0);
		game.Frames(2);
		CHECK(frights == 1);
	}
}

TEST_CASE("A beetle in the light ends the round, and the next one begins at the fifth level")
{
	GameRun game("vedirova");
	game.Play();
	auto* flower = &CurrentFlower();
	flower->InitializeTarget(2, "01", TwoBeetles, false);
	flower->ActivateTarget();
	game.Seconds(0.3);
	while (!flower->WhoCutsBeamIn(0)) game.Frame();
	Touches::Press(0, {270, 700});
	game.Seconds(0.2);
	Touches::Release(0);
	// Only the light makes the beetle a danger: the wait before had it in the same place and the
	// round went on.
	CHECK_FALSE(Scenes::FindOne<VedirOvaView>()->IsRunning());
	game.Again();
	CHECK(Scenes::FindOne<VedirOvaGameController>()->CurrentLevel() == VedirOvaGameController::PlayAgainLevel);
}
