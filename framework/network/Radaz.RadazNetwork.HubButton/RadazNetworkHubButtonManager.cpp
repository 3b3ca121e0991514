/*
 * Decides when the button is there and what a tap on it does. ShowHubButton, finished downloads, a
 * returning connection and a dismissed ad lead to AskForHub, which checks the conditions and has
 * the popup preloaded. The answer reaches OnPreloadComplete, which creates the button if its view
 * is still on top, and opens the popup if a tap has asked for it. Screen and view are remembered
 * between these steps, until RemoveRadazNetworkHubButton is told to clear them. Load must come
 * first, as it creates the configuration.
 */
#include "RadazNetworkHubButtonManager.h"
#include <Radaz.Advertising/Helpers/AdvertisementHelper.h>
#include <Radaz.AgeGates/AgeGateView.h>
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Audio.Voiceovers/VoiceoverManager.h>
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Extensions/ListExtensions.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Initialization/ModuleInitializer.h>
#include <Radaz.Networking/RadazInternetReachability.h>
#include <Radaz.Pausing/PauseManager.h>
#include <Radaz.RadazNetwork.Creatives/RadazNetworkCreativesConfiguration.h>
#include <Radaz.RadazNetwork.Hub/RadazNetworkHubWrapper.h>
#include <Radaz.RadazNetwork.Hub/Services/RadazNetworkHubAdService.h>
#include <Radaz.RadazNetwork.Hub/UserActivity.h>
#include <Radaz.RadazNetwork/CrossPromotionService.h>
#include <Radaz.RadazNetwork/Services/RadazNetworkService.h>
#include <Radaz.TouchInput/TouchManager.h>

