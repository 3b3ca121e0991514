#pragma once
#include <Radaz.Configurations/RecordConfiguration.h>

namespace RadazTrovapark::Pinball
{

struct PinballConfigData
{
	float InitialTimeLeft = 0;            // seconds
	float TimeGainedPerLevelComplete = 0;
	int LevelNoRepeatIn = 0;              // fewer levels than this in the bag, and those played come back into it
	std::string StartingLevelKey;

	FIELDS(InitialTimeLeft, TimeGainedPerLevelComplete, LevelNoRepeatIn, StartingLevelKey)
};

// How long a round lasts, and how levels follow each other: assets/Configs/PinballConfig.json.
class PinballConfigs : public Radaz::Configurations::RecordConfiguration<PinballConfigs, PinballConfigData>
{
public:
	std::string Key() const override { return "PinballConfig"; }
};

struct PinballLevel
{
	std::string Name;
	int Difficulty = 0;
	std::vector<std::string> Sections; // from the bottom to the top: assets/templates/Sections/

	FIELDS(Name, Difficulty, Sections)
};

struct PinballLevelCollection
{
	std::vector<PinballLevel> Levels;

	FIELDS(Levels)
};

// What levels are made of: assets/Configs/PinballLevels.json.
class PinballLevelConfig : public Radaz::Configurations::RecordConfiguration<PinballLevelConfig, PinballLevelCollection>
{
public:
	std::string Key() const override { return "PinballLevels"; }
};

}
