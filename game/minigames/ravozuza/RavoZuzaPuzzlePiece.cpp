/*
 * Holds the blocks of a piece as copies of one model, each with a mesh for its colour. Cells and
 * blocks are two lists with the same index, by which blocks are hidden, flattened or shown in
 * danger; ShowAllBlocks undoes all of that.
 */
#include "RavoZuzaPuzzlePiece.h"
#include "CellSheet.h"
#include <engine/core/Resources.h>
#include <fmt/format.h>

namespace RadazTrovapark::RavoZuza
{

REGISTER(RavoZuzaPuzzlePiece)

namespace { constexpr float OutlineWidth = 0.25f, OutlineHeight = 0.75f, ClippedHeight = 0.1f; } // cells

void RavoZuzaPuzzlePiece::AddPieceToList(glm::ivec2 cell, char color, const SceneObject& block)
{
	SceneObject* made = Copy(block, &Owner());
	made->SetLocalPosition(PlaceOf(cell));
	MeshFilter& shown = made->Need<MeshFilter>();
	shown.SetMesh(&Resources::Need<Mesh>(fmt::format("Shapes/ravozuza/Cell{}", color)));
	m_Cells.push_back(cell);
	// Both meshes are fetched now, so ShowDanger merely swaps them.
	m_Blocks.push_back({&shown, shown.SharedMesh(), &Resources::Need<Mesh>(fmt::format("Shapes/ravozuza/Cell{}InDanger", color))});
}

// Called once the last block is added, and with at least one, since the middle divides by their
// number.
void RavoZuzaPuzzlePiece::Finish(Material& material)
{
	m_Outline = NewCellSheet("Outline", Owner(), m_Cells, OutlineWidth, OutlineHeight, Color::White, material);
	glm::vec2 sum{0}, least{1e9f}, most{-1e9f};
	for (const glm::ivec2 cell : m_Cells)
	{
		const glm::vec2 place(cell);
		sum += place;
		least = glm::min(least, place);
		most = glm::max(most, place);
	}
	m_Middle = sum / float(m_Cells.size());
	// Cells are counted by their middles, so half a block is added at either end: from -1 to 1
	// makes 3.
	m_Size = most - least + 1.f;
}

// Needs the outline that Finish makes.
void RavoZuzaPuzzlePiece::SetOutlineActive(bool isActive) { m_Outline->SetActive(isActive); }

void RavoZuzaPuzzlePiece::HideBlock(glm::ivec2 cell)
{
	for (size_t i = 0; i < m_Cells.size(); ++i) if (m_Cells[i] == cell) m_Blocks[i].shown->Owner().SetActive(false);
}

// A cell that isn't in this piece changes nothing, so callers may ask every piece about the same
// cell.
void RavoZuzaPuzzlePiece::ClipBlock(glm::ivec2 cell)
{
	for (size_t i = 0; i < m_Cells.size(); ++i) if (m_Cells[i] == cell) m_Blocks[i].shown->Owner().SetLocalScale({1, ClippedHeight, 1});
}

void RavoZuzaPuzzlePiece::ShowAllBlocks()
{
	for (size_t i = 0; i < m_Blocks.size(); ++i)
	{
		m_Blocks[i].shown->Owner().SetActive(true);
		m_Blocks[i].shown->Owner().SetLocalScale(1);
		ShowDanger(i, false);
	}
}

void RavoZuzaPuzzlePiece::ShowDanger(size_t block, bool isInDanger)
{
	const Block& changed = m_Blocks.at(block);
	Mesh* mesh = isInDanger ? changed.inDanger : changed.standard;
	if (changed.shown->SharedMesh() != mesh) changed.shown->SetMesh(mesh);
}

}
