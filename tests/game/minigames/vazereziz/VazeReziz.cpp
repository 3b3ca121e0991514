#include "../GameRun.h"
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <game/frame/scores/HighScoreManager.h>
#include <game/minigames/vazereziz/SwingHint.h>

using namespace RadazTrovapark::VazeReziz;

namespace { glm::vec2 Middle() { return glm::vec2(Screen::Width(), Screen::Height()) / 2.f; } }

TEST_CASE("Who swings well lives and scores far more than who swings badly")
{
	const auto bad = GameRun::PlayedBy("vazereziz", 0), good = GameRun::PlayedBy("vazereziz", 1);
	CHECK(good.seconds > bad.seconds * 1.5);
	CHECK(good.score > bad.score * 1.5);
}

TEST_CASE("Each gem in a row is worth more, and a rim counts when it has been passed")
{
	using RadazTrovapark::VazeReziz::ScoreController;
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

TEST_CASE("However deep the cave gets, there is room to swing between all rocks")
{
	using RadazTrovapark::VazeReziz::Obstacle;
	using RadazTrovapark::VazeReziz::ScoreController;
	GameRun game("vazereziz");
	game.Play();
	const auto& level = *Scenes::FindOne<LevelGeneration>();
	SceneObject& ball = Scenes::FindOne<BallController>()->Owner();
	ball.Get<BallMovement>()->SetEnabled(false); // nobody swings so far
	Scenes::FindOne<SmoothFollow>()->SetCanFollow(true);
	float narrowest = 100;
	int pieces = 0;
	for (float x = 0; x < 300 * Obstacle::Width; x += 0.2f)
	{
		ball.SetPosition({x, level.HeightAt(x), 0});
		if (std::fmod(x, 10) < 0.2f) Scenes::FindOne<ScoreController>()->AddScore(ScoreController::eScoreType::TARGET_CENTER);
		game.Frame();
		for (const Obstacle* piece : level.Obstacles())
		{
			narrowest = std::min(narrowest, piece->Top().Owner().Position().y - piece->Bottom().Owner().Position().y);
			pieces = std::max(pieces, piece->Number);
		}
	}
	CHECK(pieces > 300);
	CHECK(narrowest > 5);
}

TEST_CASE("Who copies the hint's hand gets through the first swings, at once or as late as a child")
{
	for (const int late : {0, 18}) // frames
	{
		CAPTURE(late);
		GameRun game("vazereziz");
		game.Play();
		game.Seconds(1);
		SceneObject& hint = Scenes::FindOne<SwingHint>()->Owner();
		const auto& ring = *hint.GetBelow<Radaz::Sprites::RadazSprite>();
		std::vector<bool> seen(size_t(late), false);
		int frames = 0;
		for (; hint.IsActive() && frames < 1200; ++frames)
		{
			seen.push_back(ring.Color().a > 0.9f);
			const bool isHeld = seen[size_t(frames)];
			if (isHeld && !Touches::IsPointerDown()) Touches::Press(0, Middle());
			if (!isHeld) Touches::Release(0);
			game.Frame();
		}
		CHECK(frames < 1200);
		CHECK(Scenes::FindOne<BallController>()->CanPlay);
	}
}

TEST_CASE("Who only holds, or only taps, swings for a while, and not for ever: less and less long, the better he has been")
{
	using RadazTrovapark::HighScoreManager;
	for (const int down : {100000, 12}) // frames
	{
		int before = 3600;
		for (const int best : {0, 200, 1000})
		{
			CAPTURE(down);
			CAPTURE(best);
			GameRun game("vazereziz");
			if (best > 0) HighScoreManager::Instance().Save(RadazTrovapark::eGames::VEVI_DUZAD, best);
			game.Play();
			game.Seconds(0.5);
			const auto& ball = *Scenes::FindOne<BallController>();
			int frames = 0;
			for (; ball.CanPlay && frames < 3600; ++frames)
			{
				if (frames % (2 * down) == 0) Touches::Press(0, Middle());
				if (frames % (2 * down) == down) Touches::Release(0);
				game.Frame();
			}
			if (best == 0) CHECK(frames > 5 * 60);
			CHECK(frames < before);
			before = frames;
		}
	}
}

TEST_CASE("The hint's hand leaves who has crashed")
{
	GameRun game("vazereziz");
	game.Play();
	game.Seconds(1);
	const SceneObject& hint = Scenes::FindOne<SwingHint>()->Owner();
	const auto& ball = *Scenes::FindOne<BallController>();
	Touches::Press(0, Middle());
	game.Frame();
	Touches::Release(0);
	while (ball.CanPlay) game.Frame();
	CHECK(hint.IsActive());
	game.Seconds(0.3);
	CHECK_FALSE(hint.IsActive());
}
