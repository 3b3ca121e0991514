/*
 * Follows reachability through device changes, a callback and an artificial fail rate, noting each
 * announced change as a plus or minus.
 */
#include "TestRun.h"
#include <Radaz.Networking/RadazInternetReachability.h>

using Radaz::Networking::RadazInternetReachability;

TEST_CASE("The network's coming and going is told once each, and testers can make it bad")
{
	TestRun run;
	auto& internet = RadazInternetReachability::Instance();
	std::string news;
	internet.ReachabilityChanged.Add([&](bool isReachable) { news += isReachable ? '+' : '-'; });
	CHECK(internet.IsInternetReachable());
	Device::SetInternetReachability(Reachability::None);
	Device::SetInternetReachability(Reachability::None);
	CHECK_FALSE(internet.IsInternetReachable());
	Device::SetInternetReachability(Reachability::Carrier);
	// The network is back already, so this adds no second plus.
	internet.InternetIsReachableCallback("TRUE");
	CHECK(news == "-+");

	RadazInternetReachability::SetFailRate(0.3f);
	int failures = 0;
	for (int i = 0; i < 1000; ++i) failures += !internet.IsInternetReachable();
	// Each question is drawn anew: about 300 of 1000 should fail, and the wide bounds keep chance
	// from failing the test.
	CHECK((failures > 200 && failures < 400));
	RadazInternetReachability::SetFailRate(0);
	internet.SetNetworkReachability(Reachability::None);
	CHECK_FALSE(internet.IsInternetReachable());
	CHECK(news == "-+-");
}
