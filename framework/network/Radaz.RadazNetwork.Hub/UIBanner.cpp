/*
 * Puts a wide picture or a lettering on top of what UIIcon sets up, and owns that texture until
 * another replaces it.
 */
#include "UIBanner.h"

namespace Radaz::RadazNetwork::Hub
{

REGISTER(UIBanner)
REGISTER(UILogo)

void UIBanner::SetupBanner(IconMetadata metadata, Texture* banner)
{
	SetupIcon(std::move(metadata));
	m_BannerImage->SetTexture(banner);
	// The same texture may be handed in again, and must then survive.
	if (const Ref<Texture> before = std::exchange(m_Banner, Ref<Texture>(banner)); before && before != banner) Destroy(before);
}

void UILogo::SetupIcon(IconMetadata metadata, Texture* logo)
{
	UIIcon::SetupIcon(std::move(metadata));
	// Takes the place of the icon that the base has just set.
	m_IconImage->SetTexture(logo);
	if (const Ref<Texture> before = std::exchange(m_Logo, Ref<Texture>(logo)); before && before != logo) Destroy(before);
}

}
