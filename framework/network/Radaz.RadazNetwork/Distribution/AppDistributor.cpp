/*
 * Leads to another app's store page. GooglePlay builds the address from the app's identifier and
 * the campaign parameters and hands it to the platform's plugin; when no store server is set, it
 * raises StoreMissing with the identifier instead. On a desktop the plugin defined here answers
 * the same calls.
 */
#include "AppDistributor.h"
#include "../RadazNetworkSettings.h"
#include "../Utilities/RadazNetworkNativeUtilities.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Types/Errors.h>
#include <engine/core/PerRun.h>
#include <engine/device/Device.h>
#include <engine/device/Plugins.h>
#include <engine/files/Uri.h>
#include <fmt/format.h>
#include <sys/utsname.h>

namespace Radaz::RadazNetwork
{

namespace
{

constexpr const char* UtilitiesClass = "com.radaz.RadazNetwork.RadazNetworkNativeUtilities";

// A page of the store is a page of the web here.
struct NativeUtilitiesOfTheDesktop : Plugin
{
	NativeUtilitiesOfTheDesktop()
	{
		Method("OpenGoogleStoreWithURL", [](const PluginArguments& arguments) { Links::Open(TextOf(arguments, 0)); });
		Method("GetDeviceArchitecture", [](auto&)
		{
			utsname system{};
			return std::string(uname(&system) == 0 ? system.machine : "");
		});
	}
};
// Registered under the name that the calls below use, so they need no case of their own for the
// desktop.
const PluginClass<NativeUtilitiesOfTheDesktop> s_NativeUtilities(UtilitiesClass);

}

void Utilities::RadazNetworkNativeUtilities::OpenGoogleStore(const std::string& url)
{
	if (!url.empty()) Plugins::CallStaticAny(UtilitiesClass, "OpenGoogleStoreWithURL", {url});
}

std::string Utilities::RadazNetworkNativeUtilities::GetAndroidDeviceArchitecture() { return Plugins::CallStatic<std::string>(UtilitiesClass, "GetDeviceArchitecture"); }

namespace Distribution
{

Event<const std::string&>& AppDistributor::StoreMissing()
{
	// Made at the first call, so a listener can be added before any distributor exists.
	static PerRun<Event<const std::string&>> s_StoreMissing;
	return *s_StoreMissing;
}

Event<bool>& AppDistributor::StoreViewOpened()
{
	static PerRun<Event<bool>> s_StoreViewOpened;
	return *s_StoreViewOpened;
}

bool AppDistributor::HasPage(const std::string& url) { return !url.empty() || !RadazNetworkSettings::StoreServer().empty(); }
void AppDistributor::OpenUrl(const std::string& url) { Links::Open(url); }

void GooglePlay::OpenProductPage(const std::string& appIdentifier, const StoreParameters& parameters)
{
	if (appIdentifier.empty()) throw ArgumentNullError("appIdentifier");
	// A missing key makes at() throw, before anything is logged or opened. Escaping keeps a "&" or
	// a space inside a value from breaking up the query.
	const auto value = [&](const char* key) { return EscapeUri(parameters.at(key)); };
	const std::string page = fmt::format("/store/apps/details?id={}&utm_campaign={}&utm_medium={}&utm_source={}", EscapeUri(appIdentifier), value("utm_campaign"), value("utm_medium"), value("utm_source"));
	const std::string store = RadazNetworkSettings::StoreServer();
	Analytics::RadazTelemetry::LogDebug("DEBUG", {{"url", store + page}});
	// Without a server the page would be only a path such as "/store/apps/details?id=...", which
	// no browser could open.
	if (store.empty()) StoreMissing()(appIdentifier);
	else Utilities::RadazNetworkNativeUtilities::OpenGoogleStore(store + page);
}

}

}
