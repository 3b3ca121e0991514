#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::Pinball
{

// Marks the hatch in a level's ceiling.
class PinballGate : public Component
{
	FIELDS()
};

}
