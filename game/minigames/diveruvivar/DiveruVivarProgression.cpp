/*
 * Turns the configured lists into the numbers for one level's tower, each kept within limits.
 */
#include "DiveruVivarProgression.h"
#include <Radaz.Configurations/AtLevel.h>
#include <engine/core/GlobalRandom.h>

namespace RadazTrovapark::DiveruVivar::Progression
{

using Radaz::Configurations::AtLevel;

namespace
{

// Whatever the document says, there is a tower that can be felled.
constexpr int LeastRows = 8, LeastColors = 2, MostColors = 5;
// Below 1, so that the prize comes before the last block, which wins by itself.
constexpr float MostToWin = 0.95f;

}

TowerDifficultyData DiveruVivarProgression::GetDataForLevel(int level) const
{
	return {std::max(AtLevel(m_Data.Height, level), LeastRows), std::max(AtLevel(m_Data.NumberOfBalls, level), 1),
		std::clamp(DetermineAmountOfColors(level), LeastColors, MostColors), std::clamp(AtLevel(m_Data.PercentToWin, level), 0.f, MostToWin)};
}

int DiveruVivarProgression::DetermineAmountOfColors(int level) const
{
	if (level < m_Data.LevelToRandomizeNumColor) return AtLevel(m_Data.NumberOfColors, level);
	// One draw serves both limits: with 0.3 and 0.7, a draw of 0.5 gives 4 colours.
	const float chance = GlobalRandom::Value();
	if (chance < m_Data.RandomChanceForThree) return 3;
	return chance < m_Data.RandomChanceForFour ? 4 : 5;
}

}
