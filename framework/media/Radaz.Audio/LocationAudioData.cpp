/*
 * Registers LocationAudioData with the engine; the class itself is complete in its header.
 */
#include "LocationAudioData.h"

namespace Radaz::Audio
{

REGISTER(LocationAudioData)

}
