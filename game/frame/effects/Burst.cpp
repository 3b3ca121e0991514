#include "Burst.h"

namespace RadazTrovapark
{

REGISTER(Burst)

void Burst::OnWake()
{
	for (ParticleSystem* system : Owner().GetAllBelow<ParticleSystem>()) m_Systems.push_back(system);
}

void Burst::At(glm::vec3 place)
{
	Owner().SetPosition(place);
	for (const auto& system : m_Systems) system->Emit(system->burst);
}

}
