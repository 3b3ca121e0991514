/*
 * Keeps one pool for each type of enemy, one for each skin of germ and one for the blobs. What is
 * fetched here is lent, not given: it has to come back through the matching Return method before
 * it can be used again.
 */
#pragma once
#include "ViralAlliedUnit.h"
#include "ViralEnemy.h"
#include <Radaz.Patterns/Pooling/Pool.h>

namespace RadazTrovapark::Rudaz
{

// All who are in the drop are made when the game is loaded, and used again and again.
class ViralPoolManager : public Component
{
public:
	void InitializePools(const ViralProgression& progression); // those of the germs that can come

	ViralAlliedUnit& GetVirusFromPool(eVirus skin);
	// The type is the index, so only the first three of eUnitType are valid; VIRUS would be past
	// the end.
	ViralEnemy& GetEnemyFromPool(eUnitType type) { return *m_Enemies[size_t(type)].Get(); }
	SceneObject& GetBlobFromPool() { return *m_Blobs.Get(); }
	void ReturnVirusToPool(ViralAlliedUnit& unit);
	void ReturnEnemyToPool(ViralEnemy& enemy);
	void ReturnBlobToPool(SceneObject& blob);

private:
	template <class T> using Pool = Radaz::Patterns::Pooling::Generic::Pool<T*>;
	ViralAlliedUnit* CreateVirus(eVirus skin);
	ViralEnemy* CreateEnemy(const Ref<ViralEnemy>& original);
	SceneObject* CreateBlob();

	Ref<ViralEnemy> m_StaticEnemyPrefab, m_BacteriaEnemyPrefab, m_WaterBearEnemyPrefab;
	Ref<ViralAlliedUnit> m_AlliedUnitPrefab;
	Ref<SceneObject> m_DarkBlob;

	// In the order of eUnitType. The lambdas read the prefab when a copy is made, not when this is
	// constructed, so the fields may be filled in between.
	Pool<ViralEnemy> m_Enemies[3]{Pool<ViralEnemy>([this] { return CreateEnemy(m_StaticEnemyPrefab); }), Pool<ViralEnemy>([this] { return CreateEnemy(m_BacteriaEnemyPrefab); }),
		Pool<ViralEnemy>([this] { return CreateEnemy(m_WaterBearEnemyPrefab); })};
	std::map<eVirus, Pool<ViralAlliedUnit>> m_Viruses;
	Pool<SceneObject> m_Blobs{[this] { return CreateBlob(); }};

	FIELDS(m_StaticEnemyPrefab, m_BacteriaEnemyPrefab, m_WaterBearEnemyPrefab, m_AlliedUnitPrefab, m_DarkBlob)
};

}