namespace Radaz::RadazNetwork::Hub::Button
{

REGISTER(RadazNetworkHubButtonManager)

using Advertising::AdConfig;
using Advertising::Helpers::AdvertisementHelper;
using Advertising::Services::AdvertisementServiceStatus;
using Advertising::Services::AdvertisementStatusHandler;
using Analytics::RadazTelemetry;
using Debugging::Devorla;
using Downloads::Requests::ContentProvider;
using Downloads::Requests::Configurations::RadazNetworkCreativesConfiguration;
using Flow::FlowManager;
using Networking::RadazInternetReachability;
using RadazNetwork::Utilities::UriExtensions;
using Radaz::Configurations::DynamicConfiguration;

namespace
{

constexpr const char* HubButtonTag = "HubButton";

bool IsOnline() { return RadazInternetReachability::Instance().IsInternetReachable(); }
Flow::View* TopView() { return FlowManager::IsInstanceNull() ? nullptr : FlowManager::Instance().CurrentView(); }

// For reports: the way by which the player has come.
std::string HubButtonEntryPoint()
{
	const std::string& from = FlowManager::Instance().LastActiveViewKey;
	// Views other than the three named here are reported as GameLoop.
	return from == "LANDING_PAGE" || from == "CROSS_PROMO_DRAWER" ? "LandingPage" : from == "SETTINGS" ? "Settings" : "GameLoop";
}

}

// ---- what it needs ----

void RadazNetworkHubButtonManager::Load()
{
	// A second call would replace the configuration and connect the handlers again.
	if (m_Configuration) return;
	m_Configuration = DynamicConfiguration::Create<RadazNetworkHubButtonConfiguration>();
	m_Configuration->ServerResponseReceived.Add(this, &RadazNetworkHubButtonManager::InitiateDownload);
	AdvertisementHelper::OnPreloadResult().Add(this, &RadazNetworkHubButtonManager::OnPreloadComplete);
	AdvertisementStatusHandler::RegisterAdvertisementCallbacks({this, &RadazNetworkHubButtonManager::OnAdStatusReceived});
	Services::RadazNetworkHubAdService::HubButtonHubFinished().Add(this, &RadazNetworkHubButtonManager::OnHubFinished);
	RadazInternetReachability::Instance().ReachabilityChanged.Add(this, &RadazNetworkHubButtonManager::InternetStatusChange);
	if (ContentProvider* provider = ICrossPromotionService::Provider()) provider->RequiresCachedAssetCleanup();
	// Last, so that the handlers are in place even if the answer comes at once.
	m_Configuration->Load();
}

void RadazNetworkHubButtonManager::InitiateDownload(DynamicConfiguration&)
{
	ContentProvider* provider = ICrossPromotionService::Provider();
	const std::vector<std::string> uris = m_Configuration->GetRemoteTextureUris();
	// Without a provider or an icon's address no app counts as available, so AskForHub removes the
	// button.
	if (!provider || uris.empty()) return AskForHub(); // it goes
	// The server may answer again while a download is under way; removing first keeps it at one
	// subscription.
	provider->RequestCompleted.Remove(this, &RadazNetworkHubButtonManager::OnDownloadsComplete);
	provider->RequestCompleted.Add(this, &RadazNetworkHubButtonManager::OnDownloadsComplete);
	provider->QueueRequest(uris, {}, ContentProvider::CleanupCacheRequestInfo(RadazNetwork::Services::RadazNetworkService::Uri()));
}

void RadazNetworkHubButtonManager::OnDownloadsComplete()
{
	// Connected for one request at a time; the next InitiateDownload connects it again.
	ICrossPromotionService::Provider()->RequestCompleted.Remove(this, &RadazNetworkHubButtonManager::OnDownloadsComplete);
	AskForHub();
}

bool RadazNetworkHubButtonManager::IsTextureAvailable(const std::string& app) const
{
	const auto metadata = RadazNetworkCreativesConfiguration::GetAppMetadata(app);
	std::vector<std::string> icons;
	if (metadata) UriExtensions::BuildAssetUri(metadata->IconURIInfo, icons);
	const ContentProvider* provider = ICrossPromotionService::Provider();
	// An icon may have several addresses, and all must have come, since GetTexture picks among
	// them later. The check for an empty list is needed because all_of is true for one.
	return provider && !icons.empty() && std::all_of(icons.begin(), icons.end(), [&](const std::string& icon) { return provider->IsAssetAvailable(icon); });
}

Texture* RadazNetworkHubButtonManager::GetTexture(const std::string& app, float pixels) const
{
	const auto metadata = RadazNetworkCreativesConfiguration::GetAppMetadata(app);
	// An unknown app gives null, upon which ChangeIcon keeps the picture it has.
	return metadata ? UriExtensions::PictureAt(metadata->SetWeightSelectedURI(metadata->IconURIInfo), pixels) : nullptr;
}

// ---- when it comes and goes ----

void RadazNetworkHubButtonManager::SetCurrentStatus(RadazNetworkHubButtonStatus status)
{
	// Set before the event, so that a listener who asks whether the button is visible gets the new
	// answer.
	m_CurrentStatus = status;
	RadazNetworkHubButtonStatusChanged(status);
}

bool RadazNetworkHubButtonManager::IsRadazNetworkHubButtonVisible() const
{
	// After a change of apps the status stays SWITCH_ICON, so that counts as visible too. A button
	// that is still sliding does not.
	return m_Button && (m_CurrentStatus == RadazNetworkHubButtonStatus::DISPLAYED || m_CurrentStatus == RadazNetworkHubButtonStatus::SWITCH_ICON);
}

const LocationEntry* RadazNetworkHubButtonManager::CurrentLocation() const
{
	if (!m_Configuration || m_Location.empty()) return nullptr;
	const auto found = m_Configuration->Locations.find(m_Location);
	// A screen that isn't enabled is treated like one that isn't listed. The pointer leads into
	// Locations, so it must not be kept until the configuration is read again.
	return found == m_Configuration->Locations.end() || !found->second.EnabledForPaidUser ? nullptr : &found->second;
}

void RadazNetworkHubButtonManager::ShowHubButton(const std::string& location, SceneObject* parentObject)
{
	m_Location = location;
	m_Parent = parentObject;
	// OnPreloadComplete compares this with the view on top by then, and OnNotify waits for it to
	// close.
	m_View = TopView();
	if (m_View) m_View->RegisterObserver(*this);
	AskForHub();
}

void RadazNetworkHubButtonManager::RemoveRadazNetworkHubButton(bool clearCache)
{
	// With true the screen is left: nothing is shown until the next ShowHubButton, which also gets
	// a new animation. With false only the button goes, and AskForHub can bring it back with the
	// same one.
	if (clearCache)
	{
		m_Location.clear();
		m_ChoosesAnimation = true;
		m_View = nullptr;
	}
	// A tap that still waits for the popup is given up, or a later preload would open it unasked.
	m_IsOpeningHub = false;
	if (m_Button) m_Button->Leave();
	m_Button = nullptr;
}

void RadazNetworkHubButtonManager::OnNotify(Patterns::Observer::ISubject& subject, const std::any& args)
{
	SingletonComponent::OnNotify(subject, args);
	const auto* view = dynamic_cast<Flow::View*>(&subject);
	// Other views may close without any effect on the button; only the one it was asked for
	// counts.
	if (view && view == m_View && view->CurrentStateId == Flow::ViewStateId::Closing) RemoveRadazNetworkHubButton(true);
}

void RadazNetworkHubButtonManager::InternetStatusChange(bool isReachable)
{
	// Screen and view are kept, so the button can come back with the connection.
	if (!isReachable) return RemoveRadazNetworkHubButton(false);
	m_Configuration->Load(); // and icons that haven't come yet
	// Icons already on the device needn't wait for the server's answer.
	AskForHub();
}

// The popup is prepared before there is anything to tap, so that it opens at once.
void RadazNetworkHubButtonManager::AskForHub()
{
	// The order matters: HasGuests reads the configuration, which CurrentLocation has found to be
	// there. It also keeps missing icons from being reported where no button is wanted.
	const bool mayCome = CurrentLocation() && IsOnline() && AdvertisementHelper::AreAdvertisementsEnabled(), hasGuests = mayCome && RadazNetworkHubButton::HasGuests();
	if (mayCome && !hasGuests) SetCurrentStatus(RadazNetworkHubButtonStatus::NO_APP_ICONS_FOUND);
	if (!hasGuests) return RemoveRadazNetworkHubButton(false);
	// The popup's configuration has to know the location before it is preloaded.
	RegisterAdLocation();
	AdvertisementHelper::PreloadAdvertisement(AdLocation(), true);
}

// Each new document of the popup forgets what others have added to it.
void RadazNetworkHubButtonManager::RegisterAdLocation()
{
	const auto* hub = AdvertisementHelper::GetAdWrapper<RadazNetworkHubWrapper>();
	if (!hub || !hub->Configuration() || !CurrentLocation()) return;
	const auto& known = hub->Configuration()->Locations;
	// This runs before each preload, so the entry is often there already and must not be added
	// twice.
	if (std::any_of(known.begin(), known.end(), [&](const AdConfig::AdEntry& entry) { return entry.Location == AdLocation(); })) return;
	AdConfig::AdEntry entry;
	entry.Enabled = true;
	entry.Location = AdLocation();
	entry.Type = entry.EntryPoint = HubButtonLocationName;
	entry.PaidFrequency = 1;
	entry.ShowExitGate = m_Configuration->ShowExitGate;
	// Removed first, so that adding the location again after a new document leaves one
	// subscription.
	hub->Configuration()->Updated.Remove(this, &RadazNetworkHubButtonManager::ConfigurationOnUpdated);
	hub->Configuration()->Updated.Add(this, &RadazNetworkHubButtonManager::ConfigurationOnUpdated);
	hub->Configuration()->AddLocation(entry);
}

void RadazNetworkHubButtonManager::OnPreloadComplete(bool success, const std::string& location)
{
	const LocationEntry* entry = CurrentLocation();
	// Preloads for other locations are reported here too, and the player may have left the screen
	// since this one was asked for.
	if (!entry || location != AdLocation()) return;
	// Taken back before the checks, so that a failed preload ends the wish to open as well. The
	// local copy also outlives a removal of the button below.
	const bool isOpening = std::exchange(m_IsOpeningHub, false);
	if (!success || !IsOnline()) return;
	// Only the button depends on the view on top. A popup that a tap has asked for opens even if
	// another view lies there now.
	if (m_View && TopView() == m_View) ShowRadazNetworkHubButton(*entry);
	if (!isOpening) return;
	RadazNetworkHubButtonOpening();
	UserActivity::AddToHubTelemery(UserActivity::ButtonAnimation, m_CurrentButtonAnimationName);
	AdvertisementHelper::ShowAdvertisement(location, 0, "", true);
}

// An ad of another kind takes the place of the popup that was prepared.
void RadazNetworkHubButtonManager::OnAdStatusReceived(Advertising::Services::AdStatusListener& listener)
{
	if (listener.Status() == AdvertisementServiceStatus::AdDismissed && AdvertisementHelper::CurrentAdType() != AdConfig::AdType::Reward) AskForHub();
}

std::string RadazNetworkHubButtonManager::GetAnimationType()
{
	// By reference, because the marks must stay in the configuration from one visit to the next.
	auto& all = m_Configuration->SimpleAnimations;
	std::vector<RadazNetworkHubButtonConfiguration::ButtonType*> unused;
	for (auto& each : all) if (!each.IsUsed) unused.push_back(&each);
	// With three templates, the first three visits use each of them once. At the fourth all marks
	// are cleared and any of the three may come, even the one just seen.
	if (unused.empty())
		for (auto& each : all)
		{
			each.IsUsed = false;
			unused.push_back(&each);
		}
	// Without templates the name is empty, and the caller looks for one under the plain path.
	if (unused.empty()) return {};
	Extensions::IListExtensions::Shuffle(unused);
	unused.front()->IsUsed = true;
	return unused.front()->Name;
}

// One that somebody has switched off hides until a showing finds it switched on again.
void RadazNetworkHubButtonManager::ShowRadazNetworkHubButton(const LocationEntry& entry)
{
	if (m_Button && !m_Button->IsSwitchedOn())
	{
		SetCurrentStatus(RadazNetworkHubButtonStatus::IN_ACTIVE);
		return m_Button->HideImmediately();
	}
	// Hidden earlier and now switched on again: a fresh copy takes its place, because Show is
	// called only for a new button.
	if (m_Button && !m_Button->Owner().IsActive()) RemoveRadazNetworkHubButton(false);
	// A button that is already there goes on undisturbed, however often a preload succeeds.
	if (!m_Button) CreateRadazNetworkHubButton(entry);
}

void RadazNetworkHubButtonManager::CreateRadazNetworkHubButton(const LocationEntry& entry)
{
	// Chosen once for each visit to a screen, so a button that returns after a lost connection
	// looks the same. An empty name keeps the choice open for the next time.
	if (m_ChoosesAnimation) m_CurrentButtonAnimationName = GetAnimationType();
	m_ChoosesAnimation = m_CurrentButtonAnimationName.empty();
	const std::string path = DefaultButtonPrefabPath;
	// The screen's own template goes before the common one: for Settings and Icon_Sparkle,
	// "SettingsIcon_Sparkle" is tried first, then "Icon_Sparkle".
	const auto* original = Resources::Load<RadazNetworkHubButton>(path + m_Location + m_CurrentButtonAnimationName);
	if (!original) original = Resources::Load<RadazNetworkHubButton>(path + m_CurrentButtonAnimationName);
	if (!original) return Devorla::LogErrorFormat(HubButtonTag, "Failed to create RadazNetworkHubButton button prefab ({0}).", path + m_CurrentButtonAnimationName);
	// Without a parent it is put below the manager's own object.
	m_Button = Copy(*original, m_Parent ? m_Parent.Get() : &Owner());
	m_Button->Tapped.Add(this, &RadazNetworkHubButtonManager::OpenRadazNetworkHub);
	m_Button->Show(entry);
	LogShowButtonTelemetry();
	LogTelemetryEventWithLocation("RadazNetworkHubButton.ButtonServed");
}

// ---- a tap ----

void RadazNetworkHubButtonManager::OpenRadazNetworkHub()
{
	// An ad is already on its way, so a further tap is neither reported nor followed.
	if (AdvertisementHelper::IsAttemptingToShowAd()) return;
	LogTelemetryEventWithLocation("RadazNetworkHubButton.ButtonTapped");
	RadazNetworkHubButtonTapped();
	TouchInput::TouchManager::Instance().CancelAllTouches();
	// Comes after the reports: a tap without a connection is counted, but opens nothing.
	if (!IsOnline()) return;
	if (!m_Configuration->UseButtonAgeGate) return OpenHub();
	const Callback<AgeGates::AgeGateChallengeResult> onClosed(this, &RadazNetworkHubButtonManager::OnAgeGateClosed);
	FlowManager::Instance().TriggerAction("GO_TO_MORE_APPS_BUTTON_VERIFICATION", Parameters::Make({{AgeGates::AgeGateView::FlowParameterKeys::ClosedAction, onClosed}}));
}

void RadazNetworkHubButtonManager::OnAgeGateClosed(AgeGates::AgeGateChallengeResult result)
{
	// With another result nothing has been asked for yet, so it is enough to tell the listeners
	// that the tap is over.
	if (result == AgeGates::AgeGateChallengeResult::Success) OpenHub();
	else RadazNetworkHubButtonFinished();
}

void RadazNetworkHubButtonManager::OpenHub()
{
	// The code is empty when the list has no app at the current index; the popup opens all the
	// same, without a report on the icon.
	if (const std::string app = RadazNetworkHubButton::GetCurrentImage(); !app.empty())
	{
		UserActivity::AddToHubTelemery(UserActivity::IconButtonTapped, app);
		LogTelemetryEventWithLocation("RadazNetworkHubButton." + app + "_Tapped");
	}
	RadazNetworkHubWrapper::SetHubTrigger(RadazNetworkHubWrapper::eHubTrigger::HUB_BUTTON_TAPPED);
	// Set before AskForHub, since the preload may answer at once. If the conditions no longer
	// hold, AskForHub clears it again by removing the button.
	m_IsOpeningHub = true;
	AskForHub();
}

void RadazNetworkHubButtonManager::Pause(bool pause)
{
	// A repeated pause would otherwise find everything muted by the first one, note that nothing
	// was on, and leave it silent after resuming.
	if (pause == m_Pause.Stands()) return;
	m_Pause = pause ? Pausing::PauseManager::ClaimPause() : Claim();
	auto& audio = Audio::AudioManager::Instance();
	auto& voice = Audio::Voiceovers::VoiceoverManager::Instance();
	// Notes what was on before. If the music was already muted and the effects were not, only the
	// effects are muted here, and only they come back.
	if (pause) m_Silenced = {!audio.IsMusicMuted(), !audio.IsSFXMuted(), voice.IsEnabled};
	if (m_Silenced.music) audio.MuteMusic(pause);
	if (m_Silenced.effects) audio.MuteSFX(pause);
	if (m_Silenced.voice) voice.IsEnabled = !pause;
	(pause ? Paused : Resumed)();
}

// ---- reports ----

void RadazNetworkHubButtonManager::LogTelemetryEventWithLocation(const std::string& eventName) const { RadazTelemetry::LogEvent(eventName, {{"location", m_Location}}); }

void RadazNetworkHubButtonManager::LogShowButtonTelemetry() const
{
	// A copy, because the suffixes are cut off below and the configuration still needs them to
	// tell the records apart.
	std::vector<std::string> apps = m_Configuration->Apps;
	// Two records of one app stay two entries: LUM, LUM_2 and BOL are reported as 3 icons,
	// "LUM,LUM,BOL".
	std::ranges::transform(apps, apps.begin(), &RadazNetworkHubButtonConfiguration::CodeOf);
	RadazTelemetry::LogEvent("DisplayQXButton", {{"location", m_Location}, {"nb_icon_displayed", std::to_string(apps.size())}, {"list_icon_displayed", fmt::format("{}", fmt::join(apps, ","))},
		{"entry_point", HubButtonEntryPoint()}, {"button_animation", m_CurrentButtonAnimationName}});
}

// Loads the manager as a step of the program's initialization.
class RadazNetworkHubButtonInitializer : public Initialization::ModuleInitializer<>
{
protected:
	void InitializeModule() override
	{
		RadazNetworkHubButtonManager::Instance().Load();
		// Success means that loading has begun; icons may still arrive later, through the
		// manager's handlers.
		OnSuccess();
	}
	// The configuration exists as soon as Load has run, whether or not the server has answered.
	bool IsModuleInitialized() const override { return !RadazNetworkHubButtonManager::IsInstanceNull() && RadazNetworkHubButtonManager::Instance().Configuration(); }

	FIELDS()
};

REGISTER(RadazNetworkHubButtonInitializer)

}
