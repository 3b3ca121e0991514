#pragma once
#include "Piece.h"

namespace RadazTrovapark::Tangram
{

// A square of the hole, and what lies on it.
class TangramCell
{
public:
	glm::ivec2 square{0};
	eTriangles RequiredTriangle = eTriangles::Full;

	bool CanPlaceTriangles(eTriangles triangleToPlace) const;
	void AddCurrentTriangle(eTriangles triangle) { m_CurrentTriangles.push_back(triangle); }
	void RemoveCurrentTriangle(eTriangles triangle);
	bool IsFull() const;
	bool IsEmpty() const { return m_CurrentTriangles.empty(); }

private:
	std::vector<eTriangles> m_CurrentTriangles;
};

// The hole that a figure leaves. Any pieces may fill it, also in another way than the figure was made.
class Board
{
public:
	Board() = default;
	explicit Board(const std::vector<Piece>& figure);

	bool CanPlace(const PieceCells& piece, glm::ivec2 movedBy = {0, 0}) const;
	bool Place(const PieceCells& piece); // true: now it is full
	void Remove(const PieceCells& piece);

	const std::vector<TangramCell>& Cells() const { return m_Cells; }
	const TangramCell* Find(glm::ivec2 square) const;

private:
	std::vector<TangramCell> m_Cells;
};

}
