/*
 * Sets up the test state of this run and turns it into the parameter that goes along with requests
 * to the configuration server. The module initializer calls ABTest::Initialize, which creates the
 * configuration, fills it with local values, loads it and registers a provider under "ab".
 * Whenever the provider is asked for its value, it encodes the state of that moment as JSON,
 * escapes it for a URI and logs what it tells.
 */
#include "ABTestConfiguration.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Configurations/DataServerClient.h>
#include <Radaz.Initialization/ModuleInitializer.h>
#include <Radaz.Json/RadazJson.h>
#include <engine/files/Uri.h>

namespace Radaz::ABTesting
{

using Analytics::RadazTelemetry;
using Configurations::DataServerClient;
using Configurations::DynamicConfiguration;

namespace
{

PerRun<Ref<ABTestConfiguration>> s_Configuration;

class ABTestParameterProvider : public Configurations::IParameterProvider
{
public:
	std::string Key() const override { return "ab"; }
	std::string Value() const override { return ABTest::ParameterUriContent(false, false); }
};

// ABTestConfiguration::OnServerResponseError reads this flag: an error before the first answer
// costs the player eligibility, a later one doesn't.
void OnServerResponse(DynamicConfiguration&) { ABTest::Configuration()->InitialDataServerRequestReceived = true; }

}

ABTestConfiguration* ABTest::Configuration() { return *s_Configuration; }
bool ABTest::IsInitialized() { return Configuration(); }

void ABTest::Initialize()
{
	// A second call must not replace the configuration, since its groups and subscriptions would
	// be lost.
	if (IsInitialized()) return;
	*s_Configuration = DynamicConfiguration::Create<ABTestConfiguration>();
	// Added before Load, so that an answer coming during it is counted too.
	Configuration()->ServerResponseReceived.Add(&OnServerResponse);
	Configuration()->SetLocalValues();
	Configuration()->Load();
	// The provider reads the configuration without checking for null, so it is added only once
	// that exists and has its local values. The flag below is set even when there is no client to
	// add it to.
	if (!DataServerClient::IsInstanceNull()) DataServerClient::Instance().Add(std::make_shared<ABTestParameterProvider>());
	DataServerClient::SetABTestingInitialized(true);
}

// Initialize must have run, as the configuration is used unchecked.
std::string ABTest::ParameterJsonContent(bool humanReadable, bool keysAlphabetical)
{
	const ABTestConfiguration& state = *Configuration();
	// Just the first group is told, even if there are several; with none, an empty one stands in
	// and the event shows blank names.
	const ABTestUserGroup group = state.UserGroups().empty() ? ABTestUserGroup() : state.UserGroups().front();
	const auto asText = [](bool value) { return value ? "True" : "False"; };
	RadazTelemetry::LogEvent(DetailsSentTelemetry, {{"StoreLocation", state.StoreLocation()}, {"Language", state.Language()}, {"IsUserNew", asText(state.IsUserNew())},
		{"IsUserEligible", asText(state.IsUserEligible())}, {"IsInternal", asText(state.IsInternal())}, {"IsUserReinstall", asText(state.IsUserReinstall())},
		{"UserGroupName", group.Name}, {"UserGroupVariant", group.Variant}, {"ConfigsAffected", fmt::format("{}", fmt::join(group.ConfigsAffected, ","))}}, true);

	JsonTable content{{"StoreLocation", state.StoreLocation()}, {"Language", state.Language()}, {"IsUserNew", state.IsUserNew()}, {"IsUserEligible", state.IsUserEligible()},
		{"IsInternal", state.IsInternal()}, {"IsUserReinstall", state.IsUserReinstall()}};
	auto& groups = content["UserGroups"].MakeList();
	const std::vector<JsonValue> configs(group.ConfigsAffected.begin(), group.ConfigsAffected.end());
	// The list is always in the JSON, but stays empty unless the group has a name, a variant and
	// at least one configuration.
	if (group.IsWhole()) groups.push_back(JsonTable{{"Name", group.Name}, {"Variant", group.Variant}, {"Configs", configs}});
	return Json::RadazJson::JSONEncode(content, humanReadable, keysAlphabetical);
}

// JSON is full of quotes and braces, which can't stand unescaped in a URI.
std::string ABTest::ParameterUriContent(bool humanReadable, bool keysAlphabetical) { return EscapeUri(ParameterJsonContent(humanReadable, keysAlphabetical)); }

// Opens the way for all questions to the configuration server, so that each carries the player's groups.
class ABTestingInitializer : public Initialization::ModuleInitializer<>
{
protected:
	void InitializeModule() override
	{
		ABTest::Initialize();
		OnSuccess();
	}
	bool IsModuleInitialized() const override { return ABTest::IsInitialized(); }

	FIELDS()
};

REGISTER(ABTestingInitializer)

}
