/*
 * Defines the fixed set of round endings that the game-over states are matched against.
 */
#include "eGameOverState.h"

namespace RadazTrovapark::GameOver
{

TYPE_SAFE_VALUE(eGameOverState, END)
TYPE_SAFE_VALUE(eGameOverState, FTUX)
TYPE_SAFE_VALUE(eGameOverState, LEVEL)
TYPE_SAFE_VALUE(eGameOverState, SCORE)
TYPE_SAFE_VALUE(eGameOverState, HIGH_SCORE)
TYPE_SAFE_VALUE(eGameOverState, LEVEL_FAILED)

}
