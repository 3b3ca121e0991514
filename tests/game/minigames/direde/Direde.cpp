/*
 * Tests a round of archery from the aim to the saved score. The parts are taken from the running
 * scene and driven one by one: FireArrow and OnTargetHit do without a finger, while other tests
 * press, move and release one with frames between. The time left stays at 20 until StartTime, so
 * tests that need the end of a round start the clock themselves. Handlers added to Arrived and
 * AimEnds catch where an arrow lands and when a shot is made.
 */
#include "../GameRun.h"
#include <Radaz.Saving/SaveManager.h>
#include <engine/device/Touches.h>
#include <engine/device/Window.h>
#include <game/minigames/direde/ArrowsView.h>

using namespace RadazTrovapark::Direde;

TEST_CASE("Who allows for the wind scores much more than who doesn't")
{
	const auto bad = GameRun::PlayedBy("direde", 0), good = GameRun::PlayedBy("direde", 1);
	CHECK(good.score > bad.score * 2.5);
}

TEST_CASE("Rings pay by the distance from the middle, and add time while the clock runs")
{
	GameRun game("direde");
	game.Play();
	auto* score = Scenes::FindOne<ScoreController>();
	const struct { float distance; int points; float seconds; } cases[] = {{0, 10, 2}, {0.25f, 10, 2}, {0.26f, 5, 1}, {0.5f, 3, 1}, {0.62f, 3, 1}, {0.7f, 1, 0}};
	CHECK(score->Ring(score->OnTargetHit(0)).Points == 10);
	// Before StartTime a hit pays its points but adds no seconds.
	CHECK(score->TimeLeft() == 20);
	score->StartTime();
	for (const auto& each : cases)
	{
		const float before = score->TimeLeft();
		CHECK(score->Ring(score->OnTargetHit(each.distance)).Points == each.points);
		CHECK(score->TimeLeft() - before == doctest::Approx(each.seconds));
	}
}

TEST_CASE("After four shots the wind is stronger, after the strongest it is calm again, and a new round begins calmly")
{
	GameRun game("direde");
	game.Play();
	auto* wind = Scenes::FindOne<WindController>();
	// Shots 0 to 3 have no wind, 4 to 7 have 0.2, and so on up to 0.8 for 16 to 19; with shot 20
	// it is calm again. The 25 steps end at 0.2, so there is some wind left for the new round to
	// take away.
	for (int shot = 0; shot < 25; ++shot, wind->SetNextWindDirection())
	{
		CAPTURE(shot);
		CHECK(glm::length(wind->CurrentWindDirection()) == doctest::Approx(0.2 * double(shot / 4 % 5)));
	}
	Scenes::FindOne<ScoreController>()->StartTime();
	game.SecondsUntilOver();
	CHECK(glm::length(wind->CurrentWindDirection()) > 0);
	game.Again();
	CHECK(glm::length(wind->CurrentWindDirection()) == 0);
}

TEST_CASE("The wind carries an arrow from where somebody aimed to where it says")
{
	GameRun game("direde");
	game.Play();
	auto* arrow = Scenes::FindOne<ProjectileController>();
	// Far from the place that is checked, so an arrow that never arrives fails the test.
	glm::vec2 place{9};
	arrow->Arrived.Add(arrow, [&](glm::vec2 there) { place = there; });
	arrow->FireArrow({0, 0, -9}, {-0.5f, 0.2f}, {0.4f, -0.1f});
	game.Seconds(1);
	// -0.5 + 0.4 and 0.2 - 0.1: the wind is simply added to the aim.
	CHECK(glm::distance(place, glm::vec2(-0.1f, 0.1f)) < 0.001f);
}

TEST_CASE("The aim follows the finger, and the arrow the aim, at any frame rate")
{
	const auto shoot = [](int framesPerSecond)
	{
		const auto seconds = [=](double count) { return int(count * framesPerSecond); };
		GameRun game("direde");
		game.Play();
		game.Frames(seconds(0.5), 1. / framesPerSecond);
		auto* arrow = Scenes::FindOne<ProjectileController>();
		glm::vec2 place{9};
		arrow->Arrived.Add(arrow, [&](glm::vec2 there) { place = there; });
		Touches::Press(0, {270, 480});
		game.Frames(seconds(0.2), 1. / framesPerSecond);
		Touches::Move(0, {330, 520});
		game.Frames(seconds(0.1), 1. / framesPerSecond); // the aim is still on its way
		Touches::Release(0);
		game.Frames(seconds(1), 1. / framesPerSecond);
		return place;
	};
	const glm::vec2 place = shoot(60);
	CHECK(glm::length(place) < 2);
	CHECK(glm::distance(place, shoot(30)) < 0.05f);
	CHECK(glm::distance(place, shoot(120)) < 0.05f);
}

