/*
 * Plays the cube picture game in its real scene and checks how cubes are handed out, caught,
 * blinked, carried and cheered, and in which order the pictures come. CubeStudio is built anew for
 * each test case, so each one starts with a freshly loaded and running game. Its accessors look
 * the scene's objects up at each call, which keeps them right after a case has loaded the scene
 * again. Several cases first bring the picture to a wanted state with FillUpTo, then let simulated
 * time pass and read positions or counters.
 */
#include "../GameRun.h"
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/Preferences.h>
#include <engine/core/Time.h>
#include <game/frame/benchmark/Benchmark.h>
#include <game/frame/scores/HighScoreManager.h>
#include <game/minigames/ridazedizo/RidazEdizoGameOverSequencer.h>
#include <game/minigames/ridazedizo/RidazEdizoGlobalProgressHandler.h>
#include <game/minigames/ridazedizo/RidazEdizoLevelProgressTracker.h>
#include <game/minigames/ridazedizo/ScoopMover.h>

using namespace RadazTrovapark::RidazEdizo;

namespace
{

constexpr int MostLoose = 300; // cubes that may roll about at a time

struct CubeStudio : GameRun
{
	CubeStudio() : GameRun("ridazedizo") { Play(); }

	static RidazEdizoPixelGenerator& Board() { return *Scenes::FindOne<RidazEdizoPixelGenerator>(); }
	static RidazEdizoCubeSpawner& Cubes() { return *Scenes::FindOne<RidazEdizoCubeSpawner>(); }
	static RidazEdizoLevelProgressTracker& Tracker() { return *Scenes::FindOne<RidazEdizoLevelProgressTracker>(); }
	static RidazEdizoGlobalProgressHandler& Progress() { return *Scenes::FindOne<RidazEdizoGlobalProgressHandler>(); }

	// Drops cubes into cells until so many wait.
	void FillUpTo(int left)
	{
		// Cubes that weren't caught are still counted as waiting cells, so the next pass drops
		// cubes for them again. From 225 down to 12, if all are caught, seven passes of 30 leave
		// 15 and an eighth drops the last 3.
		while (Tracker().WaitingCells() > left)
		{
			// Both lists are taken once per pass, before a cube moves, and are paired by index:
			// cube i goes to cell i.
			const auto cells = Board().GetActiveCatchers();
			const auto cubes = Cubes().LooseCubes();
			for (int i = 0; i < std::min(int(cells.size()) - left, 30); ++i)
			{
				Cubes().OnCubeHit(*cubes[size_t(i)]);
				cubes[size_t(i)]->ComeBack(cells[size_t(i)]->Owner().Position() + glm::vec3(0, 0.1f, 0));
			}
			// Gives the cubes time to fall the last 0.1 units and be caught before the cells are
			// counted again.
			Seconds(0.4);
		}
	}
};

}

TEST_CASE_FIXTURE(CubeStudio, "Each picture gets exactly as many cubes as it has cells, and never too many at a time")
{
	const auto& pictures = Resources::Need<LevelPictures>("ridazedizo/Pictures");
	CHECK(pictures.Count() == 28);
	for (int index = 0; index < pictures.Count(); ++index)
	{
		CAPTURE(pictures.NameOf(index));
		const Picture picture = pictures.Load(index);
		CHECK(picture.width == TEXTURE_DIMENSIONS);
		CHECK(picture.height == TEXTURE_DIMENSIONS);
		Board().LoadLevel(picture, index + 1);
		size_t caught = 0, most = 0;
		// OnCubePlaced may bring up further cubes, so the rounds of this loop count the cubes of
		// the whole picture, not just those that lay about at first. A picture with more than 300
		// cells can pass both checks below only if it hands its cubes out bit by bit.
		for (auto& cubes = Cubes(); !cubes.LooseCubes().empty(); ++caught)
		{
			// Measured before a cube is placed, so the first batch counts as well.
			most = std::max(most, cubes.LooseCubes().size());
			cubes.OnCubePlaced(*cubes.LooseCubes().back());
		}
		CHECK(caught == Board().GetAllCatchers().size());
		CHECK(most <= MostLoose);
	}
}

