/*
 * Checks the game of hopping onto arriving rings: timing, landing, points, input and the final
 * camera view. Some cases play whole rounds through PlayedBy, the hint's taps or a loop that jumps
 * at the right moment. Others call the hopper, the score controller or the button directly, to set
 * up landings and presses that play would rarely give. Yaws supports the frame rate case by
 * running the same stretch of time in differently long steps.
 */
#include "../GameRun.h"
#include <game/minigames/dovadivoz/DovaDivozView.h>

using namespace RadazTrovapark::DovaDivoz;

namespace
{

// Where the rings stand shortly before the first one arrives.
std::vector<float> Yaws(int framesPerSecond)
{
	GameRun game("dovadivoz");
	game.Play();
	// Multiplying before dividing keeps the count whole: 54, 108 and 216 frames at 30, 60 and 120
	// per second, which are 1.8 seconds each time.
	game.Frames(framesPerSecond * 9 / 5, 1. / framesPerSecond);
	std::vector<float> yaws;
	for (const auto* ring : Scenes::FindAll<DovaDivozPlatform>()) yaws.push_back(ring->Yaw());
	return yaws;
}

}

TEST_CASE("Who hops in time lives ten times as long as who hops late, and scores more")
{
	const auto bad = GameRun::PlayedBy("dovadivoz", 0), good = GameRun::PlayedBy("dovadivoz", 1);
	CHECK(bad.seconds < 30);
	// The cap matters when the bad player does well: 4 seconds ask for more than 40, but 20
	// seconds ask for more than 59 instead of 200.
	CHECK(good.seconds > std::min(bad.seconds * 10, 59.));
	CHECK(good.score > bad.score * 5);
}

TEST_CASE("Who hops shortly before a ring touches the hopper lands on it, however fast it comes")
{
	GameRun game("dovadivoz");
	game.Play();
	const auto& view = *Scenes::FindOne<DovaDivozView>();
	auto& hopper = *Scenes::FindOne<DovaDivozPlayerController>();
	for (int frame = 0; frame < 40 * 60; ++frame)
	{
		// The next ring is looked up anew in each frame, since it changes with every landing. A
		// negative SecondsToHop means that the moment to jump has come.
		if (const auto& next = *view.NextPlatform(); next.IsMoving() && next.SecondsToHop() < 0) hopper.Jump();
		game.Frame();
	}
	CHECK(view.IsRunning());
	CHECK(Scenes::FindOne<DovaDivozScoreController>()->CurrentPlatforms() > 40);
}

TEST_CASE("Rings come at the same moments at any frame rate")
{
	const auto yaws = Yaws(60);
	CHECK(yaws == Yaws(30));
	CHECK(yaws == Yaws(120));
}

TEST_CASE("A ring ends the round of a hopper that stands in its way, and again begins another one")
{
	GameRun game("dovadivoz");
	for (int round = 0; round < 2; ++round)
	{
		if (round == 0) game.Play(); else game.Again();
		CHECK(Scenes::FindAll<DovaDivozPlatform>().size() == 6); // five rings and the floor
		CHECK(Scenes::FindOne<DovaDivozPlayerController>()->Owner().Position() == glm::vec3(0, 0.195f, 98));
		CHECK(game.SecondsUntilOver(5) == doctest::Approx(2.05).epsilon(0.1));
		CHECK(Scenes::FindOne<DovaDivozView>()->CurrentScore() == 0);
	}
}

TEST_CASE("Who copies the hint's finger lands on the first ten rings")
{
	for (int seed = 1; seed <= 4; ++seed)
	{
		GameRun game("dovadivoz", seed);
		game.Play();
		game.Seconds(1);
		game.CopyTaps(*Scenes::FindObject("TapHint"));
		CHECK(Scenes::FindOne<DovaDivozScoreController>()->CurrentPlatforms() == 10);
	}
}

TEST_CASE("Rings that lie in line are worth more and more, and one beside them begins at 10")
{
	GameRun game("dovadivoz");
	game.Play();
	auto* hopper = Scenes::FindOne<DovaDivozPlayerController>();
	auto* view = Scenes::FindOne<DovaDivozView>();
	const auto land = [&](float yaw)
	{
		// The view hands out the next ring as const, but the test has to turn it before the
		// landing.
		auto& ring = const_cast<DovaDivozPlatform&>(*view->NextPlatform());
		ring.SetYaw(yaw);
		const int before = view->CurrentScore();
		hopper->LandedOnPlatform(ring);
		hopper->LandedOnPlatform(ring); // it jumped and fell back
		return view->CurrentScore() - before;
	};
	// A ring is compared with the one before it. The step from 0 to 5 breaks the line and gives
	// 10, from 5 to 5.9 keeps it and gives 20, and from 5.9 to -5.9 breaks it again.
	CHECK(land(0) == 20);
	CHECK(land(0) == 30);
	CHECK(land(5) == 10);
	CHECK(land(5.9f) == 20);
	CHECK(land(-5.9f) == 10);
}

TEST_CASE("No landing is worth more than 110")
{
	GameRun game("dovadivoz");
	game.Play();
	auto* scores = Scenes::FindOne<DovaDivozScoreController>();
	for (int i = 0; i < 15; ++i) scores->RaiseCombo();
	CHECK(scores->Points() == 110);
}

TEST_CASE("A held finger is one jump")
{
	GameRun game("dovadivoz");
	game.Play();
	auto* hopper = Scenes::FindOne<DovaDivozPlayerController>();
	auto* button = Scenes::FindObject("PlayArea")->Get<Radaz::UI::Components::UIButton>();
	button->OnButtonDown();
	game.Seconds(0.2);
	CHECK(hopper->Owner().Position().y > 1);
	game.Seconds(0.6);
	// No button up came in between, so this second down belongs to the same touch and must leave
	// the hopper at its standing height of 0.195.
	button->OnButtonDown(); // the finger has moved
	game.Seconds(0.2);
	CHECK(hopper->Owner().Position().y == doctest::Approx(0.195));
}

TEST_CASE("However high the tower is that the camera shows in the end, the sky fills the picture")
{
	GameRun game("dovadivoz");
	game.Play();
	Scenes::FindOne<DovaDivozCameraController>()->SetZoomToShowFloor(150);
	game.Seconds(1);
	const auto& sky = *Scenes::FindOne<RadazTrovapark::GradientSky>();
	const auto& camera = *Scenes::FindObject("SkyCamera")->Get<Camera>();
	// Without this the two checks below could pass merely because the camera had not zoomed out.
	REQUIRE(camera.orthographicSize > 10);
	const Bounds seen = sky.Get<MeshRenderer>()->WorldBounds();
	CHECK(seen.max.y > camera.Owner().Position().y + camera.orthographicSize);
	CHECK(seen.min.y < camera.Owner().Position().y - camera.orthographicSize);
}
