/*
 * Registers the Sheet component, whose behaviour stands in its header.
 */
#include "Sheet.h"

namespace Engine
{

REGISTER(Sheet)

}
