/*
 * Lets a car wait for a random interval, sound its horn, drive to the end position and start over
 * from its local origin.
 */
#include "DavoVuvuCar.h"
#include "OwnSound.h"
#include <engine/core/Time.h>

namespace RadazTrovapark::DavoVuvu
{

REGISTER(DavoVuvuCar)

namespace { constexpr float MOVE_SPEED = 175; } // units a second

void DavoVuvuCar::OnFrame()
{
	if (!m_IsMoving)
	{
		m_Time += Time::Frame();
		if (m_Time <= m_Interval) return;
		m_IsMoving = true;
		m_Time = 0;
		PlayOwnSound(m_HornSfx);
		m_Interval = SomeInterval();
	}
	const glm::vec3 way = m_EndPosition->Position() - m_Car->Position();
	const float left = glm::length(way), step = MOVE_SPEED * Time::Frame();
	// Once a single step would reach the end, the car goes back instead, so left is never 0 in
	// this division.
	if (left > step) return m_Car->Move(way * (step / left));
	m_IsMoving = false;
	m_Car->SetLocalPosition({0, 0, 0});
}

}
