/*
 * Starts the network of sibling apps and gives the rest of the app access to its player, its store
 * distributor and its settings. All of that lives in one s_Network for the run, which the static
 * methods read. The initializer registers the service, then calls LoadProfile and Initialize in
 * this order, because Initialize counts the start and sends the player's properties only if there
 * is a player by then.
 */
#include "RadazNetworkService.h"
#include "../AppsQueryService.h"
#include "../RadazNetworkSettings.h"
#include "../Telemetry/RadazNetworkTelemetry.h"
#include "../Utilities/PauseEventHelper.h"
#include <Radaz.Configurations/DataServerClient.h>
#include <Radaz.Configurations/FilterableConfiguration.h>
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <Radaz.Initialization/ModuleInitializer.h>
#include <Radaz.Platforms/IPlatformService.h>
#include <Radaz.Projects/ProjectSettings.h>
#include <Radaz.UserData/RadazUserData.h>

namespace Radaz::RadazNetwork
{

namespace Services
{

using Radaz::Configurations::DataServerClient;
using Radaz::Configurations::DynamicConfiguration;
using Radaz::Configurations::IParameterProvider;
using Radaz::UserData::RadazUserData;

namespace
{

// The comparison is strict: 13 has no overlays, 14 has.
constexpr int NewestWithoutOverlays = 13; // of the operating system's versions

class RadazNetworkConfiguration : public Radaz::Configurations::FilterableConfiguration
{
public:
	bool StoreKitOverlayEnabled = false;

	std::string Key() const override { return "RadazNetwork"; }

protected:
	void LoadFromJsonFile(const JsonFile& document) override
	{
		// An empty document changes nothing, while one that lacks the key sets the value back to
		// false.
		if (!document.Values().IsEmpty()) StoreKitOverlayEnabled = Extensions::IDictionaryExtensions::GetValue(document.Values(), "StoreKitOverlayEnabled", false);
	}
};

// Tells the configuration server who asks.
class RadazNetworkParameterProvider : public IParameterProvider
{
public:
	std::string Key() const override { return "uuid"; }
	// Asked for anew at each call, so a changed id is passed on.
	std::string Value() const override { return RadazUserData::Instance().PrivateId(); }
};

struct NetworkState
{
	bool isInitialized = false;
	bool isStoreKitOverlaySupported = false;
	Ref<RadazNetworkConfiguration> configuration;
	std::shared_ptr<Data::RadazNetworkUser> user;
	// There from the beginning, so Distributor can return a reference even before a service is
	// made.
	std::shared_ptr<Distribution::IAppDistributor> distributor = std::make_shared<Distribution::GooglePlay>();
};

PerRun<NetworkState> s_Network;

}

RadazNetworkService::RadazNetworkService()
{
	const auto* platform = Core::CoreServices::Get<Platforms::IPlatformService>();
	const auto version = platform ? platform->Version() : std::nullopt;
	// Without a platform service or a version, overlays count as not supported.
	if (version) s_Network->isStoreKitOverlaySupported = version->Major > NewestWithoutOverlays;
}

// Both halves are needed, as Initialize sets its flag even when no player has been loaded.
bool RadazNetworkService::IsReady() { return s_Network->isInitialized && User(); }
Data::RadazNetworkUser* RadazNetworkService::User() { return s_Network->user.get(); }
// Needs LoadProfile to have run, since there is no player to refer to before it.
Telemetry::RadazNetworkTracking& RadazNetworkService::UserTelemetry() { return User()->UserTelemetry; }
Distribution::IAppDistributor& RadazNetworkService::Distributor() { return *s_Network->distributor; }
// For the project "ZUP" this gives "QX_ZUP".
std::string RadazNetworkService::CampaignTokenPrefix() { return "QX_" + Projects::RadazProjectSettings::ProjectShortCode(); }
std::string RadazNetworkService::Uri() { return RadazNetworkSettings::ContentServer() + "/prod"; }
bool RadazNetworkService::StoreKitOverlayEnabled() { return s_Network->configuration && s_Network->configuration->StoreKitOverlayEnabled; }
bool RadazNetworkService::StoreKitOverlaySupported() { return s_Network->isStoreKitOverlaySupported; }

void RadazNetworkService::LoadProfile()
{
	// The player has to exist before the next two lines, which write into his telemetry.
	s_Network->user = std::make_shared<Data::RadazNetworkUser>();
	UserTelemetry().RadazIDCreated = RadazUserData::Instance().NewPrivateId();
	UserTelemetry().ListOfInstalledApps = AppsQueryService().GetListOfInstalledApps();
}

void RadazNetworkService::SaveUserData() { if (User()) User()->SaveTelemetry(); }

void RadazNetworkService::Initialize()
{
	// The flag is set at the first call, so later ones return here. This keeps a start from being
	// counted twice.
	if (std::exchange(s_Network->isInitialized, true)) return;
	s_Network->configuration = DynamicConfiguration::Create<RadazNetworkConfiguration>();
	s_Network->configuration->Load();
	if (User()) User()->InitializeUserTelemetry(Projects::RadazProjectSettings::ProjectShortCode());
	if (!DataServerClient::IsInstanceNull()) DataServerClient::Instance().Add(std::make_shared<RadazNetworkParameterProvider>());
	Utilities::PauseEventHelper::PrewarmInstance();
	// Without a player the configuration is still loaded and the helper still prepared, but
	// nothing about him is sent.
	if (!IsReady()) return;
	Telemetry::RadazNetworkTelemetry::SetAgeGateListOfInstalledApps();
	// The properties go out before the install and launch events, and after
	// InitializeUserTelemetry has brought the counts up to date.
	User()->BuildUserProperties();
	User()->LogInitEvents();
}

}

class RadazNetworkInitializer : public Initialization::ModuleInitializer<>
{
protected:
	void InitializeModule() override
	{
		const auto service = std::make_shared<Services::RadazNetworkService>();
		// From here on IsModuleInitialized returns true, so the service can already be found while
		// the profile loads.
		Core::CoreServices::Set<Services::IRadazNetworkService>(service);
		service->LoadProfile();
		service->Initialize();
		OnSuccess();
	}
	bool IsModuleInitialized() const override { return Core::CoreServices::Get<Services::IRadazNetworkService>(); }

	FIELDS()
};

REGISTER(RadazNetworkInitializer)
REGISTER(RadazNetworkSettings)

std::string RadazNetworkSettings::Find(std::string RadazNetworkSettings::* server)
{
	// Either the framework's settings or this module's part of them may be absent. The address is
	// then empty, which callers take as having no such server.
	const auto* all = Initialization::FrameworkSettings::Instance();
	const auto* settings = all ? all->Get<RadazNetworkSettings>() : nullptr;
	return settings ? settings->*server : "";
}

}
