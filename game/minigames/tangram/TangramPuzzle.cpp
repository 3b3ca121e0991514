/*
 * Draws the hole for a figure and translates between places on the screen and squares of the grid.
 * UpdatePuzzle comes first: it sets the board, the middle and the scale that the other methods
 * calculate with. While a piece is dragged, FindLanding turns its place into a shift in whole
 * squares, and ShowLanding turns that shift back into a place for the light.
 */
#include "TangramPuzzle.h"
#include <algorithm>
#include <engine/drawing/FlatShapes.h>

namespace RadazTrovapark::Tangram
{

REGISTER(TangramPuzzle)

namespace
{

constexpr float Half = TangramPuzzle::CELL_SIZE / 2;
constexpr float Pixel = 1.5f;
constexpr float EdgeWidth = 7, LightBelow = 6;
constexpr float DotRadius = 2.8f, DotDistance = 14, SeamInset = 8;

const Color LightColor = Color::FromHex(0xF1ECFF), EdgeColor = Color::FromHex(0x4E3D99), HoleColor = Color::FromHex(0x6F5EB4), DotColor = Color::FromHex(0x9C8CDA);

// The outline of a cell, moved outwards on all sides alike.
std::vector<glm::vec2> Outline(eTriangles triangle, glm::vec2 middle, float by)
{
	std::vector<glm::vec2> corners{{-Half, -Half}, {Half, -Half}, {Half, Half}, {-Half, Half}};
	glm::vec2 centre(0); // of the circle that touches all sides
	float radius = Half;
	if (triangle != eTriangles::Full)
	{
		// Looked up by the number of the triangle, so it depends on the order of eTriangles. The
		// corners run from bottom left counterclockwise.
		constexpr int Missing[] = {-1, 1, 0, 2, 3}; // the corner opposite to the right angle
		const glm::vec2 rightAngle = -corners[size_t(Missing[int(triangle)])];
		corners.erase(corners.begin() + Missing[int(triangle)]);
		// The inner circle of a right triangle with legs of 112 has the radius 56 * (2 - sqrt(2)),
		// about 32.8. Growing from its centre moves all three sides by the same distance; from the
		// middle of the square the long side would move differently.
		radius = Half * (2 - std::sqrt(2.f));
		centre = rightAngle - glm::sign(rightAngle) * radius;
	}
	for (glm::vec2& corner : corners) corner = middle + centre + (corner - centre) * ((radius + by) / radius);
	return corners;
}

}

void TangramPuzzle::UpdatePuzzle(const std::vector<Piece>& figure)
{
	PieceCells cells;
	for (const Piece& piece : figure) cells.insert(cells.end(), piece.cells.begin(), piece.cells.end());
	const Extent extent(cells);
	// Needed by DrawHole and SleepAt below, so it's set before them.
	m_Middle = extent.Middle();
	m_Board = Board(figure);
	const glm::vec2 fit = m_Room / (glm::vec2(extent.Size()) * CELL_SIZE);
	// Shrinks but never enlarges: in a room of 540, 5 squares take 560 and give 0.96, while 4
	// squares take 448 and stay at 1.
	const float scale = std::min({1.f, fit.x, fit.y});
	Owner().SetLocalScale({scale, scale, 1});
	Need<ClipPlayer>().Stop(); // the last one may still be on its way up
	m_Figure->SetLocalPosition({0, 0, m_Figure->LocalPosition().z});
	m_Figure->SetLocalAngles(glm::vec3(0));
	m_Figure->SetLocalScale(1);
	DrawHole();
	m_Friend->SleepAt(FacePlace(m_Board), m_Middle);
}

void TangramPuzzle::DrawHole()
{
	FlatShapes shapes(Pixel);
	const auto fillAll = [&](float by, glm::vec2 shift, const Color& color)
	{
		for (const TangramCell& cell : m_Board.Cells()) shapes.Fill(Outline(cell.RequiredTriangle, (glm::vec2(cell.square) - m_Middle) * CELL_SIZE + shift, by), color, by - 1);
	};
	// Each layer is finished for all cells before the next begins, so no cell's edge covers the
	// hole of its neighbour.
	fillAll(EdgeWidth, {0, -LightBelow}, LightColor);
	fillAll(EdgeWidth, {0, 0}, EdgeColor);
	fillAll(1, {0, 0}, HoleColor);
	for (const TangramCell& cell : m_Board.Cells())
		for (const glm::ivec2 way : {glm::ivec2(1, 0), glm::ivec2(0, 1), glm::ivec2(-1, 0), glm::ivec2(0, -1)})
		{
			const TangramCell* next = m_Board.Find(cell.square + way);
			// A seam between two full squares is dotted once, by the left or the lower one.
			const bool isDrawnByNext = next && way.x + way.y < 0;
			if (cell.RequiredTriangle != eTriangles::Full || isDrawnByNext || (next && next->RequiredTriangle != eTriangles::Full)) continue;
			// On a seam the dots lie right on the line, at 56 from the middle; at the outer border
			// they move inwards to 48.
			const glm::vec2 middle = (glm::vec2(cell.square) - m_Middle) * CELL_SIZE + glm::vec2(way) * (next ? Half : Half - SeamInset);
			// Runs from -42 to 42 in steps of 14, which makes 7 dots and leaves the corners free.
			for (float along = -Half + DotDistance; along < Half; along += DotDistance) shapes.Disc(middle + glm::vec2(way.y, way.x) * along, DotRadius, DotColor);
		}
	// LetFigureDance has hidden it at the end of the last figure.
	m_Hole->Owner().SetActive(true);
	if (!m_Mesh) m_Mesh = Mesh::New("Hole");
	shapes.WriteTo(*m_Mesh);
	m_Hole->SetMesh(m_Mesh);
}

void TangramPuzzle::LetFigureDance()
{
	m_Hole->Owner().SetActive(false);
	Need<ClipPlayer>().Play();
}

glm::vec3 TangramPuzzle::PlaceOf(const PieceCells& cells, glm::ivec2 movedBy) const { return {(Extent(cells).Middle() + glm::vec2(movedBy) - m_Middle) * CELL_SIZE, 0}; }

TangramPuzzle::Landing TangramPuzzle::FindLanding(const TangramPuzzlePiece& piece) const
{
	const glm::vec2 place(Owner().ToLocal(piece.Owner().Position()));
	// The reverse of PlaceOf: how many squares the piece is from its own place. At 0.6 squares to
	// the right it rounds to (1, 0), at 0.4 to (0, 0). Only this nearest shift is tried.
	const glm::vec2 away = place / CELL_SIZE + m_Middle - Extent(piece.Cells()).Middle();
	const glm::ivec2 squares(glm::round(away));
	return m_Board.CanPlace(piece.Cells(), squares) ? Landing(squares) : std::nullopt;
}

void TangramPuzzle::ShowLanding(const TangramPuzzlePiece& piece, const Landing& landing)
{
	SceneObject& light = m_Highlight->Owner();
	light.SetActive(landing.has_value());
	if (!landing) return;
	const glm::vec3 place = PlaceOf(piece.Cells(), *landing);
	light.SetLocalPosition({place.x, place.y, light.LocalPosition().z});
	// The cells are stored turned, but the sprite isn't, so it needs the angle of the solution.
	light.SetLocalAngles({0, 0, float(piece.Solution().angle)});
	m_Highlight->SetCurrentSprite(TangramPuzzlePiece::SpriteName(piece.Solution().type, "flat"));
	m_Dots->SetCurrentSprite(TangramPuzzlePiece::SpriteName(piece.Solution().type, "dots"));
	m_Lights->RunRound(piece.Solution().type);
	m_Highlight->SetColor(Blend(piece.Tint(), Color::White, 0.5f));
}

bool TangramPuzzle::IsOnBoard(glm::vec2 place) const
{
	// ToLocal takes the figure's scale out and the factor puts it back, so the area keeps its size
	// however small the figure is drawn.
	const glm::vec2 away = glm::abs(glm::vec2(Owner().ToLocal({place, 0}))) * Owner().LocalScale().x;
	return away.x < m_Room.x / 2 && away.y < m_Room.y / 2;
}

bool TangramPuzzle::Covers(const PieceCells& cells, glm::vec2 place) const
{
	// Measured from the figure itself, not from its owner, so it follows when the figure moves.
	const glm::vec2 at = glm::vec2(m_Figure->ToLocal({place, 0})) / CELL_SIZE + m_Middle;
	return std::any_of(cells.begin(), cells.end(), [&](const PieceCell& cell)
	{
		const glm::vec2 in = at - glm::vec2(cell.square); // -0.5 to 0.5
		if (std::max(std::abs(in.x), std::abs(in.y)) > 0.5f) return false;
		// The slanted side belongs to both halves: a place exactly on it touches either of them.
		switch (cell.triangle)
		{
		case eTriangles::TopLeft: return in.y >= in.x;
		case eTriangles::BottomRight: return in.y <= in.x;
		case eTriangles::TopRight: return in.y >= -in.x;
		case eTriangles::BottomLeft: return in.y <= -in.x;
		default: return true;
		}
	});
}

}
