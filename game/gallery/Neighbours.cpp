/*
 * Fills the icon, banner and logo with one app's data and pictures, then shows the hub button,
 * whose taps open a popup ad. Both routines wait for a state instead of a callback: Show for the
 * hub button's configuration, OpenHub until its ad is cached.
 */
#include "Neighbours.h"
#include <Radaz.RadazNetwork.Creatives/RadazNetworkCreativesConfiguration.h>
#include <Radaz.RadazNetwork.HubButton/RadazNetworkHubButtonManager.h>
#include <Radaz.RadazNetwork.Hub/Services/RadazNetworkHubAdService.h>
#include <Radaz.RadazNetwork/CrossPromotionService.h>
#include <Radaz.RadazNetwork/Utilities/UriExtensions.h>

namespace RadazTrovapark::Gallery
{

REGISTER(Neighbours)

using Radaz::Downloads::Requests::Configurations::RadazNetworkCreativesConfiguration;
using Radaz::RadazNetwork::ICrossPromotionService;
using Radaz::RadazNetwork::Hub::Button::RadazNetworkHubButtonManager;
using Radaz::RadazNetwork::Hub::Services::RadazNetworkHubAdService;
using Radaz::RadazNetwork::Utilities::UriExtensions;

namespace
{

Texture* Picture(const std::string& name)
{
	// The download has to be asked for before the picture is looked up by the same name.
	ICrossPromotionService::Provider()->Download(UriExtensions::BuildAssetUri(name)); // it came with the app
	return UriExtensions::PictureAt(name);
}

}

Routine Neighbours::Show()
{
	// The instance is checked first, because the configuration can only be asked of one that
	// exists.
	co_await Until([] { return !RadazNetworkHubButtonManager::IsInstanceNull() && RadazNetworkHubButtonManager::Instance().Configuration(); });
	const auto app = RadazNetworkCreativesConfiguration::GetAppMetadata("LUM");
	// Builds the data anew for each of the three views.
	const auto metadata = [&] { return Radaz::RadazNetwork::Hub::UIIcon::IconMetadata{app->StoreKey, "Luma", "Cobus", app->Name, "", Picture("LUM_Icon_EN_256.png")}; };
	m_Icon->SetupIcon(metadata());
	m_Banner->SetupBanner(metadata(), Picture("LUM_Banner_EN_640.png"));
	m_Logo->SetupIcon(metadata(), Picture("LUM_Logo_EN_512.png"));
	m_HubButton->Tapped.Add(this, [this] { StartRoutine(OpenHub()); });
	m_HubButton->Show({});
}

Routine Neighbours::OpenHub()
{
	RadazNetworkHubAdService::AdEntry entry;
	entry.Type = entry.Location = "HubButton";
	RadazNetworkHubAdService::Instance()->CacheAd(entry);
	// The entry that was cached is also the one asked about, so type and location must stay
	// unchanged between the two calls.
	const auto isThere = [entry] { return RadazNetworkHubAdService::Instance()->IsAdCached(entry); };
	co_await Until(isThere);
	RadazNetworkHubAdService::Instance()->PlayAd(RadazNetworkHubAdService::AdType::HubButton);
}

}
