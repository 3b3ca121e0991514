#pragma once
#include <Radaz.Timing/ITimer.h>
#include <string>
#include <vector>

namespace Radaz::Advertising::Services
{

enum class AdvertisementServiceStatus
{
	Unknown,
	AdCacheRequested,
	AdDisplayRequested,
	AdDisplayTimedOut,
	AdDisplayed,
	AdClosedByUser,
	AdDisplayFailed,
	AdDismissed,
	AdCacheSucess, // reports are counted by these names, so they stay as they are
	AdCacheFailed,
	AdCacheTimedOut,
	AdClickedByUser,
	AdPaused,
	AdPlaying,
	AdStopped,
	AdRewardRecieved,
	AdStatusCheck
};

// What happens to the ads of one service. Whoever knows of something sends it here, and all who listen have heard of it when
// that call returns.
class AdStatusListener : public Object
{
public:
	Event<AdStatusListener&> AdStatusReceived;
	bool RefreshRequested = false;      // all ads are loaded anew, not only the first that comes
	bool DidSucceedLastAttempt = false; // no other service has shown one since

	explicit AdStatusListener(std::string serviceName);

	const std::string& ServiceName() const { return m_ServiceName; }
	AdvertisementServiceStatus Status() const { return m_Status; }
	const std::vector<std::string>& LocationsServed() const { return m_LocationsServed; } // the latest first
	double LastShownTime() const { return m_LastShownTime; } // seconds since 1970; 0 before its first ad of this run

	void SendServiceStatus(AdvertisementServiceStatus status);
	void StartAdvertisementTimer(AdvertisementServiceStatus whenItEnds, float seconds); // real ones; a status that comes earlier may stop it
	void StopAdvertisementTimer() { m_Timer.Stop(); }

private:
	std::string m_ServiceName;
	AdvertisementServiceStatus m_Status = AdvertisementServiceStatus::Unknown, m_StatusAtTimeOut = AdvertisementServiceStatus::Unknown;
	std::vector<std::string> m_LocationsServed{"DEFAULT"};
	double m_LastShownTime = 0;
	Timing::AutoTimer m_Timer{0, true};
};

// All services at once.
class AdvertisementStatusHandler
{
public:
	static void RegisterAdvertisementCallbacks(const Callback<AdStatusListener&>& callback);
	static void UnRegisterAdvertisementCallbacks(const Callback<AdStatusListener&>& callback);
	static void StopAdvertisementTimerForAllServices();
	static bool DidShowAdAtLocation(const std::string& location, const std::vector<std::string>& servicesToCheck); // of these; none: of all
};

}
