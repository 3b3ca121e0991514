#pragma once
#include "MoreRadazView.h"

namespace Radaz::RadazNetwork::Hub
{

// One app, by a picture or a film: what both have in common. Below that stand its icon, what it is about, and a button that
// leads to it; a tap on the picture does the same.
class MoreRadazCreativeView : public MoreRadazView
{
public:
	void CacheAd(const Services::SharedAd& cachedAd) override;
	void CreateLayout() override;
	bool ShouldTurnOffRadazBranding() const override { return m_CachedAd->App && m_CachedAd->App->HideRadazBranding; }

protected:
	using AppMetadata = Configurations::RadazNetworkCreativesConfiguration::AppMetadata;

	virtual const std::shared_ptr<ConfigURIs>& CreativesOf(const AppMetadata& app) const = 0;
	virtual bool Take(const std::filesystem::path& file) = 0; // false when it is broken
	virtual TappableHubAsset::eType Kind() const = 0;

	void OnWake() override;

private:
	void OnDownloadCompleted(Downloads::Requests::CachedDownloadRequest& request);
	void OnDownloadFailed(Downloads::Requests::CachedDownloadRequest& request);
	void OnUnpacked();
	void Fail();
	void OnButtonClicked(UI::Interfaces::IVUIButton&);

	Ref<UIIcon> m_UIIcon;
	Ref<UI::VUIText> m_About;
	Ref<UI::VUIButton> m_DownloadButton, m_TapableButton;

	std::string m_Uri;
	std::filesystem::path m_File;
	UIIcon::IconMetadata m_Icon;

	FIELDS(m_UIIcon, m_About, m_DownloadButton, m_TapableButton)
};

class MoreRadazImagePopupView : public MoreRadazCreativeView
{
protected:
	const std::shared_ptr<ConfigURIs>& CreativesOf(const AppMetadata& app) const override { return app.ImageURIInfo; }
	bool Take(const std::filesystem::path& file) override;
	TappableHubAsset::eType Kind() const override { return TappableHubAsset::eType::Img; }

private:
	Ref<UI::VUIImage> m_StaticImage;

	FIELDS(m_StaticImage)
};

}
