/*
 * Sticks a random number of thorns in the wheel before play. Initialize draws the number and the
 * spacing, resets the thorns it already has and leaves the rest to SetUpObstacles. The stock of
 * thorns only grows, so a planet that needs fewer leaves some unused.
 */
#include "VevuZuvodoObstacleManager.h"
#include <engine/core/GlobalRandom.h>

namespace RadazTrovapark::VevuZuvodo
{

REGISTER(VevuZuvodoObstacleManager)

namespace { constexpr float NARROW_DEGREE_GAP = 15; }

void VevuZuvodoObstacleManager::Initialize(int maxObstacles)
{
	const int count = GlobalRandom::Range(0, maxObstacles + 1);
	const auto behavior = eObstacleBehavior(GlobalRandom::Range(0, int(eObstacleBehavior::COUNT)));
	for (const auto& obstacle : m_Obstacles) obstacle->ResetDart(Owner());
	SetUpObstacles(count, behavior);
}

void VevuZuvodoObstacleManager::SetUpObstacles(int count, eObstacleBehavior behavior)
{
	while (int(m_Obstacles.size()) < count) m_Obstacles.push_back(Copy(*m_ObstaclePrefab, &Owner()));
	float angle = float(GlobalRandom::Range(0, 360));
	for (int i = 0; i < count; ++i, angle += GetDegreeGapForBehavior(behavior, count)) m_Wheel->AddObstacle(*m_Obstacles[size_t(i)], angle);
}

float VevuZuvodoObstacleManager::GetDegreeGapForBehavior(eObstacleBehavior behavior, int count)
{
	switch (behavior)
	{
	// Three thorns stand 120 degrees apart, four 72, five or more 36; max() keeps a count of zero
	// from dividing by zero.
	case eObstacleBehavior::EVEN: return count < 4 ? 360 / float(std::max(count, 1)) : count == 4 ? 72 : 36;
	case eObstacleBehavior::QUARTER: return count <= 4 ? 90 : 360 / float(count);
	default: return NARROW_DEGREE_GAP;
	}
}

}
