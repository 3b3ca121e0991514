#pragma once
#include "ViralFlockController.h"
#include "ViralPoolManager.h"

namespace RadazTrovapark::Rudaz
{

// The drop without end: it grows in square fields round the swarm, and is forgotten behind it. Moving ones appear ahead.
class ViralLevelController : public Component
{
public:
	void Init(const ViralProgression& progression); // empty, but for the germ that the swarm begins with
	void OnGameStart();
	void OnGameOver(); // nobody comes any more, and those who were after the swarm calm down
	void OnVirusJoinedFlock(ViralAlliedUnit& virus) { std::erase(m_ActiveViruses, &virus); }
	void OnVirusLost(ViralAlliedUnit& virus) { m_LostViruses.push_back(&virus); }

	template <class Call> void ForEachEnemy(Call call) const
	{
		for (auto& [cell, grid] : m_SpawningGrids) for (const auto& thorn : grid.Enemies) if (thorn->IsAlive()) call(*thorn);
		for (auto* list : {&m_ActiveBacteria, &m_ActiveWaterBears}) for (const auto& enemy : *list) if (enemy->IsAlive()) call(*enemy);
	}
	const std::vector<Ref<ViralAlliedUnit>>& LooseViruses() const { return m_ActiveViruses; }

protected:
	void OnPhysicsStep() override;

private:
	struct InnerGrid
	{
		std::vector<Ref<ViralEnemy>> Enemies;
		Ref<SceneObject> BackgroundElement;
	};
	using Cell = std::pair<int, int>;

	void ResetGame();
	void CheckStaticSpawning();
	void SetCurrentSpawnRates();
	InnerGrid SpawnGrid(Cell cell);
	void RemoveGrid(const InnerGrid& grid);
	void CheckDynamicSpawning();
	void SpawnEnemy(eUnitType type, const DynamicUnitSpawn& rates, std::vector<Ref<ViralEnemy>>& list);
	glm::vec2 PlaceAhead() const;
	void StepUnits();
	void CheckDynamicUnitRemoval();

	Ref<ViralFlockController> m_Flock;
	Ref<ViralPoolManager> m_PoolManager;

	const ViralProgression* m_Progression = nullptr;
	float m_NextCleanup = 0; // seconds
	glm::vec2 m_LastSpawnCheckLocation{0};
	std::map<Cell, InnerGrid> m_SpawningGrids;
	StaticEnemySpawn m_StaticRates;              // in force
	DynamicUnitSpawn m_BacteriaRates, m_WaterBearRates, m_VirusRates;
	std::vector<Ref<ViralEnemy>> m_ActiveBacteria, m_ActiveWaterBears;
	std::vector<Ref<ViralAlliedUnit>> m_ActiveViruses; // loose; who is caught is listed until it lies far behind
	std::vector<Ref<ViralAlliedUnit>> m_LostViruses;   // by the swarm, and sulking

	FIELDS(m_Flock, m_PoolManager)
};

}
