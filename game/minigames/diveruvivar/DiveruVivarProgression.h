#pragma once
#include <Radaz.Configurations/RecordConfiguration.h>

namespace RadazTrovapark::DiveruVivar::Progression
{

// Lists go by level; after its last number each list stays there.
struct TowerDifficulty
{
	int LevelToRandomizeNumColor = 0; // from this one on chance decides, anew in each try
	float RandomChanceForThree = 0;
	float RandomChanceForFour = 0;    // a draw below it, but not below the one before
	std::vector<int> Height;          // rows, at least eight
	std::vector<int> NumberOfBalls;
	std::vector<int> NumberOfColors;  // at least two
	std::vector<float> PercentToWin;  // part of the blocks, below 1, that brings the prize down

	FIELDS(LevelToRandomizeNumColor, RandomChanceForThree, RandomChanceForFour, Height, NumberOfBalls, NumberOfColors, PercentToWin)
};

struct TowerDifficultyData
{
	int m_Height = 0, m_NumBalls = 0, m_NumColors = 0;
	float m_WinPercent = 0;
};

// assets/Configs/DiveruVivarProgression.json
class DiveruVivarProgression : public Radaz::Configurations::RecordConfiguration<DiveruVivarProgression, TowerDifficulty>
{
public:
	std::string Key() const override { return "DiveruVivarProgression"; }
	TowerDifficultyData GetDataForLevel(int level) const;

private:
	int DetermineAmountOfColors(int level) const;
};

}
