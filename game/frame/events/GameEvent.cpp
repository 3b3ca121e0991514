/*
 * Defines the two dialogue events that the class declares as static members.
 */
#include "GameEvent.h"

namespace RadazTrovapark
{

TYPE_SAFE_VALUE(GameEvent, OnHostDialogueShown)
TYPE_SAFE_VALUE(GameEvent, OnHostDialogueHidden)

}
