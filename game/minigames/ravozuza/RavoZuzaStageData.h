#pragma once
#include "RavoZuzaPuzzlePiece.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::RavoZuza
{

class RavoZuzaLevelData;

// A stage of a level: a slab with a piece of the picture in it, as they lie on the board at first, the farthest row first.
// # is a block of the slab, P one of the piece, C its centre:
//
//     <RavoZuzaStageData m_Corner="9 12" m_PuzzleCenterPiece="3 4" m_Cells="
//         ####.
//         #.C.#
//         #####"/>
class RavoZuzaStageData : public Component
{
public:
	void LoadPiece(const RavoZuzaLevelData& level, const SceneObject& block); // its blocks of the picture come together in a piece below the level

	bool IsValidStage() const { return !CellsOf("C").empty(); } // it has a piece, and that one its centre
	void ShowStage(SceneObject& slide); // the piece lies in its slab, and a gap in the picture
	void HideStage();                                     // a piece that has been freed lies in the picture
	void PlaySequence(Callback<> onLanded, Callback<> onComplete); // the piece flies there

	RavoZuzaPuzzlePiece& PuzzlePiece() const { return *m_PuzzlePiece; }
	SceneObject* Gap() const { return m_CurrentPuzzlePieceClone; }
	std::vector<glm::ivec2> SlabCells() const { return CellsOf("#"); }
	std::vector<glm::ivec2> PieceCells() const { return CellsOf("PC"); }
	glm::ivec2 PuzzleStart() const { return CellsOf("C").at(0); } // of the centre block
	glm::ivec2 PuzzleCenterPiece() const { return m_PuzzleCenterPiece; }

protected:
	void OnDestroy() override;

private:
	std::vector<glm::ivec2> CellsOf(std::string_view signs) const;

	std::vector<std::string> m_Cells;
	glm::ivec2 m_Corner{0};              // where its lower left sign lies on the board
	glm::ivec2 m_PuzzleCenterPiece{0};   // where in the picture C belongs, from its lower left corner

	Ref<RavoZuzaPuzzlePiece> m_PuzzlePiece;
	Ref<Material> m_Material;
	Ref<SceneObject> m_Level, m_CurrentPuzzlePieceClone;
	Tween m_CompleteSequence;
	bool m_StageCompleted = false;

	FIELDS(m_Cells, m_Corner, m_PuzzleCenterPiece)
};

}
