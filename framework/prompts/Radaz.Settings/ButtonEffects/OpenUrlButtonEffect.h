#pragma once
#include "AgeGateButtonEffect.h"

namespace Radaz::Settings::ButtonEffects
{

// Opens a web page of the settings' document.
//
//     <OpenUrlButtonEffect _urlType="Youtube"/>
class OpenUrlButtonEffect : public AgeGateButtonEffect
{
public:
	void OpenUrl() { OpenUrl(GetUrl(Configuration(), _urlType), _useNativeWebView); }
	virtual void OpenUrl(const std::string& url, bool useNativeView);
	static void OpenUrl(const std::string& url);
	static void OpenNativeWebView(const std::string& url);
	static std::string GetUrl(const SettingsConfiguration* configuration, Configurations::SettingsUrlType urlType) { return configuration ? configuration->GetUrl(urlType) : ""; }

protected:
	bool ArePreconditionsSatisfied() override;
	void OnAgeGateSuccess() override { OpenUrl(); }
	std::string Url() const { return GetUrl(Configuration(), _urlType); }

private:
	Configurations::SettingsUrlType _urlType = Configurations::SettingsUrlType::None;
	bool _useNativeWebView = false; // over the app, instead of the player's browser

	FIELDS(_urlType, _useNativeWebView)
};

// For texts that the app brings along: they are read here, unless the document names a page for them. That is a way out of the
// app; a text is none, and may be for everybody.
class UrlAltPopupButtonEffect : public OpenUrlButtonEffect
{
public:
	bool IsMessageTextScrollable = true;

	void OpenAlternatePopup();
	static void TriggerCloseFlowAction() { Configurations::ResetHandler::TriggerCloseFlowAction(); }

protected:
	virtual std::string Title() const = 0;
	virtual std::string Text() const = 0;

	bool ArePreconditionsSatisfied() override { return Url().empty() || OpenUrlButtonEffect::ArePreconditionsSatisfied(); }
	bool NeedsAgeGate() const override { return OpenUrlButtonEffect::NeedsAgeGate() && !(m_IsTextForAll && Url().empty()); }
	bool IsLeavingApp() const override { return OpenUrlButtonEffect::IsLeavingApp() && !Url().empty(); }
	void OnAgeGateSuccess() override;

private:
	bool m_IsTextForAll = false;

	FIELDS(m_IsTextForAll)
};

class PrivacyPolicyButtonEffect : public UrlAltPopupButtonEffect
{
protected:
	std::string Title() const override { return Configuration() ? Configuration()->GetPrivacyPolicyTitle() : ""; }
	std::string Text() const override { return Configuration() ? Configuration()->GetPrivacyPolicy() : ""; }

	FIELDS()
};

class UserAgreementButtonEffect : public UrlAltPopupButtonEffect
{
protected:
	std::string Title() const override { return Configuration() ? Configuration()->GetUserAgreementTitle() : ""; }
	std::string Text() const override { return Configuration() ? Configuration()->GetUserAgreement() : ""; }

	FIELDS()
};

class HelpAndFaqOpenUrlButtonEffect : public UrlAltPopupButtonEffect
{
protected:
	std::string Title() const override { return Configuration() ? Configuration()->GetHelpAndFaqTitle() : ""; }
	std::string Text() const override { return Configuration() ? Configuration()->GetHelpAndFaq() : ""; }

	FIELDS()
};

// The badge of a rating board, which may lead to the board's page about the app.
class ESRBButtonEffect : public OpenUrlButtonEffect
{
public:
	using OpenUrlButtonEffect::OpenUrl;
	void OpenUrl(const std::string& url, bool useNativeView) override;

protected:
	void OnWake() override;
	void OnButtonReleased(IVUIButton& button) override;

	FIELDS()
};

}
