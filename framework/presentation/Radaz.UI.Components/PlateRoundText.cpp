/*
 * Each late frame, makes the plate as wide as its text plus both margins, and shifts it from its
 * first place by half that width times grows.
 */
#include "PlateRoundText.h"

namespace Radaz::UI::Components
{

REGISTER(PlateRoundText)

void PlateRoundText::OnLateFrame()
{
	auto& plate = Need<Sprites::Plate>();
	const float width = m_Text->MeshBounds().Size().x + 2 * m_Margin;
	if (plate.Size().x != width) plate.SetSize({width, 0});
	Owner().SetLocalPosition(m_Place + glm::vec3(grows * width / 2, 0, 0));
}

}
