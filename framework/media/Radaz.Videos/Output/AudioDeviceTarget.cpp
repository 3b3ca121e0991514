/*
 * Registers the component with the engine; its methods are inline in the header.
 */
#include "AudioDeviceTarget.h"

namespace Radaz::Videos::Output
{

REGISTER(AudioDeviceTarget)

}
