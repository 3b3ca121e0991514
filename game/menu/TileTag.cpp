/*
 * Dresses the tag for one of two statuses and fits its plate to the text. Initialize picks sprite,
 * key and colour, and OnLateFrame resizes the plate once the text's mesh has a new width.
 */
#include "TileTag.h"
#include <Radaz.Colors/Palette.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(TileTag)

namespace { constexpr float Margin = 30; } // units, on each side of the text

bool TileTag::Initialize(eGameStatus status)
{
	if (status != eGameStatus::NEW_GAME && status != eGameStatus::LEAVING_SOON) return false;
	const bool isNew = status == eGameStatus::NEW_GAME;
	m_Plate->SetCurrentSprite(isNew ? "tag-new" : "tag-last-chance");
	m_Text->SetKey(isNew ? "MM_TILETITLE_NEW" : "MM_TILETITLE_LASTCHANCE");
	m_Text->SetTextColor(isNew ? Radaz::Colors::Palette::Night : Color::White);
	// Forgets the last width, so the next late frame sizes the plate again even if the new text is
	// equally wide.
	m_Width = 0;
	return true;
}

// As wide as its text has become.
void TileTag::OnLateFrame()
{
	const float width = m_TextMesh->MeshBounds().Size().x;
	if (std::exchange(m_Width, width) != width) m_Plate->SetSize({width + 2 * Margin, 0});
}

}
