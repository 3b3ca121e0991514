#pragma once
#include "VozezAzuZizaColorController.h"
#include "VozezAzuZizaPlayerController.h"
#include <Radaz.Patterns/Pooling/Pool.h>

namespace RadazTrovapark::VozezAzuZiza
{

// Thorns stick out of the walls above the comet, with energy between some of them, and go when they are far below.
class VozezAzuZizaObstacleController : public Component
{
public:
	Event<VozezAzuZizaObstacle&> NearlyHit; // the comet has just slipped past it

	void StartGame() { m_IsActive = true; }
	void StopGame() { m_IsActive = false; }
	void Reset();
	void RemoveObstacle(VozezAzuZizaObstacle& obstacle);

	const std::vector<Ref<VozezAzuZizaObstacle>>& Obstacles() const { return m_Obstacles; } // that are on screen or will be, the lowest first

protected:
	void OnWake() override;
	void OnPhysicsStep() override;

private:
	using ObstaclePool = Radaz::Patterns::Pooling::Generic::Pool<VozezAzuZizaObstacle*>;

	ObstaclePool PoolOf(const Ref<VozezAzuZizaObstacle>& original);
	void SpawnNext();
	void SpawnDeathZone(eObstacleType type);
	void SpawnEnergy(float above);
	void Place(ObstaclePool& pool, glm::vec2 place);
	void ClearRoomFor(const VozezAzuZizaObstacle& obstacle);
	void ChooseNext();
	void WarnObstacles();
	void WatchNearMiss();

	Ref<VozezAzuZizaPlayerController> m_PlayerController;
	Ref<VozezAzuZizaColorController> m_ColorController;
	Ref<VozezAzuZizaObstacle> m_RightSideObstacle, m_LeftSideObstacle, m_CenterObstacle, m_Energy; // templates
	LayerMask m_ObstacleSpawnLayerMask; // what gives way to a new one
	LayerMask m_DangerLayerMask;

	std::array<ObstaclePool, 3> m_ObstaclePools; // by type
	ObstaclePool m_EnergyPool;
	std::vector<Ref<VozezAzuZizaObstacle>> m_Obstacles;
	Ref<VozezAzuZizaObstacle> m_NearObstacle;
	bool m_IsActive = false;
	float m_NextObstacleDistance = 0; // of the comet's way
	eObstacleType m_NextObstacleType = eObstacleType::RIGHT;
	bool m_LastSpawnedLeft = false;
	int m_SameSideObstaclesInARow = 1;

	FIELDS(m_PlayerController, m_ColorController, m_RightSideObstacle, m_LeftSideObstacle, m_CenterObstacle, m_Energy, m_ObstacleSpawnLayerMask, m_DangerLayerMask)
};

}
