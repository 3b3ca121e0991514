/*
 * Opens web pages from buttons, through the platform's URI handler or in a native web view, once
 * the connectivity check and the age gate let the release through. Effects with a bundled text
 * show it in a dialog when the configuration has no address for them. The rating badge takes its
 * visibility, tap, gate and address from ESRBLogo.
 */
#include "OpenUrlButtonEffect.h"
#include "../Initialization/SettingsInitializer.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Platforms/IPlatformService.h>
#include <Radaz.UI.Views/Dialogs/DialogBuilder.h>
#include <Radaz.UI.Views/Dialogs/NetworkReachabilityDialog.h>
#include <Radaz.WebViews/NativeWebViewManager.h>

namespace Radaz::Settings::ButtonEffects
{

REGISTER(OpenUrlButtonEffect)
REGISTER(PrivacyPolicyButtonEffect)
REGISTER(UserAgreementButtonEffect)
REGISTER(HelpAndFaqOpenUrlButtonEffect)
REGISTER(ESRBButtonEffect)

using Initialization::SettingsInitializer;

bool OpenUrlButtonEffect::ArePreconditionsSatisfied() { return Radaz::UI::Views::Dialogs::NetworkReachabilityDialog::EvaluateConnectivity({}); }

void OpenUrlButtonEffect::OpenUrl(const std::string& url, bool useNativeView)
{
	// GetUrl gives an empty text without a configuration or an address, and such a tap ends here.
	if (url.empty()) return;
	if (useNativeView) OpenNativeWebView(url);
	else OpenUrl(url);
}

void OpenUrlButtonEffect::OpenUrl(const std::string& url)
{
	if (auto* platform = Core::CoreServices::Get<Platforms::IPlatformService>()) platform->UriHandler().Open(url);
}

void OpenUrlButtonEffect::OpenNativeWebView(const std::string& url) { WebViews::NativeWebViewManager::Instance().OpenNativeWebView(url); }

void UrlAltPopupButtonEffect::OnAgeGateSuccess()
{
	if (Url().empty()) OpenAlternatePopup();
	else OpenUrlButtonEffect::OnAgeGateSuccess();
}

void UrlAltPopupButtonEffect::OpenAlternatePopup()
{
	Radaz::UI::Views::Dialogs::DialogBuilder dialog;
	dialog.TitleText = Title();
	(IsMessageTextScrollable ? dialog.ScrollMessageText : dialog.MessageText) = Text();
	dialog.Cancelled.Add(&UrlAltPopupButtonEffect::TriggerCloseFlowAction);
	dialog.Confirmed.Add(&UrlAltPopupButtonEffect::TriggerCloseFlowAction);
	dialog.ShowDialog();
}

void ESRBButtonEffect::OnWake()
{
	OpenUrlButtonEffect::OnWake();
	Owner().SetActive(SettingsInitializer::Configuration().ESRBLogo.Show);
}

void ESRBButtonEffect::OnButtonReleased(IVUIButton& button)
{
	const auto& logo = SettingsInitializer::Configuration().ESRBLogo;
	if (!logo.CanTap) return;
	// Set before the base call, which reads it through NeedsAgeGate during this same release.
	SetUseAgeGate(logo.UseAgeGate);
	OpenUrlButtonEffect::OnButtonReleased(button);
}

// The parameterless OpenUrl lands here with the address for _urlType, which is ignored in favour
// of the badge's own.
void ESRBButtonEffect::OpenUrl(const std::string&, bool useNativeView) { OpenUrlButtonEffect::OpenUrl(SettingsInitializer::Configuration().ESRBLogo.Url, useNativeView); }

}
