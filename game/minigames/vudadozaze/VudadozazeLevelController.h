#pragma once
#include "AlongPath.h"
#include "VudadozazePathSpawner.h"
#include "VudadozazeProgression.h"

namespace RadazTrovapark::Vudadozaze
{

// Builds the path ahead of the knight, with all that stands on it and beside it, and takes away what he has left behind.
class VudadozazeLevelController : public Component, public Radaz::SeededRandom::ISeed
{
public:
	Event<eBiome> BiomeEntered; // the knight has run through its gate

	void Init(Radaz::SeededRandom::Random& random, const VudadozazeConfigData& configs);
	void UpdatePosition(float yPosition); // of the knight
	const AlongPath& Path() const { return *m_Path; }
	void SeedRandom(Radaz::SeededRandom::Random& random) override { m_Random = random.GetRandomInstance(*this); }

protected:
	void OnWake() override;

private:
	struct Gate
	{
		float height;
		eBiome biome;
	};

	void OnTileSpawned(const PathTile& tile);
	void SpawnSectionEnemies(const PathSection& section);
	void SpawnBackgroundElements(glm::vec2 tile);
	void SetCurrentBiome(eBiome biome);
	void SetDifficulty(int difficulty);
	void LayStart();
	int AddStartingSegment();
	std::array<AlongPath*, 5> AllAlong() const { return {m_Path, m_SidePaths, m_Gates, m_Enemies, m_Scenery}; }

	Ref<AlongPath> m_Path, m_SidePaths, m_Gates, m_Enemies, m_Scenery; // kinds of each world follow those of the one before

	std::shared_ptr<Radaz::SeededRandom::Random> m_Random;
	float m_CameraLead = 0;
	VudadozazePathSpawner m_PathSpawner;
	VudadozazeProgression m_Progression;
	eBiome m_CurrentBiome = eBiome::Medieval; // of the path that is built now
	int m_CurrentDifficulty = 0;
	std::vector<Gate> m_GatesAhead;
	int m_TilesSinceLastSpawned = 0; // the last piece of scenery

	FIELDS(m_Path, m_SidePaths, m_Gates, m_Enemies, m_Scenery)
};

}
