#include "Pillar.h"

namespace RadazTrovapark::VazeReziz
{

REGISTER(Pillar)

namespace
{

constexpr uint32_t RockColors[Pillar::Looks] = {0x7C3448, 0x4A2470, 0x32307A, 0x1F4468};
constexpr uint32_t MossColors[Pillar::Looks] = {0x108C98, 0x108C98, 0xFD6741, 0xFD6741};

}

void Pillar::SetLook(int look)
{
	m_Body->SetMesh(m_Bodies[size_t(look)]);
	m_Rock->SetColor(Color::FromHex(RockColors[look]));
	m_Moss->SetColor(Color::FromHex(MossColors[look]));
	Sleep();
}

void Pillar::SetHeight(float height) { Owner().SetLocalPosition({0, height, 0}); }

glm::vec2 Pillar::FromAxis(glm::vec2 point) const
{
	const float inwards = m_IsStanding ? -1 : 1; // into the rock
	glm::vec2 way = point - glm::vec2(Owner().Position()) - glm::vec2(0, inwards * HalfWidth);
	if (way.y * inwards > 0) way.y = 0; // beside the column, not at its round end
	return way;
}

}
