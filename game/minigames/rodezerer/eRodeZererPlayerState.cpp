/*
 * Gives the climber's states their definitions, which the header only declares, one line for each.
 */
#include "eRodeZererPlayerState.h"

namespace RadazTrovapark::RodeZerer
{

TYPE_SAFE_VALUE(eRodeZererPlayerState, IDLE_STATE)
TYPE_SAFE_VALUE(eRodeZererPlayerState, INTRO_STATE)
TYPE_SAFE_VALUE(eRodeZererPlayerState, ACTIVE_STATE)
TYPE_SAFE_VALUE(eRodeZererPlayerState, FAIL_STATE)
TYPE_SAFE_VALUE(eRodeZererPlayerState, JUMP_TO_TOP_STATE)

}
