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
	using Item = LegalPopupConfiguration::PopupItem;
	static bool Open(const Item& item, const std::string& url, bool useAgeGate, const Callback<>& onOpened = {}); // false without internet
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

// A link that is a button of its own.
class LegalLink : public Radaz::UI::VUIButtonEffect
{
public:
	void Setup(const LegalPopupConfiguration::PopupItem& item);

protected:
	void OnButtonPressed(IVUIButton& button) override;

private:
	LegalPopupConfiguration::PopupItem m_Item;
	std::string m_Url; // in the language that was spoken as the notice came

	FIELDS()
};

// The rating board's badge, which may lead to the board's page about the app.
class ESRBButtonEffect : public Radaz::UI::VUIButtonEffect
{
protected:
	void OnButtonPressed(IVUIButton& button) override;

	FIELDS()
};

}
