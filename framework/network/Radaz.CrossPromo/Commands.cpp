/*
 * Lets a script overwrite the saved launch count, so that the tray's start thresholds can be
 * reached without that many real starts.
 */
#include "CrossPromoDrawer.h"
#include <Radaz.Saving/SaveManager.h>
#include <engine/scripts/Script.h>

namespace Radaz::CrossPromo
{

namespace
{

Routine SetLaunches(Script&, ScriptLine& line)
{
	Saving::SaveManager::Instance().Save(CrossPromoDrawer::LaunchCountKey, line.Whole(0, 100000));
	co_return;
}

const ScriptCommand s_Launches("launches", "launches 3: as if the app had been started so often; from the third time on the landing page comes", &SetLaunches);

}

}
