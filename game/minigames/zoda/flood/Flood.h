#pragma once
#include <cstddef>
#include <vector>

namespace RadazTrovapark::Zoda
{

// A board as plain numbers, for whoever thinks ahead: the autopilot, and the tool that makes levels.
class Flood
{
public:
	struct Move
	{
		int cell = 0;
		int colour = 0;
	};

	Flood(std::vector<int> states, int rows);

	void Play(Move move); // the cell and all that hangs together with it
	bool IsSolved() const;
	int CountRegions() const { return int(Regions().size()); }

	// A short way to one colour, as a rule the shortest; the broader the search, the surer. None when there is none.
	std::vector<Move> Solve(size_t breadth) const;

private:
	struct Region
	{
		int cell;
		unsigned neighbours; // a bit for each colour
	};

	std::vector<Region> Regions() const;
	template <class Visit> void ForNeighbours(int cell, const Visit& visit) const;
	template <class Visit> void Walk(int cell, std::vector<bool>& seen, const Visit& visit) const;

	std::vector<int> m_States; // column by column
	int m_Rows;
};

}
