#pragma once
#include "VudadozazeConfig.h"
#include <engine/core/Event.h>

namespace RadazTrovapark::Vudadozaze
{

// When the path, by its length, comes into the next world and gets harder.
class VudadozazeProgression
{
public:
	Event<eBiome> m_OnBiomeChanged;
	Event<int> m_OnDifficultyChanged;

	void Init(const VudadozazeConfigData& configs);
	void OnPathGenerated(int generatedLength); // in tiles

private:
	void EnterNextBiome();

	VudadozazeConfigData m_Configs;
	int m_CurrentSpawnedDistance = 0;
	int m_CurrentBiomeIndex = 0;
	int m_NextBiomeAt = 0;
	size_t m_CurrentDifficulty = 0;
};

}
