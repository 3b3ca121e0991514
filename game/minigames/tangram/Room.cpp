/*
 * Picks the colours of wall and lamps by level, going round lists that need at least one colour
 * each.
 */
#include "Room.h"

namespace RadazTrovapark::Tangram
{

REGISTER(Room)

namespace { constexpr int LevelsOfEach = 5; }

void Room::LightFor(int level)
{
	// Levels 1 to 5 give 0, level 6 gives 1.
	const size_t light = size_t((level - 1) / LevelsOfEach);
	m_Wall->SetColor(m_WallColors[light % m_WallColors.size()]);
	for (size_t i = 0; i < m_Lamps.size(); ++i) m_Lamps[i]->SetColor(m_LampColors[(light + i) % m_LampColors.size()]);
}

}
