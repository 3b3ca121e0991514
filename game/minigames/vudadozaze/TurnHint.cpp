#include "TurnHint.h"
#include <engine/core/Time.h>
#include <game/frame/cameras/SeenPlace.h>

namespace RadazTrovapark::Vudadozaze
{

REGISTER(TurnHint)

namespace
{

constexpr float BeforeEnd = 46; // of the path he turns best
constexpr float Early = 40;     // for those who see the finger first and tap then
constexpr float Slowness = 0.3f;

}

void TurnHint::Show()
{
	m_SlowTime.End();
	m_IsRight = m_Knight->IsRight();
	const glm::vec2 corner = m_Knight->EndOfWay() - m_Knight->Way() * BeforeEnd;
	if (corner.y > Highest) return Leave();
	m_Corner = corner;
	Owner().SetActive(false); // it pops in at each corner
	Need<Hints::TapHint>().Show();
	m_IsShown = true;
	OnFrame();
}

void TurnHint::Leave()
{
	m_IsShown = false;
	m_SlowTime.End();
	Need<Hints::TapHint>().Leave();
}

void TurnHint::OnFrame()
{
	if (!m_IsShown) return;
	if (m_Knight->IsRight() != m_IsRight) return Show();
	const float way = (m_Corner.x - m_Knight->Owner().Position().x) * m_Knight->Way().x;
	if (way < Early && !m_SlowTime.Stands()) m_SlowTime = Time::ClaimScale(Slowness);
	Need<Hints::TapHint>().SetTapping(way < Early);
	Owner().SetPosition(glm::vec3(SeenPlace({m_Corner, 0}), Owner().Position().z));
}

}
