/*
 * Tries the cave game: its scores, the shape of the cave, the hint, the rope, the stone and what a
 * new round must clear away. The tests start a round with GameRun and then either send touches to
 * the middle of the screen or call one controller directly. Those about a crash press for a single
 * frame and let the ball go on until it can't play any more.
 */
#include "../GameRun.h"
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <game/minigames/vazereziz/SwingHint.h>

using namespace RadazTrovapark::VazeReziz;

namespace { glm::vec2 Middle() { return glm::vec2(Screen::Width(), Screen::Height()) / 2.f; } }

TEST_CASE("Who swings well lives longer and scores more than who swings badly")
{
	const auto bad = GameRun::PlayedBy("vazereziz", 0), good = GameRun::PlayedBy("vazereziz", 1);
	CHECK(good.seconds > bad.seconds * 1.2);
	CHECK(good.score > bad.score * 1.2);
}

TEST_CASE("Each gem in a row is worth more, and a rim counts when it has been passed")
{
	using RadazTrovapark::VazeReziz::ScoreController;
	using enum ScoreController::eScoreType;
	GameRun game("vazereziz");
	game.Play();
	auto& scores = *Scenes::FindOne<ScoreController>();
	// The order matters, as each hit depends on those before it. TARGET_MISSED comes when a gem is
	// passed, even one that was hit: after a centre it gives 0. A rim gives nothing at first; a
	// centre right after it takes its place and counts 30, the second in a row, but when the gem
	// is passed with the rim alone, that pays 10. It also ends the row, so the next centre is
	// worth 20 again.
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
	for (const Obstacle* piece : level.Obstacles()) CHECK(piece->Owner().Position().y == 0); // it begins flat
	Scenes::FindOne<RadazTrovapark::FollowCamera>()->SetEnabled(true);
	float narrowest = 100;
	int pieces = 0;
	// The ball is put on the cave's own height, 0.2 farther each frame, and scores a centre about
	// every ten units on the way.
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
	// Makes sure that the walk has really got so far; otherwise the narrowest gap would say
	// little.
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
		// What the ring has shown waits here for as many frames as the child is late. With 18,
		// frames 0 to 17 read the false entries put in first, and frame 18 reads what was seen in
		// frame 0. With 0, a frame reads its own entry.
		std::vector<bool> seen(size_t(late), false);
		int frames = 0, swings = 0;
		for (; hint.IsActive() && frames < 1200; ++frames)
		{
			seen.push_back(ring.Color().a > 0.9f);
			const bool isHeld = seen[size_t(frames)];
			// Presses only when no finger is down, so swings counts presses and not the frames
			// that they last.
			if (isHeld && !Touches::IsPointerDown())
			{
				Touches::Press(0, Middle());
				++swings;
			}
			if (!isHeld) Touches::Release(0);
			game.Frame();
		}
		// The loop has ended because the hint has gone, not because time was up.
		CHECK(frames < 1200);
		CHECK(swings == 5);
		CHECK(Scenes::FindOne<BallController>()->CanPlay());
	}
}

TEST_CASE("Each press shoots the rope, also right after that on PLAY, and each release lets it go")
{
	GameRun game("vazereziz");
	game.Play([&]
	{
		Touches::Press(0, Middle());
		game.Frames(4);
		Touches::Release(0);
	});
	const auto& ball = *Scenes::FindOne<BallController>();
	// The first press comes right after the one that was made inside Play, with no pause between.
	for (const bool isDown : {true, false, true, false})
	{
		if (isDown) Touches::Press(0, Middle());
		else Touches::Release(0);
		game.Seconds(0.4);
		CHECK(ball.Grapple().IsOut() == isDown);
	}
	CHECK(ball.CanPlay());
}

TEST_CASE("The stone stays where the round has ended; in the next one it goes when it is touched, and doesn't come back farther on")
{
	GameRun game("vazereziz");
	game.Play();
	const auto& pieces = Scenes::FindOne<LevelGeneration>()->Obstacles();
	auto& stone = *Scenes::FindOne<TombstoneController>();
	stone.PlaceDeathTombstone(*pieces[7]);
	const glm::vec3 place = stone.Owner().Position();
	// Asking for another piece must not move a stone that was placed by a crash in this round.
	stone.PlacePrevTombstone(*pieces[9]);
	CHECK(stone.Owner().Position() == place);
	stone.Reset();
	stone.PlacePrevTombstone(*pieces[7]);
	// The stone's own place is touched, so it is done for this round, and the piece asked for next
	// is refused.
	stone.Test(place);
	stone.PlacePrevTombstone(*pieces[9]);
	CHECK(stone.Owner().Position() == place);
}

TEST_CASE("What the last round has left behind is gone: each gem that counts is seen, and there is no gate yet")
{
	GameRun game("vazereziz");
	game.Play();
	auto& level = *Scenes::FindOne<LevelGeneration>();
	SceneObject& camera = Scenes::FindOne<RadazTrovapark::FollowCamera>()->Owner();
	for (int round = 0; round < 30; ++round)
	{
		camera.Move({5, 0, 0}); // each gets a little farther
		game.Frames(2);
		// The gate stands across x = 1, and {9, 0} is beyond it, so Test would notice one that
		// outlived the reset.
		level.NextGate->Place({1, 5, 0}, {1, -5, 0});
		level.ResetLevel();
		for (const auto& piece : level.Obstacles()) if (const Target* gem = piece->GetCurrentTarget()) CHECK(gem->Owner().IsActive());
		CHECK_FALSE(level.NextGate->Test({9, 0}));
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
	while (ball.CanPlay()) game.Frame();
	// At the moment of the crash the hand is still there; it goes a little later.
	CHECK(hint.IsActive());
	game.Seconds(0.3);
	CHECK_FALSE(hint.IsActive());
}

TEST_CASE("Who has crashed fades away, and is there again in the next round")
{
	GameRun game("vazereziz");
	game.Play();
	const auto& ball = *Scenes::FindOne<BallController>();
	const auto& body = *ball.Owner().Find("Moves/Figure/explorer-body")->Get<Radaz::Sprites::RadazSprite>();
	Touches::Press(0, Middle());
	game.Frame();
	Touches::Release(0);
	while (ball.CanPlay()) game.Frame();
	CHECK(body.Alpha() == 1);
	game.Seconds(1.25); // before the game-over screen covers him
	CHECK(body.Alpha() == 0);
	game.Again();
	CHECK(body.Alpha() == 1);
}
