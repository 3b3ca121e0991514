/*
 * Collects the particle systems below its object on waking, gives them the colours, space and
 * pieces set here, and later sets them off together at a place.
 */
#include "Burst.h"
#include <Radaz.Sprites/SpriteParticles.h>

namespace RadazTrovapark
{

REGISTER(Burst)

void Burst::OnWake()
{
	for (ParticleSystem* system : Owner().GetAllBelow<ParticleSystem>())
	{
		Prepare(*system);
		m_Systems.push_back(system);
	}
}

void Burst::Prepare(ParticleSystem& system)
{
	if (!m_Colors.empty()) system.colors = system.burst == 1 ? std::vector{m_Colors.front()} : m_Colors;
	if (m_Space) system.space = m_Space;
	if (m_IsInDepth) system.isInDepth = true;
	if (m_Pieces.empty() || system.Owner().Name() != "Pieces") return;
	if (m_Colors.empty()) system.colors.clear(); // they have their own
	auto* sprites = system.Get<Radaz::Sprites::SpriteParticles>();
	(sprites ? sprites : system.Owner().Add<Radaz::Sprites::SpriteParticles>())->sprites = m_Pieces;
}

void Burst::At(glm::vec3 place)
{
	// The object moves first, so that the systems below it emit from the new place.
	Owner().SetPosition(place);
	for (const auto& system : m_Systems) system->Emit(system->burst);
}

void Burst::At(glm::vec3 place, const Color& color)
{
	// The colour stays set, so a later call without one still uses it.
	for (const auto& system : m_Systems) system->startColor = color;
	At(place);
}

}
