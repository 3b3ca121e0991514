#include "../GameRun.h"
#include <Radaz.Saving/SaveManager.h>
#include <game/frame/scores/HighScoreManager.h>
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

	// Drops a loose cube right into a cell that waits.
	static RidazEdizoCube* DropOne()
	{
		RidazEdizoCube* cube = Cubes().LooseCubes().front();
		Cubes().OnCubeHit(*cube);
		cube->ComeBack(Board().GetActiveCatchers().front()->Owner().Position() + glm::vec3(0, 0.1f, 0));
		return cube;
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
		for (; !Cubes().LooseCubes().empty(); ++caught)
		{
			most = std::max(most, Cubes().LooseCubes().size());
			Cubes().OnCubeCaught(*Cubes().LooseCubes().back());
			Cubes().OnCubePlaced();
		}
		CHECK(caught == Board().GetAllCatchers().size());
		CHECK(most <= MostLoose);
	}
}

TEST_CASE_FIXTURE(CubeStudio, "A cell takes one cube, which becomes its pixel; the last few blink")
{
	const int cells = Tracker().WaitingCells();
	RidazEdizoBlockCatcher* cell = Board().GetActiveCatchers().front();
	RidazEdizoCube* cube = DropOne();
	Seconds(0.5);
	CHECK(cell->GetPlacedCube() == cube);
	CHECK(cube->IsPlaced());
	CHECK(Tracker().WaitingCells() == cells - 1);
	while (Tracker().WaitingCells() > 12)
	{
		DropOne();
		Seconds(0.3);
	}
	CHECK(Cubes().BlinkRatio() == 0); // of 225 cells
	DropOne();
	Seconds(0.5);
	CHECK(Cubes().BlinkRatio() > 0);
}

TEST_CASE_FIXTURE(CubeStudio, "A wall sleeps until the magnet comes, which takes along what it touches; whoever leaves the stage comes back")
{
	auto& magnet = *Scenes::FindOne<ScoopMover>();
	RidazEdizoCube* cube = Cubes().LooseCubes().front();
	Seconds(1);
	CHECK(cube->IsStanding());
	cube->ComeBack({9, 0.5f, 0});
	Cubes().OnCubeHit(*cube);
	Seconds(3);
	CHECK(std::abs(cube->Owner().Position().x) < 3);
	CHECK(magnet.Load().empty());
}

TEST_CASE_FIXTURE(CubeStudio, "New players meet the pictures in their order; then each comes once a round, and none twice in a row")
{
	std::vector<int> played;
	for (int level = 0; level < 28 * 3; ++level)
	{
		played.push_back(Progress().CurrentBag().front());
		Progress().IncrementLevel();
	}
	CHECK(Progress().Level() == 85);
	for (int level = 0; level < 28; ++level) CHECK(played[size_t(level)] == level);
	CHECK(std::adjacent_find(played.begin(), played.end()) == played.end());
	std::sort(played.begin() + 28, played.begin() + 56);
	CHECK(std::equal(played.begin(), played.begin() + 28, played.begin() + 28));

	Radaz::Saving::SaveManager::Instance().Save(RidazEdizoGlobalProgressHandler::BAG_SAVE_KEY, "3,1,frog,99,-1,2");
	Progress().Initialize();
	CHECK(Progress().CurrentBag() == std::vector{3, 1, 2});
}
