/*
 * Works through a list of ad entries, one at a time, to load or to show one, and reports a single
 * result at the end. Serve comes first, then ManageAd or ManagePreloadAd; OnFrame then starts an
 * entry and waits. Answers come as statuses of the service's listener, and OnCallbackReceived
 * decides from them whether the next entry gets its turn or the handler is cleaned up. Cleaning up
 * destroys the owning object, and OnDestroy passes m_HasSucceeded to the callback. The flag
 * m_IsCurrentlyProcessingAd keeps OnFrame idle while an entry is under way.
 */
#include "AdHandler.h"
#include "Debugging/AdvertisementConsole.h"
#include "Helpers/AdvertisementHelper.h"
#include "Telemetry/AdvertisementTelemetry.h"
#include "Utilities/AdUtils.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Audio.Voiceovers/VoiceoverManager.h>
#include <Radaz.Audio/AudioManager.h>
#include <engine/files/NumberText.h>

namespace Radaz::Advertising
{

using AdType = AdConfig::AdType;
using Audio::AudioManager;
using Audio::Voiceovers::VoiceoverManager;
using Debugging::AdvertisementConsole;
using Helpers::AdvertisementHelper;
using RadazNetwork::Telemetry::RewardAdsTelemetry;
using Status = Services::AdvertisementServiceStatus;
using Telemetry::AdvertisementTelemetry;

void AdHandler::Serve(Services::AdService& service)
{
	m_Service = &service;
	service.Listener().AdStatusReceived.Add(this, &AdHandler::OnCallbackReceived);
}

void AdHandler::ManageAd(std::vector<AdEntry> entries, Callback<bool> callback)
{
	m_AdEntryList = std::move(entries);
	m_Callback = std::move(callback);
	m_IsCurrentlyProcessingAd = false;
}

void AdHandler::ManagePreloadAd(std::vector<AdEntry> entries, Callback<bool> callback, Callback<const AdEntry&> onCacheSuccess)
{
	m_IsPreloadAction = true;
	m_OnCacheSuccess = std::move(onCacheSuccess);
	ManageAd(std::move(entries), std::move(callback));
}

Services::AdStatusListener& AdHandler::Listener() const { return m_Service->Listener(); }
const Configurations::AdWrapperConfiguration& AdHandler::Configuration() const { return *m_Service->Advertisement().Configuration(); }

void AdHandler::OnFrame()
{
	// The exchange claims the turn: after ManageAd or AttemptNextAdEntry has cleared the flag, one
	// frame starts one entry and later frames return here.
	if (std::exchange(m_IsCurrentlyProcessingAd, true)) return;
	// Also the way out for an empty list, which thus ends as a failure.
	if (m_CurrentAdEntryIndex >= m_AdEntryList.size()) return CleanUpHandler();
	m_AdBeingProcessed = m_AdEntryList[m_CurrentAdEntryIndex++];
	m_AdType = AdExtensions::AdType(m_AdBeingProcessed);
	AdvertisementHelper::SetCurrentAdType(m_AdType);
	if (m_IsPreloadAction) PreLoadAdService(m_AdBeingProcessed.Id);
	else CallService();
}

// Each status ends the time that the one before had, so that the time begins after it.
void AdHandler::PreLoadAdService(const std::string& id)
{
	Listener().SendServiceStatus(Status::AdCacheRequested);
	Listener().StartAdvertisementTimer(Status::AdCacheTimedOut, float(Configuration().AdHandlerWaitTime));
	// A type without a loader here, such as Banner, loads nothing, and the timer moves the handler
	// on.
	if (m_AdType == AdType::Interstitial) LoadInterstitialAd(id);
	if (m_AdType == AdType::Video) LoadVideoAd(id);
	if (m_AdType == AdType::Reward) LoadRewardedAd(id);
	if (m_AdType == AdType::HubButton) LoadHubButtonAd(id);
}

void AdHandler::CallService()
{
	AdvertisementTelemetry::LogEvent(AdvertisementTelemetry::DottedEvent({"ADDISPLAYREQUEST", m_AdBeingProcessed, Listener().ServiceName()}));
	LogMediation("ADDISPLAYREQUEST", "NONE");
	// GetAdDuration counts from this request, not from the moment the ad appears.
	m_AdTimeAtStart = Utilities::AdUtils::GetUnixTimestamp();
	Listener().SendServiceStatus(Status::AdDisplayRequested);
	Listener().StartAdvertisementTimer(Status::AdDisplayTimedOut, float(Configuration().AdHandlerWaitTime));
	LogTelemetry("StartAd", false);
}

void AdHandler::OnCallbackReceived(Services::AdStatusListener& listener)
{
	const std::string status(EnumName(listener.Status()));
	if (m_IsPreloadAction)
	{
		const std::string& location = m_AdBeingProcessed.Location;
		Analytics::RadazTelemetry::LogEvent(fmt::format("ADCACHERESULT.{}.{}.{}", location.empty() ? "UNKNOWN" : ToUpper(location), listener.ServiceName(), status));
	}
	// AdDisplayed stops it too, so a long film can't time out once it shows.
	listener.StopAdvertisementTimer();
	switch (listener.Status())
	{
		case Status::AdDisplayed: return OnDisplayed();
		case Status::AdDismissed:
			// Taken before the report, which carries it.
			m_AdDuration = GetAdDuration();
			LogTelemetry("CompleteAd", false);
			return FinishAdCycle();
		case Status::AdCacheSucess: return CacheSuccess();
		case Status::AdDisplayTimedOut:
		case Status::AdDisplayFailed:
			LogMediation("ADFAILED", status);
			// AdShowFailed has already passed on a reward result, so a further rewarded entry
			// could report a second one. After a timeout none was passed on, and the next entry
			// may try.
			return m_AdType == AdType::Reward && listener.Status() == Status::AdDisplayFailed ? CleanUpHandler() : AttemptNextAdEntry();
		case Status::AdCacheFailed:
		case Status::AdCacheTimedOut:
			LogMediation("ADCACHEREQUEST", status);
			return AttemptNextAdEntry();
		default: return;
	}
}

void AdHandler::OnDisplayed()
{
	// An impression is reported with the duration 0, whatever the entry before left here.
	m_AdDuration = 0;
	AdvertisementTelemetry::SaveAdCount(m_AdType);
	LogTelemetry("ADIMPRESSION", true);
}

void AdHandler::FinishAdCycle()
{
	// A refresh goes through all entries even after a success; otherwise the first ad loaded or
	// shown ends the handler.
	if (Listener().RefreshRequested) AttemptNextAdEntry();
	else CleanUpHandler();
}

void AdHandler::AttemptNextAdEntry()
{
	// Told before m_HasSucceeded is cleared, as the status is taken from it.
	if (Listener().RefreshRequested) CacheRefreshed(m_AdBeingProcessed, m_HasSucceeded ? eCacheStatus::SUCCESS : eCacheStatus::FAILED);
	m_HasSucceeded = false;
	m_IsCurrentlyProcessingAd = false;
}

void AdHandler::CleanUpHandler()
{
	Services::AdvertisementStatusHandler::StopAdvertisementTimerForAllServices();
	// Unsubscribed before the object goes, so a late status of the service can't start another
	// step.
	Listener().AdStatusReceived.RemoveAllOf(this);
	Listener().RefreshRequested = false;
	m_CleanUpTimer.Stop();
	Destroy(&Owner());
}

void AdHandler::OnDestroy()
{
	UnPauseAudio();
	if (m_Service) Listener().AdStatusReceived.RemoveAllOf(this);
	// m_Callback is emptied before the call, so a callback that leads back to this handler can't
	// be called twice.
	std::exchange(m_Callback, {})(m_HasSucceeded);
}

void AdHandler::Abandon()
{
	// Dropped first, since the cleanup leads to OnDestroy, which would tell the result.
	m_Callback = {};
	CleanUpHandler();
}

void AdHandler::OnAppQuit() { m_Callback = {}; } // nothing new begins now

void AdHandler::StartTimedCleanUp()
{
	// A second call doesn't prolong a running timer.
	if (m_CleanUpTimer.IsStarted()) return;
	m_CleanUpTimer.SetDuration(float(Configuration().AdHandlerCleanupTimer));
	m_CleanUpTimer.Completed.Add(this, [this](Timing::ITimer&)
	{
		m_RewardGiven = true; // the player isn't to blame
		// None makes HandleRewardResult decide by m_RewardGiven, so a rewarded ad counts as
		// RewardSucces here.
		AdShowSuccess(RewardResult::None);
	});
	m_CleanUpTimer.Start();
}

// ---- what services report ----

void AdHandler::CacheSuccess()
{
	LogAdStep(AdvertisementConsole::eLevel::SUCCESS, "is ready to play");
	if (m_AdType == AdType::Reward)
	{
		RewardAdsTelemetry::CacheRewardedAd("success", std::string(EnumName(m_Service->Advertisement().GetSDKType())));
		RewardAdsTelemetry::UpdateTotalRewardedAdsCached();
	}
	// A handler that shows ads only notes the loading; its result depends on the showing.
	if (!m_IsPreloadAction) return;
	// Set before FinishAdCycle, which may report it for this entry or end the handler with it.
	m_HasSucceeded = true;
	m_OnCacheSuccess(m_AdBeingProcessed);
	FinishAdCycle();
}

void AdHandler::CacheFailed(const std::string& error)
{
	LogAdStep(AdvertisementConsole::eLevel::ERROR, "failed to load " + error);
	// OnCallbackReceived does the rest: it stops the timer and goes on to the next entry.
	Listener().SendServiceStatus(Status::AdCacheFailed);
}

void AdHandler::ThirdPartyCacheFailed(const std::string& error)
{
	if (m_AdType == AdType::Reward) RewardAdsTelemetry::CacheRewardedAd("failure", std::string(EnumName(m_Service->Advertisement().GetSDKType())));
	CacheFailed(error);
}

void AdHandler::AdShowSuccess(RewardResult result)
{
	HandleRewardResult(result);
	LogAdStep(AdvertisementConsole::eLevel::SUCCESS, "show success");
	// Has to be set before AdDismissed goes out, as that status ends the cycle that reads it.
	m_HasSucceeded = true;
	Listener().SendServiceStatus(Status::AdDismissed);
}

void AdHandler::AdShowFailed(RewardResult result)
{
	HandleRewardResult(result);
	LogAdStep(AdvertisementConsole::eLevel::ERROR, "show failed");
	m_HasSucceeded = false;
	Listener().SendServiceStatus(Status::AdDisplayFailed);
}

void AdHandler::HandleRewardResult(RewardResult result)
{
	if (m_AdType != AdType::Reward) return;
	// Without a word from the service the reward counts as given only if the cleanup timer has run
	// out.
	if (result == RewardResult::None) result = m_RewardGiven ? RewardResult::RewardSucces : RewardResult::RewardFailed;
	if (result == RewardResult::RewardSucces) RewardAdsTelemetry::UpdateTotalRewardedAdsViewed();
	RewardAdsTelemetry::UpdateTotalCurrencyFromRewardedAds(m_AdBeingProcessed.CurrencyValue);
	RewardAdsTelemetry::CloseRewardedAd(result, GetAdDuration(), m_AdBeingProcessed.ShowCloseButton);

	Services::AdRewardInfo reward = m_Service->Advertisement().AdRewardInfo(); // what the service leaves open is as its document says
	if (reward.CurrencyType.empty()) reward.CurrencyType = m_AdBeingProcessed.CurrencyType;
	if (reward.AdvertisementID.empty()) reward.AdvertisementID = m_AdBeingProcessed.Id;
	AdvertisementHelper::AdRewardResult(result, reward);
}

// ---- sound ----

void AdHandler::PauseAudio()
{
	auto& audio = AudioManager::Instance();
	// An interstitial leaves music and effects alone and pauses only the voice.
	if (m_AdType != AdType::Interstitial && !audio.IsMusicMuted())
	{
		audio.PauseUIMusic();
		audio.PauseMusic();
		m_IsMusicPaused = true;
	}
	if (m_AdType != AdType::Interstitial && !audio.IsSFXMuted())
	{
		audio.PauseVOSFX();
		audio.PauseAllLoopingSFX();
		m_IsSFXPaused = true;
	}
	// Voices that something else has paused aren't marked, so UnPauseAudio won't resume them.
	if (VoiceoverManager::Instance().IsPaused()) return;
	VoiceoverManager::Instance().Pause();
	m_IsVoicePaused = true;
}

void AdHandler::UnPauseAudio()
{
	// Only what PauseAudio marked is resumed, and clearing the marks makes a second call, such as
	// the one in OnDestroy, do nothing.
	if (std::exchange(m_IsMusicPaused, false))
	{
		AudioManager::Instance().PlayMusic();
		AudioManager::Instance().PlayUIMusic();
	}
	if (std::exchange(m_IsSFXPaused, false))
	{
		AudioManager::Instance().ResumeVOSFX();
		AudioManager::Instance().ResumeAllLoopingSFX();
	}
	if (std::exchange(m_IsVoicePaused, false)) VoiceoverManager::Instance().Resume();
}

// ---- reports ----

double AdHandler::GetAdDuration() const { return Utilities::AdUtils::GetSecondsSince(m_AdTimeAtStart); }

void AdHandler::LogTelemetry(const std::string& eventName, bool trackPreviousService)
{
	const std::string service = Listener().ServiceName(), duration = NumberText(m_AdDuration);
	AdvertisementTelemetry::LogEvent(AdvertisementTelemetry::DottedEvent({eventName, m_AdBeingProcessed, service}));
	// "StartAd" of a service "Abc" is sent here as "StartAd.Abc" and below as plain "StartAd".
	AdvertisementTelemetry::LogEvent(AdvertisementTelemetry::MediationEvent({eventName + "." + service, m_AdBeingProcessed, service, duration}));
	auto event = AdvertisementTelemetry::MediationEvent({eventName, m_AdBeingProcessed, service, duration});
	const std::string previous = AdvertisementHelper::LastServedService();
	if (trackPreviousService) event.AddParameter("previous_network", previous.empty() ? "FIRST_IMPRESSION" : previous);
	AdvertisementTelemetry::LogEvent(event);
}

void AdHandler::LogMediation(const std::string& eventName, const std::string& errorCode)
{
	auto event = AdvertisementTelemetry::MediationEvent({eventName, m_AdBeingProcessed, Listener().ServiceName()});
	event.AddParameter("error_code", errorCode);
	AdvertisementTelemetry::LogEvent(event);
}

void AdHandler::LogAdStep(AdvertisementConsole::eLevel level, const std::string& what) const
{
	AdvertisementConsole::LogMessage(level, fmt::format("{} : {} {} {}", Name(), m_AdBeingProcessed.Type, m_AdBeingProcessed.Id, what));
}

}
