/*
 * Checks the game of sliding a slab past saws to free pieces for a picture. Levels are chosen
 * through the saved level number, so GoToLevel writes it before loading, and a win shows as a
 * higher number. Some cases solve levels on paper with SlabRoute or play them with the autopilot.
 * Others move the slab through touches, Move or MoveBy and look at its goal, its remaining blocks
 * or the blocks in the picture.
 */
#include "../GameRun.h"
#include <Radaz.Saving/SaveManager.h>
#include <engine/device/Touches.h>
#include <game/minigames/ravozuza/SlabRoute.h>

using namespace RadazTrovapark::RavoZuza;
using Cells = std::vector<glm::ivec2>;

namespace
{

// Looks the controller up on every call, so no reference outlives the GameRun it came from.
RavoZuzaGameController& Controller() { return *Scenes::FindOne<RavoZuzaGameController>(); }
void GoToLevel(int level)
{
	Radaz::Saving::SaveManager::Instance().Save(RavoZuzaGameController::LEVEL_SAVE_KEY, level);
	Controller().LoadLevel();
}

// Blocks that are left when no way leads to a cut any more.
size_t LeftOf(const RavoZuzaLevelData& level, const RavoZuzaStageData& stage)
{
	Cells piece = stage.PuzzlePiece().PieceBlocks(), blocks = stage.SlabCells();
	// The piece's cells are relative to its own start and have to be moved to where the slab's
	// cells are.
	for (glm::ivec2& cell : piece) cell += stage.PuzzleStart();
	const SlabRoute route(level, piece);
	for (Cells way{{0, 0}}; !blocks.empty();)
	{
		// The old way's last cell is read before the new way replaces it, so each search goes on
		// from the last cut. An empty way means that no cut can be reached, and the blocks left
		// then are the result.
		way = route.ToNextCut(way.back(), blocks);
		if (way.empty()) break;
		blocks = route.LeftAt(way.back(), blocks);
	}
	return blocks.size();
}

// Levels won in a row, each played for the first time.
int WinsOf(float skill, int first, int last)
{
	int wins = 0;
	for (int level = first; level <= last; ++level)
	{
		GameRun game("ravozuza", level + 1);
		GoToLevel(level);
		game.Play();
		RadazTrovapark::Autopilot::Start(skill);
		game.SecondsUntilOver(150);
		// The saved number passes this level only through a win. A lost level adds 0, so the sum
		// counts the wins.
		wins += Radaz::Saving::SaveManager::Instance().Load(RavoZuzaGameController::LEVEL_SAVE_KEY, 0) > level;
	}
	return wins;
}

}

TEST_CASE("Every piece of every level can be freed")
{
	GameRun game("ravozuza");
	for (int level = 0; level < RavoZuzaGameController::MAX_LEVELS; ++level)
	{
		GoToLevel(level);
		for (const auto& stage : Controller().Level().Stages())
		{
			CAPTURE(level);
			CAPTURE(stage->Name());
			CHECK(LeftOf(Controller().Level(), *stage) == 0);
		}
	}
}

TEST_CASE("After the last level all come again in an order that every device has")
{
	TestRun run;
	std::set<int> seen;
	for (int level = 10; level < 20; ++level) seen.insert(RavoZuzaGameController::TemplateOf(level));
	// Ten different templates in ten levels mean that none is repeated before all have come.
	CHECK(seen.size() == 10);
	CHECK(RavoZuzaGameController::TemplateOf(3) == 3);
	CHECK(RavoZuzaGameController::TemplateOf(20) == RavoZuzaGameController::TemplateOf(10));
}

TEST_CASE("A slow drag that slants a little slides the slab to the side only")
{
	GameRun game("ravozuza");
	game.Play();
	const glm::vec2 start{100, 300}, way{190, 69};
	Touches::Press(0, start);
	for (int frame = 0; frame <= 60; ++frame)
	{
		Touches::Move(0, start + way * (float(frame) / 60));
		game.Frame();
	}
	Touches::Release(0);
	game.Seconds(0.5);
	const glm::vec3 place = Controller().Slide().Owner().LocalPosition();
	CHECK(place.x > 3);
	CHECK(place.z == 0);
}

TEST_CASE("A drag moves the slab by whole cells along one side, and not beyond its places")
{
	GameRun game("ravozuza");
	game.Play();
	RavoZuzaMovementController& slide = Controller().Slide();
	const glm::vec2 cell(28);
	// Each drag starts from the goal before it. 20 is less than a cell of 28 but rounds to one,
	// and the longer side decides, with a tie going up or down. From 4, ten cells would lead to
	// 14, so the drag is refused whole instead of stopping at 13, which nine cells then reach. In
	// the same way 17 cells down from -1 are refused and 16 lead to -17.
	const std::pair<glm::vec2, glm::ivec2> drags[]{
		{{20, 19}, {1, 0}}, {{-20, -20}, {1, -1}}, {{3 * cell.x, 0}, {4, -1}}, {{10 * cell.x, 0}, {4, -1}}, {{9 * cell.x, 0}, {13, -1}}, {{0, -17 * cell.y}, {13, -1}}, {{0, -16 * cell.y}, {13, -17}},
	};
	for (const auto& [drag, goal] : drags)
	{
		CAPTURE(goal);
		slide.Move(drag);
		CHECK(slide.Goal() == goal);
	}
}

