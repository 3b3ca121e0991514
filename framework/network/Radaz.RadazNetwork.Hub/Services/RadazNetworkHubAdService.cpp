/*
 * Prepares sibling-app ads, shows them in a single popup and leads from a tapped app to the store.
 * Load fetches the campaigns, then come the icons; CacheAd puts an ad into the slot of its type
 * and builds the popup for it, and PlayAd shows that popup if it is still ready. While m_ShownAd
 * is set, no other ad can be cached. A tap goes to the store at once or through an age gate, whose
 * result arrives later and relies on the remembered icon. OnAdDismissed sets all this back before
 * it tells the listeners.
 */
#include "RadazNetworkHubAdService.h"
#include "../RadazNetworkHubMoreRadaz.h"
#include "../RadazNetworkHubWrapper.h"
#include "../UserActivity.h"
#include <Radaz.Advertising/Debugging/AdvertisementConsole.h>
#include <Radaz.AgeGates/AgeGateBuilder.h>
#include <Radaz.AgeGates/Telemetry/AgeGateTelemetry.h>
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Localization/Services/ILocalizationService.h>
#include <Radaz.RadazNetwork/CrossPromotionService.h>
#include <Radaz.RadazNetwork/Services/RadazNetworkService.h>
#include <Radaz.RadazNetwork/Utilities/UriExtensions.h>
#include <Radaz.Utilities/UpdateRunner.h>
#include <engine/core/Time.h>
#include <engine/files/NumberText.h>
#include <engine/files/Unicode.h>

