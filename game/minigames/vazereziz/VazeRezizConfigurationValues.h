#pragma once
#include <Radaz.Configurations/RecordConfiguration.h>
#include <Radaz.Types/MinMax.h>

namespace RadazTrovapark::VazeReziz::Configurations
{

struct LevelThreshold
{
	int Level = 0;
	int ScoreRequired = 0; // since the last gate, until the next one is built

	FIELDS(Level, ScoreRequired)
};

struct PillarYChange
{
	float YDifference = 0;
	float Weight = 0;

	FIELDS(YDifference, Weight)
};

struct PillarYChangeValues
{
	int Level = 0;
	std::vector<PillarYChange> PillarYChanges;

	FIELDS(Level, PillarYChanges)
};

struct ObstacleOffsetValues
{
	float Level = 0;
	Radaz::Types::MinMaxFloat TopYPositionRange, BottomYPositionRange; // of the rocks' tips, from the middle of the cave
	float ExtremeOffsetRatio = 0; // how many reach in farther, 0 to 1
	Radaz::Types::MinMaxFloat ExtremeYPositionOffsetRange;

	FIELDS(Level, TopYPositionRange, BottomYPositionRange, ExtremeOffsetRatio, ExtremeYPositionOffsetRange)
};

struct GamePlayValues
{
	float BaseSpeed = 0;      // units a second on the rope,
	float SpeedIncrease = 0;  // and how much more with each level
	int BaseTargetScore = 0;  // for the rim of a target; its middle gives that and as much again for each in a row
	int MaxCombo = 0;
	int GateScore = 0;
	std::vector<Configurations::LevelThreshold> LevelThreshold;
	std::vector<Configurations::PillarYChangeValues> PillarYChangeValues;
	std::vector<Configurations::ObstacleOffsetValues> ObstacleOffsetValues;

	FIELDS(BaseSpeed, SpeedIncrease, BaseTargetScore, MaxCombo, GateScore, LevelThreshold, PillarYChangeValues, ObstacleOffsetValues)
};

// The last entry that is meant for this level or one before; none when there is none.
template <class Entry> const Entry* FindForLevel(const std::vector<Entry>& entries, int level)
{
	for (auto entry = entries.rbegin(); entry != entries.rend(); ++entry) if (entry->Level <= level) return &*entry;
	return nullptr;
}

struct ConfigValues
{
	Configurations::GamePlayValues GamePlayValues;

	FIELDS(GamePlayValues)
};

// What makes the game hard or easy: assets/Configs/VeviDuzadValues.json.
class VazeRezizConfigurationValues : public Radaz::Configurations::RecordConfiguration<VazeRezizConfigurationValues, ConfigValues>
{
public:
	std::string Key() const override { return "VeviDuzadValues"; }
};

}
