/*
 * Sorts what enters the prize's trigger: blocks are cleared, and a thrown ball is put away before
 * Hit is raised, while a ball not yet thrown does nothing.
 */
#include "DiveruVivarWinObject.h"
#include "DiveruVivarBlock.h"
#include "DiveruVivarProjectile.h"

namespace RadazTrovapark::DiveruVivar
{

REGISTER(DiveruVivarWinObject)

void DiveruVivarWinObject::OnTriggerEnter(Collider& other)
{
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
