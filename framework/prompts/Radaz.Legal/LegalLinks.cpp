/*
 * Opens what the legal notice links to, whether the tap lands on a link in the text, a button or
 * the ESRB badge. All of them end in LegalLinks::Open, which checks the connection for a web
 * address, puts an age gate before the page if asked, and then opens the page or the app's own
 * text. Buttons log their tap through the callback as the link opens, while LinkHandler logs as
 * soon as Open returns true.
 */
#include "LegalLinks.h"
#include "LegalRequirementsManager.h"
#include <Radaz.AgeGates/AgeGateBuilder.h>
#include <Radaz.Settings/Initialization/SettingsInitializer.h>
#include <Radaz.UI.Views/Dialogs/DialogPromptView.h>
#include <Radaz.UI.Views/Dialogs/NetworkReachabilityDialog.h>
#include <Radaz.WebViews/NativeWebViewManager.h>
#include <Radaz.UI/PillLook.h>
#include <Radaz.UI/VUIButton.h>
#include <engine/canvas/Canvas.h>
#include <engine/core/Log.h>
#include <fmt/format.h>

namespace Radaz::Legal::Views
{

REGISTER(LinkHandler)
REGISTER(OpenLinkButtonEffect)
REGISTER(LegalLink)
REGISTER(ESRBButtonEffect)

using namespace Radaz::UI::Views::Dialogs;
using Radaz::UI::VUIText;
using LinkTag = LegalPopupConfiguration::LinkTag;

namespace
{

// Whatever isn't Eula gets the privacy policy; the caller has turned Undefined away before.
void Read(LinkTag tag)
{
	const auto& texts = Settings::Initialization::SettingsInitializer::Configuration();
	DialogBuilder dialog;
	dialog.TitleText = tag == LinkTag::Eula ? texts.GetUserAgreementTitle() : texts.GetPrivacyPolicyTitle();
	dialog.ScrollMessageText = tag == LinkTag::Eula ? texts.GetUserAgreement() : texts.GetPrivacyPolicy();
	dialog.Confirmed.Add(&DialogPromptView::CloseView);
	dialog.ShowDialog();
}

}

bool LegalLinks::Open(LinkTag tag, const std::string& url, bool useAgeGate, const Callback<>& onOpened)
{
	// Holds copies, because the gate may run this after Open has returned.
	const auto open = [tag, url, onOpened]
	{
		if (url.empty() && tag == LinkTag::Undefined) return; // it leads nowhere
		onOpened();
		if (tag != LinkTag::Undefined) LegalRequirementsManager::AddClick(tag);
		if (!url.empty()) WebViews::NativeWebViewManager::Instance().OpenNativeWebView(url);
		else Read(tag);
	};
	// Only a web address needs the connection; the app's own text can be read offline.
	if (!url.empty() && !NetworkReachabilityDialog::EvaluateConnectivity({})) return false;
	if (url.empty() || !useAgeGate) open(); // a text is no way out of the app
	else
	{
		AgeGates::AgeGateBuilder gate;
		gate.Succeeded.Add(open);
		gate.ShowAgeGate();
	}
	// True doesn't mean that something has opened: the gate may still be waiting for its answer.
	return true;
}

// Run it once for each new text, as a second run would put the colour tags in again.
void LinkHandler::ShowLinks()
{
	constexpr std::string_view Begin = "<link", End = "</link>", Violet = "<color=#5B3DC4>", EndColor = "</color>";
	auto& label = Need<VUIText>();
	std::string text = label.Value();
	for (size_t at = 0; (at = text.find(Begin, at)) != std::string::npos;)
	{
		// Without a '>' find returns npos, and adding 1 wraps it to 0, which the next line takes
		// as a broken tag.
		const size_t inside = text.find('>', at) + 1, end = text.find(End, at);
		if (!inside || end == std::string::npos) break;
		// The rear tag goes in first, so that the position of the front one still holds.
		text.insert(end, EndColor);
		text.insert(inside, Violet);
		// The insertions have pushed the text back, but this position is still behind the "<link"
		// just handled, so the search moves on to the next one.
		at = end;
	}
	label.SetLocalizationKey("");
	label.SetValue("<color=" + Value<Engine::Color>::Write(label.GetColor()) + ">" + text + "</color>");
	label.SetColor(Engine::Color::White); // or it would be mixed with that of the links
}

void LinkHandler::OnPointerClick(const PointerEvent& event)
{
	const auto& label = Need<VUIText>();
	// Without a canvas the id stays empty and the tap is ignored.
	const std::string id = label.Rect().Canvas() ? label.LinkAt(label.Rect().Canvas()->PointAt(event.position)) : "";
	const LegalPopupConfiguration* configuration = LegalRequirementsManager::Configuration();
	if (id.empty() || !configuration) return;
	const auto* item = configuration->FindLink(id);
	if (!item) return Log::Warning(fmt::format("The legal notice has no link \"{}\".", id));
	if (LegalLinks::Open(item->Tag, item->UrlMap.Url(), configuration->LinksUseAgeGate))
		LegalPopupTelemetry::LogEvent(LegalPopupTelemetry::Events::Link, {{"Link", std::string(EnumName(item->Tag))}}); // whether the gate opens or not
}

void OpenLinkButtonEffect::OnButtonPressed(IVUIButton& button)
{
	VUIButtonEffect::OnButtonPressed(button);
	// LogTelemetry runs only when the link opens, so a gate that isn't passed logs nothing. It is
	// virtual, which lets the badge report itself in its own way.
	LegalLinks::Open(Tag, URL, UseAgeGate, {this, &OpenLinkButtonEffect::LogTelemetry});
}

void OpenLinkButtonEffect::LogTelemetry()
{
	const VUIText* label = Need<Radaz::UI::VUIButton>().Text();
	LegalPopupTelemetry::LogEvent(LegalPopupTelemetry::Events::Link, {{"Link", label ? label->Value() : ""}});
}

void LegalLink::Setup(const LegalPopupConfiguration::PopupItem& item)
{
	URL = item.UrlMap.Url();
	UseAgeGate = item.UseAgeGate;
	Tag = item.Tag;
	Need<Radaz::UI::PillLook>().SetKey(item.TextKey);
}

void ESRBButtonEffect::OnButtonPressed(IVUIButton& button)
{
	const LegalPopupConfiguration* configuration = LegalRequirementsManager::Configuration();
	// Returns before the base class is called, so a badge that leads nowhere causes none of the
	// usual press handling either.
	if (!configuration || !configuration->EsrbLogo.CanTap || configuration->EsrbLogo.Url.empty()) return;
	// Read afresh at each tap, and before the call below, which uses these fields.
	URL = configuration->EsrbLogo.Url;
	UseAgeGate = configuration->EsrbLogo.UseAgeGate;
	OpenLinkButtonEffect::OnButtonPressed(button);
}

void ESRBButtonEffect::LogTelemetry() { LegalPopupTelemetry::LogEvent(LegalPopupTelemetry::Events::Logo, {{"Logo", "ESRB"}}); }

}
