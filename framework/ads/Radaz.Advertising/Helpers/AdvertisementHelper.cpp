/*
 * Gives screens and ad services one set of static functions over the shared s_Mediator. Initialize
 * reads the saved values and loads the configuration; its answer sets hasAnswer, checks the
 * country and starts the registered services that the document names. Once those are initialized,
 * UpdateReadyStatus raises AdvertisementsReady. Calls for ads become requests in the
 * AdRequestQueue, which in turn asks here for the order of services, the current view and the
 * events through which it tells results.
 */
#include "AdvertisementHelper.h"
#include "../Debugging/AdvertisementConsole.h"
#include "../Services/TimedAdService.h"
#include "../Telemetry/AdvertisementTelemetry.h"
#include "../Utilities/AdUtils.h"
#include "AdRequestQueue.h"
#include <Radaz.Advertisements/PlayTimeTracker.h>
#include <Radaz.AgeGates/AgeGateConfiguration.h>
#include <Radaz.AgeGates/UserInfo.h>
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Configurations/DataServerClient.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.Settings/Configurations/UserPreferences.h>

namespace Radaz::Advertising::Helpers
{

using AgeGates::AgeGateUtilities;
using AgeGates::UserInfo;
using Debugging::AdvertisementConsole;
using Events::EachOnce;
using Radaz::Configurations::DataServerClient;
using Radaz::Configurations::DataServerClientLocale;
using Saving::SaveManager;
using Services::AdRewardInfo;
using Services::AdService;
using Utilities::AdUtils;

namespace
{

// These keys name values that outlast a run; with a changed key, what was saved under the old one
// is no longer found.
constexpr const char* LastSuccessfulServiceKey = "LAST_SUCCESSFUL_SERVICE";
constexpr const char* LastCountryInitialized = "_LastCountryInitialized";
constexpr const char* UnderageSaveKey = "UNDERAGE";
constexpr const char* AdvertisementIndexSaveKey = "ADVERTISEMENT_INDEX";
// Holds how many times the warning could have come; the frequency itself is in the configuration.
constexpr const char* WarningCountKey = "AdvertisementWarningFrequency";
constexpr float MinuteOfPlayTime = 60;

// All state that the static functions share, apart from that of the queue.
struct Mediator
{
	Ref<Configurations::AdvertisementHelperConfiguration> configuration;
	// Owned here and handed out as plain pointers. These survive growth of the vector, but not a
	// new registration under the same name.
	std::vector<std::unique_ptr<AdService>> services; // in the order in which they came
	std::unique_ptr<Advertisements::Utilities::PlayTimeTracker> playTime;
	std::string lastCountry, lastServedService;
	int serviceIndex = 0; // which one begins, where they take turns
	AdConfig::AdType currentAdType = AdConfig::AdType::Interstitial;
	// Set by Initialize and by the server's answer, in either order, since Configuration() may
	// load the document before Initialize. Initialized() wants both.
	bool hasBegun = false, hasAnswer = false;
	// Lets ads through until the app puts its own function here.
	std::function<bool()> canShow = [] { return true; };
	// Once it is true, the queue refuses to preload rewarded ads.
	bool rewardedAdFailedToShow = false;

