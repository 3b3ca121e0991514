/*
 * Checks when two authentication services count a device as authenticated, before and after the
 * state that each relies on has changed. Each test changes that state and then calls Refresh
 * before it asks again.
 */
#include "../app/Radaz.Saving/SavingRun.h"
#include <Radaz.Authentication.Legacy/Device.h>
#include <Radaz.Authentication.Legacy/LegacyAuthentication.h>
#include <Radaz.Authentication/Services/AuthenticationService.h>
#include <engine/device/Plugins.h>

using namespace Radaz::Authentication;

TEST_CASE("Only a developer's word makes a device internal")
{
	const TestDevice device;
	SavingRun run(device.path);
	Radaz::Authentication::Services::AuthenticationService service;
	service.Refresh();
	CHECK_FALSE(service.IsAuthenticated());
	Legacy::Device::SetIsInternal(true);
	service.Refresh();
	CHECK(service.IsAuthenticated());
}

TEST_CASE("The earlier service asks the platform, and the internal network where one is known")
{
	const TestDevice device;
	SavingRun run(device.path);
	Radaz::Authentication::Legacy::Services::AuthenticationService service;
	int updates = 0;
	service.Updated.Add([&](auto&) { ++updates; });
	service.Refresh(); // there is no such network
	CHECK_FALSE(service.IsAuthenticated());
	Plugins::SetAnswer("com.radaz.authentication.legacy.AndroidDevice", "HasInternalFile", true);
	for (int i = 0; i < 2; ++i) service.Refresh();
	CHECK(service.IsAuthenticated());
	// The count covers all three refreshes. It stays at 1 because only one of them changes the
	// answer, from no to yes.
	CHECK(updates == 1);
}
