/*
 * Settles whether a narrow section stops an open saw, and clears rings away from its obstacle.
 */
#include "Pipe.h"

namespace RadazTrovapark::RiroZArar
{

REGISTER(Pipe)

void Pipe::Follow(const Pipe& before)
{
	if (m_Lip && before.Type() >= m_Type) m_Lip->SetActive(false);
}

// Without an active lip StopsOpenSaw is false, whatever size the drill has.
void Pipe::LetOpenSawIn() { if (m_Lip) m_Lip->SetActive(false); }

void Pipe::GenerateObstacle(const SceneObject& prefab)
{
	// Placed first, since NeedsRoomAt compares heights in the world.
	const auto obstacles = Copy(prefab, m_SpawnPoint)->GetAllBelow<Obstacle>();
	for (PropLine* ring : Owner().GetAllBelow<PropLine>())
		for (const Obstacle* obstacle : obstacles) if (obstacle->NeedsRoomAt(ring->Owner().Position().y)) ring->Owner().SetActive(false);
}

}
