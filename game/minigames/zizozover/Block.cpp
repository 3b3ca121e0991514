#include "Block.h"
#include <engine/core/Time.h>
#include <engine/core/Whims.h>

namespace RadazTrovapark::ZizoZover
{

REGISTER(Block)
REGISTER(Coin)

namespace
{

constexpr const char* Looks[] = {"plain", "dots", "plain", "crack", "plain", "shell"};
constexpr double TurnTime = 1.2;
constexpr float LaterByUnit = 0.1f / 53; // seconds
constexpr float EdgeWidth = 0.22f;       // from there on its edge is seen

}

void Block::SetUp(glm::vec3 position, bool hasFace)
{
	Owner().SetPosition(position);
	Owner().SetActive(true);
	m_LastLook = Whims().Other(m_LastLook, int(std::size(Looks)));
	m_Look->Show(hasFace ? "grump" : Looks[m_LastLook]);
	if (hasFace) m_Face->Rest();
}

void Coin::SetUp(glm::vec3 position)
{
	Owner().SetPosition(position);
	Owner().SetActive(true);
}

void Coin::OnFrame()
{
	const double turn = (Time::SinceStart() - double(Owner().Position().x * LaterByUnit)) / TurnTime;
	const float width = std::abs(std::cos(float(std::fmod(turn, 1.) * 3.14159265)));
	m_Front->SetActive(width > EdgeWidth);
	m_Edge->SetActive(width <= EdgeWidth);
	m_Front->SetLocalScale({width, 1, 1});
}

}
