#pragma once
#include "PopUpObstacle.h"

namespace RadazTrovapark::ZizoZover
{

// Builds the course ahead of the crabs, out of a few pieces in turn: two flat ones, then stacks and holes, in the end the
// castle.
class PopUpObstacleManager : public Component
{
public:
	void Initialize(SceneObject& lead);
	void SpawnObstacle(); // the next piece
	void Reset();

	const std::vector<Ref<PopUpObstacle>>& Obstacles() const { return m_Obstacles; }
	int HighestStack(float from, float to) const; // in blocks, of those that aren't passed
	HungryFish& FishAt(float x) const; // whose hole is nearest

private:
	Ref<PopUpObstacle> m_ObstaclePrefab;
	Ref<Supplies> m_Supplies;

	std::vector<Ref<PopUpObstacle>> m_Obstacles;
	int m_CurrentObstacleAmmount = 0;

	FIELDS(m_ObstaclePrefab, m_Supplies)
};

}
