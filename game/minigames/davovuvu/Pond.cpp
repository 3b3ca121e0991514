#include "Pond.h"
#include "Holes.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::DavoVuvu
{

REGISTER(Pond)

using Radaz::Sprites::CellBounds;
using Radaz::Sprites::Tilemap;

namespace
{

constexpr int Narrowest = 2, Widest = 17;        // cells
constexpr glm::vec2 Shore{21, 14};       // units of the hole that the floor's rim covers
constexpr float Near = 95;                // units from the ball to the duck
constexpr float BetweenQuacks = 2.5f;     // seconds
constexpr float WaterLine = -11;         // the rim is seen from the front

}

void Pond::Fill(const Tilemap& floor)
{
	const CellBounds hole = LargestHole(floor, glm::ivec2(Narrowest), glm::ivec2(Widest));
	m_Water->Owner().SetActive(hole != CellBounds());
	if (hole == CellBounds()) return;
	const glm::vec3 from = floor.Owner().ToLocal(floor.PlaceOf(hole.min)), to = floor.Owner().ToLocal(floor.PlaceOf(hole.max));
	const glm::vec2 size(to - from), cell = size / glm::vec2(hole.Size());
	m_Water->SetSize(size - Shore);
	m_Water->Owner().SetLocalPosition({glm::vec2(from) - cell / 2.f + size / 2.f + glm::vec2(0, WaterLine), 0});
	m_Swimmer->SetLocalScale(std::min(1.3f, size.y / 150));
}

void Pond::OnFrame()
{
	m_Quiet -= Time::Frame();
	if (m_Quiet > 0 || !m_Water->Owner().IsActive() || glm::distance(glm::vec2(m_Ball->Position()), glm::vec2(m_Swimmer->Position())) > Near) return;
	m_Quiet = BetweenQuacks;
	m_Beak->SetActive(true);
	Tween::PunchScale(m_Swimmer, {0.12f, -0.12f, 0}, 0.35f, 3);
	Radaz::Audio::AudioManager::Instance().PlaySFX(m_QuackSfx);
	Tween::Delay(m_Swimmer, 0.3f, [this] { m_Beak->SetActive(false); });
}

}
