/*
 * Adds up the generated length and announces biomes and difficulties as it passes their marks, at
 * most one of each per call, so a second mark passed at once waits for the next call.
 */
#include "VudadozazeProgression.h"
#include <limits>

namespace RadazTrovapark::Vudadozaze
{

namespace { constexpr int Never = std::numeric_limits<int>::max(); }

void VudadozazeProgression::Init(const VudadozazeConfigData& configs)
{
	m_Configs = configs;
	m_CurrentSpawnedDistance = m_CurrentBiomeIndex = 0;
	m_CurrentDifficulty = 0;
	m_NextBiomeAt = configs.Biomes.size() > 1 ? configs.Biomes[1].StartDistance : Never;
}

void VudadozazeProgression::OnPathGenerated(int generatedLength)
{
	m_CurrentSpawnedDistance += generatedLength;
	if (m_CurrentSpawnedDistance >= m_NextBiomeAt) EnterNextBiome();
	const auto& thresholds = m_Configs.DifficultyProgressionThresholds;
	if (m_CurrentDifficulty < thresholds.size() && m_CurrentSpawnedDistance > thresholds[m_CurrentDifficulty]) m_OnDifficultyChanged(int(++m_CurrentDifficulty));
}

// The path that leads there is generated meanwhile, and counts.
void VudadozazeProgression::EnterNextBiome()
{
	const auto& biomes = m_Configs.Biomes;
	const size_t next = size_t(++m_CurrentBiomeIndex) + 1;
	if (next < biomes.size()) m_NextBiomeAt = biomes[next].StartDistance;
	else m_NextBiomeAt = m_Configs.LoopBiomes ? m_NextBiomeAt + std::max(m_Configs.NumberOfTilesPerLoopedBiomes, 1) : Never;
	// Sent last: a handler that reports more path would otherwise meet the old mark and enter
	// again. With 3 biomes index 3 wraps to the first.
	m_OnBiomeChanged(biomes[size_t(m_CurrentBiomeIndex) % biomes.size()].Biome);
}

}
