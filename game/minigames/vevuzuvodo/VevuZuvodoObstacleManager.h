#pragma once
#include "VevuZuvodoWheel.h"

namespace RadazTrovapark::VevuZuvodo
{

// The thorns that a planet has from the beginning: side by side, evenly or in quarters.
class VevuZuvodoObstacleManager : public Component
{
public:
	enum class eObstacleBehavior { NARROW, EVEN, QUARTER, COUNT };

	void Initialize(int maxObstacles);

	static float GetDegreeGapForBehavior(eObstacleBehavior behavior, int count);

private:
	void SetUpObstacles(int count, eObstacleBehavior behavior);

	Ref<VevuZuvodoDartObject> m_ObstaclePrefab;
	Ref<VevuZuvodoWheel> m_Wheel;
	std::vector<Ref<VevuZuvodoDartObject>> m_Obstacles; // as many as have ever been needed

	FIELDS(m_ObstaclePrefab, m_Wheel)
};

}
