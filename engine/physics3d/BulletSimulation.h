#pragma once
#include <engine/physics/Simulation.h>

namespace Engine
{

std::unique_ptr<Simulation> NewBulletSimulation();

}
