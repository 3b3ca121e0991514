/*
 * Plays a game in which marbles push each other off discs, and checks the points, the way from
 * disc to disc, the lunging rival and the finger's push. The cases let a GameRun settle for 0.7
 * seconds and then either move marbles by hand, to bring about a fall or a stand without a fight,
 * or drag a simulated finger.
 */
#include "../GameRun.h"
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <game/minigames/zezidadedi/ZeziDadediGameController.h>

using namespace RadazTrovapark::ZeziDadedi;

TEST_CASE("Whoever pushes at the rival gets on, and the better the more")
{
	const auto bad = GameRun::PlayedBy("zezidadedi", 0), good = GameRun::PlayedBy("zezidadedi", 1);
	CHECK(bad.score > 0);
	CHECK(good.score > bad.score * 2);
}

TEST_CASE("A rival that falls is a point and the way to the next disc, but not after the player has fallen")
{
	GameRun game("zezidadedi");
	const auto drop = [](const Component& marble) { marble.Owner().SetPosition(marble.Owner().Position() + glm::vec3(0, -3, 0)); };
	game.Play();
	auto* rules = Scenes::FindOne<ZeziDadediGameController>();
	game.Seconds(0.7);
	for (int score = 1; score <= 11; ++score) // more than there are discs
	{
		drop(*rules->Opponent());
		game.Seconds(1.3);
		CHECK(rules->CurrentScore() == score);
		// Discs lie 3 apart in z and alternate in x: the third point leads to (1, 0, 9), the
		// fourth to (0, 0, 12).
		CHECK(rules->CurrentArena().Owner().Position() == glm::vec3(score % 2, 0, 3 * score));
		CHECK(rules->Opponent()->Owner().Position().z == doctest::Approx(3 * score).epsilon(0.2));
	}
	// Held from before the player falls, so that it is this rival that drops afterwards.
	const auto* rival = rules->Opponent();
	drop(rules->Player());
	game.Frames(2);
	drop(*rival);
	game.Seconds(0.3);
	CHECK(rules->CurrentScore() == 11);

	game.Again();
	CHECK(rules->CurrentScore() == 0);
	CHECK(rules->CurrentArena().Owner().Position() == glm::vec3(0));
}

TEST_CASE("Whoever lunges waits where it stands, but not in the air")
{
	GameRun game("zezidadedi");
	game.Play();
	game.Seconds(0.7);
	auto* dasher = Scenes::FindOne<ZeziDadediPool>()->Get(ZeziDadediBaseAI::AIType::Dash);
	bool hasFallen = false;
	dasher->Owner().SetActive(true);
	dasher->Owner().SetPosition({1, 0.25f, 3}); // alone on the next disc
	dasher->OnStart(Scenes::FindOne<ZeziDadediGameController>()->CurrentArena().Challenger(), {dasher, [&](ZeziDadediBaseAI&) { hasFallen = true; }});
	dasher->Need<Body3D>().SetVelocity({2, 0, 0});
	game.Seconds(0.5);
	// At a steady speed of 2 it would be 1 further after half a second; it stops itself instead.
	CHECK(dasher->Owner().Position().x == doctest::Approx(1).epsilon(0.05));
	// This is beyond the disc's edge. Were it held in place here as well, it would hang in the air
	// and never report a fall.
	dasher->Owner().SetPosition({2.2f, 0.25f, 3});
	game.Seconds(0.8);
	CHECK(hasFallen);
}

TEST_CASE("A finger pushes the marble as far at any frame rate")
{
	const auto pushed = [](int framesPerSecond)
	{
		GameRun game("zezidadedi");
		game.Play();
		game.Seconds(0.7);
		const auto& marble = Scenes::FindOne<ZeziDadediGameController>()->Player();
		const glm::vec3 start = marble.Owner().Position();
		const glm::vec2 middle = glm::vec2(Screen::Width(), Screen::Height()) / 2.f;
		Touches::Press(0, middle);
		game.Frames(1, 1. / framesPerSecond);
		const int frames = framesPerSecond / 10;
		for (int i = 1; i <= frames; ++i)
		{
			// A tenth of the picture's width in a tenth of a second: 3 frames at 30 a second, 6 at
			// 60, 12 at 120.
			Touches::Move(0, middle + glm::vec2(0.2f * middle.x * float(i) / float(frames), 0));
			game.Frames(1, 1. / framesPerSecond);
		}
		Touches::Release(0);
		game.Frames(framesPerSecond / 5, 1. / framesPerSecond);
		return marble.Owner().Position().x - start.x;
	};
	const float usual = pushed(60);
	CHECK(usual > 0.05f);
	CHECK(pushed(30) == doctest::Approx(usual).epsilon(0.15));
	CHECK(pushed(120) == doctest::Approx(usual).epsilon(0.15));
}
