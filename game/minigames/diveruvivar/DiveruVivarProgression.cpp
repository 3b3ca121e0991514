#include "DiveruVivarProgression.h"
#include <engine/core/GlobalRandom.h>

namespace RadazTrovapark::DiveruVivar::Progression
{

namespace
{

// Whatever the document says, there is a tower that can be felled.
constexpr int LeastRows = 8, LeastColors = 2, MostColors = 5;
constexpr float MostToWin = 0.95f;

template <class T> T ForLevel(const std::vector<T>& list, int level) { return list.at(size_t(std::clamp(level, 0, int(list.size()) - 1))); }

}

TowerDifficultyData DiveruVivarProgression::GetDataForLevel(int level) const
{
	return {std::max(ForLevel(m_Data.Height, level), LeastRows), std::max(ForLevel(m_Data.NumberOfBalls, level), 1),
		std::clamp(DetermineAmountOfColors(level), LeastColors, MostColors), std::clamp(ForLevel(m_Data.PercentToWin, level), 0.f, MostToWin)};
}

int DiveruVivarProgression::DetermineAmountOfColors(int level) const
{
	if (level < m_Data.LevelToRandomizeNumColor) return ForLevel(m_Data.NumberOfColors, level);
	const float chance = GlobalRandom::Value();
	if (chance < m_Data.RandomChanceForThree) return 3;
	return chance < m_Data.RandomChanceForFour ? 4 : 5;
}

}
