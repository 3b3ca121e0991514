/*
 * Matches the object's active state to the network on waking and on each change; without the
 * singleton it stays as it was.
 */
#include "ToggleInternet.h"
#include "RadazInternetReachability.h"

REGISTER(ToggleInternet)

using Radaz::Networking::RadazInternetReachability;

void ToggleInternet::OnWake()
{
	if (RadazInternetReachability::IsInstanceNull()) return;
	auto& internet = RadazInternetReachability::Instance();
	internet.ReachabilityChanged.Add(this, &ToggleInternet::OnNetworkReachabilityChanged);
	OnNetworkReachabilityChanged(internet.IsInternetReachable());
}
