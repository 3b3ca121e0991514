/*
 * Shows a grid of app icons, filled row by row. CacheAd asks for the icons of the apps in the
 * serving request, and once the last answer is in and unpacked, LoadIcons collects those that have
 * a texture. CreateLayout then copies the template for each icon that has room, and needs that
 * list to be complete.
 */
#include "MoreRadazHubIcons.h"
#include "../UserActivity.h"
#include <Radaz.RadazNetwork/CrossPromotionService.h>
#include <Radaz.RadazNetwork/Utilities/UriExtensions.h>

namespace Radaz::RadazNetwork::Hub
{

REGISTER(MoreRadazHubIcons)

using Configurations::RadazNetworkCreativesConfiguration;

namespace { constexpr float RoomBelow = 210; } // the middle of the last row: for the host's note, too

// They are on the device, as a rule; asking for them has them unpacked before they are shown.
void MoreRadazHubIcons::CacheAd(const Services::SharedAd& cachedAd)
{
	m_CachedAd = cachedAd;
	std::vector<std::string> uris;
	for (const std::string& code : cachedAd->CurrentServingRequest->Apps)
		if (const auto app = RadazNetworkCreativesConfiguration::GetAppMetadata(code)) RadazNetwork::Utilities::UriExtensions::BuildAssetUri(app->IconURIInfo, uris);
	// Set before the request is queued, since OnIconDownloaded counts it down; with three
	// addresses the third call goes on to LoadIcons.
	m_IconsUnderWay = uris.size();
	if (uris.empty() || !ICrossPromotionService::Provider()) return OnCachedAdFailed();
	ICrossPromotionService::Provider()->QueueRequest(uris, {this, &MoreRadazHubIcons::OnIconDownloaded});
}

void MoreRadazHubIcons::OnIconDownloaded()
{
	if (--m_IconsUnderWay == 0) CallWhenUnpacked({this, &MoreRadazHubIcons::LoadIcons});
}

void MoreRadazHubIcons::LoadIcons()
{
	// A known app uses up a position even if its icon is missing: when the second of three has no
	// texture, the others keep 1 and 3.
	int position = 0;
	for (const std::string& code : m_CachedAd->CurrentServingRequest->Apps)
		if (const auto app = RadazNetworkCreativesConfiguration::GetAppMetadata(code))
			if (UIIcon::IconMetadata metadata = MetadataOf(*app, ++position); metadata.IconTexture) m_Icons.push_back(std::move(metadata));
	if (m_Icons.empty()) OnCachedAdFailed();
	else OnCachedAdSuccess();
}

void MoreRadazHubIcons::CreateLayout()
{
	// With four in a row and two rows, a ninth icon is neither shown nor reported.
	for (size_t i = 0; i < m_Icons.size() && i / size_t(m_IconsInARow) < m_Rows.size(); ++i)
	{
		UserActivity::CreativesDisplayed(m_Icons[i].AppAcronym, m_Icons[i].AppAssetName, false);
		UIIcon* icon = Copy(*m_Template, m_Rows[i / size_t(m_IconsInARow)]);
		icon->SetupIcon(m_Icons[i]);
		icon->ButtonTapped.Add(this, &MoreRadazHubIcons::OnIconTapped);
	}
	for (size_t row = 0; row < m_Rows.size(); ++row)
	{
		// Five icons at four in a row fill rows 0 and 1, as 4 < 5; row 2 would start at 8 and is
		// hidden.
		const bool isFilled = row * size_t(m_IconsInARow) < m_Icons.size();
		m_Rows[row]->SetActive(isFilled);
		// The last filled row decides the size: at y = -300 it is 210 + 300 = 510.
		if (isFilled) m_Roll->SetPreferred(1, RoomBelow - m_Rows[row]->LocalPosition().y);
	}
}

}
