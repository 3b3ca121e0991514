/*
 * Turns a body at a steady speed or, when that speed is zero, swings it in a sine about the place
 * it had on waking.
 */
#include "TableMotion.h"
#include <engine/core/Time.h>
#include <glm/gtc/constants.hpp>

namespace RadazTrovapark::Pinball
{

REGISTER(TableMotion)

void TableMotion::OnWake()
{
	m_Body = &Need<Body2D>();
	m_Rest = Owner().LocalPosition();
}

void TableMotion::OnPhysicsStep()
{
	m_Time += Time::PhysicsStep();
	if (m_Speed != 0) m_Body->TurnTo(std::fmod(m_Speed * m_Time, 360.f));
	else m_Body->MoveTo(Owner().Parent()->ToWorld(m_Rest + glm::vec3(m_Shift * std::sin(m_Time / m_Period * glm::two_pi<float>()), 0)));
}

}
