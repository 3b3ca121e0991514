/*
 * Rebuilds one obstacle where it is next needed. BuildObstacle hides the gems, draws a height and
 * a gap, places the parts around the object's middle, then calls the virtual SpawnGem by chance,
 * so a gem obstacle can choose its own pattern.
 */
#include "MovingObstacleController.h"
#include <engine/core/GlobalRandom.h>

namespace RadazTrovapark::DozevOrez
{

REGISTER(MovingObstacleController)
REGISTER(GemMovingObstacleController)

namespace
{

constexpr float COLLIDER_HALF_SIZE = 30;
constexpr float SeaFloor = -513;

void SetHeight(SceneObject* part, float height)
{
	if (!part) return;
	part->SetLocalPosition({part->LocalPosition().x, height, part->LocalPosition().z});
	part->ShowHereAtOnce();
}

}

void MovingObstacleController::OnWake()
{
	ResetGems();
}

void MovingObstacleController::BuildObstacle(float previousHeight, glm::vec3 spawnPosition, bool ignoreHeightVariance)
{
	const auto& values = DozevOrezConfig::Values();
	ResetGems();
	if (!ignoreHeightVariance)
	{
		const float direction = GlobalRandom::Value() < 0.5f ? -1 : 1;
		const float height = previousHeight + direction * GlobalRandom::Range(values.MinimumVariance, values.MaximumVariance);
		// Written back into spawnPosition, as the mound below needs the clamped height too: 180
		// with 50 upwards gives 200, not 230.
		spawnPosition.y = std::clamp(height, -HEIGHT_LIMIT, HEIGHT_LIMIT);
	}
	Owner().SetPosition(spawnPosition);
	Owner().ShowHereAtOnce();

	const float gap = GlobalRandom::Range(values.MinVerticalClearance, values.MaxVerticalClearance);
	SetHeight(m_TopObstacle, gap / 2);
	SetHeight(m_BottomObstacle, -gap / 2);
	// Takes the obstacle's own height off again: at height 100 the mound goes to -613 locally, and
	// so stays on the sea floor.
	SetHeight(m_Mound, SeaFloor - spawnPosition.y);
	PlayerPassed = false;
	if (GlobalRandom::Value() < values.GemSpawnRate) SpawnGem();
}

void MovingObstacleController::SpawnGem() { for (const auto& gem : m_ObstacleGems) gem->SetActive(true); }
void MovingObstacleController::ResetGems() { for (const auto& gem : m_ObstacleGems) gem->SetActive(false); }
float MovingObstacleController::RightSidePosition() const { return Owner().Position().x + COLLIDER_HALF_SIZE; }

void GemMovingObstacleController::SpawnGem()
{
	MovingObstacleController::SpawnGem();
	// One draw sets both kinds, so that the single gem and the diamond are not shown together.
	const bool isDiamond = GlobalRandom::Value() < DozevOrezConfig::Values().DiamondSpawnRate;
	m_SingleGem->SetActive(!isDiamond);
	for (const auto& gem : m_DiamondGems) gem->SetActive(isDiamond);
}

}
