/*
 * Checks the tower of hexagonal blocks and the bee on it: which blocks burst, how the tower is
 * rebuilt and how a fall is scored. Tower starts a round with a fixed seed, so that cases can name
 * blocks by their place. They burst a block with OnPieceShot or lift the bee, let time pass, and
 * then compare the blocks, the score or the event that was sent.
 */
#include "../GameRun.h"
#include <game/minigames/dovozodevo/DovozOdevoBee.h>
#include <game/minigames/dovozodevo/DovozOdevoEvents.h>
#include <game/minigames/dovozodevo/DovozOdevoPiece.h>
#include <game/minigames/dovozodevo/DovozOdevoSpawnController.h>
#include <game/minigames/dovozodevo/ZovIrorConfig.h>

using namespace RadazTrovapark::DovozOdevo;
using RadazTrovapark::GameEvents::GameEventDispatcher;

namespace
{

struct Tower : GameRun
{
	Tower() : GameRun("dovozodevo") { Play(&BuildUsualOne); }

	// The order matters: the seed has to be in place before the spawner is reset and starts to
	// build, or the tower would not follow from it.
	static void BuildUsualOne()
	{
		Radaz::SeededRandom::Random always(1);
		auto* builder = Scenes::FindOne<DovozOdevoSpawnController>();
		builder->SeedRandom(always);
		builder->ResetSpawner();
		builder->StartSpawning();
	}

	static std::vector<DovozOdevoPiece*> Blocks() { return Scenes::FindAll<DovozOdevoPiece>(); }
	// Gives nullptr when no block is within 0.02 of the place, which is also how a burst block
	// shows.
	static DovozOdevoPiece* BlockAt(glm::vec3 place)
	{
		for (auto* block : Blocks()) if (glm::distance(block->Owner().Position(), place) < 0.02f) return block;
		return nullptr;
	}
	static int Score() { return Scenes::FindOne<RadazTrovapark::ScoreText>()->Number(); }
	static std::string Look()
	{
		std::vector<std::string> blocks;
		// The added 0.001 keeps tiny negative values from printing as "-0.00" where another run
		// prints "0.00". Sorting then makes the text independent of the order in which blocks are
		// found.
		for (const auto* block : Blocks()) blocks.push_back(fmt::format("{:.2f} {:.2f} {:.2f} {}", block->Owner().Position().x + 0.001f, block->Owner().Position().y + 0.001f, block->Owner().Position().z + 0.001f, block->Need<MeshFilter>().MeshToDraw()->Path()));
		std::sort(blocks.begin(), blocks.end());
		return fmt::format("{}", fmt::join(blocks, "\n"));
	}
};

}

TEST_CASE("Whoever taps below the bee lives longer and scores more than who taps wildly")
{
	const auto bad = GameRun::PlayedBy("dovozodevo", 0), good = GameRun::PlayedBy("dovozodevo", 1);
	CHECK(bad.score > 0);
	CHECK(bad.seconds < 40);
	CHECK(good.seconds > bad.seconds);
	CHECK(good.score > bad.score * 1.5);
}

TEST_CASE_FIXTURE(Tower, "A burst block lets down what stood on it, which bursts with what it lands on, and nothing else falls")
{
	const size_t before = Blocks().size();
	const glm::vec3 column(0, 0, -0.286f);
	auto* third = BlockAt(column - glm::vec3(0, 3 * HEX_HEIGHT, 0));
	REQUIRE(third);
	third->OnPieceShot();
	CHECK(Score() == ZovIrorConfig::Values().PointsPerBlockClicked);
	Seconds(2);
	// Layers 1 and 2 fall onto 4 and 5 once 3 is gone, so five blocks vanish and layer 6 stays.
	CHECK(before - Blocks().size() == 5); // itself, two from above, and as many below
	CHECK(BlockAt(column - glm::vec3(0, 6 * HEX_HEIGHT, 0)));
	CHECK(BlockAt(glm::vec3(0, -HEX_HEIGHT, 0)));
}

TEST_CASE_FIXTURE(Tower, "Each round of a visit has the same tower, however much of the last one is left")
{
	const std::string first = Look();
	for (int layer = 2; layer < 9; layer += 3) if (auto* block = BlockAt({0, float(-layer) * HEX_HEIGHT, 0})) block->OnPieceShot();
	Seconds(1);
	CHECK(Look() != first);
	Scenes::FindOne<DovozOdevoBee>()->Owner().SetPosition({3, 0, 0}); // far off, where no trigger is
	Again();
	CHECK(Look() == first);
	CHECK(Score() == 0);
}

TEST_CASE("A fall counts when the bee lies still, by layers, and one of a single layer is worth nothing")
{
	const struct { float depth; int layers; } cases[] = {{1.f, 0}, {2.f, 2}, {3.4f, 3}, {6.f, 6}};
	for (const auto& each : cases)
	{
		Tower tower;
		int layers = 0;
		Object listener;
		// The layers are summed over all events, so a fall of two that is reported twice would
		// show as 4.
		GameEventDispatcher::AddEventHandler<DovozOdevoBallScoreEvent>({&listener, [&](const DovozOdevoBallScoreEvent& fall) { layers += fall.LayersFallen; }});
		auto* bee = Scenes::FindOne<DovozOdevoBee>();
		tower.Seconds(0.5);
		bee->Owner().SetPosition(bee->Owner().Position() + glm::vec3(0, each.depth * HEX_HEIGHT, 0));
		tower.Seconds(2);
		CHECK(layers == each.layers);
	}
}
