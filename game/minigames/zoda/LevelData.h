#pragma once
#include "flood/Level.h"
#include <Radaz.Configurations/DynamicConfiguration.h>

namespace RadazTrovapark::Zoda
{

// A level: assets/Configs/ZodaLevels/Level_1.json and so on. The program flood-levels draws them.
class LevelData : public Radaz::Configurations::DynamicConfiguration
{
public:
	static constexpr const char* LEVEL_FOLDER = "ZodaLevels/";

	void LoadLevel(const std::string& levelName);
	std::string Key() const override { return LEVEL_FOLDER + m_LevelName; }
	const Level& Data() const { return m_Level; }
	eNodeStates GetState(int x, int y, int height) const; // a cell that the document lacks is a hole

protected:
	void LoadFromJsonFile(const JsonFile& document) override { m_Level = FromJson<Level>(JsonValue::Read(document.ToJson(false))); }

private:
	std::string m_LevelName;
	Level m_Level;

	FIELDS()
};

// assets/Configs/VodiZeRarEdeveConfig.json
class ZodaConfigurationValues : public Radaz::Configurations::DynamicConfiguration
{
public:
	struct ZodaConfigs
	{
		bool EnableLevelSelect = false;
		int TutorialLevelCount = 0; // the first ones, played one after the other
		int NumberOfLevels = 1;     // with these

		FIELDS(EnableLevelSelect, TutorialLevelCount, NumberOfLevels)
	};

	std::string Key() const override { return "VodiZeRarEdeveConfig"; }
	const ZodaConfigs& Data() const { return m_Configs; }

protected:
	void LoadFromJsonFile(const JsonFile& document) override { m_Configs = FromJson<ZodaConfigs>(JsonValue::Read(document.ToJson(false))); }

private:
	ZodaConfigs m_Configs;

	FIELDS()
};

}
