#pragma once
#include "DozevOrezConfig.h"
#include <engine/core/Component.h>

namespace RadazTrovapark::DozevOrez
{

// Two halves with a gap between them, to swim through. There are a few of these, built up again and again ahead of the fish.
class MovingObstacleController : public Component
{
public:
	static constexpr float HEIGHT_LIMIT = 200;

	bool PlayerPassed = true;

	// Somewhat higher or lower than it stood before, unless it ignores that and stands just there.
	void BuildObstacle(float previousHeight, glm::vec3 spawnPosition, bool ignoreHeightVariance);
	virtual void SpawnGem();
	void ResetGems(); // hides them
	float RightSidePosition() const;

protected:
	void OnWake() override;


private:
	std::vector<Ref<SceneObject>> m_ObstacleGems;
	Ref<SceneObject> m_TopObstacle, m_BottomObstacle; // none: gems only
	Ref<SceneObject> m_Mound;                         // of sand, where it grows out of the sea floor

	FIELDS(m_ObstacleGems, m_TopObstacle, m_BottomObstacle, m_Mound)
};

// Gems between two obstacles: one, or four in a diamond.
class GemMovingObstacleController : public MovingObstacleController
{
public:
	void SpawnGem() override;
	bool IsSingle(const SceneObject& gem) const { return m_SingleGem == &gem; }

private:
	Ref<SceneObject> m_SingleGem;
	std::vector<Ref<SceneObject>> m_DiamondGems;

	FIELDS(m_SingleGem, m_DiamondGems)
};

}
