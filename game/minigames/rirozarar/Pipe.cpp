#include "Pipe.h"

namespace RadazTrovapark::RiroZArar
{

REGISTER(Pipe)

void Pipe::GenerateObstacle(const SceneObject& prefab)
{
	const auto obstacles = Copy(prefab, m_SpawnPoint)->GetAllBelow<Obstacle>();
	for (PropLine* ring : Owner().GetAllBelow<PropLine>())
		for (const Obstacle* obstacle : obstacles) if (obstacle->NeedsRoomAt(ring->Owner().Position().y)) ring->Owner().SetActive(false);
}

}
