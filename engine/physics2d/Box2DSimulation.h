#pragma once
#include <engine/physics/Simulation.h>

namespace Engine
{

// The library is made for things of about a metre; see Physics2D::SetUnitsPerMetre.
std::unique_ptr<Simulation> NewBox2DSimulation(float unitsPerMetre);

}
