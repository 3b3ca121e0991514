#pragma once
#include "RavoZuzaObstacle.h"
#include "RavoZuzaStageData.h"

namespace RadazTrovapark::RavoZuza
{

// A level, as a template: its picture, drawn in letters that stand for colours (Shapes/ravozuza/CellA and so on), the stages
// that free it piece by piece, and the saws. assets/templates/ravozuza/Level_0.xml is the first.
class RavoZuzaLevelData : public Component
{
public:
	void LoadLevel(const SceneObject& block);
	void InitObstacles() { for (const auto& obstacle : m_Obstacles) obstacle->InitForPlayMode(); }

	void ApplyClipForPuzzle(const RavoZuzaStageData& stage); // blocks of the picture that stand before its gap would hide a row of it
	void RemoveClipFromPuzzle() { for (const auto& stage : m_LevelStages) stage->PuzzlePiece().ShowAllBlocks(); }

	const std::vector<std::string>& Puzzle() const { return m_Puzzle; }
	const std::string& PuzzleImagePath() const { return m_ImagePath; }
	const std::vector<Ref<RavoZuzaStageData>>& Stages() const { return m_LevelStages; }
	const std::vector<Ref<RavoZuzaObstacle>>& Obstacles() const { return m_Obstacles; }

private:
	std::vector<std::string> m_Puzzle; // rows of the picture, the upper one first
	std::string m_ImagePath;           // of the drawing that lies faintly in the frame, when it isn't the one of the level's card
	std::vector<Ref<RavoZuzaStageData>> m_LevelStages;
	std::vector<Ref<RavoZuzaObstacle>> m_Obstacles;

	FIELDS(m_Puzzle, m_ImagePath, m_LevelStages, m_Obstacles)
};

}
