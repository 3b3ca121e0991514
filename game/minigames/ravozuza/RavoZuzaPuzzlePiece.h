#pragma once
#include "RavoZuzaConstants.h"
#include <engine/drawing/MeshRenderer.h>

namespace RadazTrovapark::RavoZuza
{

// The part of a picture that one stage frees, or what no stage frees. Its object stands where its centre block is, and that
// one is (0, 0) here.
class RavoZuzaPuzzlePiece : public Component
{
public:
	void AddPieceToList(glm::ivec2 cell, char color, const SceneObject& block); // a copy of that one in the colour of this letter
	void Finish(Material& material); // all blocks are there
	void SetOutlineActive(bool isActive);

	const std::vector<glm::ivec2>& PieceBlocks() const { return m_Cells; }
	glm::vec2 Middle() const { return m_Middle; }
	glm::vec2 Size() const { return m_Size; }

	void HideBlock(glm::ivec2 cell); // a saw has bitten it off
	void ClipBlock(glm::ivec2 cell); // it lies flat, so that it hides nothing behind it
	void ShowAllBlocks();            // whole ones
	void ShowDanger(size_t block, bool isInDanger); // a saw is about to bite

private:
	struct Block
	{
		Ref<MeshFilter> shown;
		Ref<Mesh> standard, inDanger;
	};
	std::vector<glm::ivec2> m_Cells;
	std::vector<Block> m_Blocks; // in the same order
	Ref<SceneObject> m_Outline;
	glm::vec2 m_Middle{0}, m_Size{0};

	FIELDS()
};

}
