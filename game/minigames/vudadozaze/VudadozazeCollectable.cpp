/*
 * Runs an imp through its short life: set up on the path, startled, then struck and sent flying.
 * One object can serve again and again, because OnSpawned puts back all that OnCollected changes.
 * Only m_Visuals flies; the owner stays where it was placed. Colours go through the sprites
 * gathered in OnWake.
 */
#include "VudadozazeCollectable.h"
#include "PathGrid.h"
#include <Radaz.Sprites/Sway.h>
#include <engine/animation/Tween.h>
#include <engine/core/Whims.h>

namespace RadazTrovapark::Vudadozaze
{

REGISTER(VudadozazeCollectable)

using Radaz::Sprites::RadazSprite;
using Radaz::Sprites::Sway;

namespace
{

constexpr glm::vec2 SwordReach{TILE_X_SIZE, TILE_Y_SIZE}; // it is hit before he has got to it
constexpr float PUSH_BACK_ANIM_DURATION = 0.6f;
constexpr float BASE_PUSH_STRENGTH = 3; // tiles
constexpr float STRENGTH_PER_LEVELS = 3;
constexpr float PushTurn = 15;
constexpr float FlashTime = 0.15f; // it is white at first
constexpr float VanishTime = 0.2f;
constexpr int RampRows = 4;
constexpr float StartledTime = 0.5f;

}

void VudadozazeCollectable::OnWake()
{
	m_Collider = Owner().GetBelow<Collider>();
	// The first sprite shows which material takes the ramp. Sprites with another material keep
	// their own colours.
	const Material* coloured = m_Visuals->GetBelow<RadazSprite>()->MeshRenderer()->SharedMaterial();
	for (RadazSprite* sprite : m_Visuals->GetAllBelow<RadazSprite>(true)) if (sprite->MeshRenderer()->SharedMaterial() == coloured) m_Sprites.push_back(sprite);
	const float phase = Whims().Value(); // neighbours don't hover alike
	for (Sway* sway : Owner().GetAllBelow<Sway>(true)) sway->phase += phase;
}

void VudadozazeCollectable::OnSpawned(bool isFacingRight, int difficulty, eBiome biome)
{
	// The flight runs on m_Visuals and the flash on this, so both are killed before anything is
	// put back.
	Tweens::Kill(m_Visuals);
	Tweens::Kill(this);
	// Aims at the middle of a row: difficulty 0 gives 0.5 / 4 = 0.125, and 3 or more gives 0.875.
	m_RampRow = (float(std::min(difficulty, RampRows - 1)) + 0.5f) / RampRows;
	Colour(1);
	m_Visuals->SetActive(true);
	m_Visuals->SetLocalPosition(glm::vec3(0));
	m_Visuals->SetLocalAngles(glm::vec3(0));
	Face(isFacingRight);
	m_Patch->SetActive(biome == eBiome::Pirate);
	m_Stars->SetActive(false);
	m_Face->Rest();
	for (const auto& each : m_OnDeathDisabledObjects) each->SetActive(true);
	m_Collider->SetEnabled(true);
	// One tile towards the side it looks to and one row down, which is where the knight comes
	// from.
	m_Collider->Owner().SetLocalPosition({isFacingRight ? SwordReach.x : -SwordReach.x, -SwordReach.y, 0});
}

// It is drawn looking left, so looking right needs the mirror.
void VudadozazeCollectable::Face(bool isFacingRight) { m_Visuals->SetLocalScale({isFacingRight ? -1 : 1, 1, 1}); }

void VudadozazeCollectable::Startle() { m_Face->Show("startled", StartledTime); }

void VudadozazeCollectable::OnCollected(bool hitFromLeft, int playerLevel)
{
	m_Collider->SetEnabled(false); // once
	Face(!hitFromLeft);
	m_Face->Show("dizzy");
	m_Stars->SetActive(true);
	for (const auto& each : m_OnDeathDisabledObjects) each->SetActive(false);
	// At level 0 it flies 3 tiles, 120 sideways and 66 up; at level 2 it flies 9, which is 360 and
	// 198.
	const float side = hitFromLeft ? 1 : -1, tiles = BASE_PUSH_STRENGTH + STRENGTH_PER_LEVELS * float(playerLevel);
	Tween::MoveLocal(m_Visuals, {side * TILE_X_SIZE * tiles, TILE_Y_SIZE * tiles, 0}, PUSH_BACK_ANIM_DURATION).Ease(Ease::OutExpo);
	Tween::Turn(m_Visuals, -side * PushTurn, PUSH_BACK_ANIM_DURATION).Ease(Ease::OutExpo);
	// Starts after 0.4 s, so that it is gone just as the flight ends.
	Tween::Vanish(m_Visuals, VanishTime).After(PUSH_BACK_ANIM_DURATION - VanishTime);
	Tween::Run(this, 0.f, 1.f, FlashTime, [this](float ownColours) { Colour(ownColours); });
}

void VudadozazeCollectable::Colour(float ownColours)
{
	// Not a tint: red carries the row of the ramp, and green how much of its own colours shows.
	for (const auto& sprite : m_Sprites) sprite->SetColor({m_RampRow, ownColours, 0, 1});
}

}
