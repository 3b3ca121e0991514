// Draws the levels of Colour Flood: flood-levels FOLDER. Most are symmetrical, and each is known to be solved in as many moves as
// it allows. The same levels every time: players remember them.
#include <engine/files/FileAccess.h>
#include <fmt/format.h>
#include <game/minigames/zoda/flood/Flood.h>
#include <game/minigames/zoda/flood/Level.h>
#include <iostream>
#include <random>

using namespace Engine;
using namespace RadazTrovapark::Zoda;

namespace
{

constexpr int Levels = 60, LevelsOfOneColouring = 6, Patience = 30;
// From this number on WishFor starts at 4 moves; below it a level takes 2, or 3 if it is in
// AreThree. Numbers count from 0, so 14 is Level_15.json.
constexpr int FirstOfFour = 14;
const std::set AreThree{5, 8, 10, 12};
constexpr size_t QuickLook = 12, CloseLook = 150;

// Drop, sun, moon, heart and leaf: the moon always the darkest and the heart the palest, so that all signs stay readable.
const std::vector<std::vector<uint32_t>> Colourings{
	{0x00DFFC, 0xF9B700, 0x6E50E0, 0xFFF1FB, 0x00FFAE}, {0xFD6741, 0xFFD84A, 0x2F6FE4, 0xFFF6E0, 0x7DF0FF},
	{0xFF8C0B, 0x00FFAE, 0x7A3FE0, 0xFFF1D0, 0x8CE0FF}, {0x3FA3E3, 0xFFB0E6, 0xFF2828, 0xF4FBFF, 0xFFD84A}};

using Drawing = std::array<std::string_view, Level::Rows>;

// The first ones teach: one tap, then a face that wants to be wiped away. Letters are colours, dots are holes.
const std::vector<Drawing> Lessons{
	{"........", "bbbbbbbb", "baabbaab", "baaaaaab", "baaaaaab", "bbaaaabb", "bbbaabbb", "bbbbbbbb", "........"},
	{"........", ".abbbba.", ".bbbbbb.", ".bcbbcb.", ".bbbbbb.", ".bcbbcb.", ".bbccbb.", ".abbbba.", "........"}};

// The second one of each colouring from the eighth on is a picture: mushroom, cat, rocket, flower, ice cream, house, robot,
// butterfly and fish.
const std::vector<Drawing> Pictures{
	{"..aaaa..", ".aaddaa.", "aaaddaaa", "adaaaada", "aaaaaaaa", "..dddd..", "..cddc..", "..dddd..", "..dddd.."},
	{"b......b", "bb....bb", "bbbbbbbb", "bcbbbbcb", "bbbbbbbb", "dbbccbbd", "bdbddbdb", ".bbbbbb.", "..bbbb.."},
	{"...cc...", "..cccc..", "..cddc..", "..cddc..", "..cccc..", ".ecccce.", "eeccccee", "...bb...", "...bb..."},
	{"..dddd..", ".ddbbdd.", ".dbccbd.", ".ddbbdd.", "..dddd..", "...ee...", ".e.ee.e.", ".eeeeee.", "...ee..."},
	{"...cc...", "..dddd..", ".ddeddd.", ".dddded.", "aaaaaaaa", ".bbbbbb.", ".bcbbcb.", "..bbbb..", "...bb..."},
	{"...cc...", "..cccc..", ".cccccc.", "cccccccc", ".bbbbbb.", ".bddbab.", ".bddbab.", ".bbbbab.", "eeeeeeee"},
	{"...bb...", "...cc...", "cccccccc", "cddccddc", "cdaccadc", "cccccccc", "cbbeebbc", "cccccccc", ".dd..dd."},
	{"aa....aa", "abbccbba", "adbccbda", "abbccbba", ".aaccaa.", ".eeccee.", "edbccbde", "eeecceee", ".ee..ee."},
	{"...aa...", "..adaa.b", "eaadaabb", "acadaabb", "aaadaabb", ".aadaabb", "..adaa.b", "..e..e..", "eeeeeeee"}};

// # is a cell to be coloured, a dot a hole. Each shape must be its own mirror image: Patches
// mirrors the colours only and takes the holes as they are.
const std::vector<Drawing> SmallShapes{
	{"........", ".######.", ".######.", ".######.", ".######.", ".######.", ".######.", ".######.", "........"},
	{"........", ".##..##.", ".######.", ".######.", ".######.", ".######.", "..####..", "...##...", "........"},
	{"........", "..####..", ".######.", ".######.", ".######.", ".######.", ".######.", "..####..", "........"}};
const std::vector<Drawing> Shapes{
	{".######.", "########", "########", "########", "########", "########", "########", "########", ".######."},
	{".##..##.", "########", "########", "########", "########", "########", ".######.", "..####..", "...##..."},
	{"########", "########", "########", "###..###", "###..###", "###..###", "########", "########", "########"},
	{"...##...", "..####..", ".######.", "########", "########", "########", ".######.", "..####..", "...##..."},
	{"##....##", "###..###", "########", "########", "########", "########", "########", "###..###", "##....##"},
	{"########", "########", "########", "########", "########", "########", "########", "########", "########"},
	{"..####..", "..####..", "########", "########", "########", "########", "########", "..####..", "..####.."},
	{"########", ".######.", "..####..", ".######.", "########", ".######.", "..####..", ".######.", "########"}};

struct Wish
{
	int moves, colours, patches;
};

// One random generator serves all levels, so a drawn level depends on those drawn before it. Make
// must be called for 0, 1, 2 and so on, and a changed shape or wish can change the drawn levels
// after it too.
class LevelMaker
{
public:
	Level Make(int number) // from 0
	{
		Level level;
		// Pictures fall on 7, 13, 19 and so on: 7 gives index 0, and 55 gives 8, the last of them.
		// More Levels would need more Pictures, as 61 asks for index 9. Number 1 fits the pattern
		// as well, but is caught here as a lesson.
		if (number < int(Lessons.size())) level.States = Read(Lessons[size_t(number)]);
		else if (number > LevelsOfOneColouring && number % LevelsOfOneColouring == 1) level.States = Read(Pictures[size_t(number / LevelsOfOneColouring - 1)]);
		else level.States = Draw(number);
		// Moves allowed beyond the solver's answer: 2 up to number 7, 1 up to 29, then 1 for odd
		// numbers and none for even ones.
		const int spare = number < 8 ? 2 : number < 30 ? 1 : number % 2;
		level.RequiredMoves = int(Flood(level.States, Level::Rows).Solve(CloseLook).size()) + spare;
		for (const uint32_t rgb : Colourings[size_t(number / LevelsOfOneColouring) % Colourings.size()]) level.Colors.push_back(Color::FromHex(rgb));
		return level;
	}

private:
	// Every few levels one is harder, and the next one lets you breathe.
	static Wish WishFor(int number)
	{
		const int place = number % LevelsOfOneColouring;
		// From 14 on the base grows by one every 20 numbers; the last of six gets one more, the
		// first one less. So 18 gives 4 + 0 - 1 = 3 and 59 gives 4 + 2 + 1 = 7.
		const int moves = number < FirstOfFour ? 2 + AreThree.contains(number) : 4 + (number - FirstOfFour) / 20 + (place == 5) - (place == 0);
		return {moves, std::min(number < 18 ? 4 : 5, moves + 1), 3 + moves * 3 / 2};
	}

