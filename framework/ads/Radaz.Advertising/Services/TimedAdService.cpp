/*
 * Keeps a cycle going with one timer per run: when it ends, an ad is preloaded for the timed
 * location, and success raises TimedAdReady and starts the wait again. An ad on the screen drops
 * the timer, and closing or dismissing it sets a new one.
 */
#include "TimedAdService.h"
#include "../Debugging/AdvertisementConsole.h"
#include "../Helpers/AdvertisementHelper.h"

namespace Radaz::Advertising::Services
{

using Debugging::AdvertisementConsole;
using Helpers::AdvertisementHelper;

namespace
{

PerRun<Event<const std::string&>> s_TimedAdReady;
PerRun<std::unique_ptr<Timing::AutoTimer>> s_Timer;

void PreloadTimedAd(Timing::ITimer& timer)
{
	timer.Start(); // until there is one; when it is there already, the next line ends this timer
	AdvertisementHelper::PreloadAdvertisement(TimedAdService::LocationName, false);
}

void OnAdStatusReceived(AdStatusListener& listener)
{
	using enum AdvertisementServiceStatus;
	// The location is not looked at, so an ad shown anywhere ends the wait, and its end starts a
	// new one.
	if (listener.Status() == AdDisplayed) TimedAdService::CleanUpTimedAd();
	if (listener.Status() == AdClosedByUser || listener.Status() == AdDismissed) TimedAdService::RequestTimedAd();
}

void OnPreloadComplete(bool result, const std::string& location)
{
	if (!result || location != TimedAdService::LocationName) return;
	(*s_TimedAdReady)(location);
	TimedAdService::RequestTimedAd();
}

}

Event<const std::string&>& TimedAdService::TimedAdReady() { return *s_TimedAdReady; }

void TimedAdService::Init()
{
	// Taken off first, so that after a second Init one status does not run the handler twice.
	AdvertisementStatusHandler::UnRegisterAdvertisementCallbacks(&OnAdStatusReceived);
	AdvertisementStatusHandler::RegisterAdvertisementCallbacks(&OnAdStatusReceived);
	AdvertisementHelper::OnPreloadResult().Add(&OnPreloadComplete);
}

// A new timer replaces the one that waits, so the interval counts from the latest call.
void TimedAdService::RequestTimedAd()
{
	const int interval = AdvertisementHelper::Configuration()->TimedAdInterval();
	if (interval < 1) return AdvertisementConsole::LogMessage(AdvertisementConsole::eLevel::ERROR, "Without a time between them there are no timed ads");
	*s_Timer = std::make_unique<Timing::AutoTimer>(float(interval));
	(*s_Timer)->Completed.Add(&PreloadTimedAd);
	(*s_Timer)->Start();
}

void TimedAdService::CleanUpTimedAd() { s_Timer->reset(); }

}
