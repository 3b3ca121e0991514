/*
 * Shows an app's icon and name, and turns a tap into a report and a ButtonTapped event. SetupIcon
 * stores the metadata that the tap handler later reads and passes on, so a tap before it does
 * nothing.
 */
#include "UIIcon.h"
#include "UserActivity.h"
#include <Radaz.AgeGates/Telemetry/AgeGateTelemetry.h>
#include <Radaz.RadazNetwork.Creatives/RadazNetworkCreativesConfiguration.h>
#include <engine/animation/Tween.h>
#include <engine/core/EnumNames.h>

namespace Radaz::RadazNetwork::Hub
{

REGISTER(UIIcon)

using AgeGates::AgeGateTelemetry;
using Downloads::Requests::Configurations::RadazNetworkCreativesConfiguration;

void UIIcon::OnWake()
{
	if (m_Button) m_Button->Released.Add(this, &UIIcon::OnIconClicked);
}

void UIIcon::SetupIcon(IconMetadata metadata)
{
	// A new object each time, so whoever still holds the former metadata sees it unchanged.
	m_IconMetadata = std::make_shared<const IconMetadata>(std::move(metadata));
	m_IconImage->SetTexture(m_IconMetadata->IconTexture);
	if (!m_AppName) return;
	// "Star" and "Town" stand on two lines with SplitTitle, and as "Star Town" without it.
	const bool hasTwoLines = SplitTitle && !m_IconMetadata->AppNameLine2.empty();
	m_AppName->SetWraps(hasTwoLines);
	m_AppName->SetValue(hasTwoLines ? m_IconMetadata->AppNameLine1 + "\n" + m_IconMetadata->AppNameLine2 : m_IconMetadata->AppName());
}

void UIIcon::OnIconClicked(UI::Interfaces::IVUIButton&)
{
	if (!m_IconMetadata) return;
	const std::string& app = m_IconMetadata->AppAcronym;
	// A store key is enough; without one the app's record must have a Url.
	if (m_IconMetadata->StoreKey.empty())
		if (const auto record = RadazNetworkCreativesConfiguration::GetAppMetadata(app); !record || record->Url.empty()) return; // it leads nowhere
	// The bag is filled before the listeners run, so an event they send already knows this tap.
	UserActivity::AddToHubTelemery(UserActivity::StoreActionType, std::string(EnumName(m_AssetType)));
	UserActivity::CreativesTapped(app, m_IconMetadata->AppAssetName);
	UserActivity::AddToHubTelemery(UserActivity::AppName, app);
	AgeGateTelemetry::AddProperty(AgeGateTelemetry::CreativeName, m_IconMetadata->AppAssetName);
	Tween::PunchMove(&m_IconImage->Owner(), {0, 12, 0}, 0.25f, 1, 0);
	ButtonTapped(m_IconMetadata);
}

}
