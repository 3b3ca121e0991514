/*
 * Counts finished rounds and decides when to ask for a rating, and in which form. TriggerPopup is
 * the usual way in: it counts, checks all conditions, and then shows either the faces or the
 * platform's request. HandleRateItPressed is the way to the store's page, and the only step here
 * that marks the app as rated. Counts for the run live in members, those for life in the save
 * data.
 */
#include "RateThisAppManager.h"
#include "RateThisAppDialogBuilder.h"
#include "RatingsTelemetry.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Initialization/ModuleInitializer.h>
#include <Radaz.Networking/RadazInternetReachability.h>
#include <Radaz.Platforms/IPlatformService.h>
#include <Radaz.Purchasing.Localization/StoreLocalization.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/device/Device.h>
#include <engine/files/Unicode.h>

namespace Radaz::Ratings
{

using Saving::SaveManager;

// Returned by reference so that the app can assign its own condition.
std::function<bool()>& RateThisAppManager::HasCompletedInitialCondition()
{
	static PerRun<std::function<bool()>> s_Condition;
	return *s_Condition;
}

void RateThisAppManager::Initialize()
{
	SingletonComponent::Initialize();
	m_Config = Configurations::DynamicConfiguration::Loaded<RateThisAppConfiguration>();
	m_Config->ServerResponseReceived.Add(this, [this](auto&) { InitializeRatings(); });
	m_Config->Updated.Add(this, [this](auto&) { InitializeRatings(); });
	m_Platform = AppDistributionPlatform::Create(*m_Config);
	// The counters must be loaded before InitializeRatings, which reads the number of happy
	// answers.
	RatingsTelemetry::Initialize(m_Config->ShowRatingsPopup);
	if (m_Config->Configuration()) InitializeRatings(); // the document that ships with the app counts, too
}

void RateThisAppManager::InitializeRatings()
{
	// The first document wins: later responses and updates can't bring the faces back once they
	// have been used in this run.
	if (std::exchange(m_HasInitializedRatings, true)) return;
	const bool wasShown = m_Config->ShowRatingsPopupOnceLifetime && SaveManager::Instance().Load(SaveKeys::AlreadyTriggeredFacesPopup, false);
	// A player who has ever chosen the happy face doesn't get the faces again, even if they may be
	// shown more than once.
	m_ShowsFacesPopup = m_Config->ShowRatingsPopup && !wasShown && RatingsTelemetry::RatingsTracking().HappyFacePopupCount == 0;
}

bool RateThisAppManager::IsAppRated() const { return SaveManager::Instance().Load(SaveKeys::IsAppRated, false); }
int RateThisAppManager::GameLoopsCompletedLifetime() const { return SaveManager::Instance().Load(SaveKeys::GameLoopsCompletedLifetime, 0); }

bool RateThisAppManager::TriggerPopup()
{
	++GameLoopsCompletedThisSession;
	// Both counters rise before the check, so the round just finished counts: with a lifetime
	// minimum of 5, the fifth round can already bring the request.
	SaveManager::Instance().Save(SaveKeys::GameLoopsCompletedLifetime, GameLoopsCompletedLifetime() + 1);
	const bool isDue = ShouldShowRateThisApp();
	if (isDue) TriggerRateThisApp();
	return isDue;
}

bool RateThisAppManager::ShouldShowRateThisApp() const
{
	const auto& condition = HasCompletedInitialCondition();
	return Networking::RadazInternetReachability::Instance().IsInternetReachable() && (!condition || condition()) && HasUserCompletedMinLoopsInLifetime()
		&& HasUserCompletedMinLoopsThisSession() && CanBeTriggeredForUserThisSession() && !IsAppRated() && ShowPlatformRatings;
}

void RateThisAppManager::TriggerRateThisApp()
{
	// The exchange uses up the faces, so a second call in this run goes straight to the platform's
	// request, unless an answer has switched that off.
	if (!std::exchange(m_ShowsFacesPopup, false))
	{
		if (ShowPlatformRatings) TriggerPlatformRatings();
		return;
	}
	// Saved before the popup opens, so that it counts as shown even if the app ends meanwhile.
	SaveManager::Instance().Save(SaveKeys::AlreadyTriggeredFacesPopup, true);
	RateThisAppFacesPopup({this, &RateThisAppManager::TriggerPlatformRatings}).Show();
}

void RateThisAppManager::TriggerPlatformRatings()
{
	RatingsTelemetry::LogRequest();
	m_Platform->TriggerRating();
	// Only platform requests count towards MaxPerSession; the faces alone don't.
	++TriggersThisSession;
}

void RateThisAppManager::HandleRateItPressed()
{
	RatingsTelemetry::LogRequest();
	RatingsTelemetry::LogRateThisApp();
	OpenRateThisAppUrl();
	// From here on ShouldShowRateThisApp answers no. Opening the page is taken as rating, as
	// nothing here learns what the player does there.
	SaveManager::Instance().Save(SaveKeys::IsAppRated, true);
}

void RateThisAppManager::OpenRateThisAppUrl() const { m_Platform->OpenProductPage(std::string(Device::PackageIdentifier)); }

bool RateThisAppManager::IsInstalled(const std::string& id)
{
	auto* platform = Core::CoreServices::Get<Platforms::IPlatformService>();
	return platform && platform->IsInstalled(id);
}

std::string RateThisAppManager::GetStoreRegionCode()
{
	using namespace Purchasing::Localization;
	const std::string& code = StoreLocalization::Locale().CountryCode;
	// "CA" becomes "ca", while the marker for an unknown country becomes an empty string.
	return code == DefaultLocalizationInterop::UnknownCountryCode ? "" : ToLower(code);
}

namespace
{

class RatingsInitializer : public Initialization::ModuleInitializer<>
{
protected:
	void InitializeModule() override
	{
		// The first access creates the manager, which IsModuleInitialized then looks for.
		RateThisAppManager::Instance();
		OnSuccess();
	}
	bool IsModuleInitialized() const override { return !RateThisAppManager::IsInstanceNull(); }

	FIELDS()
};
REGISTER(RatingsInitializer)

}

}
