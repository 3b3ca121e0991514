/*
 * Runs the landing page: it fades in from white, plays its music, enables the drawer and leads on
 * when the player presses play or leaves the app. If the drawer's document isn't there at loading,
 * the page waits for its event, and drops that wait as soon as it is left. Leaving only triggers
 * the flow's next action; the tray is disabled and the reports are closed in OnViewClosed. A
 * skipped page sends its beginning and closing reports without being shown.
 */
#include "CrossPromoView.h"
#include "CrossPromoConfiguration.h"
#include "CrossPromoDrawer.h"
#include "DrawerUserActivity.h"
#include "QXVDebug.h"
#include <Radaz.AgeGates/Telemetry/AgeGateTelemetry.h>
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Debugging/BuildInfo.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.TouchInput/TouchManager.h>
#include <engine/core/Time.h>

namespace Radaz::CrossPromo
{

REGISTER(CrossPromoView)

using Analytics::RadazTelemetry;
using Audio::AudioManager;

namespace { constexpr const char* TimedEventName = "CrossPromo.CrossPromoScene.TimeSpent"; }

bool CrossPromoView::ShouldSkipLandingPage()
{
	// Without a drawer, or before it has a configuration, the answer is no.
	const CrossPromoConfiguration* configuration = CrossPromoDrawer::IsInstanceNull() ? nullptr : CrossPromoDrawer::Instance().Configuration();
	return configuration && (configuration->SkipLandingPage || CrossPromoDrawer::Instance().ShouldSkipLocation(CrossPromoConfiguration::DefaultLocation));
}

void CrossPromoView::OnWake()
{
	View::OnWake();
	if (UIPlayButton) UIPlayButton->ButtonFiredResponse.Add(this, &CrossPromoView::OnUIButtonFired);
	if (VUIPlayButton) VUIPlayButton->Released.Add(this, &CrossPromoView::OnVUIButtonFired);
	if (Debugging::BuildInfo::IsDevelopmentBuild()) Owner().Add<RadazNetwork::QXVDebug>();
	ReportBeginning();
}

void CrossPromoView::ReportSkipped()
{
	// Nothing was shown, so the closing report falls back on its defaults, among them a duration
	// of "0". It also empties the bag for what comes next.
	ReportBeginning();
	DrawerUserActivity::CloseQXLandingPage();
}

void CrossPromoView::ReportBeginning()
{
	DrawerUserActivity::AddTelemetry(DrawerUserActivity::EntryPoint, CrossPromoConfiguration::DefaultLocation);
	// Only a stored count of exactly 2 is reported; a missing one is read as 0.
	if (Saving::SaveManager::Instance().Load(CrossPromoDrawer::LaunchCountKey, 0) == 2) RadazTelemetry::LogEvent("LandingPageSession2");
}

void CrossPromoView::OnViewLoaded(const SharedParameters& parameters)
{
	View::OnViewLoaded(parameters);
	RadazTelemetry::StartTimedEvent(TimedEventName);
	RadazTelemetry::LogEvent("CrossPromo.CrossPromoScene.Impressions");
	// The subscription is made in the name of this view, so that RemoveAllOf(this) can take it
	// back. A document that comes late then can't enable the tray on a page the player has left.
	if (CrossPromoDrawer::IsReady()) EnableDrawer();
	else CrossPromoDrawer::Instance().ConfigurationUpdated.Add(this, [this](CrossPromoConfiguration&) { EnableDrawer(); });
	AudioManager::Instance().PlayMusic(_music);
	AudioManager::Instance().SetMusicAsLooping(true); // children look at the guests for longer than the tune lasts
}

void CrossPromoView::EnableDrawer() { CrossPromoDrawer::Instance().Enable(CrossPromoConfiguration::DefaultLocation); }

void CrossPromoView::OnViewOpened()
{
	View::OnViewOpened();
	// Covers the case that the page was opened although the configuration wants it skipped.
	if (ShouldSkipLandingPage()) TriggerLandingPageNextAction();
}

void CrossPromoView::OnFrame()
{
	if (!m_WhiteScreenRenderer->IsActiveAndEnabled()) return;
	const CrossPromoConfiguration* configuration = CrossPromoDrawer::IsInstanceNull() ? nullptr : CrossPromoDrawer::Instance().Configuration();
	const float duration = configuration ? configuration->CrossPromoSceneFadeInTime : 0;
	_fadeTimer += Time::Frame();
	// With a fade of 0.5 seconds the white is at 0.6 after 0.2 seconds. Without a configuration
	// the duration is 0, so the first frame clears it; the object is then switched off and later
	// frames return early.
	m_WhiteScreenRenderer->OwnMaterial()->SetAlpha(_fadeTimer < duration ? 1 - _fadeTimer / duration : 0);
	if (_fadeTimer >= duration) m_WhiteScreenRenderer->Owner().SetActive(false);
}

// ---- on to the main menu ----

// Unless a gate is open, or on its way.
void CrossPromoView::OnUIButtonFired()
{
	const auto& flow = Flow::FlowManager::Instance();
	if (flow.CurrentView() != this || flow.IsBusy()) return;
	TouchInput::TouchManager::Instance().CancelAllTouches(); // another finger may be on a guest
	if (UIPlayButton) UIPlayButton->SetEnabled(false);
	if (VUIPlayButton) VUIPlayButton->SetInteractable(false);
	// Set only past the check above, so OnAppPause can tell from it whether the page is really
	// being left.
	m_IsGoingOn = true;
	TriggerLandingPageNextAction();
}

void CrossPromoView::OnAppPause(bool isPaused)
{
	// Putting the app away counts as pressing play, unless that has happened already. Coming back
	// does nothing.
	if (!isPaused || m_IsGoingOn) return;
	OnUIButtonFired();
	// The closing report says "Play" unless this reason is in the bag by then.
	if (m_IsGoingOn) DrawerUserActivity::AddTelemetry(DrawerUserActivity::CloseReason, "CloseApp");
}

// The tray stays until the picture is covered.
void CrossPromoView::TriggerLandingPageNextAction()
{
	if (!CrossPromoDrawer::IsInstanceNull()) CrossPromoDrawer::Instance().ConfigurationUpdated.RemoveAllOf(this);
	Flow::FlowManager::Instance().TriggerAction("NEXT_ACTION");
}

void CrossPromoView::DisableDrawer()
{
	if (CrossPromoDrawer::IsInstanceNull()) return;
	CrossPromoDrawer::Instance().ConfigurationUpdated.RemoveAllOf(this);
	CrossPromoDrawer::Instance().Disable();
}

void CrossPromoView::OnViewClosed()
{
	View::OnViewClosed();
	RadazTelemetry::EndTimedEvent(TimedEventName);
	DisableDrawer();
	// Reports and empties the bag, so whatever belongs to this page has to be added before this
	// call.
	DrawerUserActivity::CloseQXLandingPage();
	AgeGates::AgeGateTelemetry::ClearAgeGateTelemetry();
	if (_music) AudioManager::Instance().StopMusic();
}

}
