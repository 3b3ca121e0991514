/*
 * Shows one puzzle piece with four sprites that turn alike, and moves it so that the piece itself
 * is at its goal at once while m_Look, the part that is seen, catches up by tween. Show chooses
 * drawings and colours; GoTo, Tumble and Hop animate m_Look alone, and LightUp touches just the
 * colour of m_Visuals.
 */
#include "TangramPuzzlePiece.h"

namespace RadazTrovapark::Tangram
{

REGISTER(TangramPuzzlePiece)

namespace
{

constexpr float Shade = 0.72f; // of the underside

}

std::string TangramPuzzlePiece::SpriteName(PieceType type, std::string_view kind)
{
	// The number of the PieceType is the index, so this order has to follow that enum; index 0
	// with "flat" gives "square-flat".
	constexpr const char* Shapes[] = {"square", "diamond", "rectangle", "small", "medium", "large", "slant"};
	return fmt::format("{}-{}", Shapes[int(type)], kind);
}

// There is a drawing for each way that it can be turned, so that light always comes from above.
void TangramPuzzlePiece::Show(const Piece& piece, const Color& color)
{
	m_Piece = piece;
	m_Color = color;
	const std::string angle = std::to_string(piece.angle);
	m_Shadow->SwitchSprite(SpriteName(piece.type, "flat"));
	m_Bottom->SwitchSprite(SpriteName(piece.type, "flat"));
	m_Visuals->SwitchSprite(SpriteName(piece.type, angle));
	m_Glint->SwitchSprite(SpriteName(piece.type, "glint-" + angle));
	m_Bottom->SetColor((color * Shade).WithAlpha(1));
	m_Visuals->SetColor(color);
	for (const auto& sprite : {m_Shadow, m_Bottom, m_Visuals, m_Glint}) sprite->Owner().SetLocalAngles({0, 0, float(piece.angle)});
	Owner().SetActive(true);
}

void TangramPuzzlePiece::GoTo(SceneObject& parent, glm::vec3 position, float scale, float seconds, Ease ease, float wait)
{
	Tweens::Kill(&Owner());
	Tweens::Kill(m_Look);
	// Place and size as seen are read before the parent changes, because m_Look goes along with
	// its owner.
	const glm::vec2 seenAt = SeenAt();
	const float seenScale = m_Look->WorldScale().x;
	Owner().SetParent(&parent, Keep::Local);
	Owner().SetLocalPosition(position);
	Owner().SetLocalScale({scale, scale, 1});
	m_Look->SetPosition({seenAt, Owner().Position().z});
	// Makes up for the new scale, so that the size doesn't jump: seen at 0.5 below an owner of
	// scale 1, it starts at 0.5 and grows to 1.
	const float change = seenScale / Owner().WorldScale().x;
	m_Look->SetLocalScale({change, change, 1});
	// A Tumble that was killed above may have left it half turned.
	m_Look->SetLocalAngles(glm::vec3(0));
	Tween::MoveLocal(m_Look, glm::vec3(0), seconds).Ease(ease).After(wait);
	Tween::Scale(m_Look, 1, seconds).Ease(ease).After(wait);
}

void TangramPuzzlePiece::Tumble(float wait, float seconds) { Tween::Turn(m_Look, 360, seconds).Relative().After(wait); }
void TangramPuzzlePiece::Hop(glm::vec2 by, float wait) { Tween::PunchMove(m_Look, {by, 0}, 0.35f, 3, 0.4f).After(wait); }

void TangramPuzzlePiece::LightUp(float wait)
{
	Tween::Run(this, 1.f, 0.f, 0.45f, [this](float light) { m_Visuals->SetColor(Blend(m_Color, Color::White, light)); }).After(wait);
}

void TangramPuzzlePiece::SetIsFlat(bool isFlat)
{
	m_Shadow->Owner().SetActive(!isFlat);
	m_Bottom->Owner().SetActive(!isFlat);
}

}
