/*
 * Registers the dropdown, whose own code is in its header.
 */
#include "VUIDropdown.h"

namespace Radaz::UI
{

REGISTER(VUIDropdown)

}
