/*
 * Tests a game of stacking patties on a bun. Kitchen holds the pan pressed, so patties keep
 * coming, and puts each one in its place itself, so where it lands doesn't hang on a flip. The
 * test of the pan uses touches instead, and the last one leaves the play to the autopilot.
 */
#include "../GameRun.h"
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <game/minigames/dirizodovo/PattyManager.h>

using namespace RadazTrovapark::DirizodOvo;

namespace
{

// A round in which patties are put where they shall come down.
struct Kitchen : GameRun
{
	Kitchen() : GameRun("dirizodovo")
	{
		Play();
		Scenes::FindOne<FlipperController>()->Press(); // and held: the next one comes by itself
	}

	// Puts the active patty besideBun away from the middle of the bun and 1.3 above the top of the
	// stack, then waits until it is no longer the active one, 300 frames at most. Without a stack
	// the top is taken as 1.4 above the bun. With 9 it misses.
	void DropPatty(float besideBun)
	{
		while (!Game().ActivePatty()) Frame();
		const Patty& patty = *Game().ActivePatty();
		const float top = Game().HighestPatty() ? Game().HighestPatty()->GetHighestPosition().y : Game().BunY() + 1.4f;
		const glm::vec3 way(Game().BunX() + besideBun - patty.Position().x, top + 1.3f - patty.Position().y, 0);
		for (Body2D* piece : patty.Owner().GetAllBelow<Body2D>())
		{
			piece->Owner().Move(way);
			piece->SetVelocity({0, -2});
		}
		for (int frame = 0; frame < 300 && Game().ActivePatty() == &patty; ++frame) Frame();
	}

	int Score() { return Scenes::FindOne<RadazTrovapark::ScoreText>()->Number(); }
	PattyManager& Game() { return *Scenes::FindOne<PattyManager>(); }
};

}

TEST_CASE("A patty on the stack counts one, a straight one six, and only who has one there can lose")
{
	Kitchen kitchen;
	kitchen.DropPatty(9);
	CHECK(kitchen.Score() == 0);
	CHECK(kitchen.Game().PlacedPatties().empty());
	// Straight is measured against the patty below, not the bun: 0.05 after 0 and 0.65 after 0.6
	// give 6 each, 0.6 after 0.05 gives 1. The first has no patty below it and gives 1.
	struct { float beside; int score; } const drops[]{{0, 1}, {0.05f, 7}, {0.6f, 8}, {0.65f, 14}};
	for (const auto& drop : drops)
	{
		kitchen.DropPatty(drop.beside);
		CHECK(kitchen.Score() == drop.score);
	}
	kitchen.DropPatty(9);
	CHECK(kitchen.SecondsUntilOver(5) < 4);
	kitchen.Again();
	CHECK(kitchen.Score() == 0);
	CHECK(kitchen.Game().PlacedPatties().empty());
}

TEST_CASE("The pan stays up while a second finger comes down, and falls with the first one that lifts")
{
	GameRun game("dirizodovo");
	game.Play();
	const auto& pan = *Scenes::FindOne<FlipperController>();
	const glm::vec2 middle = glm::vec2(Screen::Width(), Screen::Height()) / 2.f;
	const auto isUpAfter = [&](auto change) { change(); game.Frames(10); return pan.State() == eFlipperState::END; };
	CHECK(isUpAfter([&] { Touches::Press(0, middle); }));
	CHECK(isUpAfter([&] { Touches::Press(1, middle * 0.8f); }));
	// The first finger is still down here, yet the pan falls and stays down until a new press.
	CHECK_FALSE(isUpAfter([&] { Touches::Release(1); }));
	CHECK_FALSE(isUpAfter([&] { Touches::Release(0); }));
	CHECK(isUpAfter([&] { Touches::Press(0, middle); }));
}

TEST_CASE("A burger of eight layers sinks until one can reach its top again, and comes back for the next round")
{
	Kitchen kitchen;
	const float start = kitchen.Game().BunY();
	for (int layer = 0; layer < 12; ++layer) kitchen.DropPatty(0);
	kitchen.Seconds(2);
	CHECK(kitchen.Game().BunY() < start - 2);
	CHECK(kitchen.Game().HighestPatty()->Position().y < 8.5f);
	// A miss ends the round, as there is a stack by now.
	kitchen.DropPatty(9);
	kitchen.SecondsUntilOver();
	kitchen.Again();
	CHECK(kitchen.Game().BunY() == start);
}

TEST_CASE("Who flips in time builds higher")
{
	const auto bad = GameRun::PlayedBy("dirizodovo", 0), good = GameRun::PlayedBy("dirizodovo", 1);
	CHECK(good.seconds > bad.seconds);
	CHECK(good.score > bad.score);
}
