/*
 * Swaps the current lighting's fog on waking and restores the found one when destroyed.
 */
#include "InFog.h"

namespace RadazTrovapark::Gallery
{

REGISTER(InFog)

void InFog::OnWake() { m_Found = std::exchange(Lighting::Current().fog, {true, start, end, color}); }
void InFog::OnDestroy() { Lighting::Current().fog = m_Found; }

}