TEST_CASE("A saw that meets the piece ends the level, however long a frame takes; what is cut off crumbles first")
{
	for (const double frame : {1 / 120., 1 / 30., 0.5})
	{
		CAPTURE(frame);
		GameRun game("ravozuza");
		game.Play();
		const size_t whole = Controller().Slab().BlocksOnShape().size();
		Controller().Slide().MoveBy({0, 4});
		// About one second in each case, so that the slab arrives even when a frame takes half a
		// second.
		game.Frames(int(1 / frame), frame);
		Controller().Slide().MoveBy({4, 0});
		game.Frames(int(1 / frame), frame);
		CHECK(Controller().Slab().BlocksOnShape().size() < whole);
		CHECK(!GameRun::IsShown("GAME_OVER_VIEW"));
		// The last moves cut off only spare blocks; this one takes the piece itself into the saw.
		Controller().Slide().MoveBy({0, 3});
		CHECK(game.SecondsUntilOver() < 5);
		CHECK(Radaz::Saving::SaveManager::Instance().Load(RavoZuzaGameController::LEVEL_SAVE_KEY, 0) == 0);
		game.Again();
		CHECK(Controller().Slab().BlocksOnShape().size() == whole);
	}
}

TEST_CASE("A piece that a saw has bitten is whole again in the picture")
{
	GameRun game("ravozuza");
	game.Play();
	RavoZuzaStageData& stage = *Controller().Level().Stages().at(1);
	const auto shownBlocks = [&] { return std::ranges::count_if(stage.PuzzlePiece().Owner().GetAllBelow<MeshFilter>(true), [](const MeshFilter* block) { return block->Owner().IsActive(); }); };
	const auto whole = shownBlocks();
	stage.PuzzlePiece().HideBlock({0, 0});
	CHECK(shownBlocks() == whole - 1);
	stage.HideStage();
	CHECK(shownBlocks() == whole);
}

TEST_CASE("Blocks that no stage frees are in the picture from the start, and lie flat before a gap")
{
	GameRun game("ravozuza");
	game.Play();
	// Copied before AddFile, because the root that comes first afterwards is put in front of this
	// old list. Level 5 is then found in the new root, and all else still in the old ones.
	std::vector<std::filesystem::path> roots = AssetFiles::Roots(); // for the blocks
	const std::string empty = "........... ........... ........... ........... ........... ";
	game.AddFile("templates/ravozuza/Level_5.xml", R"(<template uses="RadazTrovapark.RavoZuza"><object>
		<RavoZuzaLevelData m_LevelStages="#stage" m_Puzzle=")" + empty + "....AB..... ....C......" + empty.substr(11) + R"("/>
		<object id="stage"><RavoZuzaStageData m_Corner="9 12" m_PuzzleCenterPiece="4 5" m_Cells="#C#"/></object></object></template>)");
	roots.insert(roots.begin(), AssetFiles::Roots().front());
	AssetFiles::SetRoots(roots);
	GoToLevel(5);
	const auto blocks = Controller().Level().Owner().Find("GenericPuzzle")->GetAllBelow<MeshFilter>();
	REQUIRE(blocks.size() == 2);
	// The stage frees the centre at column 4, row 5, which is A, so B and C are there from the
	// start. C lies in the row below A and must be flat before that gap, while B stands beside it
	// at full height.
	CHECK(CellOf(blocks[0]->Owner().Position()) == glm::vec2(11, 42));
	CHECK(blocks[0]->Owner().LocalScale().y < 1);
	CHECK(CellOf(blocks[1]->Owner().Position()) == glm::vec2(12, 43));
	CHECK(blocks[1]->Owner().LocalScale().y == 1);
}

TEST_CASE("A level is done as soon as its last piece is free, also for who goes home while that flies")
{
	GameRun game("ravozuza");
	game.Play();
	RadazTrovapark::Autopilot::Start(1);
	const auto isLast = [] { return Controller().CurrentStage() + 1 == Controller().Level().Stages().size(); };
	const auto isLastFree = [&] { return isLast() && Controller().IsAnimatingPiece(); };
	const auto flatBlocks = [] { return std::ranges::count_if(Controller().Level().Stages().at(1)->PuzzlePiece().Owner().GetAllBelow<MeshFilter>(true), [](const MeshFilter* block) { return block->Owner().LocalScale().y < 1; }); };
	for (int frame = 0; frame < 60 * 60 && !isLast(); ++frame) game.Frame();
	CHECK(flatBlocks() == 4); // or they would hide the gap behind them
	for (int frame = 0; frame < 60 * 60 && !isLastFree(); ++frame) game.Frame();
	REQUIRE(isLastFree());
	// The piece is still flying here, so the win has been saved before the animation ends.
	CHECK(Radaz::Saving::SaveManager::Instance().Load(RavoZuzaGameController::LEVEL_SAVE_KEY, 0) == 1);
	game.Seconds(0.6);
	CHECK(flatBlocks() == 0);
}

TEST_CASE("Who looks where the piece goes wins every level, and who doesn't the first ones")
{
	CHECK(WinsOf(1, 0, 9) == 10);
	CHECK(WinsOf(0, 0, 2) >= 2);
	// Seven levels are played here, so the player who doesn't look has to lose at least one of
	// them.
	CHECK(WinsOf(0, 3, 9) < 7);
}
