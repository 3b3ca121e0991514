/*
 * Registers a component that holds no fields and no behaviour.
 */
#include "PinballGate.h"

namespace RadazTrovapark::Pinball
{

REGISTER(PinballGate)

}
