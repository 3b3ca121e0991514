/*
 * Keeps count of which halves of the hole's squares are covered. The constructor takes the squares
 * from a figure's pieces; after that, CanPlace is asked first, Place adds the triangles and tells
 * whether the hole is full, and Remove takes the same cells off again. Place itself checks
 * nothing, and cells outside the hole are passed over.
 */
#include "Board.h"
#include <algorithm>

namespace RadazTrovapark::Tangram
{

bool TangramCell::CanPlaceTriangles(eTriangles triangleToPlace) const
{
	// A half square takes just its own half, once. A whole one takes anything while empty, and
	// then only the half opposite the one that lies there; on a Full triangle nothing more fits.
	if (RequiredTriangle != eTriangles::Full) return triangleToPlace == RequiredTriangle && IsEmpty();
	return IsEmpty() || (m_CurrentTriangles.size() == 1 && AreTrianglesCompatible(m_CurrentTriangles[0], triangleToPlace));
}

void TangramCell::RemoveCurrentTriangle(eTriangles triangle)
{
	const auto found = std::find(m_CurrentTriangles.begin(), m_CurrentTriangles.end(), triangle);
	if (found != m_CurrentTriangles.end()) m_CurrentTriangles.erase(found);
}

// One triangle is enough if it is the required one; a whole square may also be filled by two
// halves, which CanPlaceTriangles has matched.
bool TangramCell::IsFull() const { return m_CurrentTriangles.size() == 2 || (m_CurrentTriangles.size() == 1 && m_CurrentTriangles[0] == RequiredTriangle); }

Board::Board(const std::vector<Piece>& figure)
{
	for (const Piece& piece : figure)
		for (const PieceCell& cell : piece.cells)
		{
			const auto shared = std::find_if(m_Cells.begin(), m_Cells.end(), [&](const TangramCell& each) { return each.square == cell.square; });
			// Two pieces of a figure share a square only as two halves, so together they need all
			// of it.
			if (shared != m_Cells.end()) shared->RequiredTriangle = eTriangles::Full;
			else
			{
				TangramCell& added = m_Cells.emplace_back();
				added.square = cell.square;
				added.RequiredTriangle = cell.triangle;
			}
		}
}

const TangramCell* Board::Find(glm::ivec2 square) const
{
	const auto cell = std::find_if(m_Cells.begin(), m_Cells.end(), [&](const TangramCell& each) { return each.square == square; });
	return cell == m_Cells.end() ? nullptr : &*cell;
}

bool Board::CanPlace(const PieceCells& piece, glm::ivec2 movedBy) const
{
	return std::all_of(piece.begin(), piece.end(), [&](const PieceCell& cell)
	{
		const TangramCell* below = Find(cell.square + movedBy);
		return below && below->CanPlaceTriangles(cell.triangle);
	});
}

bool Board::Place(const PieceCells& piece)
{
	for (const PieceCell& cell : piece)
		for (TangramCell& below : m_Cells) if (below.square == cell.square) below.AddCurrentTriangle(cell.triangle);
	return std::all_of(m_Cells.begin(), m_Cells.end(), [](const TangramCell& cell) { return cell.IsFull(); });
}

void Board::Remove(const PieceCells& piece)
{
	for (const PieceCell& cell : piece)
		for (TangramCell& below : m_Cells) if (below.square == cell.square) below.RemoveCurrentTriangle(cell.triangle);
}

}
