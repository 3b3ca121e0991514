#include "../GameRun.h"
#include <game/minigames/vazereziz/ScoreController.h>

using RadazTrovapark::VazeReziz::ScoreController;

TEST_CASE("Who swings well lives and scores many times as much as who swings badly")
{
	const auto bad = GameRun::PlayedBy("vazereziz", 0), good = GameRun::PlayedBy("vazereziz", 1);
	CHECK(good.seconds > bad.seconds * 3);
	CHECK(good.score > bad.score * 5);
}

TEST_CASE("Each gem in a row is worth more, and a rim counts when it has been passed")
{
	using enum ScoreController::eScoreType;
	GameRun game("vazereziz");
	game.Play();
	auto& scores = *Scenes::FindOne<ScoreController>();
	const std::pair<ScoreController::eScoreType, int> hits[] = {{TARGET_CENTER, 20}, {TARGET_MISSED, 0}, {TARGET_EDGE, 0}, {TARGET_CENTER, 30}, {TARGET_MISSED, 0},
		{TARGET_EDGE, 0}, {TARGET_MISSED, 10}, {TARGET_CENTER, 20}, {GATE, 50}};
	for (const auto& [type, points] : hits)
	{
		const int before = scores.CurrentScore();
		scores.AddScore(type);
		CHECK(scores.CurrentScore() - before == points);
	}
}
