#pragma once
#include <Radaz.Configurations/RecordConfiguration.h>

namespace RadazTrovapark::VedirOva
{

// Which rings have beetles while each ring fills: "00,01" leaves the first one in peace and guards the second.
struct ObstacleSequence
{
	std::string Sequence;

	FIELDS(Sequence)
};

struct LevelData
{
	std::vector<std::string> LayerCount;      // one is drawn: "23" is a flower of two rings, then one of three
	std::vector<int> AllowedObstacles;        // how the beetles stand to each other, see VedirOvaObstacleCurves
	std::vector<int> AllowedObstacleMovement; // how they run
	std::vector<ObstacleSequence> TwoLayerObstacleSequences, ThreeLayerObstacleSequences, FourLayerObstacleSequences;

	FIELDS(LayerCount, AllowedObstacles, AllowedObstacleMovement, TwoLayerObstacleSequences, ThreeLayerObstacleSequences, FourLayerObstacleSequences)
};

struct DebuggerConfigData
{
	std::vector<LevelData> LevelDifficultyData; // the last one goes on for ever

	FIELDS(LevelDifficultyData)
};

// What makes the game hard or easy: assets/Configs/DebuggerConfig.json.
class DebuggerConfig : public Radaz::Configurations::RecordConfiguration<DebuggerConfig, DebuggerConfigData>
{
public:
	std::string Key() const override { return "DebuggerConfig"; }
};

}
