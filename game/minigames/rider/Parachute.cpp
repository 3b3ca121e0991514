#include "Parachute.h"

namespace RadazTrovapark::Rider
{

REGISTER(Parachute)

namespace { constexpr glm::vec2 Glide{2.4f, -1.4f}; } // units a second: into the picture

void Parachute::OpenParachute()
{
	m_Bird->SetGravityFactor(0);
	m_Bird->SetVelocity(Glide);
}

}
