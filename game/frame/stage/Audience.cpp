/*
 * Gives each child object a Sway and steers them all together: the phase slows their bobbing, the
 * shift makes them jump.
 */
#include "Audience.h"
#include <engine/core/Time.h>

namespace RadazTrovapark
{

REGISTER(Audience)

namespace
{

constexpr float Bobbing = 3;            // units
constexpr float PhaseStep = 0.37f;      // from one guest to the next, so that no two neighbours move alike
constexpr float JoySeconds = 2.5f;
constexpr float SlowSpeed = 0.2f;

}

void Audience::OnWake()
{
	for (SceneObject* guest : Owner().Children())
	{
		auto* sway = guest->Add<Radaz::Sprites::Sway>();
		sway->period = m_Period;
		// The size before adding is the guest's index, so phases run 0, 0.37, 0.74.
		sway->phase = PhaseStep * float(m_Guests.size());
		sway->shift.y = Bobbing;
		m_Guests.emplace_back(sway);
	}
}

void Audience::Cheer(float strength)
{
	// A weaker cheer doesn't cut a stronger one short.
	m_Joy = std::max(m_Joy, strength);
	m_Speed = 1;
}

void Audience::SlowDown() { m_Speed = SlowSpeed; }

void Audience::OnFrame()
{
	if (m_Speed != 1) for (const auto& guest : m_Guests) guest->phase -= (1 - m_Speed) * Time::Frame() / m_Period; // so that nobody jumps
	if (m_Joy == 0) return;
	// Full joy lifts the shift to 29 units, and it sinks back to 3 within 2.5 seconds.
	m_Joy = std::max(m_Joy - Time::Frame() / JoySeconds, 0.f);
	for (const auto& guest : m_Guests) guest->shift.y = Bobbing + m_Jump * m_Joy;
}

}
