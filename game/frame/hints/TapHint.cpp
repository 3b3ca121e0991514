#include "TapHint.h"
#include <engine/device/Touches.h>
#include <game/frame/stage/PopIn.h>

namespace RadazTrovapark::Hints
{

REGISTER(TapHint)

void TapHint::OnFrame()
{
	if (Touches::WasPointerPressed()) Leave();
}

void TapHint::Leave()
{
	if (Owner().IsActive()) Need<PopIn>().Leave();
}

}
