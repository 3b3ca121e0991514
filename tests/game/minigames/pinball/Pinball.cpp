#include "../GameRun.h"
#include <game/minigames/pinball/PinballGameController.h>

using namespace RadazTrovapark::Pinball;

TEST_CASE("The hatch leads the ball and its target into the next level, and whoever falls past the flippers is lost")
{
	GameRun game("pinball");
	game.Play();
	game.Seconds(2); // beginners try the buttons first
	auto& levels = *Scenes::FindOne<PinballLevelController>();
	auto& balls = *Scenes::FindOne<PinballBallController>();
	for (int level = 0; level < 15; ++level) // all of them, and some again
	{
		const float start = levels.LevelStart();
		SceneObject& ball = balls.MainBall()->Owner();
		ball.SetPosition({0, start + 15.6f, ball.Position().z});
		for (int frame = 0; frame < 60; ++frame) game.Frame();
		REQUIRE(levels.LevelStart() == doctest::Approx(start + 16));
		CHECK(ball.Position().y > levels.LevelStart());
		CHECK(Scenes::FindOne<PinballPickupController>()->Target()->Owner().Position().y > levels.LevelStart());
	}
	CHECK(Scenes::FindAll<PinballSection>().size() == 3); // what lies below has been taken away

	int lost = 0;
	for (; !GameRun::IsShown("GAME_OVER_VIEW") && lost < 10; ++lost)
	{
		balls.MainBall()->PutAt({0, levels.LevelStart() + 3});
		game.Seconds(3);
	}
	const bool hasPoints = Scenes::FindOne<PinballGameController>()->CurrentScore() > 0; // else others come, to begin with
	CHECK(lost == (hasPoints ? 1 : 4));
	game.Again();
	CHECK(levels.LevelStart() == -10);
	game.Seconds(2);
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
	REQUIRE(balls.MainBall());
	CHECK(height() == doctest::Approx(flippers).epsilon(0.05));
}

TEST_CASE("No target is in the way of a ball that comes down, the first one or another: nobody gets a point for that")
{
	GameRun game("pinball");
	game.Play();
	auto& balls = *Scenes::FindOne<PinballBallController>();
	const auto& targets = *Scenes::FindOne<PinballPickupController>();
	for (int ball = 0; ball < 3; ++ball)
	{
		while (!balls.MainBall()) game.Frame();
		CHECK_FALSE(targets.Target());
		while (!targets.Target()) game.Frame();
		CHECK(balls.MainBall()->Owner().Position().y - Scenes::FindOne<PinballLevelController>()->LevelStart() < 7);
		balls.MainBall()->PutAt({0, -8});
		while (balls.MainBall() && !balls.MainBall()->AwaitingRemoval()) game.Frame();
		while (balls.MainBall() && balls.MainBall()->AwaitingRemoval()) game.Frame();
	}
}

TEST_CASE("A hatch stays shut until as many targets are hit as it has lamps: one at first, then two")
{
	GameRun game("pinball");
	game.Play();
	while (!Scenes::FindOne<PinballPickupController>()->Target()) game.Frame();
	auto& levels = *Scenes::FindOne<PinballLevelController>();
	const auto throwUp = [&]
	{
		PinballBall& ball = *Scenes::FindOne<PinballBallController>()->MainBall();
		ball.PutAt({0, levels.LevelStart() + 14});
		ball.RigidBody().SetVelocity({0, 25});
		game.Frames(6);
	};
	const auto holdStill = [&] // or it may fall onto a target by itself
	{
		PinballBall& ball = *Scenes::FindOne<PinballBallController>()->MainBall();
		const glm::vec2 place = ball.Owner().Position();
		for (int frame = 0; frame < 30; ++frame, game.Frame()) ball.PutAt(place);
	};
	for (const int targets : {1, 2})
	{
		const float start = levels.LevelStart();
		for (int hit = 0; hit < targets; ++hit)
		{
			throwUp();
			CHECK(levels.LevelStart() == start);
			Scenes::FindOne<PinballPickupController>()->Target()->OnCollected();
		}
		throwUp();
		CHECK(levels.LevelStart() > start);
		holdStill(); // the camera follows
	}
}

TEST_CASE("Who presses in time lives longer than who presses late, and scores more")
{
	const auto bad = GameRun::PlayedBy("pinball", 0), good = GameRun::PlayedBy("pinball", 1);
	CHECK(good.seconds > bad.seconds);
	CHECK(good.score > bad.score);
}
