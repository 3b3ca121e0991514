/*
 * Builds a figure by laying pieces one after another around a first one. In each round the pieces
 * that are left are tried in two ways, to complete half squares and to lie against the outer
 * border; one placement of each kind is drawn by lot, and the one that lets the figure grow less
 * is taken. Squares may become negative, as nothing moves the figure back to an origin. The number
 * and order of the random draws, and the order in which placements are offered, shape a level, so
 * changing them changes the figures.
 */
#include "TangramGenerator.h"
#include <algorithm>
#include <engine/core/GlobalRandom.h>

namespace RadazTrovapark::Tangram
{

namespace
{

using enum eTriangles;

// One way to lay one of the pieces that are left.
struct PuzzleCompletionInfo
{
	// Counts in the list of pieces still left, so it holds only until one is erased there.
	size_t PieceIndex = 0;
	// Half squares filled or border sides touched, depending on which search made the entry. The
	// two kinds are never compared with each other; between them GridGrowSize decides.
	int CompletionCount = -1; // how good it is
	int Angle = 0;
	float GridGrowSize = 0;   // how much larger the figure gets
	PieceCells Cells;
};
using Infos = std::vector<PuzzleCompletionInfo>;

// A half triangle covers the two sides that meet at its right angle: TopLeft covers Top and Left,
// while Down and Right stay bare.
struct Side
{
	glm::ivec2 way;
	std::array<eTriangles, 2> halves; // that cover it

