#pragma once
#include "MoreRadazView.h"
#include <engine/canvas/LayoutElement.h>

namespace Radaz::RadazNetwork::Hub
{

// The icons of all apps of the campaign, in rows. One whose icon hasn't come is left out; the others move up.
class MoreRadazHubIcons : public MoreRadazView
{
public:
	void CacheAd(const Services::SharedAd& cachedAd) override;
	void CreateLayout() override;

private:
	void OnIconDownloaded();
	void LoadIcons();
	void OnIconTapped(const UIIcon::SharedMetadata& icon) { ButtonTapped(icon); }

	Ref<UIIcon> m_Template;
	std::vector<Ref<SceneObject>> m_Rows; // each lays out its icons; those without any are hidden
	int m_IconsInARow = 2;
	Ref<LayoutElement> m_Roll; // holds the rows, and is as long as they need

	size_t m_IconsUnderWay = 0;
	std::vector<UIIcon::IconMetadata> m_Icons; // that have come

	FIELDS(m_Template, m_Rows, m_IconsInARow, m_Roll)
};

}
