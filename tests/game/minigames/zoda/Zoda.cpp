/*
 * Plays a puzzle in which a chosen colour is poured over connected discs, and checks levels,
 * floods, the choice of colours and the handling of fingers. The solver, Flood, runs on the level
 * files to prove them solvable and on a live board to supply moves. Cases reach the board either
 * directly, through ChangeColor and a disc's touch method, or by simulated fingers, whose
 * positions come from the camera that shows the target. To enter a later level, they set the
 * current number and then call UpdateLevel.
 */
#include "../GameRun.h"
#include <engine/device/Touches.h>
#include <engine/drawing/Camera.h>
#include <engine/files/FileAccess.h>
#include <game/minigames/zoda/ZodaView.h>
#include <game/minigames/zoda/flood/Flood.h>

using namespace RadazTrovapark::Zoda;

namespace
{

// The level that a player has reached, who began with the first one.
int ZodaLevelAfter(double seconds, float skill)
{
	GameRun game("zoda");
	game.PlayLevels(seconds, skill);
	return *ZodaView::CurrentLevelNumber;
}

void Pour(NodeController& board, int colour, int cell)
{
	board.ChangeColor(colour);
	// Hands the touch to the disc itself, past camera and fingers. The colour has to be chosen
	// first, since the touch pours the one selected.
	board.Nodes()[size_t(cell)]->OnTouchBegan({});
}

}

TEST_CASE("Every level can be solved in the moves that it allows")
{
	using RadazTrovapark::Zoda::Level;
	for (int number = 1; number <= 60; ++number)
	{
		CAPTURE(number);
		const auto level = FromJson<Level>(JsonValue::Read(ReadTextFile(fmt::format("assets/Configs/ZodaLevels/Level_{}.json", number))));
		REQUIRE(level.States.size() == Level::Columns * Level::Rows);
		const size_t moves = Flood(level.States, Level::Rows).Solve(12).size();
		// An empty answer would pass the comparison below without being a solution.
		CHECK(moves > 0);
		CHECK(moves <= size_t(level.RequiredMoves));
	}
}

TEST_CASE("A flood reaches all that hangs together, however long a frame takes and however quick the fingers are")
{
	using RadazTrovapark::Zoda::Level;
	for (const double frame : {1 / 120., 1 / 60., 0.5})
	{
		CAPTURE(frame);
		GameRun game("zoda");
		game.Play();
		game.Seconds(0.1);
		auto& board = *Scenes::FindOne<NodeController>();
		CHECK(board.GetColor(eNodeStates::STATE_1) != board.GetColor(eNodeStates::STATE_2));
		int movesDone = 0;
		board.m_OnMoveDone.Add(&board, [&](bool) { ++movesDone; });
		Pour(board, 0, 1);  // the heart's surroundings take its colour
		// Two seconds in all: 240 frames, 120, or just 4 of half a second.
		game.Frames(int(2 / frame), frame);
		CHECK(movesDone == 1);
		CHECK(*ZodaView::CurrentLevelNumber == 1);
	}
	GameRun game("zoda");
	game.Play();
	game.Seconds(0.1);
	auto& board = *Scenes::FindOne<NodeController>();
	*ZodaView::CurrentLevelNumber = 3;
	Scenes::FindOne<ZodaView>()->UpdateLevel();
	board.EnabledTaps(true);
	// Solved before the first pour: the moves fit together only if each finds the board as the one
	// before leaves it, although no frame passes between them.
	const auto way = Flood(board.States(), Level::Rows).Solve(12);
	REQUIRE(way.size() > 1);
	for (const auto move : way) Pour(board, move.colour, move.cell); // all in one frame
	// (c + 1) % 2 differs from c for every colour number: 2 gives 1, 3 gives 0. The surf must
	// still end in the colour of the last pour.
	board.ChangeColor((way.back().colour + 1) % 2); // before the last flood has come to its end
	game.Seconds(1);
	CHECK(*ZodaView::CurrentLevelNumber == 4);
	CHECK(Scenes::FindObject("Surf")->Get<Radaz::Sprites::RadazSprite>()->Color() == board.GetColor(eNodeStates(way.back().colour)));
}

TEST_CASE("Who opens the game says by a bool, too, whether moves are counted")
{
	for (const bool isInfinite : {true, false})
	{
		GameRun game("dozevorez");
		game.Play();
		Radaz::Flow::FlowManager::Instance().TriggerAction("GO_TO_DAVAREZ", Parameters::Make({{ZodaView::PARAM_KEY_INFINITE_MODE_ENABLED, isInfinite}}));
		game.Play();
		CHECK(*Scenes::FindOne<ZodaView>()->GameKey() == (isInfinite ? RadazTrovapark::eGames::DAVAREZ : RadazTrovapark::eGames::DAVAREZ_EX));
	}
}

