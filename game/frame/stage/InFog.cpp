#include "InFog.h"

namespace RadazTrovapark { REGISTER(InFog) }
