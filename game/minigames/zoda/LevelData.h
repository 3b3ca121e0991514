#pragma once
#include "flood/Level.h"
#include <Radaz.Configurations/RecordConfiguration.h>

namespace RadazTrovapark::Zoda
{

// A level: assets/Configs/ZodaLevels/Level_1.json and so on. The program flood-levels draws them.
class LevelData : public Radaz::Configurations::RecordConfiguration<LevelData, Level>
{
public:
	static constexpr const char* LEVEL_FOLDER = "ZodaLevels/";

	void LoadLevel(const std::string& levelName);
	std::string Key() const override { return LEVEL_FOLDER + m_LevelName; }
	eNodeStates GetState(int x, int y, int height) const; // a cell that the document lacks is a hole

private:
	std::string m_LevelName;
};

struct ZodaConfigs
{
	bool EnableLevelSelect = false;
	int TutorialLevelCount = 0; // the first ones, played one after the other
	int NumberOfLevels = 1;     // with these
	float SecondsPerDisc = 0.075f; // that a flood takes; less than a quarter

	FIELDS(EnableLevelSelect, TutorialLevelCount, NumberOfLevels, SecondsPerDisc)
};

// assets/Configs/VodiZeRarEdeveConfig.json
class ZodaConfigurationValues : public Radaz::Configurations::RecordConfiguration<ZodaConfigurationValues, ZodaConfigs>
{
public:
	std::string Key() const override { return "VodiZeRarEdeveConfig"; }
};

}
