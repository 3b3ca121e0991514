#include "TurnHint.h"
#include <game/frame/cameras/SeenPlace.h>

namespace RadazTrovapark::Vudadozaze
{

REGISTER(TurnHint)

namespace
{

constexpr float BeforeEnd = 46; // of the path he turns best
constexpr float Early = 70;     // for those who see the finger first and tap then

}

void TurnHint::Show()
{
	m_IsRight = m_Knight->IsRight();
	const glm::vec2 corner = m_Knight->EndOfWay() - m_Knight->Way() * BeforeEnd;
	if (corner.y > Highest) return Leave();
	m_Corner = corner;
	Owner().SetActive(false); // it pops in at each corner
	Need<Hints::TapHint>().Show();
	OnFrame();
}

void TurnHint::OnFrame()
{
	if (m_Knight->IsRight() != m_IsRight) return Show();
	Need<Hints::TapHint>().SetTapping(std::abs(m_Corner.x - m_Knight->Owner().Position().x) < Early);
	Owner().SetPosition(glm::vec3(SeenPlace({m_Corner, 0}), Owner().Position().z));
}

}
