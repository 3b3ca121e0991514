#include "AppDistributionPlatform.h"
#include "RateThisAppDialogBuilder.h"
#include "RateThisAppConfiguration.h"
#include "RatingsTelemetry.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Platforms/IPlatformService.h>
#include <Radaz.Types/Errors.h>
#include <engine/device/Plugins.h>

namespace Radaz::Ratings
{

namespace
{

constexpr const char* Wrapper = "com.RateThisApp.RateThisAppWrapper";

// A phone's store asks inside the app; here a dialog does, and leads to the store's page.
class RateThisAppWrapper : public Plugin
{
public:
	// The method name must match the one that TriggerRating calls.
	RateThisAppWrapper() { Method("TryRate", [](const PluginArguments&) { AppDistributionPlatform::ShowPrompt(); }); }
};
const PluginClass<RateThisAppWrapper> s_Wrapper(Wrapper);

}

std::unique_ptr<AppDistributionPlatform> AppDistributionPlatform::Create(const RateThisAppConfiguration& config)
{
	auto platform = std::make_unique<GooglePlay>();
	// The address has no query of its own, so ToQueryString can begin one with a question mark.
	platform->BaseProductPageUri = config.Url();
	return platform;
}

void AppDistributionPlatform::ShowPrompt() { RateThisAppDialogBuilder().Show(); }

std::string AppDistributionPlatform::ToQueryString(const Query& parameters)
{
	std::string query;
	// The map sorts by key: {id: "a.b", hl: "en"} becomes "?hl=en&id=a.b", and an empty map gives
	// an empty string. Values are added as they are, without escaping.
	for (const auto& [key, value] : parameters) query += (query.empty() ? "?" : "&") + key + "=" + value;
	return query;
}

void GooglePlay::OpenProductPage(const std::string& appIdentifier, Query parameters)
{
	if (appIdentifier.empty()) throw ArgumentNullError("appIdentifier");
	// Replaces an "id" that the caller may have passed.
	parameters["id"] = appIdentifier;
	if (auto* platform = Core::CoreServices::Get<Platforms::IPlatformService>()) platform->UriHandler().Open(BaseProductPageUri + ToQueryString(parameters));
}

void GooglePlay::TriggerRating()
{
	RatingsTelemetry::LogRateThisApp();
	Plugins::New(Wrapper)->Call("TryRate", {});
}

}
