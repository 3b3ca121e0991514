/*
 * Plays a table game in which balls of one colour merge, grow and burst, and checks its scoring,
 * clock, bombs, shots and rails. Apart from the first case, which compares two automatic players,
 * a case builds a Table: the game starts, the table is emptied, and then balls are put by hand or
 * shot with a simulated finger. The waits within a case add up, and the frames spent on growing a
 * ball or on shooting count too.
 */
#include "../GameRun.h"
#include <Radaz.Saving/SaveManager.h>
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <engine/physics3d/Physics3D.h>
#include <game/frame/cameras/SeenPlace.h>
#include <game/minigames/vodevidav/VodevIdavView.h>

using namespace RadazTrovapark::VodevIdav;

namespace
{

// A round with an empty table, on which a test puts what it needs.
struct Table : GameRun
{
	VodevIdavGameController* rules = nullptr;

	Table() : GameRun("vodevidav")
	{
		// Play has to come first, since the controller is looked up in the scene that it opens.
		Play();
		rules = Scenes::FindOne<VodevIdavGameController>();
		Clear();
	}

	// The list is built anew on each pass, because returning a ball takes it out of InPlay; the
	// loop ends by that alone.
	void Clear() { while (!InPlay().empty()) Scenes::FindOne<VodevIdavObjectProvider>()->ReturnPoolBallPickup(*InPlay().front()); }

	VodevIdavBall& Put(eBallColor color, glm::vec2 place, glm::vec2 speed = {})
	{
		// The bool asks for a bomb. The second part of place and speed is the table's z; y is up,
		// and 0.5 is where a ball rests.
		VodevIdavBall& ball = rules->GetPoolBall(color == eBallColor::BOMB);
		ball.OnSpawned(color);
		ball.Owner().SetPosition({place.x, 0.5f, place.y});
		ball.Launch({speed.x, 0, speed.y});
		return ball;
	}

	void PutLarge(eBallColor color, glm::vec2 place, int size) // grown as in play
	{
		Put(color, place);
		for (int i = 1; i < size; ++i)
		{
			// A merged ball may go on moving, so all balls in play are stopped; then the next
			// single one, put 0.9 to the left, still touches it. Size 5 takes four such additions.
			for (VodevIdavBall* ball : InPlay()) ball->Need<Body3D>().SetVelocity(glm::vec3(0));
			Put(color, place - glm::vec2(0.9f, 0));
			Frames(3);
		}
	}

	std::vector<VodevIdavBall*> InPlay() const
	{
		std::vector<VodevIdavBall*> all;
		for (const auto& ball : Scenes::FindOne<VodevIdavGameController>()->Balls()) if (ball->IsInteractable()) all.push_back(ball);
		return all;
	}

	int Score() const { return Scenes::FindOne<VodevIdavView>()->CurrentScore(); }

	// Drags from the ball that waits, by so many heights of the picture, and lets go. Answers the speed of the shot.
	glm::vec3 Shoot(glm::vec2 way)
	{
		const VodevIdavBall& ball = *rules->Cue().BallToLaunch();
		const glm::vec2 from = Camera::ThatShows(Layers::Default)->WorldToScreen(Scenes::FindOne<VodevIdavInput>()->FiringPosition());
		Touches::Press(0, from);
		Frame();
		// Both parts of way are scaled by the height: on a picture 1000 pixels high {0.4, 0} moves
		// 400 pixels sideways.
		Touches::Move(0, from + way * float(Screen::Height()));
		Frame();
		Touches::Release(0);
		Frame();
		// A ball that hasn't left the cue gives zero, by which a case can tell that no shot was
		// made.
		return ball.IsInteractable() ? ball.Velocity() : glm::vec3(0);
	}
};

}

