/*
 * Tries the figures first as plain data and then in the running game. The generator makes the
 * pieces of a level, a Board built from them knows the hole and says what fits, and TonesOf
 * colours them; 400 levels are gone through this way. The later tests play with real touches or
 * the autopilot and ask the controller what it holds and what lies.
 */
#include "../GameRun.h"
#include <engine/device/Touches.h>
#include <engine/drawing/Camera.h>
#include <engine/files/FileAccess.h>
#include <game/minigames/tangram/Board.h>
#include <game/minigames/tangram/TangramGameController.h>
#include <game/minigames/tangram/Tones.h>

using namespace RadazTrovapark::Tangram;

TEST_CASE("Every figure can be laid with the pieces that it gives, in any order, and isn't done before the last one")
{
	using RadazTrovapark::Tangram::Board;
	const TangramGenerator generator(FromJson<TangramConfigData>(JsonValue::Read(ReadTextFile("assets/Configs/TangramConfig.json"))));
	for (int level = 1; level <= 400; ++level)
	{
		CAPTURE(level);
		auto pieces = generator.GenerateLevel(level);
		REQUIRE(pieces.size() >= 2);
		REQUIRE(pieces.size() <= TangramGenerator::MostPieces);
		Board board(pieces);
		// The board is built before the pieces change their order. At level 7 with five pieces, 7
		// % 5 = 2, so the third one is laid first.
		std::rotate(pieces.begin(), pieces.begin() + level % int(pieces.size()), pieces.end());
		for (const Piece& piece : pieces)
		{
			REQUIRE(board.CanPlace(piece.cells));
			// Place says whether the figure is done, which may be true for the last piece alone;
			// the addresses tell which one that is.
			CHECK(board.Place(piece.cells) == (&piece == &pieces.back()));
		}
		// Taking one piece away frees its own cells and no others.
		board.Remove(pieces[0].cells);
		CHECK(board.CanPlace(pieces[0].cells));
		CHECK_FALSE(board.CanPlace(pieces[1].cells));
	}
}

TEST_CASE("Pieces that touch each other have different colours")
{
	const TangramGenerator generator(FromJson<TangramConfigData>(JsonValue::Read(ReadTextFile("assets/Configs/TangramConfig.json"))));
	for (int level = 1; level <= 400; ++level)
	{
		CAPTURE(level);
		const auto pieces = generator.GenerateLevel(level);
		const auto tones = TonesOf(level, pieces);
		// Each pair is looked at once. The second pair of brackets is needed because doctest can't
		// take a bare && apart.
		for (size_t i = 0; i < pieces.size(); ++i)
			for (size_t j = 0; j < i; ++j) CHECK_FALSE((tones[i] == tones[j] && AreNeighbours(pieces[i].cells, pieces[j].cells)));
	}
}

TEST_CASE("Two halves that fill a square may lie either way, other halves only as the hole is")
{
	using RadazTrovapark::Tangram::Board;
	using enum eTriangles;
	Board whole({{PieceType::Square, 0, {{{0, 0}, Full}}}}), half({{PieceType::SmallTriangle, 0, {{{0, 0}, BottomLeft}}}});
	CHECK_FALSE(half.CanPlace({{{0, 0}, TopRight}}));
	CHECK_FALSE(half.CanPlace({{{1, 0}, BottomLeft}}));
	CHECK(half.Place({{{0, 0}, BottomLeft}}));
	CHECK_FALSE(half.CanPlace({{{0, 0}, BottomLeft}}));
	// The first half decides the diagonal: after TopLeft, TopRight would overlap it, and only
	// BottomRight fills the rest.
	CHECK_FALSE(whole.Place({{{0, 0}, TopLeft}}));
	CHECK_FALSE(whole.CanPlace({{{0, 0}, TopRight}}));
	CHECK_FALSE(whole.CanPlace({{{0, 0}, Full}}));
	CHECK(whole.Place({{{0, 0}, BottomRight}}));
}

namespace
{

int TangramLevelAfter(double seconds, float skill)
{
	GameRun game("tangram");
	game.PlayLevels(seconds, skill);
	return Scenes::FindOne<TangramGameController>()->CurrentLevel();
}

}

TEST_CASE("A piece can be taken while another finger rests on the picture, and only one at a time")
{
	GameRun game("tangram");
	game.Play();
	game.Seconds(1);
	const auto& controller = *Scenes::FindOne<TangramGameController>();
	// A piece is known by its place in the world, a touch by its place on the screen, so the
	// camera of the controller's layer translates.
	const auto press = [&](int finger, size_t piece)
	{
		Touches::Press(finger, glm::vec2(Camera::ThatShows(controller.Owner().Layer())->WorldToScreen({controller.PieceAt(piece).SeenAt(), 0})));
		game.Frames(2);
	};
	Touches::Press(2, {5, 5});
	press(0, 0);
	CHECK(controller.CurrentPuzzlePiece() == &controller.PieceAt(0));
	// The first finger is still down, so the second one gets nothing.
	press(1, 1);
	CHECK(controller.CurrentPuzzlePiece() == &controller.PieceAt(0));
}

TEST_CASE("Steady hands lay many figures, and clumsy ones the first")
{
	const int good = TangramLevelAfter(100, 1), bad = TangramLevelAfter(100, 0);
	CHECK(good > 30);
	CHECK(bad > 3);
	CHECK(good > bad);
}

TEST_CASE("A hand shows how to lay a piece, in the first level, until one lies")
{
	GameRun game("tangram");
	game.Play();
	game.Seconds(1);
	CHECK(Scenes::FindObject("DragHint"));
	const auto& controller = *Scenes::FindOne<TangramGameController>();
	const auto hasLaidOne = [&] { return controller.LiesOn(0) || controller.LiesOn(1) || controller.LiesOn(2); };
	RadazTrovapark::Autopilot::Start(1);
	// The limit of 300 frames keeps a failure from hanging, and the check after the loop tells the
	// two ways out apart.
	for (int frame = 0; frame < 300 && !hasLaidOne(); ++frame) game.Frame();
	RadazTrovapark::Autopilot::Stop();
	CHECK(hasLaidOne());
	game.Seconds(4);
	CHECK_FALSE(Scenes::FindObject("DragHint"));
}
