#pragma once
#include "UIIcon.h"

namespace Radaz::RadazNetwork::Hub
{

// A sibling app by a wide picture, with its icon on it. A tap does what one on the icon alone does.
//
//     <UIBanner m_AssetType="Ban" m_BannerImage="#photo" m_IconImage="#icon" m_Button="#banner" m_AppName="#name"/>
class UIBanner : public UIIcon
{
public:
	void SetupBanner(IconMetadata metadata, Texture* banner); // goes with it

protected:
	void OnDestroy() override { Destroy(m_Banner); }

private:
	Ref<UI::VUIImage> m_BannerImage;
	Ref<Texture> m_Banner;

	FIELDS(m_BannerImage)
};

// A sibling app by its lettering. Until it gets another one, it shows what its template holds, and a tap leads nowhere.
//
//     <UILogo m_AssetType="Log" m_IconImage="#logo" m_Button="#logo"/>
class UILogo : public UIIcon
{
public:
	void SetupIcon(IconMetadata metadata, Texture* logo); // goes with it

protected:
	void OnDestroy() override { Destroy(m_Logo); }

private:
	Ref<Texture> m_Logo;

	FIELDS()
};

}
