/*
 * Builds a level's picture out of pieces and takes it down again. Each stage makes the piece that
 * it frees, and one more piece takes the blocks that no stage frees, so the stages must be loaded
 * first. Cells of a piece count from its centre block, those of the picture from its lower left
 * corner, and the methods here convert between the two.
 */
#include "RavoZuzaLevelData.h"

namespace RadazTrovapark::RavoZuza
{

REGISTER(RavoZuzaLevelData)

void RavoZuzaLevelData::LoadLevel(const SceneObject& block)
{
	// The first stage is kept unchecked. Once the list is cut, i equals its size and the loop
	// ends.
	for (size_t i = 1; i < m_LevelStages.size(); ++i) if (!m_LevelStages[i]->IsValidStage()) m_LevelStages.resize(i); // the level ends before it
	for (const auto& stage : m_LevelStages) stage->LoadPiece(*this, block);
	LoadGenericPuzzle(block);
}

void RavoZuzaLevelData::LoadGenericPuzzle(const SceneObject& block)
{
	constexpr int Size = RavoZuzaConstants::PUZZLE_SIZE;
	Grid<bool, Size, Size> isFreed;
	for (const auto& stage : m_LevelStages) for (const glm::ivec2 cell : stage->PuzzlePiece().PieceBlocks()) isFreed[stage->PuzzleCenterPiece() + cell] = true;
	m_GenericPuzzle = SceneObject::New("GenericPuzzle", &Owner())->Add<RavoZuzaPuzzlePiece>();
	// It stands at the picture's (0, 0), so its own cells are picture cells and need no
	// conversion.
	m_GenericPuzzle->Owner().SetLocalPosition(PlaceInPicture({0, 0}));
	for (int row = 0; row < Size; ++row)
		for (int column = 0; column < Size; ++column)
			if (const glm::ivec2 cell(column, row); !isFreed[cell] && ColorOf(cell) != Nothing) m_GenericPuzzle->AddPieceToList(cell, ColorOf(cell), block);
}

// Pieces may hang below the slide or the frame by now, so they are destroyed one by one and not
// just with the level.
void RavoZuzaLevelData::DestroyLevel()
{
	for (const auto& stage : m_LevelStages) Destroy(&stage->PuzzlePiece().Owner());
	Destroy(&m_GenericPuzzle->Owner());
	Destroy(&Owner());
}

void RavoZuzaLevelData::ApplyClipForPuzzle(const RavoZuzaStageData& stage)
{
	for (const glm::ivec2 cell : stage.PuzzlePiece().PieceBlocks())
	{
		// The cell one row nearer, in the picture: for centre (3, 4) and block (0, 0) it is (3,
		// 3), which a piece with centre (5, 3) knows as (-2, 0).
		const glm::ivec2 before = stage.PuzzleCenterPiece() + cell - glm::ivec2(0, 1);
		for (const auto& other : m_LevelStages) if (other != &stage) other->PuzzlePiece().ClipBlock(before - other->PuzzleCenterPiece());
		m_GenericPuzzle->ClipBlock(before);
	}
}

void RavoZuzaLevelData::RemoveClipFromPuzzle()
{
	for (const auto& stage : m_LevelStages) stage->PuzzlePiece().ShowAllBlocks();
	m_GenericPuzzle->ShowAllBlocks();
}

void RavoZuzaLevelData::HangPuzzleOn(SceneObject& frame)
{
	for (const auto& stage : m_LevelStages) stage->PuzzlePiece().Owner().SetParent(&frame, Keep::World);
	m_GenericPuzzle->Owner().SetParent(&frame, Keep::World);
}

}
