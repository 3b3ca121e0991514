#pragma once
#include "LegalPopupConfiguration.h"
#include <Radaz.UI.ButtonEffects/VUIButtonEffect.h>
#include <engine/canvas/PointerEvent.h>

namespace Radaz::Legal::Views
{

// Opens what a link of the legal notice names: a web page, if need be behind a question for grown-ups, or the text that the app
// brings along.
class LegalLinks
{
public:
	using LinkTag = LegalPopupConfiguration::LinkTag;
	static bool Open(LinkTag tag, const std::string& url, bool useAgeGate, const Callback<>& onOpened = {}); // false without internet
};

// Follows the links that stand in a text. It shows them in violet.
//
//     <VUIText .../><LinkHandler/>
class LinkHandler : public Component, public IPressed
{
public:
	void ShowLinks(); // after the text has changed
	void OnPointerClick(const PointerEvent& event) override;

	FIELDS()
};

// A button that opens a web page about terms or privacy, or the text that the app brings along.
//
//     <copy of="Prefabs/canvas/Pill"><PillLook key="SETTINGS_HELP_BUTTON"/><OpenLinkButtonEffect URL="https://radaz.example/help"/></copy>
//     <copy of="Prefabs/canvas/Pill"><PillLook text="Terms"/><OpenLinkButtonEffect Tag="Eula"/></copy>
class OpenLinkButtonEffect : public Radaz::UI::VUIButtonEffect
{
public:
	std::string URL;
	bool UseAgeGate = true; // before a web page
	LegalPopupConfiguration::LinkTag Tag = LegalPopupConfiguration::LinkTag::Undefined; // what a tap is counted as

protected:
	void OnButtonPressed(IVUIButton& button) override;
	virtual void LogTelemetry(); // as it opens

	FIELDS(URL, UseAgeGate, Tag)
};

// One that the notice's document names.
class LegalLink : public OpenLinkButtonEffect
{
public:
	void Setup(const LegalPopupConfiguration::PopupItem& item); // in the language that is spoken now

	FIELDS()
};

// The rating board's badge, which may lead to the board's page about the app.
class ESRBButtonEffect : public OpenLinkButtonEffect
{
protected:
	void OnButtonPressed(IVUIButton& button) override;
	void LogTelemetry() override;

	FIELDS()
};

}
