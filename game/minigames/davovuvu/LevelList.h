#pragma once
#include "levels/DavoVuvuLevelGenerator.h"
#include <Radaz.Configurations/RecordConfiguration.h>
#include <optional>

namespace RadazTrovapark::DavoVuvu
{

struct LevelRange
{
	int Min = 0, Max = 0; // numbers of levels, from 1

	FIELDS(Min, Max)
};

struct DavoVuvuConfigData
{
	float BallSpeed = 1600; // units a second, over a board at its full size
	std::vector<LevelRange> LevelRanges;

	FIELDS(BallSpeed, LevelRanges)
};

// assets/Configs/DavoVuvuConfig.json
class DavoVuvuConfigs : public Radaz::Configurations::RecordConfiguration<DavoVuvuConfigs, DavoVuvuConfigData>
{
public:
	std::string Key() const override { return "DavoVuvuConfig"; }
};

// Which board a level has: one that was drawn, one of a range's seeds, or the next of an endless list. When that has been
// played through, it goes on at random, and the boards are turned.
class LevelList
{
public:
	void Load();
	Board BoardOf(int number); // from 1
	void OnLevelComplete();

private:
	static std::optional<Board> Drawn(int number);
	std::optional<Board> OfRange(int number);
	Board Endless();

	DavoVuvuLevelGenerator m_LevelGenerator;
	std::vector<JsonValue> m_LevelRangeSeeds; // of the range that is being played
	int m_LoadedRange = 0;                    // its first level
	std::vector<int> m_GeneratedLevelSeeds;   // the endless ones
	int m_CurrentGeneratedLevelNb = 0;
	bool m_CompletedAllGeneratedLevels = false;
	bool m_WasLastLevelGenerated = false;     // from the endless list
};

}
