/*
 * Loads a level by name and finds its cells in a list stored column by column.
 */
#include "LevelData.h"

namespace RadazTrovapark::Zoda
{

void LevelData::LoadLevel(const std::string& levelName)
{
	m_LevelName = levelName;
	Load();
}

eNodeStates LevelData::GetState(int x, int y, int height) const
{
	const size_t cell = size_t(y + x * height);
	return cell < m_Data.States.size() ? eNodeStates(m_Data.States[cell]) : eNodeStates::NONE;
}

}
