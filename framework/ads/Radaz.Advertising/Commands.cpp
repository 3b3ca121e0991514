/*
 * Gives scripts the command `ads`, which switches on the log of ads or lifts two of the rules that
 * hold back a first ad. Any other word makes the script fail.
 */
#include "Helpers/AdvertisementHelper.h"
#include <engine/scripts/Script.h>

namespace Radaz::Advertising
{

namespace
{

Routine CommandAds(Script&, ScriptLine& line)
{
	if (line.Take("log")) Debugging::AdvertisementConsole::SetIsEnabled(true);
	else if (line.Take("early"))
		for (Services::AdService* service : Helpers::AdvertisementHelper::RegisteredServices())
		{
			// Changes only the configuration in memory, until its document is read again.
			// MinutesBeforeFirstAd and the cooldown between ads still hold.
			service->Advertisement().Configuration()->InterstitialsFirstRun = true;
			service->Advertisement().Configuration()->SecondsBeforeFirstAdForSession = 0;
		}
	else Script::Fail("ads can log, or come early");
	co_return;
}
const ScriptCommand s_Ads("ads", "ads log: from here on the log tells what ads do, and why none comes\nads early: the first one may come now, though the app has just been installed", &CommandAds);

}

}