TEST_CASE("The finger on PLAY brings the aim from the upper rim into the middle before it is at the edge, in a window of any shape")
{
	for (const glm::ivec2 window : {glm::ivec2(768, 1024), glm::ivec2(540, 960)})
	{
		Window::SetSize(window);
		GameRun game("direde");
		glm::vec2 finger{0};
		// The button is looked up while the start screen is still shown, as Play closes it right
		// after.
		game.Play([&] { finger = glm::vec2(Camera::ThatShows(Layers::Number("GUI"))->WorldToScreen(Scenes::FindObject("Play")->Position())); });
		const auto& aim = *Scenes::FindOne<TargetingController>();
		Touches::Press(0, finger);
		game.Frame();
		const float before = aim.Aim().y;
		Touches::Move(0, {finger.x, 20});
		game.Frame();
		CHECK(before - aim.Aim().y > 0.74f);
	}
}

TEST_CASE("A finger takes aim from the first moment on, and a second one changes nothing")
{
	GameRun game("direde");
	game.Play();
	int shots = 0;
	auto* aim = Scenes::FindOne<TargetingController>();
	aim->AimEnds.Add(aim, [&](glm::vec2) { ++shots; });
	Touches::Press(0, {270, 700});
	game.Frame();
	CHECK(aim->IsAiming());
	Touches::Press(1, {100, 300});
	game.Seconds(0.2);
	Touches::Release(1);
	// Only the finger that began the aim ends it; lifting the other one shoots nothing.
	game.Frame();
	CHECK(shots == 0);
	Touches::Release(0);
	game.Frame();
	CHECK(shots == 1);
}

TEST_CASE("Who hits the middle twice in a row shoots with golden arrows, until one lands elsewhere")
{
	GameRun game("direde");
	game.Play();
	auto* arrow = Scenes::FindOne<ProjectileController>();
	const auto isGolden = [&](glm::vec2 aim)
	{
		arrow->FireArrow({0, 0, -9}, aim, {0, 0});
		game.Seconds(0.7);
		return arrow->Owner().Find("Body")->Need<MeshFilter>().SharedMesh()->Name().starts_with("Golden");
	};
	// The look belongs to the arrow that is shot: the third is golden after two hits, and the
	// fourth still is, although it lands elsewhere. The one after that is plain again, which the
	// second pass and the check behind the loop show.
	for (const glm::vec2 elsewhere : {glm::vec2(0.5f, 0), glm::vec2(1.5f, 0)})
	{
		CHECK_FALSE(isGolden({0, 0}));
		CHECK_FALSE(isGolden({0, 0}));
		CHECK(isGolden({0, 0}));
		CHECK(isGolden(elsewhere));
	}
	CHECK_FALSE(isGolden({0, 0}));
}

TEST_CASE("The round ends when the time is up, also while an arrow flies: wherever it lands, it comes too late")
{
	for (const glm::vec2 aim : {glm::vec2(0, 0), glm::vec2(1.5f, 0)})
	{
		GameRun game("direde");
		game.Play();
		auto* score = Scenes::FindOne<ScoreController>();
		auto* view = Scenes::FindOne<ArrowsView>();
		view->AddScore(12);
		score->StartTime();
		while (score->TimeLeft() > 0.2f) game.Frame();
		// Shot with at most 0.2 seconds left, it is still in the air when the time is up. The
		// middle would pay 10 points and 2 seconds, yet the score stays at 12 and the clock at 0.
		Scenes::FindOne<ProjectileController>()->FireArrow({0, 0, -9}, aim, {0, 0});
		while (score->TimeLeft() > 0) game.Frame();
		CHECK_FALSE(view->IsRunning());
		game.Seconds(0.5);
		CHECK(view->CurrentScore() == 12);
		CHECK(score->TimeLeft() == 0);
		CHECK(Radaz::Saving::SaveManager::Instance().Load("ArrowsHighScore", 0) == 12);
	}
}

TEST_CASE("Who has never played is shown how to aim until the finger does it, and who has missed twice is shown it again")
{
	GameRun game("direde");
	game.Play();
	auto& hint = Scenes::FindOne<ArrowsView>()->Owner().Find("DragHint")->Need<RadazTrovapark::Hints::DragHint>();
	const auto isShown = [&] { return hint.Owner().IsActive(); };
	const auto shoot = [&](glm::ivec2 to)
	{
		Touches::Press(0, {270, 480});
		game.Seconds(0.5);
		Touches::Move(0, to);
		game.Seconds(0.5);
		Touches::Release(0);
		game.Seconds(2);
	};
	game.Seconds(1);
	CHECK(isShown());
	// This finger is held but not moved, so the hint stays. Pulling up to y 900 hides it, and the
	// second such shot brings it back.
	shoot({270, 480});
	CHECK(isShown());
	shoot({270, 900});
	CHECK_FALSE(isShown());
	shoot({270, 900});
	CHECK(isShown());
}
