/*
 * Checks how the ball moves through the pinball levels: the fall to the flippers, the hatch into
 * the next level, the loss of the ball and the first target. Heights are taken relative to
 * LevelStart, because each level lies 16 above the last. Cases put the ball just below the hatch
 * or below the flippers and let frames pass, so that the game itself moves it on. EndRun is called
 * where the behaviour after the round matters.
 */
#include "../GameRun.h"
#include <game/minigames/pinball/PinballView.h>

using namespace RadazTrovapark::Pinball;

TEST_CASE("The hatch leads the ball and its target into the next level, and whoever falls past the flippers is lost")
{
	GameRun game("pinball");
	game.Play();
	auto& levels = *Scenes::FindOne<PinballLevelController>();
	auto& balls = *Scenes::FindOne<PinballBallController>();
	for (int level = 0; level < 15; ++level) // all of them, and some again
	{
		const float start = levels.LevelStart();
		SceneObject& ball = balls.MainBall()->Owner();
		// At 15.6 the ball is 0.4 short of the next level, which begins at 16.
		ball.SetPosition({0, start + 15.6f, ball.Position().z});
		for (int frame = 0; frame < 60; ++frame) game.Frame();
		REQUIRE(levels.LevelStart() == doctest::Approx(start + 16));
		CHECK(ball.Position().y > levels.LevelStart());
		CHECK(Scenes::FindOne<PinballPickupController>()->Target()->Owner().Position().y > levels.LevelStart());
	}
	CHECK(Scenes::FindAll<PinballSection>().size() == 3); // what lies below has been taken away

	// A resting ball lies higher than this, so from here it can only fall out of the level.
	balls.MainBall()->PutAt({0, levels.LevelStart() + 3});
	CHECK(game.SecondsUntilOver() < 5);
	game.Again();
	CHECK(levels.LevelStart() == -10);
	CHECK(balls.MainBall());
}

TEST_CASE("A ball that gets into the hatch after the round is gone, instead of falling through it again and again")
{
	GameRun game("pinball");
	game.Play();
	auto& balls = *Scenes::FindOne<PinballBallController>();
	Scenes::FindOne<PinballView>()->EndRun();
	balls.MainBall()->PutAt({0, Scenes::FindOne<PinballLevelController>()->LevelStart() + 15.6f});
	game.Seconds(1.5);
	CHECK_FALSE(balls.MainBall());
	game.Again();
	CHECK(balls.MainBall());
}

TEST_CASE("The first ball is at the flippers within two seconds, and lies between them as long as nobody flips")
{
	GameRun game("pinball");
	game.Play();
	auto& balls = *Scenes::FindOne<PinballBallController>();
	while (!balls.MainBall()) game.Frame();
	const auto height = [&] { return balls.MainBall()->Owner().Position().y - Scenes::FindOne<PinballLevelController>()->LevelStart(); };
	game.Seconds(2);
	const float flippers = height();
	CHECK(flippers < 7);
	game.Seconds(5);
	// The height is read through the main ball, which is gone once it has been lost, so this has
	// to stop the case first.
	REQUIRE(balls.MainBall());
	CHECK(height() == doctest::Approx(flippers).epsilon(0.05));
}

TEST_CASE("The first target comes when the ball has come down: nobody gets a point for that")
{
	GameRun game("pinball");
	game.Play();
	const auto& targets = *Scenes::FindOne<PinballPickupController>();
	while (!targets.Target()) game.Frame();
	const PinballBall& ball = *Scenes::FindOne<PinballBallController>()->MainBall();
	CHECK(ball.Owner().Position().y - Scenes::FindOne<PinballLevelController>()->LevelStart() < 7);
}

TEST_CASE("Behind the hatch the ball waits in the air until the camera has come near")
{
	GameRun game("pinball");
	game.Play();
	PinballBall& ball = *Scenes::FindOne<PinballBallController>()->MainBall();
	const SceneObject& camera = Scenes::FindOne<PinballCamera>()->Owner();
	// Measured from a point 2 above the ball, not from the ball itself.
	const auto distance = [&] { return std::abs(ball.Owner().Position().y + 2 - camera.Position().y); };
	// While the ball waits its body isn't simulated. The first loop therefore ends when the
	// waiting begins, the second when it ends, and the distance is read at both moments: above
	// 3.75 first, then between 2.5 and 3.75.
	ball.PutAt({0, Scenes::FindOne<PinballLevelController>()->LevelStart() + 15.6f});
	while (ball.RigidBody().IsSimulated()) game.Frame();
	CHECK(distance() > 3.75f);
	while (!ball.RigidBody().IsSimulated()) game.Frame();
	CHECK(distance() < 3.75f);
	CHECK(distance() > 2.5f);

	ball.PutAt({0, Scenes::FindOne<PinballLevelController>()->LevelStart() + 15.6f});
	while (ball.RigidBody().IsSimulated()) game.Frame();
	// The round ends while the ball still waits, and two frames must be enough to let it go.
	Scenes::FindOne<PinballView>()->EndRun();
	game.Frames(2);
	CHECK(ball.RigidBody().IsSimulated()); // it falls, instead of hanging there under the result
}

TEST_CASE("Who presses in time scores more than who presses late, and lives no shorter")
{
	const auto bad = GameRun::PlayedBy("pinball", 0), good = GameRun::PlayedBy("pinball", 1);
	CHECK(good.seconds >= bad.seconds);
	CHECK(good.score > bad.score);
}
