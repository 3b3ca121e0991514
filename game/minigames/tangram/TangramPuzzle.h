#pragma once
#include "Board.h"
#include "Friend.h"
#include "LandingLights.h"
#include "TangramPuzzlePiece.h"
#include <engine/drawing/MeshRenderer.h>
#include <engine/animation/ClipPlayer.h>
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
	Friend& WhoWakesUp() const { return *m_Friend; }
	void LetFigureDance();

	glm::vec3 PlaceOf(const PieceCells& cells, glm::ivec2 movedBy = {0, 0}) const; // relative to the figure
	using Landing = std::optional<glm::ivec2>; // how far from its own place in the figure; none: it doesn't fit
	Landing FindLanding(const TangramPuzzlePiece& piece) const;
	void ShowLanding(const TangramPuzzlePiece& piece, const Landing& landing);
	void HideLanding() { m_Highlight->Owner().SetActive(false); }
	bool IsOnBoard(glm::vec2 place) const;
	bool Covers(const PieceCells& cells, glm::vec2 place) const; // whether a piece that lies there is touched

protected:
	void OnDestroy() override { Destroy(m_Mesh); }

private:
	void DrawHole();

	glm::vec2 m_Room{540, 540}; // that a figure may take
	Ref<MeshFilter> m_Hole;
	Ref<SceneObject> m_Figure;
	Ref<Friend> m_Friend;
	Ref<Radaz::Sprites::RadazSprite> m_Highlight, m_Dots;
	Ref<LandingLights> m_Lights;

	Board m_Board;
	glm::vec2 m_Middle{0}; // of the figure, in squares
	Ref<Mesh> m_Mesh;

	FIELDS(m_Room, m_Hole, m_Figure, m_Friend, m_Highlight, m_Dots, m_Lights)
};

}