	EachOnce<> onAdSuccess, onAdFailure, onAdResult, onServerResponseReceived, advertisementsReady;
	EachOnce<bool, const std::string&> onPreloadResult, onRewardPreloadResult;
	EachOnce<AdRewardInfo::RewardResult, const AdRewardInfo&> onAdRewardResult;
};
PerRun<Mediator> s_Mediator;

void LogAd(AdvertisementConsole::eLevel level, const std::string& text) { AdvertisementConsole::LogMessage(level, text); }

}

// ---- for screens ----

EachOnce<>& AdvertisementHelper::OnAdSuccess() { return s_Mediator->onAdSuccess; }
EachOnce<>& AdvertisementHelper::OnAdFailure() { return s_Mediator->onAdFailure; }
EachOnce<>& AdvertisementHelper::OnAdResult() { return s_Mediator->onAdResult; }
EachOnce<bool, const std::string&>& AdvertisementHelper::OnPreloadResult() { return s_Mediator->onPreloadResult; }
EachOnce<bool, const std::string&>& AdvertisementHelper::OnRewardPreloadResult() { return s_Mediator->onRewardPreloadResult; }
EachOnce<AdRewardInfo::RewardResult, const AdRewardInfo&>& AdvertisementHelper::OnAdRewardResult() { return s_Mediator->onAdRewardResult; }
EachOnce<>& AdvertisementHelper::OnServerResponseReceivedCallback() { return s_Mediator->onServerResponseReceived; }
EachOnce<>& AdvertisementHelper::AdvertisementsReady() { return s_Mediator->advertisementsReady; }

// The request may start within this call or wait behind others; its result comes through
// OnPreloadResult, for a rewarded one through OnRewardPreloadResult.
void AdvertisementHelper::PreloadAdvertisement(const std::string& location, bool ignorePlaytimeTimer)
{
	AdRequestQueue::Instance().Add({.Type = AdRequest::eType::PRELOAD_AD, .Location = location, .IgnoreTimers = ignorePlaytimeTimer});
}

void AdvertisementHelper::PreloadRewardAdvertisement(const std::string& location, bool ignorePlaytimeTimer)
{
	AdRequestQueue::Instance().Add({.Type = AdRequest::eType::PRELOAD_REWARD_AD, .Location = location, .IgnoreTimers = ignorePlaytimeTimer});
}

// With ignoreTimers the queue takes ShowAd, which gets no prefix; locationPrefix counts only
// without it.
void AdvertisementHelper::ShowAdvertisement(const std::string& location, float reward, const std::string& locationPrefix, bool ignoreTimers)
{
	AdRequestQueue::Instance().Add({.Type = AdRequest::eType::SHOW_AD, .Location = location, .LocationPrefix = locationPrefix, .Reward = reward, .IgnoreTimers = ignoreTimers});
}

void AdvertisementHelper::ShowRewardAdvertisement(const std::string& location, bool ignoreTimers)
{
	AdRequestQueue::Instance().Add({.Type = AdRequest::eType::SHOW_REWARD_AD, .Location = location, .IgnoreTimers = ignoreTimers});
}

void AdvertisementHelper::ShowTelemetryInterstitial(const std::string& eventName, const std::string& locationPrefix)
{
	if (eventName == "ADIMPRESSION" || !AreAdvertisementsEnabled()) return; // or an ad would bring the next
	// The event's name serves as the location, so attempts are counted and ads disabled under that
	// name.
	if (AdUtils::IsListed(Configuration()->ListOfEnabledTelemetryLocations, eventName)) ShowAdvertisement(eventName, 0, locationPrefix, false);
}

bool AdvertisementHelper::AreAdvertisementsEnabled()
{
	// Initialized() stands first: before start-up the answer is no, and Configuration() isn't
	// called, which would create and load the document.
	return Initialized() && Configuration()->Enabled && !Settings::Configurations::UserPreferences::DeactivateSuggestedApps();
}

// A reference to the function, so that the app can assign its own; a second pair of parentheses is
// needed to ask it.
std::function<bool()>& AdvertisementHelper::CanShowAdvertisements() { return s_Mediator->canShow; }
bool& AdvertisementHelper::RewardedAdFailedToShow() { return s_Mediator->rewardedAdFailedToShow; }

bool AdvertisementHelper::CanShowAdvertisement(const std::string& location, bool ignoreTimer)
{
	if (!ignoreTimer && !CanShowAdvertisements()()) return false;
	// No while a service works on a request. ProcessQueue can still ask this for a preload,
	// because it does so before a service is picked.
	if (!AreAdvertisementsEnabled() || CurrentProcessingAdService() || AdUtils::IsListed(Configuration()->ListOfDisabledLocations, location)) return false;
	// The queue counts an attempt before it shows the ad, so the coming one is the saved number
	// plus one: with 2 saved, the services are asked about the third.
	const int attempt = AdRequestQueue::Instance().AttemptsAt(location) + 1;
	const auto services = RegisteredServices();
	// One configured service that would show an ad is enough. The prefix is left empty, as no
	// request exists yet to give one.
	return std::any_of(services.begin(), services.end(), [&](AdService* service)
	{
		return IsConfigured(*service) && service->Advertisement().CanShowInterstitial(location, "", attempt, ignoreTimer) == AdWrapper::SUCCESS;
	});
}

bool AdvertisementHelper::IsAdBeingDisplayed()
{
	AdService* service = CurrentProcessingAdService();
	using Status = Services::AdvertisementServiceStatus;
	// An ad that was clicked still counts as displayed.
	return service && (service->Listener().Status() == Status::AdDisplayed || service->Listener().Status() == Status::AdClickedByUser);
}

bool AdvertisementHelper::IsAttemptingToShowAd() { return AdRequestQueue::Instance().IsAttemptingToShowAd(); }
const std::string& AdvertisementHelper::LocationBeingShown() { return AdRequestQueue::Instance().LocationBeingShown(); }
double AdvertisementHelper::LastShownTime() { return AdRequestQueue::Instance().LastShownTime(); }

namespace
{

// What the first entry for a place says, the ad that is loaded already before all others.
template <class T> T OfRewardAt(const std::string& location, T AdConfig::AdEntry::* field, const T& none)
{
	const AdConfig::AdEntry& loaded = AdRequestQueue::Instance().LastCachedRewardAd();
	// A loaded ad without a value of its own doesn't decide: if its CurrencyValue is 0, the search
	// goes on in the configurations.
	if (loaded.Location == location && loaded.*field != none) return loaded.*field;
	// Services are searched in the order of registration, and the first entry for the place ends
	// the search, whatever its field holds.
	for (AdService* service : AdvertisementHelper::RegisteredServices())
		for (const auto& entry : service->Advertisement().Configuration()->Locations) if (entry.Location == location) return entry.*field;
	return none;
}

}

// The pointer to a member picks the field, so amount and currency follow the same search; a place
// without an entry gives 0 and "None".
int AdvertisementHelper::GetRewardCurrencyValue(const std::string& location) { return OfRewardAt(location, &AdConfig::AdEntry::CurrencyValue, 0); }
std::string AdvertisementHelper::GetRewardCurrencyType(const std::string& location) { return OfRewardAt(location, &AdConfig::AdEntry::CurrencyType, std::string("None")); }

void AdvertisementHelper::OnAdPromptShown(const std::string& location)
{
	using Advertising::Telemetry::AdvertisementTelemetry;
	// No ad belongs to the prompt yet, so the entry carries just the place; without a place
	// nothing is logged.
	AdConfig::AdEntry entry;
	entry.Location = location;
	entry.Type = "";
	if (!location.empty()) AdvertisementTelemetry::LogEvent(AdvertisementTelemetry::DottedEvent({AdvertisementTelemetry::AD_PROMPT, entry}));
}

// ---- start-up ----

void AdvertisementHelper::Initialize()
{
	// Tests and sets the flag in one step: a second call only logs an error, until ResetAll clears
	// the flag.
	if (std::exchange(s_Mediator->hasBegun, true)) return LogAd(AdvertisementConsole::eLevel::ERROR, "Initialization request already made");
	auto& saved = SaveManager::Instance();
	// Read before the configuration loads, since its answer compares this with the present
	// country. On a first run the default is the client's own country, so no change is seen.
	s_Mediator->lastCountry = saved.Load(LastCountryInitialized, DataServerClient::ClientCountryCode());
	s_Mediator->serviceIndex = saved.Load(AdvertisementIndexSaveKey, 0);
	s_Mediator->lastServedService = saved.Load(LastSuccessfulServiceKey, "");
	// An answer that came before hasBegun was set started no services, as InitializeServices
	// returns then; loading again brings another one.
	if (s_Mediator->configuration) s_Mediator->configuration->Load(); // somebody has asked before
	else Configuration();
}

bool AdvertisementHelper::Initialized() { return s_Mediator->hasBegun && s_Mediator->hasAnswer; }

void AdvertisementHelper::ResetAll()
{
	// Cleared before Abandon, which goes on to the waiting requests: with ads off, those to show
	// something are refused one after the other.
	s_Mediator->hasBegun = s_Mediator->hasAnswer = false;
	AdRequestQueue::Instance().Abandon();
	AdvertisementsReady().Clear();
	// Dropped after Abandon, because a listener that asks for Configuration() with none there
	// would create and load a new one. The registered services stay.
	s_Mediator->configuration = nullptr;
}

const Ref<Configurations::AdvertisementHelperConfiguration>& AdvertisementHelper::Configuration()
{
	// A reference to the shared pointer itself, so the assignment below is what later callers get.
	auto& configuration = s_Mediator->configuration;
	if (configuration) return configuration;
	configuration = AdvertisementHelperConfiguration::Create<AdvertisementHelperConfiguration>();
	// Pointer and handler are in place before Load. An answer that came during Load would
	// otherwise be missed, or its handler would find no configuration and create a second.
	configuration->ServerResponseReceived.Add(&OnResponseReceivedFromServer);
	configuration->Load();
	return configuration;
}

void AdvertisementHelper::OnResponseReceivedFromServer(Radaz::Configurations::DynamicConfiguration&)
{
	// Set first, as the listeners and InitializeServices below go by Initialized().
	s_Mediator->hasAnswer = true;
	// Comes before IsUnderage() is saved: a change of country removes the birth year, and the
	// saved flag must be worked out without it.
	CheckCountryChange(DataServerClient::ClientCountryCode());
	Analytics::RadazTelemetry::SetUserProperty("AD_PRIORITY_TYPE", std::string(EnumName(Configuration()->AdPriorityType)));
	SaveManager::Instance().Save(UnderageSaveKey, IsUnderage());
	// Listeners hear of the document before the services start.
	OnServerResponseReceivedCallback()();
	InitializeServices();
}

// Elsewhere other rules hold, about ages above all.
void AdvertisementHelper::CheckCountryChange(const std::string& newCountry)
{
	// An unknown country keeps the last known one, so losing the country for a while doesn't count
	// as a move.
	if (newCountry.empty() || DataServerClientLocale::IsUnknownCountryCode(newCountry)) return;
	auto& saved = SaveManager::Instance();
	const std::string last = std::exchange(s_Mediator->lastCountry, newCountry);
	// Only a move between two known countries clears anything: from DE to FR does, from unknown to
	// FR just saves FR.
	if (!last.empty() && !DataServerClientLocale::IsUnknownCountryCode(last) && last != newCountry)
	{
		AdRequestQueue::Instance().ResetAttemptCount();
		// Without a birth year IsUnderage() takes the age as 0 until a gate saves a new one; the
		// warning counts from 1 again.
		for (const char* key : {UserInfo::SaveManagerKeys::BirthYear, UnderageSaveKey, WarningCountKey}) saved.Remove(key);
	}
	saved.Save(LastCountryInitialized, newCountry);
}

void AdvertisementHelper::StartPlaytimeTracker()
{
	// A second call replaces the tracker that ran before, and its time begins anew.
	s_Mediator->playTime = std::make_unique<Advertisements::Utilities::PlayTimeTracker>(MinuteOfPlayTime);
	s_Mediator->playTime->StartTimer();
}

// ---- for the services ----

void AdvertisementHelper::RegisterAdvertisement(std::shared_ptr<AdWrapper> advertisement, const std::string& serviceName)
{
	// A service with the same name gives way to the new one, which goes to the end of the order.
	// Pointers to the old AdService must not be used after this.
	std::erase_if(s_Mediator->services, [&](const auto& service) { return service->ServiceName() == serviceName; });
	s_Mediator->services.push_back(std::make_unique<AdService>(serviceName, std::move(advertisement)));
}

// The list is a copy, so a service registered while a caller walks over it doesn't disturb the
// loop. The services still belong to the mediator.
std::vector<AdService*> AdvertisementHelper::RegisteredServices()
{
	std::vector<AdService*> services;
	for (const auto& service : s_Mediator->services) services.push_back(service.get());
	return services;
}

// Compares the names exactly, so upper and lower case matter; PreloadService turns its name into
// upper case before the queue looks it up here.
AdService* AdvertisementHelper::GetAdServiceFromName(std::string_view serviceName)
{
	for (const auto& service : s_Mediator->services) if (service->ServiceName() == serviceName) return service.get();
	return nullptr;
}

// Looks at all registered services, also those that the configuration doesn't name.
bool AdvertisementHelper::IsUsing3rdPartySDK()
{
	const auto& services = s_Mediator->services;
	return std::any_of(services.begin(), services.end(), [](const auto& service) { return service->Advertisement().IsAdsSDK(); });
}

// Null between requests, and also while one is refused or has found no service.
AdService* AdvertisementHelper::CurrentProcessingAdService() { return AdRequestQueue::Instance().CurrentService(); }

// Goes by the mark on the listeners, which Initialize doesn't restore; after a restart it is
// LastServedService() that still knows the name.
AdService* AdvertisementHelper::LastSuccessfulAdService()
{
	for (const auto& service : s_Mediator->services) if (service->Listener().DidSucceedLastAttempt) return service.get();
	return nullptr;
}

const std::string& AdvertisementHelper::LastServedService() { return s_Mediator->lastServedService; }

void AdvertisementHelper::SetLastServedService(AdService& service)
{
	s_Mediator->lastServedService = service.ServiceName();
	SaveManager::Instance().Save(LastSuccessfulServiceKey, service.ServiceName());
	// Marks this service and takes the mark from the others, so that ServicesInOrder can tell
	// whether the one in front has just had its turn.
	for (const auto& each : s_Mediator->services) each->Listener().DidSucceedLastAttempt = each.get() == &service;
}

AdConfig::AdType AdvertisementHelper::CurrentAdType() { return s_Mediator->currentAdType; }
// The queue sets this to None after each request to show an ad, shown or not, before OnAdResult is
// raised.
void AdvertisementHelper::SetCurrentAdType(AdConfig::AdType type) { s_Mediator->currentAdType = type; }

std::string AdvertisementHelper::CurrentViewName()
{
	// Without a manager or a view the name is empty, and the queue shows no ad for a request made
	// then.
	const auto* view = Flow::FlowManager::IsInstanceNull() ? nullptr : Flow::FlowManager::Instance().CurrentView();
	return view ? view->Name() : "";
}

bool AdvertisementHelper::IsConfigured(const AdService& service) { return AdUtils::IsListed(Configuration()->AdServices, service.ServiceName()); }

void AdvertisementHelper::InitializeServices()
{
	// The server's answer can come before Initialize was called; nothing may start then.
	if (!Initialized()) return;
	// Walks over a copy of the names, so the list may change while a service starts. Names without
	// a service and services already initialized are skipped, which lets this be called again
	// after a late registration.
	for (const std::string& name : std::vector(Configuration()->AdServices))
		if (AdService* service = GetAdServiceFromName(name); service && !service->Advertisement().Initialized()) service->Advertisement().Initialize();
}

void AdvertisementHelper::UpdateReadyStatus()
{
	// The first configured service that isn't initialized ends the check. Names in the document
	// without a registered service don't hold it up.
	for (AdService* service : RegisteredServices())
		if (IsConfigured(*service) && !service->Advertisement().Initialized()) return LogAd(AdvertisementConsole::eLevel::ERROR, service->ServiceName() + " : is not ready to be used");
	LogAd(AdvertisementConsole::eLevel::SUCCESS, "All services initialized");
	// Nothing here remembers that the event was raised: a later call with all services initialized
	// raises it again.
	AdvertisementsReady()();
	Services::TimedAdService::Init();
}

std::deque<std::string> AdvertisementHelper::ServicesInOrder()
{
	const auto& names = Configuration()->AdServices;
	std::deque<std::string> order;
	std::copy(names.begin(), names.end(), std::back_inserter(order)); // made from the range at once, it brings a false warning
	// Only CYCLE changes the order of the document. The test for an empty list also keeps the
	// modulo below from dividing by zero.
	if (order.empty() || Configuration()->AdPriorityType != AdvertisementHelperConfiguration::PriorityType::CYCLE) return order;
	const auto turn = [&](size_t places) { std::rotate(order.begin(), order.begin() + places, order.end()); };
	// The saved index may not fit a list that has changed since: below 0 it counts as 0, and 4
	// with three names becomes 1. With A, B, C and index 1 the order is B, C, A.
	turn(size_t(std::max(s_Mediator->serviceIndex, 0)) % order.size());
	AdService* first = GetAdServiceFromName(order.front());
	// If B in that example served the last ad, the order becomes C, A, B. With a single service, 1
	// % 1 is 0 and nothing moves.
	if (first && first->Listener().DidSucceedLastAttempt) turn(1 % order.size()); // another one's turn
	return order;
}

void AdvertisementHelper::MoveToNextService()
{
	if (Configuration()->AdPriorityType != AdvertisementHelperConfiguration::PriorityType::CYCLE) return;
	const int count = int(Configuration()->AdServices.size());
	// Goes back to 0 after the last: with three services, 0, 1, 2, 0. An empty list gives 0 too.
	s_Mediator->serviceIndex = s_Mediator->serviceIndex + 1 < count ? s_Mediator->serviceIndex + 1 : 0;
	// Saved at once, so the next run goes on with the same turn.
	SaveManager::Instance().Save(AdvertisementIndexSaveKey, s_Mediator->serviceIndex);
}

void AdvertisementHelper::AdRewardResult(AdRewardInfo::RewardResult result, const AdRewardInfo& reward) { AdRequestQueue::Instance().OnAdRewardResult(result, reward); }

void AdvertisementHelper::PreloadService(const std::string& serviceName, const Callback<bool>& onPreloaded)
{
	// In the queue an empty Service means a preload for a place, so such a call is answered here
	// and never gets there.
	if (serviceName.empty()) return onPreloaded(false);
	AdRequestQueue::Instance().Add({.Type = AdRequest::eType::PRELOAD_AD, .Location = "", .Service = ToUpper(serviceName), .OnServicePreloaded = onPreloaded});
}

// Adds one request for each service; they are served one after the other, not side by side.
void AdvertisementHelper::PreloadAllServices() { for (AdService* service : RegisteredServices()) PreloadService(service->ServiceName()); }

void AdvertisementHelper::RefreshCache()
{
	// While a service works on a request, the refresh is dropped, not put off; whoever wants it
	// has to ask again.
	if (CurrentProcessingAdService()) return;
	// The first request may start within its Add; the others then wait their turn.
	for (AdService* service : RegisteredServices())
		if (IsConfigured(*service) && service->Advertisement().Configuration()->Enabled)
			AdRequestQueue::Instance().Add({.Type = AdRequest::eType::PRELOAD_AD, .Location = "", .Service = service->ServiceName(), .IsRefresh = true});
}

// Reads the flag that the queue writes on a service's listener whenever it gives it a preload,
// true for a refresh and false for others.
bool AdvertisementHelper::IsCacheRefreshing()
{
	const auto& services = s_Mediator->services;
	return std::any_of(services.begin(), services.end(), [](const auto& service) { return service->Listener().RefreshRequested; });
}

// ---- the notice about ads, and the gate before them ----

bool AdvertisementHelper::ShouldShowAdvertisementWarning()
{
	const auto& configuration = *Configuration();
	// While the warning is off, calls aren't counted.
	if (!configuration.AdvertisementWarningEnabled) return false;
	const int attempt = SaveManager::Instance().Load(WarningCountKey, 0) + 1;
	// Each call counts, also when the answer is no, so ask once for each occasion.
	SaveManager::Instance().Save(WarningCountKey, attempt);
	if (configuration.AdvertisementWarningShowOnce) return attempt == 1;
	// With a frequency of 3 the answer is yes at calls 3, 6 and 9. At 0 or less it never is, and
	// the modulo isn't reached.
	return configuration.AdvertisementWarningFrequency > 0 && attempt % configuration.AdvertisementWarningFrequency == 0;
}

bool AdvertisementHelper::IsAdvertisementMixedAudienceGateEnabledByCountry()
{
	const std::string country = DataServerClient::ClientCountryCode();
	const auto enabled = Configuration()->CountriesFilteredByAction("EnabledMixedAudienceAgeGate");
	// A list of enabled countries decides alone: with DE and FR in it, others have no gate. Only
	// when it is empty does the disabled list count, and the gate is on everywhere else.
	return enabled.empty() ? !AdUtils::IsListed(Configuration()->CountriesFilteredByAction("DisabledMixedAudienceAgeGate"), country) : AdUtils::IsListed(enabled, country);
}

bool AdvertisementHelper::IsUnderage()
{
	const int year = AgeGateUtilities::CurrentYear();
	// Only years are compared: born in 2010, the player is 16 throughout 2026, underage if
	// AdulthoodAge is 18. A missing birth year defaults to the present one, which makes the age 0.
	return year - SaveManager::Instance().Load(UserInfo::SaveManagerKeys::BirthYear, year) < Configuration()->AdulthoodAge;
}

std::string AdvertisementHelper::GetFlowAction()
{
	// All other challenge types lead to the plain age gate.
	return Configuration()->ChallengeType == AgeGates::AgeGateChallengeType::CustomMixedAudienceGate ? "GO_TO_MIXED_AUDIENCE_AGE_GATE" : "GO_TO_AGE_GATE";
}

bool AdvertisementHelper::FullScreenCloseButtonEnabled()
{
	const auto* gates = AgeGates::AgeGateInitializer::Configuration();
	// No configuration for the age gates means no close button.
	return gates && gates->FullScreenCloseButtonEnabled;
}

}