namespace Radaz::RadazNetwork::Hub::Services
{

using Advertising::Debugging::AdvertisementConsole;
using AgeGates::AgeGateTelemetry;
using Configurations::eLayout;
using Configurations::RadazNetworkCreativesConfiguration;
using Configurations::RadazNetworkHubCampaignConfiguration;
using Configurations::RadazNetworkHubLayoutConfiguration;
using Core::CoreServices;
using Downloads::Requests::ContentProvider;
using Flow::FlowManager;
using RadazNetwork::Services::RadazNetworkService;
using Trigger = RadazNetworkHubWrapper::eHubTrigger;

namespace { constexpr const char* HubButton = "HubButton"; } // ends the names of all places of that button

// "ShopHubButton" gives "Shop". A name without that ending stays whole, since substr takes npos as
// the rest of the text.
std::string RadazNetworkHubAdService::ScreenOf(const AdEntry& entry) { return entry.Location.substr(0, entry.Location.find(HubButton)); }

Event<>& RadazNetworkHubAdService::HubButtonHubFinished()
{
	static PerRun<Event<>> s_Event;
	return *s_Event;
}

RadazNetworkHubAdService* RadazNetworkHubAdService::Instance() { return CoreServices::Get<RadazNetworkHubAdService>(); }
RadazNetworkHubAdService::~RadazNetworkHubAdService() = default;

void RadazNetworkHubAdService::Load()
{
	if (ContentProvider* provider = ICrossPromotionService::Provider()) provider->RequiresCachedAssetCleanup();
	// The header depends on the language, so it is prepared anew with each change of it.
	Localization::Services::ILocalizationService::LocaleUpdated().Add(this, [](const Localization::Locales::Locale&) { UIMoreRadazHeader::CacheHeader(); });
	m_Configuration = RadazNetworkHubCampaignConfiguration::Create<RadazNetworkHubCampaignConfiguration>();
	// Listens before Load, so that an answer from within that call isn't missed.
	m_Configuration->ServerResponseReceived.Add(this, &RadazNetworkHubAdService::OnServerResponseReceived);
	m_Configuration->Load();
}

// The icons of all apps; pictures and films come when one of them is to be shown.
void RadazNetworkHubAdService::InitiateCreativesDownload()
{
	ContentProvider* provider = ICrossPromotionService::Provider();
	if (!provider) return;
	std::vector<std::string> icons, all;
	std::set<std::string> known;
	for (const auto& campaign : m_Configuration->Locations)
		for (const std::string& code : campaign->Apps)
		{
			// An app may be in several campaigns; its files are listed once.
			if (!known.insert(code).second) continue;
			const auto app = RadazNetworkCreativesConfiguration::GetAppMetadata(code);
			if (!app) continue;
			RadazNetwork::Utilities::UriExtensions::BuildAssetUri(app->IconURIInfo, icons);
			// Two lists: the icons to fetch now, and all icons, films and pictures for the cleanup
			// of the cache.
			for (const auto& list : {app->IconURIInfo, app->VideoURIInfo, app->ImageURIInfo}) RadazNetwork::Utilities::UriExtensions::BuildAssetUri(list, all);
		}
	for (const std::string& uri : all) provider->QueueCachedAssetsCleanup(ContentProvider::CleanupCacheRequestInfo(RadazNetworkService::Uri(), uri));
	for (const std::string& uri : icons) provider->Download(uri, {this, &RadazNetworkHubAdService::OnDownloadComplete});
}

// ---- preparing ----

std::shared_ptr<RadazNetworkHubCampaignConfiguration::LocationEntry> RadazNetworkHubAdService::CampaignAt(const std::string& location) const
{
	// All places of the hub button share one name in the campaigns: "ShopHubButton" is looked up
	// as "HubButton", other places by their full name. If several campaigns have the place, the
	// first in the list wins.
	const std::string name = location.find(HubButton) == location.npos ? location : HubButton;
	for (const auto& campaign : m_Configuration->Locations)
		if (std::ranges::find(campaign->Locations, name) != campaign->Locations.end()) return campaign;
	return nullptr;
}

void RadazNetworkHubAdService::CacheAd(const AdEntry& entry)
{
	// Going on would destroy the popup that the player is looking at.
	if (m_ShownAd) return OnAdCacheFailed(); // there is only one popup
	const AdType type = AdExtensions::AdType(entry);
	SharedAd& slot = SlotOf(type);
	// The former ad of this type goes even if the new one fails further down.
	Clear(slot);
	const auto ad = std::make_shared<CachedAd>();
	ad->AdEntry = entry;
	ad->CurrentServingRequest = CampaignAt(entry.Location);
	// Has to come before GetApp, which needs a campaign to be called on and a list to take an app
	// from.
	if (!ad->CurrentServingRequest || ad->CurrentServingRequest->Apps.empty())
	{
		AdvertisementConsole::LogMessage(AdvertisementConsole::eLevel::ERROR, ad->CurrentServingRequest ? "App list for current location is empty" : "Request ad was not processed..");
		return OnAdCacheFailed();
	}
	ad->App = RadazNetworkCreativesConfiguration::GetAppMetadata(ad->CurrentServingRequest->GetApp());
	ad->Layout = &RadazNetworkHubLayoutConfiguration::GetLayout(type);
	if (type != AdType::HubButton && RadazNetworkHubWrapper::HubTrigger() != Trigger::HUB_BUTTON_TAPPED) UserActivity::AddToHubTelemery(UserActivity::ButtonAnimation, "Automatic");
	// Filled before the popup gets the ad, so that a report from within Cache finds it in its
	// slot.
	slot = ad;
	// This also takes the popup of an ad of another type that was ready. Its slot stays filled
	// until IsAdCached is asked about it and clears it.
	ClosePopup();
	UIMoreRadazHeader::CacheHeader();
	m_Popup = RadazNetworkHubMoreRadaz::New(*ad->Layout);
	if (!m_Popup) return OnAdCacheFailed();
	// The listeners must be there before Cache, as views may report at once when their pictures
	// are on the device.
	m_Popup->OnAdCacheSucceeded.Add(this, &RadazNetworkHubAdService::OnAdCacheSucceeded);
	m_Popup->OnAdCacheFailed.Add(this, &RadazNetworkHubAdService::OnAdCacheFailed);
	m_Popup->OnAdDismissed.Add(this, &RadazNetworkHubAdService::OnAdDismissed);
	m_Popup->OnDownloadTapped.Add(this, &RadazNetworkHubAdService::OnDownloadTapped);
	m_Popup->Cache(ad);
}

bool RadazNetworkHubAdService::IsAdCached(const AdEntry& entry)
{
	const AdType type = AdExtensions::AdType(entry);
	SharedAd& slot = SlotOf(type);
	if (!slot) return false;
	const bool isReady = m_Popup && m_Popup->IsCached(slot) && RadazNetworkHubLayoutConfiguration::IsValidLayout(*slot->Layout, type);
	// An ad may be shown at another place than it was cached for, and the gate and the telemetry
	// go by the place. If it isn't ready but the popup is still its own, the slot is kept, since
	// pictures may be on their way.
	if (isReady) slot->AdEntry = entry;
	else if (!m_Popup || !m_Popup->IsFor(slot)) Clear(slot); // another one has taken its popup
	return isReady;
}

void RadazNetworkHubAdService::Clear(SharedAd& slot)
{
	// The slot is emptied first, while the local pointer keeps the ad alive for the loop. Others
	// who hold the ad keep the struct but lose its textures, so it must not be on view any more.
	if (const SharedAd ad = std::exchange(slot, nullptr)) for (const auto& texture : ad->Textures) Destroy(texture);
}

void RadazNetworkHubAdService::ClearAdCache(AdType type) { Clear(SlotOf(type)); }

void RadazNetworkHubAdService::ClosePopup()
{
	if (m_Popup) Destroy(&m_Popup->Owner());
	m_Popup = nullptr;
}

// ---- showing ----

void RadazNetworkHubAdService::PlayAd(AdType type)
{
	const SharedAd ad = SlotOf(type);
	// Asked again here because the window may have changed its shape since the ad was cached.
	if (!ad || !m_Popup || !m_Popup->IsCached(ad)) return HubAdStatusUpdated(Status::AdDisplayFailed);

	const std::string kind(EnumName(ad->Layout->Name));
	UserActivity::AddToHubTelemery(UserActivity::HubType, kind);
	AgeGateTelemetry::AddProperty(AgeGateTelemetry::HubType, kind);
	AdvertisementConsole::LogMessage(AdvertisementConsole::eLevel::INFO, fmt::format("{} shows {}, {:.0f} s after the start", kind, ad->App ? ad->App->Name : "all apps", Time::RealSinceStart()));
	// Set before Show: taps are ignored without it, and a dismissal would end without a status.
	m_ShownAd = ad;
	m_Popup->Show();
	HubAdStatusUpdated(Status::AdDisplayed);
}

void RadazNetworkHubAdService::OnAdDismissed()
{
	// Taken out first, so that a repeated dismissal stops at the check below and a new ad can be
	// cached again.
	const SharedAd ad = std::exchange(m_ShownAd, nullptr);
	ClosePopup();
	if (!ad) return;
	const bool isOfHubButton = AdExtensions::AdType(ad->AdEntry) == AdType::HubButton;
	UserActivity::AddToHubTelemery(UserActivity::NBDownloadTapped, std::to_string(ad->NbDownloadTapped));
	if (!isOfHubButton) UserActivity::SetCDNAnalytics(ad->Download.get());
	Clear(SlotOf(AdExtensions::AdType(ad->AdEntry)));
	// Leave to skip the gate lasts for one showing.
	m_SuppressExitGate = false;
	m_TappedIcon = nullptr;
	CloseAgeGate();

	// Comes after the slot and the shown ad are cleared, so that a listener can ask for the next
	// ad from within this call.
	HubAdStatusUpdated(Status::AdDismissed);
	if (!isOfHubButton || RadazNetworkHubWrapper::HubTrigger() != Trigger::HUB_BUTTON_TAPPED) return;
	// Before the event, so that its listeners find no trigger left over.
	RadazNetworkHubWrapper::SetHubTrigger(Trigger::NONE);
	HubButtonHubFinished()();
}

// ---- to the store ----

void RadazNetworkHubAdService::OnDownloadTapped(const UIIcon::SharedMetadata& icon)
{
	// While a gate is open, further taps neither count nor replace the icon that the gate asks
	// about.
	if (!m_ShownAd || !icon || m_IsAgeGateShown) return;
	const std::string position = std::to_string(icon->AppPosition);
	UserActivity::AddToHubTelemery(UserActivity::AppPosition, position);
	if (AdExtensions::AdType(m_ShownAd->AdEntry) == AdType::HubButton)
	{
		UserActivity::AddHubButtonAppTappedPosition(position);
		AgeGateTelemetry::AddProperty(AgeGateTelemetry::ParentPositionNumber, position);
	}
	// Counts the tap itself, whatever the gate's result will be.
	++m_ShownAd->NbDownloadTapped;
	UserActivity::TapCTAQXHub();
	m_TappedIcon = icon;
	HubAdStatusUpdated(Status::AdClickedByUser);
	// With a campaign that suppresses the gate, the first tap still asks; after a success the next
	// taps in this showing go straight to the store.
	if (m_ShownAd->AdEntry.ShowExitGate && !m_SuppressExitGate) ShowAgeGate();
	else OpenProductStorePage();
}

// Does nothing while the flow is busy: it would drop the gate.
void RadazNetworkHubAdService::ShowAgeGate()
{
	if (FlowManager::Instance().IsBusy()) return;
	AgeGateTelemetry::AddProperty(AgeGateTelemetry::AppName, m_TappedIcon->AppAcronym);
	AgeGateTelemetry::AddProperty(AgeGateTelemetry::EntryPoint, m_ShownAd->AdEntry.EntryPoint);
	AgeGateTelemetry::AddProperty(AgeGateTelemetry::EntryPointDetails, ScreenOf(m_ShownAd->AdEntry));

	const auto app = RadazNetworkCreativesConfiguration::GetAppMetadata(m_TappedIcon->AppAcronym);
	AgeGates::AgeGateBuilder gate;
	gate.ChallengeType = AgeGates::AgeGateChallengeType::ExitShapeImage;
	gate.ShowLeavingAgeGate = Distribution::AppDistributor::HasPage(app ? app->Url : "");
	gate.ChallengeParameters->Set(AgeGates::ChallengeKeys::Image, m_TappedIcon->IconTexture);
	// The app's own end card text is preferred, and the icon's name stands in when it is empty or
	// the app is unknown.
	gate.ChallengeParameters->Set(AgeGates::ChallengeKeys::AppName, app && !app->EndCardText.empty() ? app->EndCardText : m_TappedIcon->AppName());
	gate.Closed.Add(this, &RadazNetworkHubAdService::OnAgeGateResult);
	gate.ShowAgeGate();
	// The flow was idle at the top of this method, so being busy now means that it took the gate.
	m_IsAgeGateShown = FlowManager::Instance().IsBusy(); // else it was refused
	if (!m_IsAgeGateShown) return;
	AgeGateTelemetry::OpenExitGate();
	m_AgeGateDuration.Begin();
}

// One that is still on its way can't be closed yet.
void RadazNetworkHubAdService::CloseAgeGate()
{
	auto& everyFrame = Radaz::Utilities::UpdateRunner::UpdateCallback();
	// Taken off first and put back while the flow is busy, so it is registered once at most. It
	// then runs in each frame until the gate can be closed or has gone by itself.
	everyFrame.RemoveAllOf(this);
	if (!m_IsAgeGateShown) return;
	if (FlowManager::Instance().IsBusy()) everyFrame.Add(this, &RadazNetworkHubAdService::CloseAgeGate);
	else FlowManager::Instance().TriggerAction("CLOSE");
}

void RadazNetworkHubAdService::OnAgeGateResult(Gate result)
{
	m_IsAgeGateShown = false;
	// The popup may have closed while the gate was open. Then even a success opens no store, but
	// the telemetry of the gate is still completed.
	if (result == Gate::Success && m_ShownAd)
	{
		m_SuppressExitGate = m_ShownAd->CurrentServingRequest->SuppressExitGate;
		OpenProductStorePage();
	}
	AgeGateTelemetry::AddProperty(AgeGateTelemetry::Duration, NumberText(m_AgeGateDuration.End()));
	AgeGateTelemetry::AddProperty(AgeGateTelemetry::CloseReason, ToUpper(std::string(EnumName(result))));
	AgeGateTelemetry::CloseExitGate();
	if (result != Gate::Success) OnAgeGateClosed();
	else if (m_ShownAd) OnAgeGateSuccess();
}

void RadazNetworkHubAdService::OpenProductStorePage()
{
	const bool isOfHubButton = m_ShownAd->Layout->Name == eLayout::LargeIcons;
	const auto app = RadazNetworkCreativesConfiguration::GetAppMetadata(m_TappedIcon->AppAcronym);
	const std::string url = app ? app->Url : "";
	std::string prefix = RadazNetworkService::CampaignTokenPrefix();
	// Applies to apps with a page of their own: a prefix "AQX1" becomes "ADD1". The search goes on
	// from the replaced spot and ends when no "QX" is left.
	if (!url.empty()) for (size_t at = 0; (at = prefix.find("QX", at)) != prefix.npos;) prefix.replace(at, 2, "DD"); // the campaigns of pages
	const bool isInOverlay = RadazNetworkService::StoreKitOverlayEnabled() && RadazNetworkService::StoreKitOverlaySupported();
	const std::string kind = UserActivity::GetValueForKey(UserActivity::StoreActionType);
	// With prefix P, tiers 1 and 2, kind K, the hub button and the overlay this gives
	// P_1_2_K_But_SKO. Without the overlay the entry point of the place stands at the end.
	const std::string token = fmt::format("{}_{}_{}_{}_{}_{}", prefix, Data::RadazNetworkUser::PlayerTierByLocale, Data::RadazNetworkUser::PlayerSpendingTier, kind,
		isOfHubButton ? "But" : "Int", isInOverlay ? "SKO" : m_ShownAd->AdEntry.EntryPoint);
	UserActivity::PromptStore(token);
	// A page is opened by its address alone; the store gets the token as its campaign in the call
	// below.
	if (!url.empty()) return Distribution::AppDistributor::OpenUrl(url);
	RadazNetworkService::Distributor().OpenProductPage(m_TappedIcon->StoreKey,
		{{"utm_campaign", token}, {"utm_medium", kind}, {"utm_source", isOfHubButton ? "Hub" : "HubInterstitial"}});
}

}
