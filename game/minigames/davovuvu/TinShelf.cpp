#include "TinShelf.h"
#include "Holes.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::DavoVuvu
{

REGISTER(TinShelf)

void TinShelf::Fill(const Radaz::Sprites::Tilemap& floor)
{
	const auto hole = LargestHole(floor, {2, 1}, {int(m_Tins.size()), 1});
	m_Count = size_t(hole.Size().x);
	m_Awake = 0;
	for (size_t i = 0; i < m_Tins.size(); ++i)
	{
		SceneObject& tin = m_Tins[i]->Owner();
		tin.SetActive(i < m_Count);
		m_Tins[i]->Rest();
		tin.SetPosition({glm::vec2(floor.PlaceOf(hole.min + glm::ivec2(i, 0))), tin.Position().z});
	}
}

void TinShelf::Wake(float share)
{
	for (; m_Awake < size_t(share * float(m_Count)); ++m_Awake)
	{
		m_Tins[m_Awake]->Show("Awake");
		Tween::PunchScale(&m_Tins[m_Awake]->Owner(), {-0.04f, 0.07f, 0}, 0.5f, 4);
	}
}

}