TEST_CASE("A finger between two pots chooses the nearer one")
{
	GameRun game("zoda");
	game.Play();
	game.Seconds(0.1);
	const auto& board = *Scenes::FindOne<NodeController>();
	std::vector<const ColourChangeButton*> pots;
	for (const auto& pot : board.ColorButtons()) if (pot->IsActive()) pots.push_back(pot.Get());
	REQUIRE(pots.size() > 1);
	// On either side of the middle at 0.5, so the first pot is due for 0.45 and the second for
	// 0.55.
	for (const float part : {0.45f, 0.55f})
	{
		const glm::vec3 place = glm::mix(pots[0]->Owner().Position(), pots[1]->Owner().Position(), part);
		Touches::Press(0, glm::vec2(Camera::ThatShows(Layers::Number("GUI"))->WorldToScreen(place)));
		game.Frames(2);
		Touches::Release(0);
		game.Frames(2);
		CHECK(board.CurrentlySelectedState() == NodeController::NODE_STATES[size_t(pots[part > 0.5f]->ColorIndex())]);
	}
}

TEST_CASE("The plate that breathes below the last of five pots stays in the picture")
{
	GameRun game("zoda");
	game.Play();
	*ZodaView::CurrentLevelNumber = 20;
	Scenes::FindOne<ZodaView>()->UpdateLevel();
	auto& board = *Scenes::FindOne<NodeController>();
	board.ChangeColor(4);
	const auto& plate = board.ColorButtons()[4]->Owner().Find("Look/ring")->Need<Renderer>();
	float edge = 0;
	for (int frame = 0; frame < 60; ++frame)
	{
		game.Frame();
		edge = std::max(edge, plate.WorldBounds().max.x);
	}
	// The lower limit makes sure that the plate really came near the edge within the 60 frames;
	// the upper one alone would also pass for a plate elsewhere.
	CHECK(edge > 370);
	CHECK(edge < 384);
}

TEST_CASE("Discs answer one finger at a time, and a thumb that holds the device is none")
{
	GameRun game("zoda");
	game.Play();
	game.Seconds(0.1);
	auto& board = *Scenes::FindOne<NodeController>();
	board.ChangeColor(0);
	const Node& disc = *board.Nodes()[1];
	// With colour 0 already on it the disc couldn't show whether a tap had worked.
	REQUIRE(disc.CurrentState() != eNodeStates::STATE_1);
	const auto tapDisc = [&]
	{
		Touches::Press(0, glm::vec2(Camera::ThatShows(disc.Owner().Layer())->WorldToScreen(disc.Owner().Position())));
		game.Frames(2);
		Touches::Release(0);
		game.Frames(2);
	};
	// The pot of the colour that is already chosen, so that holding it doesn't change which one a
	// tap would pour.
	const auto pot = std::find_if(board.ColorButtons().begin(), board.ColorButtons().end(), [](const auto& each) { return each->IsActive() && each->ColorIndex() == 0; });
	Touches::Press(1, glm::vec2(Camera::ThatShows(Layers::Number("GUI"))->WorldToScreen((*pot)->Owner().Position())));
	game.Frames(2);
	tapDisc();
	CHECK(disc.CurrentState() != eNodeStates::STATE_1);
	Touches::Release(1);
	// Stays down during the next tap, which has to work all the same, unlike the one made while a
	// finger held the pot.
	Touches::Press(2, {5, 5});
	game.Frames(2);
	tapDisc();
	CHECK(disc.CurrentState() == eNodeStates::STATE_1);
}

TEST_CASE("A tap on the line between two discs of different colours is one move")
{
	for (const int colour : {4, 3, 1}) // one of them may have it already
	{
		GameRun game("zoda");
		game.Play();
		*ZodaView::CurrentLevelNumber = 37;
		Scenes::FindOne<ZodaView>()->UpdateLevel();
		game.Seconds(0.1);
		auto& board = *Scenes::FindOne<NodeController>();
		board.EnabledTaps(true);
		// Cells are numbered in lines of nine: 32 and 41 have the same place in adjacent lines.
		const Node &left = *board.Nodes()[3 * 9 + 5], &right = *board.Nodes()[4 * 9 + 5];
		REQUIRE(left.CurrentState() != right.CurrentState());
		int moves = 0;
		board.SetTapCallback({&board, [&] { ++moves; }});
		board.ChangeColor(colour);
		const glm::vec3 between = (left.Owner().Position() + right.Owner().Position()) / 2.f;
		Touches::Press(0, glm::vec2(Camera::ThatShows(left.Owner().Layer())->WorldToScreen(between)));
		game.Frames(2);
		// The touch lies on the border of both discs; if each took it, two moves would be counted.
		CHECK(moves == 1);
	}
}

TEST_CASE("Who thinks ahead gets through many levels, and who doesn't through the first ones")
{
	const int good = ZodaLevelAfter(100, 1), bad = ZodaLevelAfter(100, 0);
	CHECK(good > 10);
	CHECK(bad > 2);
	CHECK(good > bad);
}
