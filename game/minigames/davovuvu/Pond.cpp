/*
 * Sizes a plate of water to the largest hole of the floor and lets a duck quack on it. Fill
 * decides whether there is water, and the water's active state is what CatchHat and OnFrame then
 * go by. Quack is reached from two sides, the ball's nearness and the end of the hat's flight, and
 * m_Quiet holds back only the first.
 */
#include "Pond.h"
#include "Holes.h"
#include "OwnSound.h"
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::DavoVuvu
{

REGISTER(Pond)

using Radaz::Sprites::CellBounds;
using Radaz::Sprites::Tilemap;

namespace
{

constexpr int Narrowest = 2, Widest = 17; // cells
constexpr glm::vec2 Shore{21, 14};        // units of the hole that the floor's rim covers
constexpr float Near = 95;                // units from the ball to the duck
constexpr float BetweenQuacks = 2.5f;     // seconds
constexpr float HatFlies = 0.45f;         // seconds
constexpr float WaterLine = -11;          // the rim is seen from the front

}

CellBounds Pond::Fill(const Tilemap& floor)
{
	const CellBounds hole = LargestHole(floor, glm::ivec2(Narrowest), glm::ivec2(Widest));
	m_Water->Owner().SetActive(hole != CellBounds());
	if (hole == CellBounds()) return hole;
	const glm::vec3 from = floor.Owner().ToLocal(floor.PlaceOf(hole.min)), to = floor.Owner().ToLocal(floor.PlaceOf(hole.max));
	const glm::vec2 size(to - from), cell = size / glm::vec2(hole.Size());
	m_Water->SetSize(size - Shore);
	// Half a cell is taken off because the first place is the middle of a cell, not its corner.
	// Three cells of 100 with the first place at 0 give 0 - 50 + 150 = 100, the middle of the
	// second.
	m_Water->Owner().SetLocalPosition({glm::vec2(from) - cell / 2.f + size / 2.f + glm::vec2(0, WaterLine), 0});
	m_Swimmer->SetLocalScale(std::min(1.3f, size.y / 150));
	return hole;
}

bool Pond::CatchHat(const SceneObject& hat)
{
	if (!m_Water->Owner().IsActive()) return false;
	Tweens::Kill(m_Hat);
	m_Hat->SetActive(true);
	// The flight starts where the ball wore its hat, but keeps the depth of this one. It ends at a
	// local place, so it fits wherever the water lies.
	m_Hat->SetPosition({glm::vec2(hat.Position()), m_Hat->Position().z});
	m_Hat->SetLocalAngles(glm::vec3(0));
	Tween::MoveLocal(m_Hat, Axis::X, m_HatsPlace.x, HatFlies);
	Tween::MoveLocal(m_Hat, Axis::Y, m_HatsPlace.y, HatFlies).Ease(Ease::InBack);
	Tween::Turn(m_Hat, 360, HatFlies).Relative().OnComplete(this, &Pond::Quack);
	return true;
}

void Pond::OnFrame()
{
	m_Quiet -= Time::Frame();
	// Measured flat, so that differing depths don't add to the distance.
	if (m_Quiet <= 0 && m_Water->Owner().IsActive() && glm::distance(glm::vec2(m_Ball->Position()), glm::vec2(m_Swimmer->Position())) < Near) Quack();
}

void Pond::Quack()
{
	m_Quiet = BetweenQuacks;
	m_Beak->SetActive(true);
	Tween::PunchScale(m_Swimmer, {0.12f, -0.12f, 0}, 0.35f, 3);
	PlayOwnSound(m_QuackSfx);
	Tween::Delay(m_Swimmer, 0.3f, [this] { m_Beak->SetActive(false); });
}

}
