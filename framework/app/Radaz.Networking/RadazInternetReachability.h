#pragma once
#include <Radaz.Patterns/Singleton/SingletonComponent.h>
#include <engine/core/GlobalRandom.h>
#include <engine/device/Device.h>

namespace Radaz::Networking
{

// Whether the internet can be reached, and the news when that changes:
//
//     if (RadazInternetReachability::Instance().IsInternetReachable()) ...
//     RadazInternetReachability::Instance().ReachabilityChanged.Add(this, &RivalList::OnOnline);
class RadazInternetReachability : public Patterns::Singleton::SingletonComponent<RadazInternetReachability>
{
public:
	// Preferences by which testers make the network bad.
	static constexpr const char* FailRateKey = "RadazInternetReachability:FailRate";           // how often it is said to be gone, 0 to 1
	static constexpr const char* NetworkStatusKey = "RadazInternetReachability:NetworkStatus"; // an Engine::Reachability

	Event<bool> ReachabilityChanged;

	static float FailRate();
	static void SetFailRate(float rate);
	Reachability NetworkReachability() const;
	void SetNetworkReachability(Reachability reachability);

	bool IsInternetReachable();
	void InternetIsReachableCallback(const std::string& status); // the device's answer, "true" or "false"

protected:
	void Initialize() override;
	void Clear() override;

private:
	bool m_IsInternetReachable = false;
	RandomGenerator m_Random; // of its own, so that a bad network changes no level

	FIELDS()
	METHODS(InternetIsReachableCallback)
};

}
