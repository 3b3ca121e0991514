#pragma once
#include <Radaz.Configurations/DynamicConfiguration.h>
#include <engine/core/JsonMapper.h>

namespace RadazTrovapark::Pinball
{

// How long a round lasts, and how levels follow each other: assets/Configs/PinballConfig.json.
class PinballConfigs : public Radaz::Configurations::DynamicConfiguration
{
public:
	struct PinballConfigData
	{
		float InitialTimeLeft = 0;            // seconds
		float TimeGainedPerLevelComplete = 0;
		int LevelNoRepeatIn = 0;              // fewer levels than this in the bag, and those played come back into it
		std::string StartingLevelKey;

		FIELDS(InitialTimeLeft, TimeGainedPerLevelComplete, LevelNoRepeatIn, StartingLevelKey)
	};

	const PinballConfigData& Data() const { return m_ActiveConfig; }
	std::string Key() const override { return "PinballConfig"; }

protected:
	void LoadFromJsonFile(const JsonFile& document) override { m_ActiveConfig = FromJson<PinballConfigData>(JsonValue::Read(document.ToJson(false))); }

private:
	PinballConfigData m_ActiveConfig;
};

struct PinballLevel
{
	std::string Name;
	int Difficulty = 0;
	std::vector<std::string> Sections; // from the bottom to the top: assets/templates/Sections/

	FIELDS(Name, Difficulty, Sections)
};

// What levels are made of: assets/Configs/PinballLevels.json.
class PinballLevelConfig : public Radaz::Configurations::DynamicConfiguration
{
public:
	const std::vector<PinballLevel>& Levels() const { return m_ActiveConfig.Levels; }
	std::string Key() const override { return "PinballLevels"; }

protected:
	void LoadFromJsonFile(const JsonFile& document) override { m_ActiveConfig = FromJson<PinballLevelCollection>(JsonValue::Read(document.ToJson(false))); }

private:
	struct PinballLevelCollection
	{
		std::vector<PinballLevel> Levels;

		FIELDS(Levels)
	};

	PinballLevelCollection m_ActiveConfig;
};

}
