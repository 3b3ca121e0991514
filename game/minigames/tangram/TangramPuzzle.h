#pragma once
#include "Board.h"
#include "TangramPuzzlePiece.h"
#include <engine/drawing/MeshRenderer.h>
#include <game/frame/faces/Mood.h>
#include <optional>

namespace RadazTrovapark::Tangram
{

// Shows the board: a hole in the form of the figure, the face that the figure gets, and where a piece would land.
class TangramPuzzle : public Component
{
public:
	static constexpr float CELL_SIZE = 112; // at its full size; large figures are made to fit

	void UpdatePuzzle(const std::vector<Piece>& figure);
	Board& Squares() { return m_Board; }
	SceneObject& Figure() const { return *m_Figure; } // what lies on the board, and floats away in the end

	glm::vec3 PlaceOf(const PieceCells& cells) const; // relative to the figure
	using Landing = std::optional<glm::ivec2>; // how far from its own place in the figure; none: it doesn't fit
	Landing FindLanding(const TangramPuzzlePiece& piece) const;
	void ShowLanding(const TangramPuzzlePiece& piece, const Landing& landing);
	bool IsOnBoard(glm::vec2 place) const;
	bool Covers(const PieceCells& cells, glm::vec2 place) const; // whether a piece that lies there is touched
	void ShowBalloons();
	bool IsFaceLaid() const; // the squares below it are covered

protected:
	void OnDestroy() override { Destroy(m_Mesh); }

private:
	void DrawHole();
	void PlaceFace();

	glm::vec2 m_Room{540, 540}; // that a figure may take
	Ref<MeshFilter> m_Hole;
	Ref<SceneObject> m_Figure, m_Face, m_Balloons;
	Ref<Radaz::Sprites::RadazSprite> m_Highlight, m_Dots;

	Board m_Board;
	glm::vec2 m_Middle{0}; // of the figure, in squares
	std::vector<glm::ivec2> m_FaceSquares;
	Ref<Mesh> m_Mesh;

	FIELDS(m_Room, m_Hole, m_Figure, m_Face, m_Balloons, m_Highlight, m_Dots)
};

}
