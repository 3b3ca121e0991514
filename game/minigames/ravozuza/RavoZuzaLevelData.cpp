#include "RavoZuzaLevelData.h"

namespace RadazTrovapark::RavoZuza
{

REGISTER(RavoZuzaLevelData)

void RavoZuzaLevelData::LoadLevel(const SceneObject& block)
{
	for (size_t i = 1; i < m_LevelStages.size(); ++i) if (!m_LevelStages[i]->IsValidStage()) m_LevelStages.resize(i); // the level ends before it
	for (const auto& stage : m_LevelStages) stage->LoadPiece(m_Puzzle, block, Owner());
}

void RavoZuzaLevelData::ApplyClipForPuzzle(const RavoZuzaStageData& stage)
{
	for (const glm::ivec2 cell : stage.PuzzlePiece().PieceBlocks())
	{
		const glm::ivec2 before = stage.PuzzleCenterPiece() + cell - glm::ivec2(0, 1);
		for (const auto& other : m_LevelStages) if (other != &stage) other->PuzzlePiece().ClipBlock(before - other->PuzzleCenterPiece());
	}
}

}
