#include "RavoZuzaPuzzlePiece.h"

namespace RadazTrovapark::RavoZuza
{

REGISTER(RavoZuzaPuzzlePiece)

void RavoZuzaPuzzlePiece::AddPieceToList(glm::ivec2 cell, SceneObject& block)
{
	m_Cells.push_back(cell);
	m_Blocks.emplace_back(&block);
}

void RavoZuzaPuzzlePiece::Finish(const SceneObject& outline)
{
	m_Outline = SceneObject::New("Outline", &Owner());
	glm::vec2 sum{0}, least{1e9f}, most{-1e9f};
	for (const glm::ivec2 cell : m_Cells)
	{
		const glm::vec2 place(cell);
		sum += place;
		least = glm::min(least, place);
		most = glm::max(most, place);
		if (IsOnRim(cell)) Copy(outline, m_Outline)->SetLocalPosition(PlaceOf(place));
	}
	m_Middle = sum / float(m_Cells.size());
	m_Size = most - least + 1.f;
}

bool RavoZuzaPuzzlePiece::IsOnRim(glm::ivec2 cell) const
{
	for (int x = -1; x <= 1; ++x) for (int y = -1; y <= 1; ++y) if (!Has(cell + glm::ivec2(x, y))) return true;
	return false;
}

void RavoZuzaPuzzlePiece::SetOutlineActive(bool isActive) { m_Outline->SetActive(isActive); }

void RavoZuzaPuzzlePiece::HideBlock(glm::ivec2 cell)
{
	for (size_t i = 0; i < m_Cells.size(); ++i) if (m_Cells[i] == cell) m_Blocks[i]->SetActive(false);
}

void RavoZuzaPuzzlePiece::ShowAllBlocks() { for (const auto& block : m_Blocks) block->SetActive(true); }

}
