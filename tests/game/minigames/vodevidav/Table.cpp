#include "../GameRun.h"
#include <engine/device/Touches.h>
#include <game/minigames/vodevidav/VodevIdavGameController.h>
#include <game/minigames/vodevidav/VodevIdavView.h>

using namespace RadazTrovapark::VodevIdav;

namespace
{

// A round with an empty table, on which a test puts what it needs.
struct Table : GameRun
{
	VodevIdavGameController* rules = nullptr;
	VodevIdavObjectProvider* pool = nullptr;

	Table() : GameRun("vodevidav")
	{
		Play();
		rules = Scenes::FindOne<VodevIdavGameController>();
		pool = Scenes::FindOne<VodevIdavObjectProvider>();
		Clear();
	}

	void Clear()
	{
		const auto balls = rules->Balls();
		for (const auto& ball : balls) if (ball->IsInteractable()) pool->ReturnPoolBallPickup(*ball);
	}

	VodevIdavBall& Put(eBallColor color, glm::vec2 place, glm::vec2 speed = {}, int size = 1)
	{
		VodevIdavBall& ball = rules->GetPoolBall(false);
		ball.OnSpawned(color);
		ball.Owner().SetPosition({place.x, 0.5f, place.y});
		ball.Launch({speed.x, 0, speed.y});
		while (ball.Size() < size) // as it grows in play
		{
			VodevIdavBall& like = rules->GetPoolBall(false);
			like.OnSpawned(color);
			like.Owner().SetPosition(ball.Owner().Position() + glm::vec3(0.8f, 0, 0));
			like.Launch(glm::vec3(0));
			Frames(3);
		}
		return ball;
	}

	std::vector<VodevIdavBall*> InPlay() const
	{
		std::vector<VodevIdavBall*> all;
		for (const auto& ball : rules->Balls()) if (ball->IsInteractable()) all.push_back(ball);
		return all;
	}
	int Score() const { return Scenes::FindOne<VodevIdavView>()->CurrentScore(); }
};

}

TEST_CASE("Who aims at balls of the same colour scores much more than who doesn't")
{
	const auto bad = GameRun::PlayedBy("vodevidav", 0), good = GameRun::PlayedBy("vodevidav", 1);
	CHECK(bad.score > 0);
	CHECK(good.score > bad.score * 1.5);
}

TEST_CASE("Likes that touch become one, as large as both, in which the faster one goes on; others only bump")
{
	Table table;
	auto& slow = table.Put(eBallColor::RED, {0, 0});
	auto& fast = table.Put(eBallColor::RED, {0, -3}, {0, 8});
	table.Seconds(0.5);
	CHECK(table.InPlay() == std::vector{&fast});
	CHECK_FALSE(slow.IsInteractable());
	CHECK(fast.Size() == 2);
	CHECK(fast.Owner().LocalScale().x == doctest::Approx(1.26));
	CHECK(table.Score() == 5);

	table.Put(eBallColor::GREEN, {3, 0});
	table.Put(eBallColor::CYAN, {3, -3}, {0, 8});
	table.Seconds(0.5);
	CHECK(table.InPlay().size() == 3);
	CHECK(table.Score() == 5);
}
