/*
 * Runs the tray as a state machine for one location at a time. Enable picks the location and its
 * start state; afterwards the player's buttons, the idle timer, the network and finished downloads
 * change the state through Open, Close or ChangeState, and ApplyState passes it on to the UI.
 * Opening also moves the app cycle on, requests missing pictures and rebuilds the seats from those
 * that are there. Init must come first, since the other methods use the configuration. An empty
 * location name means that the tray is inactive, and most events are then ignored.
 */
#include "CrossPromoController.h"
#include "CrossPromoDrawer.h"
#include "DrawerUserActivity.h"
#include <Radaz.AgeGates/Telemetry/AgeGateTelemetry.h>
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Networking/RadazInternetReachability.h>
#include <Radaz.RadazNetwork/CrossPromotionService.h>
#include <Radaz.RadazNetwork/Services/RadazNetworkService.h>
#include <Radaz.RadazNetwork/Utilities/UriExtensions.h>
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.Settings/Configurations/UserPreferences.h>
#include <engine/core/Time.h>
#include <engine/device/Device.h>

namespace Radaz::CrossPromo
{

REGISTER(CrossPromoController)

using Analytics::RadazTelemetry;
using Debugging::Devorla;
using Downloads::Requests::ContentProvider;
using Networking::RadazInternetReachability;
using RadazNetwork::ICrossPromotionService;
using RadazNetwork::Utilities::UriExtensions;
using UI::Scrollers::ScrollDataItem;

namespace
{

constexpr const char* CrossPromoTag = "CrossPromo";
constexpr float IdleBeforeScroll = 3; // seconds

}

void CrossPromoController::Init(CrossPromoConfiguration& configuration)
{
	m_Configuration = &configuration;
	_crossPromoUI->Init(configuration);
	_crossPromoUI->TrayButtonFired.Add(this, &CrossPromoController::OnTrayButtonFired);
	_crossPromoUI->HideButtonFired.Add(this, &CrossPromoController::OnHideButtonFired);
	RadazInternetReachability::Instance().ReachabilityChanged.Add(this, &CrossPromoController::OnInternetReachabilityChanged);
	// The icons are made for a size in pixels, so another window size may call for other pictures.
	// Without seats there is nothing to renew.
	Screen::SizeChanged().Add(this, [this] { if (!Seats().empty()) RefreshIcons(); });
	if (ContentProvider* provider = ICrossPromotionService::Provider())
	{
		provider->RequiresCachedAssetCleanup();
		provider->RequestCompleted.Add(this, &CrossPromoController::OnDownloadComplete);
	}
}

// ---- where it is ----

bool CrossPromoController::Enable(const std::string& name)
{
	CrossPromoLocation* location = m_Configuration->Location(name);
	if (!location)
	{
		Devorla::LogErrorFormat(CrossPromoTag, "Location '{0}' was triggered to be Enabled but that location was not found in the CrossPromo.json", name);
		// True although nothing was enabled, because the drawer answers false by disabling the
		// tray.
		return true;
	}
	if (name == m_LocationName)
	{
		Devorla::LogErrorFormat(CrossPromoTag, "Location '{0}' has already been Enabled and another Enable on this location was attempted. Make sure to call Disable() before "
			"trying to Enable another location.", name);
		return true;
	}
	if (IsActive())
	{
		Devorla::LogWarningFormat(CrossPromoTag, "Location '{0}' has already been Enabled and an Enable on location {1} was attempted. Calling Disable() on Location '{0}'. "
			"Make sure to Disable a location before Enabling another.", m_LocationName, name);
		// Ends the old location first, so that its closing is reported under its own name before
		// the name is replaced.
		Disable();
	}
	if (!location->Enabled || !location->TrayIsAvailable() || Settings::Configurations::UserPreferences::DeactivateSuggestedApps()) return false;

	m_LocationName = name;
	_crossPromoUI->SetToAnchor(location->TrayOrientation);
	// Counted after the checks above, so a refused Enable uses up none of the session's allowance.
	++location->CurrentCountTrayWasAvailable;
	// Without internet the state stays hidden; OnInternetReachabilityChanged brings the button
	// when the connection returns.
	if (RadazInternetReachability::Instance().IsInternetReachable()) EvaluateStartState();
	return true;
}

void CrossPromoController::EvaluateStartState()
{
	CrossPromoLocation& location = Location();
	const bool areRounds = location.FrequencyCountType == CrossPromoLocation::FrequencyType::GAME_LOOPS;
	const int count = Saving::SaveManager::Instance().Load(areRounds ? CrossPromoDrawer::GameLoopsCountKey : CrossPromoDrawer::LaunchCountKey, 0);
	if (count < location.TrayHiddenUntilCount) return ChangeState(eState::HIDE_IMMEDIATE_WITHOUT_TRAY_BUTTON);
	if (count < location.TrayClosedUntilCount) return ChangeState(eState::HIDE_WITH_TRAY_BUTTON);
	// With TrayClosedUntilCount 3 and TrayOpenFrequency 2 it opens at counts 3, 5, 7 and so on. A
	// frequency of 0 means no opening at the start, and testing it first keeps the remainder from
	// dividing by zero.
	if (!location.TrayCanStartOpen() || location.TrayOpenFrequency == 0 || (count - location.TrayClosedUntilCount) % location.TrayOpenFrequency != 0) return;
	++location.CurrentCountTrayStartedOpen;
	Open(eTelemetryOpenReason::startOpen);
}

void CrossPromoController::Disable()
{
	// Goes first: the report needs the location's name and the state SHOW, and both are
	// overwritten below.
	ReportClosing(eTelemetryCloseReason::automatic);
	m_State = eState::HIDE_IMMEDIATE_WITHOUT_TRAY_BUTTON; // also when its screen has gone already
	Hide(true, true);
	// Being unseen doesn't carry over to the next location.
	m_IsVisible = true;
	m_LocationName.clear();
}

// ---- open and closed ----

// A popup may lie on it.
bool CrossPromoController::IsOnItsScreen()
{
	const auto& flow = Flow::FlowManager::Instance();
	return flow.IsViewOnTheStack("LANDING_PAGE") || flow.IsViewOnTheStack("CROSS_PROMO_DRAWER");
}

void CrossPromoController::ChangeState(eState newState, bool forceChange)
{
	if (!IsActive() || !IsOnItsScreen()) return Devorla::Log("Unsupported scene");
	// The new state is stored even while the tray is unseen; SetVisible applies it later. A
	// refused change above leaves the old state in place.
	const bool isAnother = std::exchange(m_State, newState) != newState;
	if (isAnother && newState == eState::SHOW)
	{
		// Time and taps are counted for one opening, so they start anew here and not when an open
		// tray is merely shown again.
		_trayOpenTime = Time::SinceStart();
		m_TappedSinceOpen.clear();
	}
	if ((isAnother || forceChange) && m_IsVisible) ApplyState();
}

void CrossPromoController::ApplyState()
{
	if (m_State == eState::SHOW) Show();
	else Hide(m_State == eState::HIDE_IMMEDIATE_WITH_TRAY_BUTTON || m_State == eState::HIDE_IMMEDIATE_WITHOUT_TRAY_BUTTON,
		m_State == eState::HIDE_WITHOUT_TRAY_BUTTON || m_State == eState::HIDE_IMMEDIATE_WITHOUT_TRAY_BUTTON);
}

void CrossPromoController::SetVisible(bool isVisible, bool isInstant)
{
	// The activity test comes first, so that an inactive tray keeps its flag unchanged.
	if (!IsActive() || std::exchange(m_IsVisible, isVisible) == isVisible) return;
	if (isVisible) ApplyState();
	else Hide(isInstant, true);
}

void CrossPromoController::Open(eTelemetryOpenReason reason)
{
	if (m_State == eState::SHOW) return;
	_currentOpenReason = reason;
	ChangeState(eState::SHOW);
	// Logged after the state change, because Show rebuilds the seats that are counted here.
	RadazTelemetry::LogEvent("DisplayCrossPromoDrawer",
		{{"location", m_LocationName}, {"open_reason", EnumName(reason)}, {"nb_icon_displayed", std::to_string(Seats().size())}});
}

void CrossPromoController::Close(eTelemetryCloseReason reason, eState newState)
{
	// Before the change of state, since ReportClosing is silent unless the state is still SHOW.
	ReportClosing(reason);
	ChangeState(newState);
}

void CrossPromoController::ReportClosing(eTelemetryCloseReason reason) const
{
	if (m_State != eState::SHOW) return;
	// The duration is rounded to whole seconds: 12.6 becomes 13. An app tapped twice counts twice.
	RadazTelemetry::LogEvent("CloseCrossPromoDrawer", {{"location", m_LocationName}, {"duration", std::to_string(std::lrint(Time::SinceStart() - _trayOpenTime))},
		{"open_reason", EnumName(_currentOpenReason)}, {"close_reason", EnumName(reason)}, {"nb_icon_displayed", std::to_string(Seats().size())},
		{"nb_icon_tapped", std::to_string(m_TappedSinceOpen.size())}});
	CrossPromoDrawer::Instance().CrossPromoClosed(m_TappedSinceOpen);
}

void CrossPromoController::Show()
{
	// Rebuilds the seats before TrayHasContent looks at them. If the tray must stay hidden for
	// lack of icons, the state is SHOW all the same, and OnDownloadComplete shows it once one
	// arrives.
	DownloadTextures();
	_scrollTimer = 0;
	m_PauseScrolling = !m_Configuration->AutoScrollingEnabled;
	if (TrayHasContent()) _crossPromoUI->Show(Location().AllowTrayToClose);
}

void CrossPromoController::Hide(bool hideImmediately, bool hideTrayButton)
{
	_autoOpenTimer = 0;
	SetPauseScrolling(true);
	// A button that would open an empty tray is hidden too, if the configuration asks for that.
	_crossPromoUI->Hide(hideImmediately, hideTrayButton || !TrayHasContent());
}

void CrossPromoController::SetPauseScrolling(bool isPaused)
{
	m_PauseScrolling = isPaused;
	if (isPaused) m_ScrollItemController->StopScroll();
}

void CrossPromoController::OnInternetReachabilityChanged(bool isReachable)
{
	if (!IsActive()) return;
	if (!isReachable) return Close(eTelemetryCloseReason::automatic, eState::HIDE_WITHOUT_TRAY_BUTTON);
	DownloadTextures();
	ChangeState(eState::HIDE_WITH_TRAY_BUTTON);
}

void CrossPromoController::OnFrame()
{
	if (!IsActive() || !m_IsVisible) return;
	if (m_State == eState::SHOW) // left alone, the seats drift by
	{
		const auto& list = *m_ScrollItemController;
		const bool mayDrift = !m_PauseScrolling && list.IsScrollable() && !list.IsScrolling() && !list.IsHeld();
		// Touching or scrolling sets the idle time back to 0, so the wait begins again after the
		// last movement.
		_scrollTimer = mayDrift ? _scrollTimer + Time::Frame() : 0;
		if (_scrollTimer > IdleBeforeScroll) m_ScrollItemController->ScrollLoop(m_ScrollSpeed, m_ScrollSpeed >= 0);
	}
	else if (m_Configuration->AutoOpenTime > 0 && RadazInternetReachability::Instance().IsInternetReachable())
	{
		// Runs while the tray is closed and visible and there is internet. Hide sets it back to 0,
		// so each closing starts a full wait.
		_autoOpenTimer += Time::Frame();
		if (_autoOpenTimer > m_Configuration->AutoOpenTime) Open(eTelemetryOpenReason::automatic);
	}
}

void CrossPromoController::OnIconItemFired(const std::string& app)
{
	m_TappedSinceOpen.push_back(app);
	const auto& apps = m_Configuration->AppDetails();
	// Counts from 1 in the configuration's order, including apps that have no seat for lack of an
	// icon. With A, B, C and no icon for A, a tap on C reports 3.
	const std::string position = std::to_string(std::ranges::find(apps, app, &CrossPromoAppData::AppAcronym) - apps.begin() + 1);
	DrawerUserActivity::AddTelemetry(DrawerUserActivity::AppPosition, position);
	DrawerUserActivity::AddDrawerAppTappedPosition(position);
	AgeGates::AgeGateTelemetry::AddProperty(AgeGates::AgeGateTelemetry::ParentPositionNumber, position);
}

// ---- who sits in it ----

void CrossPromoController::DownloadTextures()
{
	// Moves a resume cycle on by one with every call, so also when the internet comes back and not
	// just on opening.
	m_Configuration->SaveAppCycleSettings();
	if (ContentProvider* provider = ICrossPromotionService::Provider())
	{
		std::vector<std::string> missing = m_Configuration->GetRemoteTextureUris();
		std::erase_if(missing, [&](const std::string& uri) { return provider->IsAssetAvailable(uri); });
		provider->QueueRequest(missing, {}, ContentProvider::CleanupCacheRequestInfo(RadazNetwork::Services::RadazNetworkService::Uri()));
	}
	// Shows at once what is already there; OnDownloadComplete adds the rest.
	RefreshIcons();
}

// What came too late for the tray's opening.
void CrossPromoController::OnDownloadComplete()
{
	if (!IsActive() || !m_IsVisible) return;
	// Taken before the refresh, to tell the arrival of the first icons from a mere addition.
	const bool hadContent = TrayHasContent();
	RefreshIcons();
	if (!TrayHasContent()) return Close(eTelemetryCloseReason::automatic, eState::HIDE_WITHOUT_TRAY_BUTTON);
	if (hadContent) return;
	// The tray was opened while it had nothing to show, so the UI is all that is left to do.
	// Otherwise the start state is worked out again, since the button was held back for lack of
	// icons.
	if (m_State == eState::SHOW) _crossPromoUI->Show(Location().AllowTrayToClose);
	else EvaluateStartState();
}

// Whose icon isn't there has no seat: the others move up.
void CrossPromoController::RefreshIcons()
{
	Ref<Texture> mask, highlight;
	std::vector<Ref<ScrollDataItem>> seats;
	std::vector<std::string> shown;
	for (const CrossPromoAppData& app : m_Configuration->AppDetails())
	{
		CrossPromoItem& item = ItemOf(app);
		// Chosen while the item has no icon yet, so that a refresh doesn't swap the icon the
		// player already sees.
		if (item.IconPath().empty()) app.CalculateWeightedCreative();
		const float pixels = item.ShownPixels();
		if (const std::string path = app.TrayIconImagePath(); !item.Shows(path))
			if (Texture* icon = UriExtensions::PictureAt(path, pixels))
			{
				// Fetched when the first changed icon needs it, then shared by the other items of
				// this refresh.
				if (!mask) mask = UriExtensions::PictureAt(m_Configuration->MaskImagePath, pixels);
				if (!highlight) highlight = UriExtensions::PictureAt(m_Configuration->HighlightImagePath, pixels);
				item.SetTextures(path, icon, mask, highlight);
			}
		if (item.IconPath().empty()) continue;
		seats.emplace_back(item.Get<ScrollDataItem>());
		shown.push_back(app.AppAcronym());
	}
	DrawerUserActivity::AddTelemetry(DrawerUserActivity::NbIconsDisplayed, std::to_string(shown.size()));
	DrawerUserActivity::AddTelemetry(DrawerUserActivity::ListIconsDisplayed, fmt::format("{}", fmt::join(shown, ",")));
	// Resetting the list for unchanged seats would disturb the player's scrolling.
	if (seats == Seats()) return;
	m_ScrollItemController->InitialScrollData->ComponentList = std::move(seats);
	m_ScrollItemController->ResetScrollController();
}

CrossPromoItem& CrossPromoController::ItemOf(const CrossPromoAppData& app)
{
	// Items are kept by acronym and used again, so an app that returns to the list has its icon
	// still, and the tap handler is added once per item.
	Ref<CrossPromoItem>& item = _crossPromoItems[app.AppAcronym()];
	if (item) return *item;
	item = Copy(Resources::Need<SceneObject>("Prefabs/CrossPromoScrollDataItem").Need<CrossPromoItem>(), &m_ScrollItemController->InitialScrollData->Owner());
	item->SetApp(app.AppAcronym());
	item->ButtonFired.Add(this, &CrossPromoController::OnIconItemFired);
	return *item;
}

}