TEST_CASE_FIXTURE(CubeStudio, "A cell takes one cube, which becomes its pixel; the last 5 % blink")
{
	// The limit below depends on this number: 5 % of 225 is 11.25, so 12 waiting cells (5.3 %) are
	// still too many to blink and 11 (4.9 %) are few enough.
	REQUIRE(Tracker().WaitingCells() == 225);
	FillUpTo(12);
	CHECK(Tracker().WaitingCells() == 12);
	CHECK(Cubes().LooseCubes().size() == 12);
	CHECK(Cubes().BlinkRatio() == 0);
	FillUpTo(11);
	CHECK(Tracker().WaitingCells() == 11);
	CHECK(Cubes().BlinkRatio() > 0);
}

TEST_CASE_FIXTURE(CubeStudio, "The finished picture jumps for joy on the game-over screen")
{
	FillUpTo(0);
	SecondsUntilOver();
	Seconds(4);
	// Stays null if the screen hasn't come up; the REQUIRE ends the case before the pointer is
	// used.
	const SceneObject* shown = Scenes::FindObject("Cheering");
	REQUIRE(shown);
	CHECK(shown->Find("Figure/Jump/Hero/SmallPicture"));
}

TEST_CASE_FIXTURE(CubeStudio, "The finished picture's columns hop one after the other, until its cubes drop out of sight and the next picture is there")
{
	const SceneObject& eye = Camera::ThatShows(Layers::Default)->Owner();
	FillUpTo(0);
	SecondsUntilOver();
	Seconds(2);
	auto& payoff = Scenes::FindObject("Payoff(Clone)")->Need<RidazEdizoGameOverSequencer>();
	std::vector<const SceneObject*> cubes; // of one row, from left to right
	// Works only with a full picture, as each cell of the row is asked for the cube placed in it.
	for (const auto* cell : Board().GetAllCatchers()) if (cell->Position().y == 17) cubes.push_back(&cell->GetPlacedCube()->Owner());
	// Depth along the camera's line of sight, not the straight distance: cubes in one plane facing
	// the camera share a value wherever they are in the window, and a hop shows as a difference.
	const auto distance = [&](const SceneObject* cube) { return glm::dot(cube->Position() - eye.Position(), eye.Forward()); };
	REQUIRE(cubes.size() > 5);
	CHECK(distance(cubes.front()) == doctest::Approx(10));
	payoff.StartUnlockSkinSequence({});
	Seconds(3.1 + 0.05 * 17);
	CHECK(distance(cubes.front()) != distance(cubes.back()));
	bool isDone = false;
	payoff.StartReloadSequence([&] { isDone = true; });
	// No frame has passed since the call, so StartReloadSequence itself has to put hopping cubes
	// back to their usual depth before they fall.
	CHECK(distance(cubes.front()) == doctest::Approx(10));
	Seconds(0.6);
	CHECK(glm::dot(cubes.front()->Position() - eye.Position(), eye.Up()) < -15);
	Seconds(1);
	CHECK(isDone);
	// FillUpTo(0) had left no cell waiting, so a number above 0 means that the next picture has
	// been laid out.
	CHECK(Tracker().WaitingCells() > 0);
}

TEST_CASE_FIXTURE(CubeStudio, "A wall sleeps until the magnet comes, which takes along what it touches; whoever leaves the stage comes back")
{
	auto& magnet = *Scenes::FindOne<ScoopMover>();
	RidazEdizoCube* cube = Cubes().LooseCubes().front();
	Seconds(1);
	CHECK(cube->IsStanding());
	const glm::vec3 place = cube->Owner().Position();
	// Touches are given in pixels, so places in the world go through the camera that shows the
	// cube's layer.
	const auto pixelAt = [&](glm::vec3 there) { return glm::vec2(Camera::ThatShows(cube->Owner().Layer())->WorldToScreen(there)); };
	Engine::Touches::Press(0, pixelAt(place));
	Frames(5);
	CHECK_FALSE(cube->IsStanding());
	// Exactly once, though the magnet has been touching the cube for several frames.
	CHECK(std::count(magnet.Load().begin(), magnet.Load().end(), cube) == 1);
	Engine::Touches::Move(0, pixelAt(place + glm::vec3(1, 0, 0)));
	Frames(2);
	// The tolerance is relative to the size of the values plus 1, so it's at least 0.3 units here.
	CHECK(cube->Owner().Position().x == doctest::Approx(place.x + 1).epsilon(0.3));
	Engine::Touches::Release(0);
	Frames(2);
	CHECK(magnet.Load().empty());
	cube->ComeBack({9, 0.5f, 0});
	Cubes().OnCubeHit(*cube);
	Seconds(3);
	CHECK(std::abs(cube->Owner().Position().x) < 3);
}

