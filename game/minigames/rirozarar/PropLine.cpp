/*
 * Hides the whole ring and throws single pieces from its circle instead, 30 degrees apart if there
 * are twelve.
 */
#include "PropLine.h"

namespace RadazTrovapark::RiroZArar
{

REGISTER(PropLine)

void PropLine::Cut(PropPool& pieces)
{
	m_Wall->SetActive(false);
	for (int i = 0; i < m_PieceCount; ++i)
	{
		const float angle = Owner().LocalAngles().y + 360 * float(i) / float(m_PieceCount);
		pieces.Throw(Owner().Position(), angle, m_Radius, i % 2);
	}
}

}
