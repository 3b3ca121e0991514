#pragma once
#include "Piece.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/Tween.h>

namespace RadazTrovapark::Tangram
{

// A piece, which lies in its pot, in the hand or on the board. It is there at once; what is seen of it follows.
class TangramPuzzlePiece : public Component
{
public:
	void Show(const Piece& piece, const Color& color);

	const PieceCells& Cells() const { return m_Piece.cells; }
	const Piece& Solution() const { return m_Piece; } // as it lay when the figure was made
	const Color& Tint() const { return m_Color; }

	// Below another parent; `wait` seconds later it is seen on its way there.
	void GoTo(SceneObject& parent, glm::vec3 position, float scale, float seconds, Ease ease, float wait = 0);
	void SetIsFlat(bool isFlat); // on the board it casts no shadow
	void Tumble(float wait, float seconds);
	void Hop(glm::vec2 by, float wait = 0);
	void LightUp(float wait);
	glm::vec2 SeenAt() const { return glm::vec2(m_Look->Position()); }

	static std::string SpriteName(PieceType type, std::string_view kind = {});

private:
	Ref<SceneObject> m_Look;
	Ref<Radaz::Sprites::RadazSprite> m_Shadow, m_Bottom, m_Visuals, m_Glint;

	Piece m_Piece{};
	Color m_Color;

	FIELDS(m_Look, m_Shadow, m_Bottom, m_Visuals, m_Glint)
};

}
