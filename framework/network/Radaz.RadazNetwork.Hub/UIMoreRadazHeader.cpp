/*
 * Swaps the drawn sign for a picture in the player's language, if one has been downloaded.
 * CacheHeader asks for the file ahead of time, and SetLocalizedHeader only uses what is available
 * by then. Both build the address in HeaderRemoteURL, so they agree as long as language and folder
 * stay the same.
 */
#include "UIMoreRadazHeader.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Localization/Locales/Locale.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <Radaz.RadazNetwork.Creatives/RadazNetworkCreativesConfiguration.h>
#include <Radaz.RadazNetwork/CrossPromotionService.h>
#include <Radaz.RadazNetwork/RadazNetworkSettings.h>
#include <engine/files/Unicode.h>

namespace Radaz::RadazNetwork::Hub
{

REGISTER(UIMoreRadazHeader)

using Core::CoreServices;
using Downloads::Requests::Configurations::RadazNetworkCreativesConfiguration;
using Localization::Services::ILocalizationService;

std::string UIMoreRadazHeader::HeaderRemoteURL()
{
	std::string folder = RadazNetworkCreativesConfiguration::HubUIAssetPath();
	// The configured folder goes first, the content server's own is the fallback. There, the
	// language "de" leads to
	// "/RadazNetworkHub/Localization/MoreRadazBanner/MoreRadazMagic_DE.png".
	if (const std::string server = RadazNetworkSettings::ContentServer(); folder.empty() && !server.empty()) folder = server + "/RadazNetworkHub/";
	if (folder.empty()) return {};
	const auto* localization = CoreServices::Get<ILocalizationService>();
	const std::string language = localization && localization->Locale() ? ToUpper(localization->Locale()->Language().GetTag()) : "EN";
	return fmt::format("{}Localization/MoreRadazBanner/MoreRadazMagic_{}.png", folder, language);
}

void UIMoreRadazHeader::CacheHeader()
{
	auto* provider = ICrossPromotionService::Provider();
	if (const std::string uri = HeaderRemoteURL(); provider && !uri.empty()) provider->Download(uri);
}

void UIMoreRadazHeader::SetLocalizedHeader()
{
	auto* provider = ICrossPromotionService::Provider();
	const std::string uri = HeaderRemoteURL();
	// Once a picture is in place m_Drawn is off as well, so a second call doesn't overwrite the
	// texture that OnDestroy has to destroy.
	if (!m_Drawn->IsActive() || !provider || !provider->IsAssetAvailable(uri)) return; // beside some ads there is no sign
	m_Texture = provider->GetTextureForUri(uri);
	m_HeaderImage->SetTexture(m_Texture);
	// When no texture comes back, the drawn sign stays on.
	m_HeaderImage->Owner().SetActive(bool(m_Texture));
	m_Drawn->SetActive(!m_Texture);
}

}
