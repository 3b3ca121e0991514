/*
 * Turns a tap on an app's icon into a visit to that app's page, with an age gate in between if the
 * configuration asks for one. The tap goes into DrawerUserActivity first; then control reaches
 * OpenProductPage, either directly or through the gate's success callback. The app is looked up by
 * its code in the drawer's configuration both at the tap and at the opening, and nothing opens if
 * it isn't found. The flag that spares later taps the gate lives on the drawer, so the items share
 * it.
 */
#include "CrossPromoItem.h"
#include "CrossPromoController.h"
#include "CrossPromoDrawer.h"
#include "DrawerUserActivity.h"
#include <Radaz.AgeGates/AgeGateBuilder.h>
#include <Radaz.AgeGates/Telemetry/AgeGateTelemetry.h>
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.RadazNetwork/Services/RadazNetworkService.h>
#include <Radaz.RadazNetwork/Utilities/UriExtensions.h>
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/files/NumberText.h>
#include <engine/files/Unicode.h>

namespace Radaz::CrossPromo
{

REGISTER(CrossPromoItem)

using AgeGates::AgeGateTelemetry;
using AgeGates::ChallengeKeys;
using RadazNetwork::Distribution::AppDistributor;
using RadazNetwork::Services::RadazNetworkService;
using RadazNetwork::Utilities::UriExtensions;

namespace { constexpr std::string_view MaskShader = "Radaz Studios/Masked Icon"; }

void CrossPromoItem::OnWake() { m_Button->ButtonFiredResponse.Add(this, &CrossPromoItem::OnButtonFired); }

float CrossPromoItem::ShownPixels() const { return m_Image->WorldBounds().Size().x * Sprites::RadazSprite::ScreenScale(); }

// The icon must not be null. Mask and highlight may be: without a highlight its object is switched
// off.
void CrossPromoItem::SetTextures(const std::string& iconPath, Texture* icon, Texture* mask, Texture* highlight)
{
	m_IconPath = iconPath;
	// An icon narrower than its place counts as sharp at its present size, or Shows would refuse
	// it at once. One of 128 pixels drawn 200 wide is good up to 200, one of 256 up to 256.
	m_SharpUntil = std::max(float(icon->Width()), ShownPixels());
	Material& image = *m_Image->OwnMaterial();
	image.SetMainTexture(icon);
	if (mask)
	{
		image.SetShader(&Resources::Need<Shader>(MaskShader));
		image.SetTexture("_SrcTex", mask);
	}
	m_Highlight->Owner().SetActive(highlight != nullptr);
	if (highlight) m_Highlight->OwnMaterial()->SetMainTexture(highlight);
}

void CrossPromoItem::OnButtonFired()
{
	const CrossPromoDrawer& drawer = CrossPromoDrawer::Instance();
	const CrossPromoAppData* app = drawer.Configuration() ? drawer.Configuration()->Item(m_App) : nullptr;
	if (!app) return;
	ButtonFired(m_App);
	const std::string path = app->TrayIconImagePath();
	// The name is what stands before the first underscore: "panda_blue" gives "panda", and a path
	// without one is taken whole. It must be in the bag before the page opens, because
	// OpenQXPromptDrawer looks it up there.
	DrawerUserActivity::AddTelemetry(DrawerUserActivity::AppName, path.substr(0, path.find('_')));
	DrawerUserActivity::AddTelemetry(DrawerUserActivity::AppNameDetails, path);
	DrawerUserActivity::IconTapped(m_App, path);
	Analytics::RadazTelemetry::LogEvent("TapIconCrossPromoDrawer", {{"app", m_App}});
	if (drawer.Configuration()->ShowAgeGate && !drawer.SuppressExitGate) ShowAgeGate(*app);
	else OpenProductPage();
}

// ---- past a grown-up ----

void CrossPromoItem::ShowAgeGate(const CrossPromoAppData& app)
{
	// Configuration and controller must both exist here. OnButtonFired has checked the first; the
	// second is there once the drawer has been enabled.
	const CrossPromoDrawer& drawer = CrossPromoDrawer::Instance();
	const CrossPromoConfiguration& configuration = *drawer.Configuration();
	const std::string& location = drawer.Controller()->CurrentLocationName();
	AgeGates::AgeGateBuilder gate;
	gate.ChallengeType = AgeGates::AgeGateChallengeType::ExitShapeImage;
	gate.FiringLocation = location;
	const auto metadata = app.AppMetadata();
	gate.ShowLeavingAgeGate = AppDistributor::HasPage(metadata ? metadata->Url : "");
	if (configuration.ShowAgeGateImage) gate.ChallengeParameters->Set(ChallengeKeys::Image, Ref<Texture>(UriExtensions::PictureAt(m_IconPath))); // larger than in the tray
	gate.ChallengeParameters->Set(ChallengeKeys::MessageDelay, configuration.AgeGateMessageDisplayDelay);
	gate.ChallengeParameters->Set(ChallengeKeys::AppName, app.AppFullTitle());
	gate.Succeeded.Add(this, &CrossPromoItem::AgeGateSucceeded);
	gate.Closed.Add(this, &CrossPromoItem::OnAgeGateClosed);

	// These properties are set before OpenExitGate reports the gate. Reason and duration follow in
	// OnAgeGateClosed, which ends the tracker begun here.
	AgeGateTelemetry::AddProperty(AgeGateTelemetry::EntryPoint, "Drawer");
	AgeGateTelemetry::AddProperty(AgeGateTelemetry::EntryPointDetails, location);
	AgeGateTelemetry::AddProperty(AgeGateTelemetry::CreativeName, app.TrayIconImagePath());
	AgeGateTelemetry::AddProperty(AgeGateTelemetry::AppName, m_App);
	AgeGateTelemetry::AddProperty(AgeGateTelemetry::HubType, "Drawer");
	_ageGateDurationTracker.Begin();
	AgeGateTelemetry::OpenExitGate();
	gate.ShowAgeGate();
}

void CrossPromoItem::AgeGateSucceeded()
{
	OpenProductPage();
	CrossPromoDrawer& drawer = CrossPromoDrawer::Instance();
	// If the configuration says so, one success spares the player the gate on later taps,
	// whichever icon is tapped.
	if (drawer.Configuration()) drawer.SuppressExitGate = drawer.Configuration()->SuppressExitGate;
}

void CrossPromoItem::OnAgeGateClosed(AgeGates::AgeGateChallengeResult result)
{
	AgeGateTelemetry::AddProperty(AgeGateTelemetry::CloseReason, ToUpper(EnumName(result)));
	AgeGateTelemetry::AddProperty(AgeGateTelemetry::Duration, NumberText(_ageGateDurationTracker.End()));
	AgeGateTelemetry::CloseExitGate();
}

// ---- to the store ----

void CrossPromoItem::OpenProductPage() const
{
	const CrossPromoDrawer& drawer = CrossPromoDrawer::Instance();
	const CrossPromoAppData* app = drawer.Configuration() ? drawer.Configuration()->Item(m_App) : nullptr;
	// Until the network service is ready the way ends here, though the tap has been recorded
	// already.
	if (!app || !RadazNetworkService::IsReady()) return;
	using User = RadazNetwork::Data::RadazNetworkUser;
	const bool isOverlay = RadazNetworkService::StoreKitOverlayEnabled() && RadazNetworkService::StoreKitOverlaySupported();
	// With the overlay the token ends in "_Ico_Dra_SKO", otherwise in the location, as in
	// "_Ico_Dra_LandingPage".
	const std::string token = fmt::format("{}_{}_{}_Ico_Dra_{}", RadazNetworkService::CampaignTokenPrefix(), User::PlayerTierByLocale, User::PlayerSpendingTier,
		isOverlay ? "SKO" : drawer.Controller()->CurrentLocationName());
	DrawerUserActivity::PromptStore(token);
	DrawerUserActivity::OpenQXPromptDrawer();
	const auto metadata = app->AppMetadata();
	// An address in the metadata wins over the store page. The token is then kept for the closing
	// report but not passed along.
	if (metadata && !metadata->Url.empty()) return AppDistributor::OpenUrl(metadata->Url);
	RadazNetworkService::Distributor().OpenProductPage(app->StoreKey(), {{"utm_campaign", token}, {"utm_medium", "Ico"}, {"utm_source", "Drawer"}});
}

}
