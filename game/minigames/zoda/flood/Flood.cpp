/*
 * Plays the flood game on plain numbers and searches for a short way to one colour. Walk finds the
 * connected cells of one state; Play recolours them, and Regions lists such groups together with
 * the colours they touch. Solve works on copies of the board and tries for each region just those
 * touching colours, one move deeper with each pass.
 */
#include "Flood.h"
#include <algorithm>
#include <set>

namespace RadazTrovapark::Zoda
{

namespace { constexpr int Colours = 5; } // higher states are holes

Flood::Flood(std::vector<int> states, int rows) : m_States(std::move(states)), m_Rows(rows) {}

template <class Visit> void Flood::ForNeighbours(int cell, const Visit& visit) const
{
	// Cells are numbered down the columns. With 9 rows, cell 17 is in row 17 % 9 = 8, the last
	// one, so 18 is no neighbour although it is the next number; 16, 8 and 26 are, if the board
	// reaches that far.
	const int row = cell % m_Rows;
	if (row > 0) visit(cell - 1);
	if (row < m_Rows - 1) visit(cell + 1);
	if (cell >= m_Rows) visit(cell - m_Rows);
	if (cell + m_Rows < int(m_States.size())) visit(cell + m_Rows);
}

// Visits all that hangs together with the cell.
template <class Visit> void Flood::Walk(int cell, std::vector<bool>& seen, const Visit& visit) const
{
	const int colour = m_States[size_t(cell)];
	std::vector<int> open{cell};
	seen[size_t(cell)] = true;
	while (!open.empty())
	{
		const int next = open.back();
		open.pop_back();
		visit(next);
		ForNeighbours(next, [&](int other)
		{
			if (m_States[size_t(other)] != colour || seen[size_t(other)]) return;
			// Marked when it is put on the stack, not when taken off, so a cell reached from two
			// sides is visited once.
			seen[size_t(other)] = true;
			open.push_back(other);
		});
	}
}

void Flood::Play(Move move)
{
	std::vector<bool> seen(m_States.size());
	std::vector<int> region;
	Walk(move.cell, seen, [&](int cell) { region.push_back(cell); });
	for (const int cell : region) m_States[size_t(cell)] = move.colour;
}

bool Flood::IsSolved() const
{
	std::set<int> colours;
	for (const int state : m_States) if (state < Colours) colours.insert(state);
	// A board of nothing but holes has no colours and doesn't count as solved.
	return colours.size() == 1;
}

std::vector<Flood::Region> Flood::Regions() const
{
	std::vector<Region> regions;
	std::vector<bool> seen(m_States.size());
	for (int first = 0; first < int(m_States.size()); ++first)
	{
		if (seen[size_t(first)] || m_States[size_t(first)] >= Colours) continue;
		unsigned neighbours = 0;
		Walk(first, seen, [&](int cell) { ForNeighbours(cell, [&](int other) { neighbours |= 1u << m_States[size_t(other)]; }); });
		// Keeps the bits of the five colours without the region's own. A region of several cells
		// in colour 2 that touches 0, 4 and a hole of state 8 gathers 1 + 4 + 16 + 256 = 277; the
		// first mask leaves 21, the second 17, which is colours 0 and 4.
		regions.push_back({first, neighbours & ((1u << Colours) - 1) & ~(1u << m_States[size_t(first)])});
	}
	return regions;
}

// Of all boards after so many moves, only those with the fewest regions are thought through further.
std::vector<Flood::Move> Flood::Solve(size_t breadth) const
{
	struct Position
	{
		Flood board;
		std::vector<Move> way;
		int regions;
	};
	std::vector<Position> positions{{*this, {}, 0}};
	std::set<std::vector<int>> known;
	while (!positions.empty())
	{
		std::vector<Position> next;
		for (const Position& position : positions)
		{
			// All positions of a pass have the same number of moves, so the first solved one is
			// the shortest among those kept. A board solved from the start gives an empty way,
			// just as one without a solution does.
			if (position.board.IsSolved()) return position.way;
			for (const Region& region : position.board.Regions())
				for (int colour = 0; colour < Colours; ++colour)
				{
					if (!(region.neighbours >> colour & 1)) continue;
					Position after = position;
					after.way.push_back({region.cell, colour});
					after.board.Play(after.way.back());
					// A board met before was reached in no more moves, so it isn't followed again.
					// This also makes the search come to an end.
					if (!known.insert(after.board.m_States).second) continue;
					after.regions = after.board.CountRegions();
					next.push_back(std::move(after));
				}
		}
		std::stable_sort(next.begin(), next.end(), [](const Position& a, const Position& b) { return a.regions < b.regions; });
		if (next.size() > breadth) next.erase(next.begin() + std::ptrdiff_t(breadth), next.end());
		positions = std::move(next);
	}
	return {};
}

}