TEST_CASE_FIXTURE(CubeStudio, "A cube behind the host's head comes back to the middle when the last ones blink, and not before")
{
	const Camera& camera = *Camera::ThatShows(Layers::Default);
	// The head's place is projected into the window and from there back onto the floor, which
	// gives the spot that the head hides from this camera.
	const glm::vec3 behindHead = *camera.PlaceOnFloor(glm::vec2(camera.WorldToScreen(Scenes::FindObject("HostsSize")->ToWorld({0, 0.7f, 0}))));
	// The two sides of the blinking limit. 12 has to come first, because cells only fill up.
	for (const int left : {12, 11})
	{
		FillUpTo(left);
		RidazEdizoCube& cube = *Cubes().LooseCubes().front();
		cube.ComeBack(behindHead + glm::vec3(0, 0.1f, 0));
		Seconds(0.3);
		// True on both sides when the cube has moved more than 1 unit to the right exactly in the
		// blinking round.
		CHECK((cube.Owner().Position().x > behindHead.x + 1) == (left == 11));
	}
}

TEST_CASE_FIXTURE(CubeStudio, "The magnet goes wherever the finger finds ground, up to the window's edges; above the stage it stays where it is")
{
	const auto placeAfterMoveTo = [&](float x, float y) // parts of the window
	{
		Engine::Touches::Move(0, glm::vec2(Screen::Width(), Screen::Height()) * glm::vec2(x, y));
		Frames(2);
		return Scenes::FindOne<ScoopMover>()->Owner().Position();
	};
	Engine::Touches::Press(0, glm::vec2(Screen::Width(), Screen::Height()) / 2.f);
	// The order counts: right is measured first, so the magnet stands at the left edge afterwards,
	// and the last check expects it still there.
	const glm::vec3 right = placeAfterMoveTo(0.99f, 0.7f), left = placeAfterMoveTo(0.01f, 0.7f);
	CHECK(right.x > 3);
	CHECK(left.x == doctest::Approx(-right.x));
	CHECK(placeAfterMoveTo(0.5f, 0.95f) == left);
}

TEST_CASE_FIXTURE(CubeStudio, "Weak devices make half as many physics steps, strong ones as many as everywhere")
{
	using RadazTrovapark::Benchmarking::Benchmark;
	CHECK(Time::PhysicsStep() == 0.04f); // nothing has been measured yet
	// A score that just reaches the mark already counts as strong. It has to be stored before the
	// scenes are loaded again.
	Preferences::SetInt(Benchmark::SCORE_KEY, Benchmark::MID_END_BENCHMARK);
	App::LoadFirstScene("Benchmark");
	Frames(3);
	App::LoadFirstScene("ridazedizo");
	Play();
	CHECK(Time::PhysicsStep() == 0.02f);
}

TEST_CASE_FIXTURE(CubeStudio, "New players meet the pictures in their order; then each comes once a round, and none twice in a row")
{
	std::vector<int> played;
	for (int level = 0; level < 28 * 3; ++level)
	{
		// Read before IncrementLevel, which goes on to the next picture.
		played.push_back(Progress().CurrentBag().front());
		Progress().IncrementLevel();
	}
	// Counted from 1, so 84 finished levels lead to 85.
	CHECK(Progress().Level() == 85);
	for (int level = 0; level < 28; ++level) CHECK(played[size_t(level)] == level);
	// Also covers the seams between rounds, at 27/28 and 55/56. It must run before the sort below,
	// which destroys the order played.
	CHECK(std::adjacent_find(played.begin(), played.end()) == played.end());
	// Sorted, the second round must be 0 to 27 like the first, which shows that each picture came
	// once.
	std::sort(played.begin() + 28, played.begin() + 56);
	CHECK(std::equal(played.begin(), played.begin() + 28, played.begin() + 28));

	// One entry is no number, and 99 and -1 lie outside the 28 pictures. Those three are dropped;
	// the others keep their order.
	Radaz::Saving::SaveManager::Instance().Save(RidazEdizoGlobalProgressHandler::BAG_SAVE_KEY, "3,1,frog,99,-1,2");
	Progress().Initialize();
	CHECK(Progress().CurrentBag() == std::vector{3, 1, 2});
}
