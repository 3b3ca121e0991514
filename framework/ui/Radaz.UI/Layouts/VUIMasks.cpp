/*
 * Registers the two mask components of the interface.
 */
#include "VUIMasks.h"

namespace Radaz::UI
{

REGISTER(VUIMask)
REGISTER(VUIRectMask2D)

}
