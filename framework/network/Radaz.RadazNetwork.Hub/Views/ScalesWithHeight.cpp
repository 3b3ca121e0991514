/*
 * Registers ScalesWithHeight, whose behaviour is all in its header.
 */
#include "ScalesWithHeight.h"

namespace Radaz::RadazNetwork::Hub
{

REGISTER(ScalesWithHeight)

}
