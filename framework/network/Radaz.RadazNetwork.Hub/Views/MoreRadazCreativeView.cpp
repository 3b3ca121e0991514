/*
 * Fetches one app's picture or film, and shows it with the app's icon and buttons. CacheAd picks a
 * creative and asks for its file and the icon; when the creative has come and is unpacked, Take
 * loads it, and success or failure is told to the base class. CreateLayout relies on the metadata
 * that OnUnpacked has stored, so it belongs after a success. A tap is reported first and then
 * passed on through ButtonTapped.
 */
#include "MoreRadazCreativeView.h"
#include "../UserActivity.h"
#include <Radaz.AgeGates/Telemetry/AgeGateTelemetry.h>
#include <Radaz.RadazNetwork/CrossPromotionService.h>
#include <Radaz.RadazNetwork/Utilities/UriExtensions.h>
#include <engine/core/EnumNames.h>
#include <engine/files/Unicode.h>
#include <ranges>

namespace Radaz::RadazNetwork::Hub
{

REGISTER(MoreRadazImagePopupView)

using AgeGates::AgeGateTelemetry;
using Downloads::Requests::CachedDownloadRequest;

// ---- fetching ----

void MoreRadazCreativeView::CacheAd(const Services::SharedAd& cachedAd)
{
	m_CachedAd = cachedAd;
	if (cachedAd->App) cachedAd->Creative = AppMetadata::SetWeightSelectedURI(CreativesOf(*cachedAd->App));
	if (cachedAd->Creative.empty() || !ICrossPromotionService::Provider()) return Fail();
	m_Uri = RadazNetwork::Utilities::UriExtensions::BuildAssetUri(cachedAd->Creative);
	// Subscribed before anything is asked for, so that an answer given during Download isn't
	// missed.
	ICrossPromotionService::Provider()->DownloadCompleted.Add(this, &MoreRadazCreativeView::OnDownloadCompleted);
	ICrossPromotionService::Provider()->DownloadFailed.Add(this, &MoreRadazCreativeView::OnDownloadFailed);
	std::vector<std::string> uris{m_Uri};
	RadazNetwork::Utilities::UriExtensions::BuildAssetUri(cachedAd->App->IconURIInfo, uris);
	for (const std::string& uri : uris | std::views::reverse) ICrossPromotionService::Provider()->Download(uri); // the icon first, so that it is there when this is
}

void MoreRadazCreativeView::OnDownloadCompleted(CachedDownloadRequest& request)
{
	// The provider's events tell of other downloads too, among them this app's icon.
	if (request.RemoteUri != m_Uri) return; // somebody else's
	m_File = request.LocalUri;
	// Kept only when the file was really transferred; the shared pointer lets the request's
	// figures outlive this event.
	if (!request.LoadedFromCache) m_CachedAd->Download = request.shared_from_this();
	ICrossPromotionService::Provider()->DownloadCompleted.RemoveAllOf(this);
	ICrossPromotionService::Provider()->DownloadFailed.RemoveAllOf(this);
	CallWhenUnpacked({this, &MoreRadazCreativeView::OnUnpacked});
}

void MoreRadazCreativeView::OnUnpacked()
{
	m_Icon = MetadataOf(*m_CachedAd->App, 1);
	if (Take(m_File)) OnCachedAdSuccess();
	else Fail();
}

void MoreRadazCreativeView::OnDownloadFailed(CachedDownloadRequest& request) { if (request.RemoteUri == m_Uri) Fail(); }

void MoreRadazCreativeView::Fail()
{
	// With m_Uri empty, a later answer for the same file no longer matches in the handlers.
	m_Uri.clear();
	m_CachedAd->CurrentServingRequest->SaveAppCyclePosition(); // the next app may have one
	OnCachedAdFailed();
}

// ---- showing ----

void MoreRadazCreativeView::OnWake()
{
	for (const auto& button : {m_DownloadButton, m_TapableButton}) if (button) button->Released.Add(this, &MoreRadazCreativeView::OnButtonClicked);
}

void MoreRadazCreativeView::CreateLayout()
{
	const AppMetadata& app = *m_CachedAd->App;
	// The name "Star Town" leads to the key "SIBLING_STAR TOWN".
	m_About->SetValue(UI::VUIText::GetLocalizedText("SIBLING_" + ToUpper(m_Icon.AppName()), m_Icon.AppName()));
	// Needed even if the icon is hidden next, because OnButtonClicked passes on the metadata
	// stored here.
	m_UIIcon->SetupIcon(m_Icon);
	if (!app.Url.empty()) m_UIIcon->DisableUI(); // a page of the web, no app
	m_DownloadButton->Owner().SetActive(!app.StoreKey.empty());
	// An app with only a Url has no download button, but its picture can still be tapped; with
	// neither key nor Url the picture is inert.
	m_TapableButton->SetInteractable(!app.StoreKey.empty() || !app.Url.empty());
	m_CachedAd->CurrentServingRequest->SaveAppCyclePosition();
	// Clears the list first, as this view shows a single creative.
	UserActivity::CreativesDisplayed(app.Name, m_CachedAd->Creative, true);
}

void MoreRadazCreativeView::OnButtonClicked(UI::Interfaces::IVUIButton&)
{
	const std::string& creative = m_CachedAd->Creative;
	UserActivity::CreativesTapped(m_CachedAd->App->Name, creative);
	UserActivity::AddToHubTelemery(UserActivity::StoreActionType, std::string(EnumName(Kind())));
	UserActivity::AddToHubTelemery(UserActivity::AppName, m_CachedAd->App->Name);
	AgeGateTelemetry::AddProperty(AgeGateTelemetry::CreativeName, creative);
	ButtonTapped(m_UIIcon->Metadata());
}

// ---- pictures ----

bool MoreRadazImagePopupView::Take(const std::filesystem::path& file)
{
	Texture* picture = ICrossPromotionService::Provider()->LoadTexture(file);
	// The ad holds the texture, not the view. A broken file gives null, which makes the result
	// false and leads OnUnpacked to Fail.
	m_CachedAd->Textures.emplace_back(picture);
	m_StaticImage->SetTexture(picture);
	return picture;
}

}
