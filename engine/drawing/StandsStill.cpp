/*
 * Has the stage keep a still picture of its owner for as long as the component is in the world.
 */
#include "StandsStill.h"
#include "Stage.h"

namespace Engine
{

REGISTER(StandsStill)

void StandsStill::EnterWorld() { Stage::KeepWhatStandsStill(Owner(), true); }
void StandsStill::LeaveWorld() { Stage::KeepWhatStandsStill(Owner(), false); }

}
