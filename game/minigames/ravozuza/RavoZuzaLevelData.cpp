#include "RavoZuzaLevelData.h"

namespace RadazTrovapark::RavoZuza
{

REGISTER(RavoZuzaLevelData)

void RavoZuzaLevelData::LoadLevel(const SceneObject& block)
{
	for (const auto& stage : m_LevelStages) stage->LoadPiece(m_Puzzle, block, Owner());
}

}
