/*
 * Registers the three settings classes through REGISTER, and nothing else.
 */
#include "FrameworkSettings.h"

namespace Radaz::Initialization
{

REGISTER(ModuleSettings)
REGISTER(PlatformSpecificModuleSettings)
REGISTER(FrameworkSettings)

}
