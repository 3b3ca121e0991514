// Writes the levels of Paint Roller: paint-levels FOLDER. The first are drawn here, all others are seeds that have been tried:
// each can be painted whole, wherever the ball has gone before. The same levels every time: players remember them.
#include <engine/files/FileAccess.h>
#include <engine/files/Json.h>
#include <fmt/format.h>
#include <game/minigames/davovuvu/levels/DavoVuvuLevelGenerator.h>
#include <game/minigames/davovuvu/levels/DavoVuvuLevelSolver.h>
#include <game/minigames/davovuvu/levels/WayToPaint.h>
#include <iostream>
#include <map>

using namespace Engine;
using namespace RadazTrovapark::DavoVuvu;

namespace
{

// # is floor, @ is where the ball starts. They teach one thing each: a corner, several of them, the way round, then crossings.
const std::vector<std::vector<std::string_view>> Drawings{
	{"@###", "...#", "...#", "...#"},
	{"####", "#...", "####", "...#", "@###"},
	{"####", "#..#", "#..#", "#..#", "@###"},
	{"#####", "#...#", "#.###", "#.#..", "@##.."},
	{"####...", "#..#...", "#######", "...#..#", "...###@"},
	{"####..", "#..#..", "######", "..#..#", "@.####", "#.#...", "###..."},
	{"###....", "#.#....", "#####..", "..#.#..", "..#####", "....#.#", "....##@"},
	{"#######", "#.....#", "#.###.#", "#.#...#", "#.#####", "@......"}};

// Now and then a board is a picture: robot head, heart, cup, cat, star, face, rocket, fish, house, ghost, robot and butterfly. These levels
// have seeds as well, which nobody plays.
const std::map<int, std::vector<std::string_view>> Pictures{
	{13, {"##..##", "######", "#....#", "######", "##..##", ".#..#.", "##..##", "@#####"}},
	{15, {".##.##.", "#######", "#######", "##.####", ".#####.", "..###..", "...@..."}},
	{17, {"#######..", "###.#####", "#######.#", "#######.#", "####.####", ".#####...", "..@##...."}},
	{21, {"##...##", "##...##", "#######", "###.###", "#.###.#", "####.##", ".#####.", "..@##.."}},
	{25, {"...#...", "..###..", "##.####", ".#####.", ".#####.", "###.###", "@#...##"}},
	{30, {"..####..", ".###.##.", "##.##.##", "########", "##.##..#", "###..###", ".######.", "..@###.."}},
	{35, {"..###...", "..####..", "..#..#..", "..#..#..", "..####..", ".######.", "#####.##", "#.####.#", "..@..#.."}},
	{40, {"...###...#.", ".####.##.##", "##.######.#", "###########", ".#######.##", "...@##...#."}},
	{45, {"...##...", "..####..", ".######.", "###.####", "########", "##..#.##", "########", "###..###", "@##..###"}},
	{50, {"..####..", ".######.", "##.##.##", "##.##.##", "######.#", "#.######", "##.#####", "@#.##.##"}},
	{56, {"..#..#..", "#.######", "######.#", "##.##.##", "##.##.##", ".####.#.", "..####..", "########", "####.###", "..@..#.."}},
	{62, {"##.....##", "###...###", "####.####", "#.#####.#", ".#######.", "#####.###", "####.####", "@#.....##"}}};

struct Group
{
	int levels;
	glm::ivec2 size;
	int leastSwipes;
};
const std::vector<Group> Groups{{12, {5, 6}, 11}, {12, {6, 7}, 15}, {12, {6, 8}, 18}, {12, {7, 9}, 22}, {12, {8, 10}, 27}};

constexpr int EndlessLevels = 300;
constexpr size_t LeastEndlessFloor = 30;
constexpr glm::ivec2 LargestEndless{9, 11}; // or its tiles get too small for a finger's eye

Board Read(const std::vector<std::string_view>& drawing)
{
	Board board;
	for (size_t row = 0; row < drawing.size(); ++row)
		for (size_t x = 0; x < drawing[row].size(); ++x)
		{
			const glm::ivec2 cell(x, drawing.size() - 1 - row);
			if (drawing[row][x] == '@') board.start = cell;
			if (drawing[row][x] != '.') board.floor.push_back(cell);
		}
	return board;
}

std::string Text(glm::ivec2 cell) { return fmt::format("({}, {})", cell.x, cell.y); }

glm::ivec2 SizeOf(const Board& board)
{
	glm::ivec2 min = board.start, max = board.start;
	for (const glm::ivec2 cell : board.floor)
	{
		min = glm::min(min, cell);
		max = glm::max(max, cell);
	}
	return max - min + 1;
}

void Write(const std::filesystem::path& folder, const std::string& name, const JsonTable& table) { WriteContentFile(folder / (name + ".json"), JsonValue(table).Write() + "\n"); }

void WriteDrawn(const std::filesystem::path& folder, int number, const Board& board)
{
	if (!DavoVuvuLevelSolver::IsCompletable(board)) throw std::runtime_error(fmt::format("level {} can't be painted from everywhere", number));
	std::vector<JsonValue> positions;
	for (const glm::ivec2 cell : board.floor) positions.push_back(Text(cell));
	Write(folder, fmt::format("Level{}", number), {{"StartPosition", Text(board.start)}, {"Positions", positions}});
}

// That somebody needs who always goes to the nearest clean tile.
int SwipesFor(const Board& board)
{
	Board painted{board.start, {board.start}};
	glm::ivec2 ball = board.start;
	for (int swipes = 0;; ++swipes)
	{
		const Direction way = WayToPaint(ball, [&](glm::ivec2 cell) { return board.Has(cell); }, [&](glm::ivec2 cell) { return painted.Has(cell); });
		if (way == Direction::None) return swipes;
		while (board.Has(ball + StepOf(way))) painted.floor.push_back(ball += StepOf(way));
	}
}

// Those that take fewer swipes come first.
std::vector<JsonValue> SeedsOf(const Group& group, int& seed)
{
	DavoVuvuLevelGenerator generator;
	std::vector<std::pair<int, int>> found; // swipes and seed
	for (; int(found.size()) < group.levels; ++seed)
	{
		const Board board = generator.GenerateLevel(seed, group.size.x, group.size.y);
		if (SizeOf(board) != group.size || !DavoVuvuLevelSolver::IsCompletable(board)) continue;
		if (const int swipes = SwipesFor(board); swipes >= group.leastSwipes) found.emplace_back(swipes, seed);
	}
	std::sort(found.begin(), found.end());
	std::vector<JsonValue> seeds;
	for (const auto& level : found) seeds.push_back(std::vector<JsonValue>{level.second, group.size.x, group.size.y});
	return seeds;
}

std::vector<JsonValue> EndlessSeeds(int seed)
{
	DavoVuvuLevelGenerator generator;
	std::vector<JsonValue> seeds;
	for (; int(seeds.size()) < EndlessLevels; ++seed)
	{
		const Board board = generator.GenerateLevel(seed, 0, 0);
		if (board.floor.size() >= LeastEndlessFloor && glm::all(glm::lessThanEqual(SizeOf(board), LargestEndless)) && DavoVuvuLevelSolver::IsCompletable(board)) seeds.push_back(seed);
	}
	return seeds;
}

}

int main(int count, char** words)
{
	if (count != 2) return std::cerr << "paint-levels FOLDER\n", 1;
	const std::filesystem::path folder = words[1];
	int number = 0;
	for (const auto& drawing : Drawings) WriteDrawn(folder, ++number, Read(drawing));
	for (const auto& [level, drawing] : Pictures) WriteDrawn(folder, level, Read(drawing));
	int seed = 1;
	std::vector<JsonValue> seeds;
	for (const Group& group : Groups) for (const JsonValue& level : SeedsOf(group, seed)) seeds.push_back(level);
	Write(folder, fmt::format("Levels{}-{}", number + 1, number + int(seeds.size())), {{"Seeds", seeds}});
	Write(folder, "EndlessLevels", {{"Seeds", EndlessSeeds(seed)}});
}
