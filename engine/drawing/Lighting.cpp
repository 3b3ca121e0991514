#include "Lighting.h"
#include <engine/core/PerRun.h>

namespace Engine
{

LightSettings& Lighting::Current()
{
	static PerRun<LightSettings> s_Current;
	return *s_Current;
}

}