	static std::vector<int> Read(const Drawing& drawing)
	{
		std::vector<int> states;
		// Column by column, each from the top row down. Patches must keep the same order, since
		// Flood gets a flat list and the number of rows.
		for (size_t column = 0; column < Level::Columns; ++column)
			for (const std::string_view row : drawing) states.push_back(row[column] == '.' ? int(eNodeStates::NONE) : row[column] - 'a');
		return states;
	}

	std::vector<int> Draw(int number)
	{
		const auto& shapes = number < 12 ? SmallShapes : Shapes;
		const Drawing& shape = shapes[size_t(number) % shapes.size()];
		Wish wish = WishFor(number);
		// There is no limit on attempts: a wish that no board can meet would keep this loop
		// running forever.
		for (int attempt = 1;; ++attempt)
		{
			std::vector<int> states = Patches(shape, wish);
			const Flood board(states, Level::Rows);
			if (int(std::set(states.begin(), states.end()).size()) < wish.colours || int(board.Solve(QuickLook).size()) != wish.moves) continue;
			// Make solves the board again with CloseLook, so the count has to hold for that value
			// too, or RequiredMoves would miss the wish.
			if (int(board.Solve(CloseLook).size()) == wish.moves) return states;
			if (attempt % Patience == 0) ++wish.patches;
		}
	}

	// Chunks of colour round a few points, the right half a mirror of the left one.
	std::vector<int> Patches(const Drawing& shape, const Wish& wish)
	{
		struct Patch { int column, row, colour; };
		std::vector<Patch> patches;
		// The first points get colours 0, 1, 2 and so on, so that each wished colour has a point;
		// the others are random. Points lie in the left half only. Braces are evaluated from left
		// to right, which fixes the order of the random numbers.
		for (int i = 0; i < wish.patches; ++i) patches.push_back({Number(Level::Columns / 2), Number(Level::Rows), i < wish.colours ? i : Number(wish.colours)});
		std::vector<int> states;
		for (int column = 0; column < Level::Columns; ++column)
			for (int row = 0; row < Level::Rows; ++row)
			{
				// Columns on the right look up their mirror image: of 8 columns, number 6 folds to
				// 8 - 1 - 6 = 1.
				const int folded = std::min(column, Level::Columns - 1 - column);
				const auto distance = [&](const Patch& patch) { return std::abs(patch.column - folded) + std::abs(patch.row - row); };
				const auto nearest = std::min_element(patches.begin(), patches.end(), [&](const Patch& a, const Patch& b) { return distance(a) < distance(b); });
				states.push_back(shape[size_t(row)][size_t(column)] == '.' ? int(eNodeStates::NONE) : nearest->colour);
			}
		return states;
	}

	// The standard fixes what std::mt19937 yields, but not what std::uniform_int_distribution
	// makes of it; a plain remainder gives the same levels with each library.
	int Number(int below) { return int(m_Random() % unsigned(below)); }

	std::mt19937 m_Random{7};
};

}

int main(int count, char** words)
{
	if (count != 2) return std::cerr << "flood-levels FOLDER\n", 1;
	LevelMaker maker;
	for (int number = 0; number < Levels; ++number)
	{
		const Level level = maker.Make(number);
		WriteContentFile(std::filesystem::path(words[1]) / fmt::format("Level_{}.json", number + 1), ToJson(level).Write() + "\n");
		std::cout << "Level " << number + 1 << ": " << level.RequiredMoves << " moves" << std::endl;
	}
}