	bool IsCoveredBy(eTriangles triangle) const { return triangle == Full || triangle == halves[0] || triangle == halves[1]; }
};
constexpr Side Top{{0, 1}, {TopLeft, TopRight}}, Down{{0, -1}, {BottomLeft, BottomRight}}, Left{{-1, 0}, {TopLeft, BottomLeft}}, Right{{1, 0}, {TopRight, BottomRight}};
// The order matters: among equally good placements the first one offered wins.
constexpr std::pair<const Side*, const Side*> SidesAndOpposites[] = {{&Top, &Down}, {&Down, &Top}, {&Left, &Right}, {&Right, &Left}};

// An empty square at the border, with those of its sides that touch the figure.
struct Edge
{
	glm::ivec2 square;
	std::vector<const Side*> sides;
};

float Magnitude(const PieceCells& cells) { return glm::length(glm::vec2(Extent(cells).Size())); }

// Compares the diagonals of the extents: from 2 by 2 to 3 by 2 squares it is sqrt(13) - sqrt(8),
// about 0.78, and 0 for a piece that stays within the extent. The figure comes by value because
// the piece is added to it here.
float Growth(PieceCells figure, const PieceCells& piece)
{
	const float before = Magnitude(figure);
	figure.insert(figure.end(), piece.begin(), piece.end());
	return Magnitude(figure) - before;
}

// How many half squares of the figure the piece fills up; -1 when it would lie on another one.
int FilledHalves(const PieceCells& figure, const PieceCells& piece)
{
	// Stays 0 only when no square is shared, which AnyPlacement asks for.
	int count = 0;
	for (const PieceCell& cell : figure)
		for (const PieceCell& other : piece)
		{
			if (cell.square != other.square) continue;
			if (!AreTrianglesCompatible(cell.triangle, other.triangle)) return -1;
			++count;
		}
	return count;
}

// Looks along the whole row or column, not just at the next square: with a cell at (3, 0), the
// square (0, 0) isn't open to the right even if (1, 0) is empty. This keeps enclosed gaps out of
// the border.
bool IsOpen(const PieceCells& figure, glm::ivec2 square, glm::ivec2 way)
{
	return std::none_of(figure.begin(), figure.end(), [&](const PieceCell& other)
	{
		const glm::ivec2 to = other.square - square;
		return way.x ? to.y == 0 && to.x * way.x > 0 : to.x == 0 && to.y * way.y > 0;
	});
}

// A half whose square occurs just once still lacks its other half; a square that occurs twice is
// already full.
std::vector<PieceCell> IncompleteCells(const PieceCells& figure)
{
	PieceCells cells;
	for (const PieceCell& cell : figure)
		if (cell.triangle != Full && std::count_if(figure.begin(), figure.end(), [&](const auto& other) { return other.square == cell.square; }) == 1) cells.push_back(cell);
	return cells;
}

// Each side is noted as the empty square sees it: a full cell at (0, 0) that is open to the right
// gives the square (1, 0) with its Left side. A square reached from several cells becomes one edge
// with several sides.
std::vector<Edge> Edges(const PieceCells& figure)
{
	std::vector<Edge> edges;
	for (const PieceCell& cell : figure)
		for (const auto& [side, opposite] : SidesAndOpposites)
		{
			if (!side->IsCoveredBy(cell.triangle) || !IsOpen(figure, cell.square, side->way)) continue;
			const glm::ivec2 square = cell.square + side->way;
			auto edge = std::find_if(edges.begin(), edges.end(), [&](const Edge& each) { return each.square == square; });
			// The insertion may move the whole vector, so the iterator it returns has to replace
			// the old one.
			if (edge == edges.end()) edge = edges.insert(edge, {square, {}});
			if (std::find(edge->sides.begin(), edge->sides.end(), opposite) == edge->sides.end()) edge->sides.push_back(opposite);
		}
	return edges;
}

int TouchedSides(const std::vector<Edge>& edges, const PieceCells& piece)
{
	int count = 0;
	for (const Edge& edge : edges)
	{
		const auto cell = std::find_if(piece.begin(), piece.end(), [&](const PieceCell& each) { return each.square == edge.square; });
		if (cell == piece.end()) continue;
		count += int(std::count_if(edge.sides.begin(), edge.sides.end(), [&](const Side* side) { return side->IsCoveredBy(cell->triangle); }));
	}
	return count;
}

// The best placement of each piece, the best piece first. `visit` offers the placements of a piece as it is turned.
template <class Visit> Infos BestPlacements(const std::vector<PieceType>& pieces, const PieceCells& figure, Visit visit)
{
	Infos infos;
	for (size_t i = 0; i < pieces.size(); ++i)
	{
		// Starts at -1, so a placement that overlaps, also -1, can't replace it.
		PuzzleCompletionInfo best{.PieceIndex = i};
		PieceCells piece = CellsOf(pieces[i]);
		// The piece is turned after each visit, so its cells always match the angle that is stored
		// with them.
		for (int angle = 0; angle < 360; angle += 90, TurnLeft(piece))
			visit(piece, [&](const PieceCells& placed, int count)
			{
				if (count > best.CompletionCount) best = {i, count, angle, Growth(figure, placed), placed};
			});
		// A piece that fills or touches nothing is left out, so the list may be shorter than the
		// pieces, or empty.
		if (best.CompletionCount > 0) infos.push_back(std::move(best));
	}
	// Has to be stable: pieces with equal counts keep the order they were drawn in, and an index
	// drawn by lot means the same piece everywhere.
	std::stable_sort(infos.begin(), infos.end(), [](const auto& a, const auto& b) { return a.CompletionCount > b.CompletionCount; });
	return infos;
}

Infos CellCompletions(const std::vector<PieceType>& pieces, const PieceCells& figure)
{
	const PieceCells incomplete = IncompleteCells(figure);
	return BestPlacements(pieces, figure, [&](const PieceCells& piece, const auto& offer)
	{
		for (const PieceCell& half : incomplete)
			for (const PieceCell& cell : piece)
			{
				if (!AreTrianglesCompatible(half.triangle, cell.triangle)) continue;
				// Brings this cell onto the half square. The other cells of the piece may still
				// hit the figure, which FilledHalves then answers with -1.
				const PieceCells placed = Moved(piece, half.square - cell.square);
				offer(placed, FilledHalves(figure, placed));
			}
	});
}

Infos EdgeCompletions(const std::vector<PieceType>& pieces, const PieceCells& figure)
{
	const std::vector<Edge> edges = Edges(figure);
	return BestPlacements(pieces, figure, [&](const PieceCells& piece, const auto& offer)
	{
		for (const Edge& edge : edges)
			for (const PieceCell& cell : piece)
			{
				const PieceCells placed = Moved(piece, edge.square - cell.square);
				// Checked first because TouchedSides knows nothing of overlaps. Filling a half
				// square on the way is allowed, but isn't counted here.
				if (FilledHalves(figure, placed) >= 0) offer(placed, TouchedSides(edges, placed));
			}
	});
}

// Where no piece fits snugly: beside the figure, where it grows least.
PuzzleCompletionInfo AnyPlacement(const std::vector<PieceType>& pieces, const PieceCells& figure)
{
	// Always gets replaced as long as there are a piece and a figure: right of the figure's
	// rightmost square, the leftmost cell of a piece leaves all its other cells free too. Pieces
	// are tried unturned, hence the angle 0.
	PuzzleCompletionInfo best;
	for (size_t i = 0; i < pieces.size(); ++i)
		for (const PieceCell& cell : figure)
			for (const auto& [side, opposite] : SidesAndOpposites)
			{
				if (!IsOpen(figure, cell.square, side->way)) continue;
				const PieceCells piece = CellsOf(pieces[i]);
				for (const PieceCell& own : piece)
				{
					const PieceCells placed = Moved(piece, cell.square + side->way - own.square);
					if (FilledHalves(figure, placed) != 0) continue;
					const float growth = Growth(figure, placed);
					if (best.CompletionCount < 0 || growth < best.GridGrowSize) best = {i, 1, 0, growth, placed};
				}
			}
	return best;
}

// Draws twice, whatever the list holds: the levels depend on it.
size_t GetRandomCompletionInfoIndex(const Infos& infos, float chanceToChooseHighest, float chanceToChooseSecondHighest)
{
	// With counts 3, 3, 2, 1 the best group is 0 to 1 and the second is 2. What remains of the
	// chance draws from 2 to 3, so the second group takes part there as well.
	const auto endOfGroup = [&](size_t from)
	{
		size_t end = from;
		while (end < infos.size() && infos[end].CompletionCount == infos[from].CompletionCount) ++end;
		return end;
	};
	const auto oneOf = [](size_t from, size_t to) { return size_t(GlobalRandom::Range(int(from), int(to))); };
	const float chance = GlobalRandom::Value();
	// For an empty list this is 0 and the index means nothing; GeneratePuzzle checks for empty
	// lists before it uses one.
	const size_t second = endOfGroup(0);
	const bool isOneGroup = second == infos.size();
	if (chance <= chanceToChooseHighest) return oneOf(0, second);
	if (chance <= chanceToChooseHighest + chanceToChooseSecondHighest) return isOneGroup ? oneOf(0, 0) : oneOf(second, endOfGroup(second));
	return oneOf(isOneGroup ? 0 : second, infos.size());
}

// At most one square and one rectangle, or it gets too easy.
std::vector<PieceType> DrawPieces(int count)
{
	std::vector<PieceType> pieces;
	while (int(pieces.size()) < count)
	{
		// The upper end of Range isn't drawn, hence the + 1. Parallelogram has to stay the last
		// type, or those behind it never turn up. A refused type costs a draw as well.
		const auto type = PieceType(GlobalRandom::Range(0, int(PieceType::Parallelogram) + 1));
		const bool isOnlyOnce = type == PieceType::Square || type == PieceType::Rectangle;
		if (!isOnlyOnce || std::find(pieces.begin(), pieces.end(), type) == pieces.end()) pieces.push_back(type);
	}
	return pieces;
}

}

std::vector<Piece> TangramGenerator::GenerateLevel(int level) const
{
	const GlobalRandom::State state = GlobalRandom::GetState();
	GlobalRandom::Seed(m_Configs.Seed + level);
	// PieceCount may draw too, so it has to come after the seeding, or the same level could get
	// another number of pieces.
	auto pieces = GeneratePuzzle(std::clamp(PieceCount(level), 1, MostPieces));
	GlobalRandom::SetState(state);
	return pieces;
}

// A range begins with its largest number of pieces.
int TangramGenerator::PieceCount(int level) const
{
	if (level <= m_Configs.LevelRangesHighestLevelNb)
		for (const LevelRange& range : m_Configs.LevelRanges)
		{
			if (level == range.LevelMin) return range.NbPiecesMax;
			if (level > range.LevelMin && level <= range.LevelMax) return GlobalRandom::Range(range.NbPiecesMin, range.NbPiecesMax + 1);
		}
	// Also reached by a level within the highest number that no range contains.
	return GlobalRandom::Range(m_Configs.MinimumEndlessNbPieces, m_Configs.MaximumNbPieces + 1);
}

std::vector<Piece> TangramGenerator::GeneratePuzzle(int nbOfPiecesToPlace) const
{
	std::vector<PieceType> left = DrawPieces(nbOfPiecesToPlace);
	const auto first = left.begin() + GlobalRandom::Range(0, nbOfPiecesToPlace);
	std::vector<Piece> placed{{*first, 0, CellsOf(*first)}};
	PieceCells figure = placed[0].cells;
	left.erase(first);
	while (!left.empty())
	{
		// Both lists are made anew in each round, since the last piece changed the figure as well
		// as the indices.
		const Infos cells = CellCompletions(left, figure), edges = EdgeCompletions(left, figure);
		// Both draws are made even if one list is empty or loses, so a round always takes four
		// random numbers.
		const size_t cell = GetRandomCompletionInfoIndex(cells, m_Configs.ChanceToChooseHighestCellCompletion, m_Configs.ChanceToChooseSecondHighestCellCompletion);
		const size_t edge = GetRandomCompletionInfoIndex(edges, m_Configs.ChanceToChooseHighestEdgeCompletion, m_Configs.ChanceToChooseSecondHighestEdgeCompletion);
		// On equal growth the half squares win, because only a smaller growth takes the edge.
		const bool takesEdge = !edges.empty() && (cells.empty() || edges[edge].GridGrowSize < cells[cell].GridGrowSize);
		const PuzzleCompletionInfo chosen = takesEdge ? edges[edge] : cells.empty() ? AnyPlacement(left, figure) : cells[cell];
		placed.push_back({left[chosen.PieceIndex], chosen.Angle, chosen.Cells});
		figure.insert(figure.end(), chosen.Cells.begin(), chosen.Cells.end());
		// Only now, as PieceIndex had to find the type in the same list above.
		left.erase(left.begin() + int(chosen.PieceIndex));
	}
	return placed;
}

}
