#include "../GameRun.h"
#include <game/minigames/zezidadedi/ZeziDadediGameController.h>

using namespace RadazTrovapark::ZeziDadedi;

TEST_CASE("Who sees the edge lives ten times as long as who doesn't, and pushes more rivals off")
{
	const auto bad = GameRun::PlayedBy("zezidadedi", 0), good = GameRun::PlayedBy("zezidadedi", 1);
	CHECK(bad.seconds < 20);
	CHECK(good.seconds > std::min(bad.seconds * 10, 59.));
	CHECK(good.score > bad.score * 5);
}

TEST_CASE("A rival that falls is a point and the way to the next disc, but not after the player has fallen")
{
	GameRun game("zezidadedi");
	const auto drop = [](const Component& marble) { marble.Owner().SetPosition(marble.Owner().Position() + glm::vec3(0, -3, 0)); };
	game.Play();
	auto* rules = Scenes::FindOne<ZeziDadediGameController>();
	game.Seconds(0.7);
	for (int score = 1; score <= 6; ++score) // more than there are discs
	{
		drop(*rules->Opponent());
		game.Seconds(1.3);
		CHECK(rules->CurrentScore() == score);
		CHECK(rules->CurrentArena().Owner().Position() == glm::vec3(score % 2, 0, 3 * score));
		CHECK(rules->Opponent()->Owner().Position().z == doctest::Approx(3 * score).epsilon(0.2));
	}
	const auto* rival = rules->Opponent();
	drop(rules->Player());
	game.Frames(2);
	drop(*rival);
	game.Seconds(0.3);
	CHECK(rules->CurrentScore() == 6);

	game.Again();
	CHECK(rules->CurrentScore() == 0);
	CHECK(rules->CurrentArena().Owner().Position() == glm::vec3(0));
}
