/*
 * Puts paint on a wall that was hit: a splash that vanishes, drops, and a stain that stays.
 * TakeColor has to come before At, which hands the stored colour to the drops and the stain. There
 * is one splash for all hits, while the stains go round in a ring, so the oldest moves once all
 * are used.
 */
#include "Splat.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::DavoVuvu
{

REGISTER(Splat)

namespace
{

constexpr float GrowTime = 0.08f, ShrinkTime = 0.12f, StaysFor = 0.14f;
constexpr float FromWall = 50; // units, to the middle of a stain
constexpr float StainTurn = 77; // degrees from one to the next: no two look alike

}

void Splat::TakeColor(const Color& color)
{
	m_Color = color;
	for (const auto& paint : m_Paint) paint->SetColor(color);
	for (const auto& paint : m_PalePaint) paint->SetColor(Blend(color, Color::White, 0.35f));
}

void Splat::At(glm::vec3 wall, glm::ivec2 direction, float strength)
{
	m_Drops->At(wall, m_Color);
	Tweens::Kill(m_Splash);
	m_Splash->SetActive(true);
	m_Splash->SetPosition({glm::vec2(wall), m_Splash->Position().z});
	m_Splash->SetLocalScale(strength * 0.3f);
	// Flat against the wall: a hit sideways makes the splash 0.7 wide and 1.1 high, one up or down
	// the reverse.
	const glm::vec3 flat(direction.x != 0 ? 0.7f : 1.1f, direction.x != 0 ? 1.1f : 0.7f, 1);
	Tween::Scale(m_Splash, flat * strength, GrowTime);
	Tween::Vanish(m_Splash, ShrinkTime).After(GrowTime + StaysFor);
	Stain(glm::vec2(wall) + glm::vec2(direction) * FromWall * strength, strength);
}

void Splat::Stain(glm::vec2 place, float scale)
{
	// Needs at least one stain, since the count is the divisor. The counter itself runs on past
	// it, so a reused stain gets a new angle.
	auto& stain = *m_Stains[m_NextStain++ % m_Stains.size()];
	SceneObject& object = stain.Owner();
	object.SetActive(true);
	object.SetPosition({place, object.Position().z});
	object.SetLocalAngles({0, 0, StainTurn * float(m_NextStain)});
	object.SetLocalScale(scale * 0.1f);
	// The alpha set on the sprite is kept; only the hue follows the ball.
	stain.SetColor(m_Color.WithAlpha(stain.Color().a));
	Tweens::Kill(&object);
	Tween::Scale(&object, scale * 0.42f, 0.2f).Ease(Ease::OutBack);
}

}
