#pragma once
#include "PathGrid.h"
#include "VudadozazeConfig.h"
#include <engine/core/Event.h>
#include <game/frame/random/RefillingBag.h>

namespace RadazTrovapark::Vudadozaze
{

enum class ePathPieceType { NoPillar, Pillar_Right, Pillar_Left };

struct PathTile
{
	glm::ivec2 place{0};
	ePathPieceType type = ePathPieceType::NoPillar;
	bool isGoingRight = true;
	bool isMainPath = true; // others lie beside it
};

struct PathSection // from corner to corner
{
	glm::ivec2 first{0}, last{0};
	int numberOfEnemies = 0;
};

// Says where the path goes on, without an end: runs drawn at random and such that were designed, in turn. The same seed makes
// the same path.
class VudadozazePathSpawner
{
public:
	using Random = Radaz::SeededRandom::Random;

	static constexpr int PATH_SIDE_LIMITS = 4;           // columns
	static constexpr glm::ivec2 START_POSITION{0, 5};    // the last tile that the scene has laid

	Event<const PathTile&> m_OnTileSpawned;
	Event<const PathSection&> m_OnPathSectionGenerated;

	void Init(Random& random, const VudadozazeConfigData& configs, std::vector<VudadozazeSegment> segments);
	int GeneratePath(); // one segment more; answers how long it is
	int AddDesignedSegment(std::string_view key);
	void GenerateSection(int length, int numberOfEnemies = 0); // below 0: to the left
	void SetDifficulty(int difficulty);
	void EndFirstBiome() { m_IsFirstBiome = false; } // there the path is two tiles wide

	glm::ivec2 CurrentPathEnd() const { return m_CurrentPathEnd; }
	static glm::ivec2 NextPathPosition(glm::ivec2 end, bool isGoingRight) { return {end.x + (isGoingRight ? 1 : -1), end.y + 1}; }

private:
	using Segments = std::vector<const VudadozazeSegment*>;

	void LayRun(glm::ivec2& end, int length, int numberOfEnemies, bool isMainPath, bool hasTwin);
	void ReturnToMiddle() { GenerateSection(-m_CurrentPathEnd.x); }
	void CreateDynamicPath();
	void LaySegment(const VudadozazeSegment& segment);
	void LayPath(const VudadozazePath& path, glm::ivec2& end, bool isMainPath);
	int FitBetweenLimits(int length) const;
	const VudadozazeSegment* FindSegment(std::string_view key) const;
	Segments EligibleSegments() const;
	std::string_view NextPremadeSegment();

	Random* m_Random = nullptr;
	VudadozazeConfigData m_Configs;
	std::vector<VudadozazeSegment> m_Segments;
	Radaz::SeededRandom::RefillingBag<const VudadozazeSegment*> m_DesignedSegments;
	glm::ivec2 m_CurrentPathEnd = START_POSITION;
	int m_CurrentDifficulty = 0;
	int m_CurrentPremadePathIndex = 0;
	bool m_NextSegmentIsDesigned = true;
	bool m_IsFirstBiome = true;
};

}
