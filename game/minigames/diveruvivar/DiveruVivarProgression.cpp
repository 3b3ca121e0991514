#include "DiveruVivarProgression.h"
#include <engine/core/GlobalRandom.h>

namespace RadazTrovapark::DiveruVivar::Progression
{

namespace
{

template <class T> T ForLevel(const std::vector<T>& list, int level) { return list.at(size_t(std::clamp(level, 0, int(list.size()) - 1))); }

}

TowerDifficultyData DiveruVivarProgression::GetDataForLevel(int level) const
{
	return {ForLevel(m_Data.Height, level), ForLevel(m_Data.NumberOfBalls, level), DetermineAmountOfColors(level), ForLevel(m_Data.PercentToWin, level)};
}

int DiveruVivarProgression::DetermineAmountOfColors(int level) const
{
	if (level < m_Data.LevelToRandomizeNumColor) return ForLevel(m_Data.NumberOfColors, level);
	const float chance = GlobalRandom::Value();
	if (chance < m_Data.RandomChanceForThree) return 3;
	return chance < m_Data.RandomChanceForFour ? 4 : 5;
}

}
