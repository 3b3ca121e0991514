/*
 * Makes blocks splash and sink as they enter the trigger; other layers and blocks whose body isn't
 * active are ignored, and the splash stays at surface height.
 */
#include "DiveruVivarLiquid.h"
#include "DiveruVivarBlock.h"

namespace RadazTrovapark::DiveruVivar
{

REGISTER(DiveruVivarLiquid)

namespace { constexpr float Surface = 0.1f; }

void DiveruVivarLiquid::OnTriggerEnter(Collider& other)
{
	auto* block = other.Owner().Layer() == BlockLayer() ? DiveruVivarBlock::Of(other) : nullptr;
	if (!block || !block->IsBodyActive()) return;
	const glm::vec3 place = block->Owner().Position();
	m_Splash->At({place.x, Surface, place.z});
	block->SinkToTarget(m_LerpTarget->Position());
}

}
