#pragma once
#include "Claims.h"

namespace Engine
{

// For a while physics steps are so long, in seconds: longer ones cost less, and are less exact.
Claim ClaimPhysicsStep(float seconds);

}
