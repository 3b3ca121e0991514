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
	static constexpr char Nothing = '.'; // in place of a block

	void LoadLevel(const SceneObject& block);
	void DestroyLevel(); // with its pieces, wherever they lie
	void InitObstacles() { for (const auto& obstacle : m_Obstacles) obstacle->InitForPlayMode(); }

	void ApplyClipForPuzzle(const RavoZuzaStageData& stage); // blocks of the picture that stand before its gap would hide a row of it
	void RemoveClipFromPuzzle();
	void HangPuzzleOn(SceneObject& frame); // the whole picture goes along with it

	char ColorOf(glm::ivec2 block) const { return m_Puzzle.at(m_Puzzle.size() - 1 - size_t(block.y)).at(size_t(block.x)); }
	const std::string& PuzzleImagePath() const { return m_ImagePath; }
	const std::vector<Ref<RavoZuzaStageData>>& Stages() const { return m_LevelStages; }
	const std::vector<Ref<RavoZuzaObstacle>>& Obstacles() const { return m_Obstacles; }

private:
	void LoadGenericPuzzle(const SceneObject& block);

	std::vector<std::string> m_Puzzle; // rows of the picture, the upper one first
	std::string m_ImagePath;           // of the drawing that lies faintly in the frame, when it isn't the one of the level's card
	std::vector<Ref<RavoZuzaStageData>> m_LevelStages;
	std::vector<Ref<RavoZuzaObstacle>> m_Obstacles;

	Ref<RavoZuzaPuzzlePiece> m_GenericPuzzle; // what no stage frees: it is there from the start

	FIELDS(m_Puzzle, m_ImagePath, m_LevelStages, m_Obstacles)
};

}
