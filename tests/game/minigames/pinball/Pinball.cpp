#include "../GameRun.h"
#include <game/minigames/pinball/PinballGameController.h>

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
		ball.SetPosition({0, start + 15.6f, ball.Position().z});
		for (int frame = 0; frame < 60; ++frame) game.Frame();
		REQUIRE(levels.LevelStart() == doctest::Approx(start + 16));
		CHECK(ball.Position().y > levels.LevelStart());
		CHECK(Scenes::FindOne<PinballPickupController>()->Target()->Owner().Position().y > levels.LevelStart());
	}
	CHECK(Scenes::FindAll<PinballSection>().size() == 3); // what lies below has been taken away

	SceneObject& ball = balls.MainBall()->Owner();
	ball.SetPosition({0, levels.LevelStart() + 3, ball.Position().z});
	CHECK(game.SecondsUntilOver(6) < 5);
	game.Again();
	CHECK(levels.LevelStart() == -10);
	CHECK(balls.MainBall());
}
