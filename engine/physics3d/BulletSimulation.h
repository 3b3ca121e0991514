#pragma once
#include <engine/physics/Simulation.h>

namespace Engine
{

// Bodies fall asleep below this energy, which may change while it runs.
std::unique_ptr<Simulation> NewBulletSimulation(const float& restEnergy);

}
