/*
 * Keeps the last answer about the network and raises ReachabilityChanged when it differs from the
 * one before. Initialize passes its object's name to the plugin, which answers by a scene message
 * to InternetIsReachableCallback, at once and after each change. Preferences can replace the
 * device's status or make some queries fail.
 */
#include "RadazInternetReachability.h"
#include <engine/core/Preferences.h>
#include <engine/device/Plugins.h>
#include <engine/files/Unicode.h>

namespace Radaz::Networking
{

REGISTER(RadazInternetReachability)

namespace
{

constexpr const char* ClassName = "com.radaz.networking.NetworkReachability";

// Tells the object with the given name at once, and whenever the network comes or goes.
class NetworkWatcher : public Plugin
{
public:
	NetworkWatcher()
	{
		Method("InitializeReachabilityWrapper", [](const PluginArguments& arguments)
		{
			// The name is captured by value, since the listener outlives this call and its
			// arguments.
			const auto tell = [name = std::any_cast<std::string>(arguments.at(0))]
			{
				Scenes::SendMessage(name, "InternetIsReachableCallback", Device::InternetReachability() == Reachability::None ? "false" : "true");
			};
			Device::ReachabilityChanged().Add(tell);
			tell();
		});
	}
};
const PluginClass<NetworkWatcher> s_Class(ClassName);

}

void RadazInternetReachability::Initialize()
{
	SingletonComponent::Initialize();
	Plugins::CallStaticAny(ClassName, "InitializeReachabilityWrapper", {Owner().Name()});
}

void RadazInternetReachability::Clear()
{
	ReachabilityChanged.Clear();
	SingletonComponent::Clear();
}

float RadazInternetReachability::FailRate() { return Preferences::GetFloat(FailRateKey, 0); }
void RadazInternetReachability::SetFailRate(float rate) { Preferences::SetFloat(FailRateKey, rate); }

Reachability RadazInternetReachability::NetworkReachability() const
{
	// A stored status wins over the device's, which serves only as the default.
	return Reachability(Preferences::GetInt(NetworkStatusKey, int(Device::InternetReachability())));
}

void RadazInternetReachability::SetNetworkReachability(Reachability reachability)
{
	Preferences::SetInt(NetworkStatusKey, int(reachability));
	InternetIsReachableCallback(reachability == Reachability::None ? "False" : "True");
}

bool RadazInternetReachability::IsInternetReachable()
{
	// At a rate of 0.25 about one query in four says no, so two queries in a row may differ. No
	// event is raised for it.
	if (const float rate = FailRate(); rate > 0 && m_Random.Value() < rate) return false;
	return m_IsInternetReachable || NetworkReachability() != Reachability::None;
}

void RadazInternetReachability::InternetIsReachableCallback(const std::string& status)
{
	const bool isReachable = ToLower(status) == "true";
	// The new state is stored before listeners are told, so they see it when they ask back. A
	// repeated answer tells nobody, and neither does a first "false".
	if (std::exchange(m_IsInternetReachable, isReachable) != isReachable) ReachabilityChanged(isReachable);
}

}
