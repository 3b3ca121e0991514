/*
 * Only registers the component; what it does stands in its header.
 */
#include "TouchArea.h"

namespace Engine
{

REGISTER(TouchArea)

}
