/*
 * Sets tins into the holes that the pond leaves free and wakes them in that same order. Fill
 * begins a level: it sets m_Count, by which Wake and Hop are bounded, and puts all tins back to
 * sleep.
 */
#include "TinShelf.h"
#include "Holes.h"
#include <engine/animation/Tween.h>
#include <game/frame/motion/OwnTime.h>

namespace RadazTrovapark::DavoVuvu
{

REGISTER(TinShelf)

void TinShelf::OnWake() { for (size_t i = 0; i < m_Tins.size(); ++i) LiveInOwnTime(m_Tins[i]->Owner(), int(i)); }

void TinShelf::Fill(const Radaz::Sprites::Tilemap& floor, const Radaz::Sprites::CellBounds& pond)
{
	m_Count = m_Awake = 0;
	const auto cells = floor.Cells();
	// Runs from the highest row down, since y is lowered right after the test. A tin needs floor
	// right below it; when the tins run out, further holes stay empty.
	for (int y = cells.max.y; y-- > cells.min.y;)
		for (int x = cells.min.x; x < cells.max.x; ++x)
			if (m_Count < m_Tins.size() && !pond.Contains({x, y}) && floor.HasTile({x, y - 1}) && IsInHole(floor, {x, y}))
			{
				SceneObject& tin = m_Tins[m_Count++]->Owner();
				tin.SetPosition({glm::vec2(floor.PlaceOf({x, y})), tin.Position().z});
			}
	for (size_t i = 0; i < m_Tins.size(); ++i)
	{
		m_Tins[i]->Rest();
		m_Tins[i]->Owner().SetActive(i < m_Count);
	}
}

void TinShelf::Hop() { for (size_t i = 0; i < m_Count; ++i) Tween::PunchMove(&m_Tins[i]->Owner(), {0, 7, 0}, 0.25f, 1, 0); }

void TinShelf::Wake(float share)
{
	// Rounded down: half of five tins is two, and the last wakes only at a share of 1. A smaller
	// share puts none back to sleep.
	for (; m_Awake < size_t(share * float(m_Count)); ++m_Awake)
	{
		m_Tins[m_Awake]->Show("Awake");
		Tween::PunchScale(&m_Tins[m_Awake]->Owner(), {-0.04f, 0.07f, 0}, 0.5f, 4);
	}
}

}
