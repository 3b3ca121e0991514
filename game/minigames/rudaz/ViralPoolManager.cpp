/*
 * Makes the units and blobs by copying prefabs below its owner, and lends them out. Copies start
 * hidden; whoever fetches one has to place and show it, and returning hides it before it is
 * released.
 */
#include "ViralPoolManager.h"

namespace RadazTrovapark::Rudaz
{

REGISTER(ViralPoolManager)

namespace
{

constexpr int STATIC_ENEMY_POOL_SIZE = 25, BACTERIA_POOL_SIZE = 5, WATER_BEAR_POOL_SIZE = 2, VIRUS_POOL_SIZE = 50, BLOB_POOL_SIZE = 4;

}

void ViralPoolManager::InitializePools(const ViralProgression& progression)
{
	m_Enemies[size_t(eUnitType::STATIC)].Fill(STATIC_ENEMY_POOL_SIZE);
	m_Enemies[size_t(eUnitType::BACTERIA)].Fill(BACTERIA_POOL_SIZE);
	m_Enemies[size_t(eUnitType::WATER_BEAR)].Fill(WATER_BEAR_POOL_SIZE);
	for (int i = 0; i < ViralProgression::NumberOfViruses; ++i)
	{
		const eVirus skin{i};
		// Every skin gets a pool, also a locked one, since the lookups with at() throw without it.
		// In later rounds an existing pool is kept.
		m_Viruses.try_emplace(skin, [this, skin] { return CreateVirus(skin); });
		// The unlocked skins share the 50: with three of them each gets 16. The divisor is at
		// least 1 here, as this skin is unlocked.
		if (progression.IsVirusUnlocked(skin)) m_Viruses.at(skin).Fill(VIRUS_POOL_SIZE / progression.NumberOfUnlockedViruses());
	}
	m_Blobs.Fill(BLOB_POOL_SIZE);
}

ViralAlliedUnit* ViralPoolManager::CreateVirus(eVirus skin)
{
	auto* virus = Copy(*m_AlliedUnitPrefab, &Owner());
	virus->Dress(skin);
	virus->OnReturnedToPool();
	return virus;
}

ViralEnemy* ViralPoolManager::CreateEnemy(const Ref<ViralEnemy>& original)
{
	auto* enemy = Copy(*original, &Owner());
	enemy->OnReturnedToPool();
	return enemy;
}

SceneObject* ViralPoolManager::CreateBlob()
{
	SceneObject* blob = Copy(*m_DarkBlob, &Owner());
	blob->SetActive(false);
	return blob;
}

ViralAlliedUnit& ViralPoolManager::GetVirusFromPool(eVirus skin) { return *m_Viruses.at(skin).Get(); }

void ViralPoolManager::ReturnVirusToPool(ViralAlliedUnit& unit)
{
	unit.OnReturnedToPool();
	// The skin finds the pool, so it mustn't change while the germ is out.
	m_Viruses.at(unit.Skin()).Release(&unit);
}

void ViralPoolManager::ReturnEnemyToPool(ViralEnemy& enemy)
{
	enemy.OnReturnedToPool();
	m_Enemies[size_t(enemy.UnitType())].Release(&enemy);
}

void ViralPoolManager::ReturnBlobToPool(SceneObject& blob)
{
	blob.SetActive(false);
	m_Blobs.Release(&blob);
}

}
