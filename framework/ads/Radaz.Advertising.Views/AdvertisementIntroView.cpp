/*
 * Loads an intro ad, shows it once it is there and then goes on to the next screen. A finished ad,
 * a failure, a skip button and the timeout all end in GoToNextScene, which unhooks the listeners
 * and leaves a mark. OnFrame acts on that mark as soon as the flow is idle.
 */
#include "AdvertisementIntroView.h"
#include <Radaz.Advertising/Debugging/AdvertisementConsole.h>
#include <Radaz.Advertising/Helpers/AdvertisementHelper.h>
#include <Radaz.Flow/FlowManager.h>

namespace Radaz::Advertising::Views
{

REGISTER(AdvertisementIntroView)

using Debugging::AdvertisementConsole;
using Helpers::AdvertisementHelper;
using Services::AdStatusListener;
using Services::AdvertisementStatusHandler;
using Status = Services::AdvertisementServiceStatus;

namespace
{

constexpr const char* IntroVideo = "IntroVideo";

}

void AdvertisementIntroView::OnWake()
{
	View::OnWake();
	for (auto& button : m_SkipButtons) button->ButtonFiredResponse.Add(this, &AdvertisementIntroView::GoToNextScene);
	_timeoutTimer.SetIsHandlingPauseManager(true);
	_timeoutTimer.Completed.Add(this, [this](Timing::ITimer&) { GoToNextScene(); });
}

void AdvertisementIntroView::OnViewOpened()
{
	View::OnViewOpened();
	if (!AdvertisementHelper::CanShowAdvertisement(IntroVideo, false)) return GoToNextScene();
	// Listeners and timer are ready before the loading begins, so that even an immediate result is
	// heard.
	AdvertisementStatusHandler::RegisterAdvertisementCallbacks({this, &AdvertisementIntroView::OnAdStatusReceived});
	AdvertisementHelper::OnPreloadResult().Add(this, &AdvertisementIntroView::PreloadResult);
	_timeoutTimer.SetDuration(float(AdvertisementHelper::Configuration()->IntroAdvertisementTimeOutTime));
	_timeoutTimer.Reset();
	_timeoutTimer.Start();
	AdvertisementHelper::PreloadAdvertisement(IntroVideo, false);
}

void AdvertisementIntroView::PreloadResult(bool isLoaded, const std::string& location)
{
	// Results for other locations come through the same event.
	if (location != IntroVideo) return;
	if (isLoaded) AdvertisementHelper::ShowAdvertisement(IntroVideo, 0, "", false);
	else GoToNextScene();
}

void AdvertisementIntroView::OnAdStatusReceived(AdStatusListener& listener)
{
	const Status status = listener.Status();
	AdvertisementConsole::LogMessage(AdvertisementConsole::eLevel::INFO, fmt::format("OnAdstatusReceived, Service: {} AdvertisementStatus:{}", listener.ServiceName(), EnumName(status)));
	if (status == Status::AdDisplayed) _timeoutTimer.Stop(); // however long it is
	if (status == Status::AdPaused) OnInterstitialClick();
	// A failure counts only if the first location served contains "IntroVideo". The list is
	// checked for being empty before its front is read.
	const bool hasFailedHere = status == Status::AdDisplayFailed && !listener.LocationsServed().empty() && listener.LocationsServed().front().find(IntroVideo) != std::string::npos;
	if (status == Status::AdClosedByUser || status == Status::AdDismissed || hasFailedHere) GoToNextScene();
}

void AdvertisementIntroView::GoToNextScene()
{
	AdvertisementHelper::OnPreloadResult().Remove(this, &AdvertisementIntroView::PreloadResult);
	AdvertisementStatusHandler::UnRegisterAdvertisementCallbacks({this, &AdvertisementIntroView::OnAdStatusReceived});
	_timeoutTimer.Stop();
	// Several ends can come for one ad, say a skip and then a dismissal; only the first sets the
	// mark.
	if (!std::exchange(m_IsDone, true)) _isWaitingOnFlow = true;
}

void AdvertisementIntroView::OnFrame()
{
	// With five lamps and 4 of 10 seconds left, the share is 0.4 and lamps 0 and 1 stay lit.
	// Without a duration the share is 1, which avoids a division by zero.
	const float left = _timeoutTimer.Duration() > 0 ? _timeoutTimer.TimeRemaining() / _timeoutTimer.Duration() : 1;
	for (size_t i = 0; i < m_Lamps.size(); ++i) m_Lamps[i]->SetActive(float(i) < left * float(m_Lamps.size()));
	if (!_isWaitingOnFlow || Flow::FlowManager::Instance().IsBusy()) return;
	_isWaitingOnFlow = false;
	Flow::FlowManager::Instance().TriggerAction(_actionKey);
}

}
