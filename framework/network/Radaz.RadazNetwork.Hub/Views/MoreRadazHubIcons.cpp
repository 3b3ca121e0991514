#include "MoreRadazHubIcons.h"
#include "../UserActivity.h"
#include <Radaz.RadazNetwork/Utilities/UriExtensions.h>

namespace Radaz::RadazNetwork::Hub
{

REGISTER(MoreRadazHubIcons)

using Configurations::RadazNetworkCreativesConfiguration;

// They are on the device, as a rule; asking for them has them unpacked before they are shown.
void MoreRadazHubIcons::CacheAd(const Services::SharedAd& cachedAd)
{
	m_CachedAd = cachedAd;
	std::vector<std::string> uris;
	for (const std::string& code : cachedAd->CurrentServingRequest->Apps)
		if (const auto app = RadazNetworkCreativesConfiguration::GetAppMetadata(code)) RadazNetwork::Utilities::UriExtensions::BuildAssetUri(app->IconURIInfo, uris);
	m_IconsUnderWay = uris.size();
	if (uris.empty() || !Provider()) return OnCachedAdFailed();
	Provider()->QueueRequest(uris, {this, &MoreRadazHubIcons::OnIconDownloaded});
}

void MoreRadazHubIcons::OnIconDownloaded()
{
	if (--m_IconsUnderWay == 0) OnCachedAdSuccess();
}

void MoreRadazHubIcons::CreateLayout()
{
	int position = 0;
	size_t shown = 0;
	for (const std::string& code : m_CachedAd->CurrentServingRequest->Apps)
	{
		const auto app = RadazNetworkCreativesConfiguration::GetAppMetadata(code);
		if (!app) continue;
		UIIcon::IconMetadata metadata = MetadataOf(*app, ++position);
		const size_t row = shown / size_t(m_IconsInARow);
		if (!metadata.IconTexture || row >= m_Rows.size()) continue;
		++shown;
		UserActivity::CreativesDisplayed(app->Name, metadata.AppAssetName, false);
		UIIcon* icon = Copy(*m_Template, m_Rows[row]);
		icon->SetupIcon(std::move(metadata));
		icon->ButtonTapped.Add(this, &MoreRadazHubIcons::OnIconTapped);
	}
	for (size_t row = 0; row < m_Rows.size(); ++row) m_Rows[row]->SetActive(row * size_t(m_IconsInARow) < shown);
}

}
