/*
 * Takes over the bird's motion in two steps: a heavy leap up with feathers, then a steady glide
 * without gravity.
 */
#include "Parachute.h"

namespace RadazTrovapark::Rider
{

REGISTER(Parachute)

namespace
{

constexpr glm::vec2 Jump{5, 17}, Glide{3, -1.4f}; // units a second
constexpr float Weight = 2.4f;

}

void Parachute::PopOff()
{
	m_Bird->SetGravityFactor(Weight);
	m_Bird->SetVelocity(Jump);
	m_Feathers->At(m_Bird->Owner().Position());
}

void Parachute::OpenParachute()
{
	m_Bird->SetGravityFactor(0);
	m_Bird->SetVelocity(Glide);
}

}
