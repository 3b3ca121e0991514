#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::DirizodOvo
{

enum class eCollisionType { BUN, PATTY, PAN };

// On each piece of a patty: tells what it has come down on.
class PattyPieceCollisionListener : public Component
{
public:
	Event<eCollisionType> OnValidCollision;

protected:
	void OnContactBegin(const Contact& contact) override;

private:
	FIELDS()
};

}
