#include "InFog.h"
#include <engine/core/PerRun.h>

namespace RadazTrovapark
{

REGISTER(InFog)

static PerRun<Ref<InFog>> s_Last; // one game may already be there when the one before goes

void InFog::OnWake()
{
	*s_Last = this;
	Lighting::Current().fog = {true, start, end, color};
}

void InFog::OnDestroy()
{
	if (*s_Last == this) Lighting::Current().fog = {};
}

}