TEST_CASE("Who aims at balls of the same colour scores more than who doesn't")
{
	const auto bad = GameRun::PlayedBy("vodevidav", 0), good = GameRun::PlayedBy("vodevidav", 1);
	CHECK(bad.score > 0);
	CHECK(good.score > bad.score * 1.25);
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
	// The cube root of 2 is about 1.26: the volume doubles, not the width.
	CHECK(fast.Owner().LocalScale().x == doctest::Approx(1.26));
	CHECK(table.Score() == 5);

	table.Clear();
	table.Put(eBallColor::GREEN, {3, 0});
	table.Put(eBallColor::CYAN, {3, -3}, {0, 8});
	table.Seconds(0.5);
	CHECK(table.InPlay().size() == 2);
	CHECK(table.Score() == 5);
}

TEST_CASE("The largest ball holds its breath and bursts once: points, two new balls, and time as soon as it has flown to the clock")
{
	Table table;
	table.PutLarge(eBallColor::RED, {0, 0}, 5);
	const int score = table.Score();
	table.Seconds(0.6);
	CHECK(table.InPlay().size() == 1);
	const float time = table.rules->TimeLeft();
	table.Seconds(0.2);
	CHECK(table.InPlay().size() == 2);
	CHECK(table.Score() == score + 25);
	CHECK(table.rules->TimeLeft() < time);
	table.Seconds(1);
	// The clock was read 1.2 seconds earlier (0.2 + 1), so it has lost 1.2 and won 6 for the
	// burst.
	CHECK(table.rules->TimeLeft() == doctest::Approx(time - 1.2 + 6).epsilon(0.01));
}

TEST_CASE("A ball that a bomb catches while it holds its breath never bursts")
{
	Table table;
	table.Put(eBallColor::BOMB, {-1.6f, 0});
	// A bomb goes off about 3 seconds after it is put. This leaves it half a second, less than the
	// largest ball holds its breath.
	table.Seconds(2.5);
	table.PutLarge(eBallColor::RED, {0, 0}, 5);
	const int score = table.Score();
	table.Seconds(2);
	CHECK(table.InPlay().empty());
	CHECK(table.Score() == score);
}

TEST_CASE("A bomb clears what lies within its ring, without points, but not the balls that wait")
{
	Table table;
	table.Put(eBallColor::BOMB, {0, -5.5f});
	table.Put(eBallColor::RED, {1.8f, -5.5f});
	auto& far = table.Put(eBallColor::GREEN, {-3, -5.5f});
	const VodevIdavBall* waiting = table.rules->Cue().BallToLaunch();
	// At 2.9 seconds all three are still there; at 3.1 the bomb and the ball 1.8 away are gone,
	// while the one 3 away stays.
	table.Seconds(2.9);
	CHECK(table.InPlay().size() == 3);
	table.Seconds(0.2);
	CHECK(table.InPlay() == std::vector{&far});
	CHECK(table.rules->Cue().BallToLaunch() == waiting);
	CHECK(table.Score() == 0);
}

TEST_CASE("The first bomb falls after its seconds, anywhere on the table")
{
	Table table;
	table.Seconds(19.9);
	CHECK(table.InPlay().empty());
	table.Seconds(0.6);
	REQUIRE(table.InPlay().size() == 1);
	const VodevIdavBall& bomb = *table.InPlay().front();
	CHECK(bomb.BallColor() == eBallColor::BOMB);
	CHECK(bomb.Owner().Position().y == doctest::Approx(0.5).epsilon(0.1));
}

TEST_CASE("A shot goes where the finger points or away from where it pulls, the farther the faster, and never far to the side")
{
	// Angle 0 points along x, 90 along z. A drag downwards is turned round: {-0.2, -0.2} shoots at
	// 45 degrees. {0.4, 0.01} would be 1.4 degrees and is held at 25, its mirror image at 155.
	// Speed runs from about 10 without a drag to about 22, which 0.28 heights already reach.
	const struct { glm::vec2 drag; float angle, speed; } cases[] = {{{0, 0.4f}, 90, 22}, {{0, -0.1f}, 90, 15}, {{-0.2f, -0.2f}, 45, 22}, {{0.4f, 0.01f}, 25, 22}, {{0.4f, -0.01f}, 155, 22}, {{0, 0}, 90, 10}};
	for (const auto& each : cases)
	{
		Table table;
		const glm::vec3 speed = table.Shoot(each.drag);
		CHECK_MESSAGE(glm::degrees(std::atan2(speed.z, speed.x)) == doctest::Approx(each.angle).epsilon(0.02), each.drag.x << " " << each.drag.y);
		CHECK_MESSAGE(glm::length(speed) == doctest::Approx(each.speed).epsilon(0.1), each.drag.x << " " << each.drag.y);
	}
}

