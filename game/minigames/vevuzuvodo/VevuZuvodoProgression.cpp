/*
 * Reads the three difficulty documents and keeps the values for one level as plain numbers.
 */
#include "VevuZuvodoProgression.h"

namespace RadazTrovapark::VevuZuvodo
{

namespace
{

// Level 7 in a list of five takes index 4. In an empty list size() - 1 wraps round to a huge
// number, and at() throws.
template <class T> T AtLevel(const std::vector<T>& list, int level) { return list.at(std::min(size_t(level), list.size() - 1)); }

}

void VevuZuvodoProgression::Initialize(int level)
{
	m_WheelProgression = VevuZuvodoWheelSpeedProgression::Loaded<VevuZuvodoWheelSpeedProgression>();
	m_ObstacleProgression = VevuZuvodoObstacleProgression::Loaded<VevuZuvodoObstacleProgression>();
	m_DartProgression = VevuZuvodoDartProgression::Loaded<VevuZuvodoDartProgression>();
	const WheelDifficulty& wheel = m_WheelProgression->Data();
	m_WheelSpeedData = {AtLevel(wheel.Speed, level), AtLevel(wheel.ChangeDirectionProbability, level), wheel.MinTimeToCheckDirection, wheel.MaxTimeToCheckDirection};
	m_NumberOfObstacles = AtLevel(m_ObstacleProgression->Data().ObstacleCount, level);
	m_NumberOfDarts = AtLevel(m_DartProgression->Data().DartCount, level);
}

}
