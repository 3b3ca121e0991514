#include "DiveruVivarWinObject.h"
#include "DiveruVivarBlock.h"
#include "DiveruVivarProjectile.h"
#include <engine/physics3d/Physics3D.h>

namespace RadazTrovapark::DiveruVivar
{

REGISTER(DiveruVivarWinObject)

bool DiveruVivarWinObject::IsAt(const Ray& ray) const { return m_CanBeHit && !Physics3D::RayCast(ray, AimLength, {.only = &Need<SphereCollider3D>()}).empty(); }

void DiveruVivarWinObject::OnTriggerEnter(Collider& other)
{
	if (!m_CanBeHit) return;
	if (other.Owner().Layer() == BlockLayer())
	{
		if (auto* block = DiveruVivarBlock::Of(other)) block->ClearBlock();
	}
	else if (auto* ball = other.Owner().Get<DiveruVivarProjectile>(); ball && ball->IsThrown())
	{
		ball->PutAway();
		Hit();
	}
}

}
