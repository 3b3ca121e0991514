/*
 * Tests the path generator and the progression of worlds and difficulty on their own, without
 * playing a round. Path gathers the main path's tiles through the spawner's event, in the order in
 * which they are reported; the progression reports its changes to a log, which is then compared as
 * one text.
 */
#include "TestRun.h"
#include <game/minigames/vudadozaze/VudadozazePathSpawner.h>
#include <game/minigames/vudadozaze/VudadozazeProgression.h>

using namespace RadazTrovapark::Vudadozaze;

namespace
{

struct Path : Object
{
	explicit Path(int seed) : random(seed)
	{
		spawner.m_OnTileSpawned.Add(this, [this](const PathTile& tile) { if (tile.isMainPath) tiles.push_back(tile.place); });
		spawner.Init(random, VudadozazeConfig::Loaded<VudadozazeConfig>()->Data(), VudadozazeSegmentConfig::Loaded<VudadozazeSegmentConfig>()->Data().Segments);
	}

	// Declared before the spawner, so that it is still there when the spawner is destroyed.
	Radaz::SeededRandom::Random random;
	VudadozazePathSpawner spawner;
	std::vector<glm::ivec2> tiles;
};

}

TEST_CASE("The path leads on tile by tile between its limits, comes back to the middle after each segment, and is the same for the same seed")
{
	TestRun run;
	std::vector<glm::ivec2> first;
	for (const int seed : {1, 1, 2})
	{
		Path path(seed);
		path.spawner.AddDesignedSegment("MedievalStartSegment");
		for (int difficulty = 0; difficulty < 4; ++difficulty)
		{
			if (difficulty > 0) path.spawner.SetDifficulty(difficulty);
			for (int segment = 0; segment < 60; ++segment)
			{
				REQUIRE(path.spawner.GeneratePath() > 0);
				REQUIRE(path.spawner.CurrentPathEnd().x == 0);
			}
		}
		glm::ivec2 before = VudadozazePathSpawner::START_POSITION;
		for (const glm::ivec2 tile : path.tiles)
		{
			// Each tile lies one step on and one to the side, so the path never goes straight
			// ahead.
			REQUIRE(std::abs(tile.x - before.x) == 1);
			REQUIRE(tile.y == before.y + 1);
			REQUIRE(std::abs(tile.x) <= VudadozazePathSpawner::PATH_SIDE_LIMITS);
			before = tile;
		}
		// The second run repeats seed 1 and must match the first; seed 2 must not.
		if (first.empty()) first = path.tiles;
		else CHECK((path.tiles == first) == (seed == 1));
	}
}

TEST_CASE("Worlds follow each other by the length of the path and then go round; a difficulty begins beyond its threshold")
{
	VudadozazeConfigData configs;
	configs.Biomes = {{eBiome::Medieval, 0}, {eBiome::Pirate, 50}};
	configs.LoopBiomes = true;
	configs.NumberOfTilesPerLoopedBiomes = 30;
	configs.DifficultyProgressionThresholds = {20, 60};
	struct Log : Object { std::string text; } log;
	VudadozazeProgression progression;
	progression.m_OnBiomeChanged.Add(&log, [&](eBiome biome) { log.text += biome == eBiome::Pirate ? " pirates" : " castles"; });
	progression.m_OnDifficultyChanged.Add(&log, [&](int difficulty) { log.text += fmt::format(" {}", difficulty); });
	progression.Init(configs);
	for (int distance = 10; distance <= 120; distance += 10)
	{
		log.text += fmt::format(" @{}", distance);
		progression.OnPathGenerated(10);
	}
	// A world changes right at its length, 50, and then after every 30 tiles: 80, 110. A
	// difficulty waits until its threshold is exceeded: 20 shows at 30, 60 at 70.
	CHECK(log.text == " @10 @20 @30 1 @40 @50 pirates @60 @70 2 @80 castles @90 @100 @110 pirates @120");
}
