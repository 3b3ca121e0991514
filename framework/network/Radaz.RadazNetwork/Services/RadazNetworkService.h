#pragma once
#include "../Data/RadazNetworkUser.h"
#include "../Distribution/AppDistributor.h"

namespace Radaz::RadazNetwork::Services
{

class IRadazNetworkService
{
public:
	virtual ~IRadazNetworkService() = default;
	virtual void LoadProfile() = 0;
	virtual void SaveUserData() = 0;
	virtual void Initialize() = 0;
};

// The network of sibling apps: who the player is to it, where its pictures lie, and the way to a sibling's page in the store.
// It is there before the test groups, which want to know whether the app was installed before.
//
//     if (RadazNetworkService::IsReady() && RadazNetworkService::UserTelemetry().TotalNbLaunch > 2) ...
//     RadazNetworkService::Distributor().OpenProductPage("com.radaz.zuppaplop", {{"utm_campaign", token}, ...});
class RadazNetworkService : public IRadazNetworkService
{
public:
	RadazNetworkService();

	static bool IsReady();
	static Data::RadazNetworkUser* User();                     // none before LoadProfile
	static Telemetry::RadazNetworkTracking& UserTelemetry();   // only once there is a User
	static Distribution::IAppDistributor& Distributor();
	static std::string CampaignTokenPrefix();                  // "QX_" and this app's code
	static std::string Uri();                                  // of the folder with all pictures and films; for one of them see UriExtensions
	static bool StoreKitOverlayEnabled();
	static bool StoreKitOverlaySupported();

	void LoadProfile() override;
	void SaveUserData() override;
	void Initialize() override;
};

}
