#pragma once
#include <Radaz.Configurations/RecordConfiguration.h>

namespace RadazTrovapark::Vudadozaze
{

enum class eBiome { Medieval, Pirate };

struct BiomeZone
{
	eBiome Biome = eBiome::Medieval;
	int StartDistance = 0; // tiles of the main path

	FIELDS(Biome, StartDistance)
};

struct VudadozazeConfigData
{
	bool UseGlobalSeed = false;                  // each round has the path of this seed; else each visit has a new one
	int GlobalSeed = 0;
	bool UsePremadeSegmentList = false;          // these segments in turn, instead of those that fit the difficulty
	std::vector<std::string> PremadeSegmentList;
	float PointsPerVerticalDistanceUnit = 0;
	int PointsPerCoin = 0;                       // for an imp
	float CameraMaxYDeltaOffset = 0;             // how much farther up the camera looks when the knight is on the right
	float CharacterMovementSpeed = 0;            // sideways, units a second
	bool ScaleCharacterSpeedOverTime = false;
	float MaxCharacterMovementSpeed = 0;
	float MaxCharacterSpeedReachedAt = 0;        // seconds
	int DesignedSegmentNoRepeatIn = 0;
	int GeneratedSegmentLength = 0;              // tiles
	int GeneratedSegmentLengthVariance = 0;      // more, at most
	int MinSectionLength = 0;                    // from corner to corner
	int MaxSectionLength = 0;
	std::vector<int> CharacterLevelUpThresholds; // imps for each new look of the knight
	std::vector<BiomeZone> Biomes;
	bool LoopBiomes = false;
	int NumberOfTilesPerLoopedBiomes = 0;
	std::vector<int> DifficultyProgressionThresholds; // tiles
	bool ShowXPBar = false;

	FIELDS(UseGlobalSeed, GlobalSeed, UsePremadeSegmentList, PremadeSegmentList, PointsPerVerticalDistanceUnit, PointsPerCoin, CameraMaxYDeltaOffset,
		CharacterMovementSpeed, ScaleCharacterSpeedOverTime, MaxCharacterMovementSpeed, MaxCharacterSpeedReachedAt, DesignedSegmentNoRepeatIn,
		GeneratedSegmentLength, GeneratedSegmentLengthVariance, MinSectionLength, MaxSectionLength, CharacterLevelUpThresholds, Biomes, LoopBiomes,
		NumberOfTilesPerLoopedBiomes, DifficultyProgressionThresholds, ShowXPBar)
};

// What makes the game hard or easy: assets/Configs/VudadozazeConfig.json.
class VudadozazeConfig : public Radaz::Configurations::RecordConfiguration<VudadozazeConfig, VudadozazeConfigData>
{
public:
	std::string Key() const override { return "VudadozazeConfig"; }
};

// ---- pieces of path that are designed by hand

struct GridPoint
{
	int x = 0, y = 0; // column and row

	FIELDS(x, y)
};

struct VudadozazePath
{
	GridPoint StartPosition;    // of a side path, as seen from where the main path has got to
	std::vector<int> Positions; // the column of each corner and of the end
	std::vector<int> Enemies;   // on the way to each

	FIELDS(StartPosition, Positions, Enemies)
};

struct VudadozazeSegment
{
	std::string Key;
	int Difficulty = 0;                // below 0: only where it is named
	std::vector<VudadozazePath> Paths; // the first one leads on, the others lie beside it

	FIELDS(Key, Difficulty, Paths)
};

struct SegmentCollection
{
	std::vector<VudadozazeSegment> Segments;

	FIELDS(Segments)
};

// All of them: assets/Configs/VudadozazeSegments.json. "MedievalStartSegment" begins that world, and so for each.
class VudadozazeSegmentConfig : public Radaz::Configurations::RecordConfiguration<VudadozazeSegmentConfig, SegmentCollection>
{
public:
	std::string Key() const override { return "VudadozazeSegments"; }
};

}