TEST_CASE("A ball melts with its like also when that has leant on it before the shot")
{
	Table table;
	table.Seconds(1.5);
	table.Put(table.rules->Cue().BallToLaunch()->BallColor(), {0, -6.405f});
	table.Seconds(0.5);
	CHECK(table.InPlay().size() == 1);
	table.Shoot({0, 0.4f});
	table.Frames(5);
	CHECK(table.Score() == 5);
}

TEST_CASE("A shot goes straight on: it gets its like only where it touches it")
{
	const struct { float beside; int score; } cases[] = {{0.8f, 5}, {1.3f, 0}};
	for (const auto& each : cases)
	{
		Table table;
		table.Seconds(1.5);
		table.Put(table.rules->Cue().BallToLaunch()->BallColor(), {each.beside, 0});
		table.Shoot({0, 0.4f});
		table.Seconds(0.45);
		CHECK_MESSAGE(table.Score() == each.score, each.beside);
	}
}

TEST_CASE("The cue shoots again after a second and a half, also when a finger was too early")
{
	Table table;
	CHECK(glm::length(table.Shoot({0, 0.4f})) > 0);
	table.Seconds(1);
	// Too early: no ball leaves, and the wait doesn't begin again, for half a second later the
	// next shot succeeds.
	CHECK(glm::length(table.Shoot({0, 0.4f})) == 0);
	table.Seconds(0.5);
	CHECK(glm::length(table.Shoot({0, 0.4f})) > 0);
}

TEST_CASE("Bursts at the rails keep all balls on the table")
{
	Table table;
	for (int round = 0; round < 6; ++round)
	{
		table.PutLarge(eBallColor::RED, {4.4f, 5}, 5);
		table.Seconds(1.2);
	}
	CHECK(table.Score() > 6 * 25);
	table.Seconds(2);
	for (const auto* ball : table.InPlay())
	{
		const glm::vec3 place = ball->Owner().Position();
		CHECK_MESSAGE((std::abs(place.x) < 5.2f && place.z < 5.7f && place.z > -8.1f && place.y > 0.3f), place.x << " " << place.y << " " << place.z);
	}
}

TEST_CASE("Time is up after its seconds at any frame rate; the best round is kept, the next one begins anew, and gravity ends with the game")
{
	for (const int framesPerSecond : {30, 120})
	{
		Table table;
		CHECK(Physics3D::Gravity().y == -60);
		table.Put(eBallColor::RED, {0, 0});
		table.Put(eBallColor::RED, {0, -3}, {0, 8});
		table.Frames(59 * framesPerSecond, 1. / framesPerSecond);
		CHECK(table.rules->TimeLeft() == doctest::Approx(1).epsilon(0.1));
		table.Again();
		CHECK(Radaz::Saving::SaveManager::Instance().Load("MERGE_BALL_HIGHSCORE_SAVE_KEY", 0) == 5);
		CHECK(table.Score() == 0);
		// Clear ran in the constructor alone, so the new round has its own nine balls.
		CHECK(table.InPlay().size() == 9);
		CHECK(table.rules->TimeLeft() > 59);
		Scenes::FindOne<VodevIdavView>()->OnViewClosed();
		// Gravity is shared by the whole physics world, so closing the view has to put the usual
		// value back.
		CHECK(Physics3D::Gravity().y == doctest::Approx(-9.8));
	}
}
