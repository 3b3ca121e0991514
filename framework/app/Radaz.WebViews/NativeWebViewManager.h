#pragma once
#include <Radaz.Configurations/FilterableConfiguration.h>
#include <Radaz.Patterns/Singleton/SingletonComponent.h>
#include <engine/canvas/EventSystem.h>

namespace Radaz::WebViews
{

// The domains that pages may be shown of: only those of the white list, or all but those of the black list.
class NativeWebViewConfiguration : public Configurations::FilterableConfiguration
{
public:
	std::vector<std::string> Whitelist, Blacklist;

	std::string Key() const override { return "NativeWebView"; }
	bool IsAllowed(const std::string& host) const; // "help.radaz.com" belongs to "radaz.com"

protected:
	void LoadFromJsonFile(const JsonFile& document) override;

	FIELDS()
};

// Shows a web page over the app: legal texts, help. Nothing else can be touched until the player has closed it.
//
//     NativeWebViewManager::Instance().OpenNativeWebView("https://...", {.OnClose{this, &Settings::OnPageClosed}});
class NativeWebViewManager : public Patterns::Singleton::SingletonComponent<NativeWebViewManager>
{
public:
	struct Callbacks
	{
		Callback<> OnClose, OnTimeout, OnPageLoad;
	};

	void OpenNativeWebView(const std::string& url, Callbacks callbacks = {});
	static void CloseNativeWebView(); // as if the player had closed it
	void HandleWebViewCallback(const std::string& name); // the platform's answer: Close, Timeout or PageLoad

protected:
	void Initialize() override;

private:
	void SwitchEventSystems(bool isOn);
	void Close();

	Ref<NativeWebViewConfiguration> m_Configuration;
	Callbacks m_Callbacks;
	std::vector<Ref<EventSystem>> m_EventSystemsOff; // those that a page has switched off
	bool m_IsOpen = false, m_HadMultiTouch = true;

	FIELDS()
	METHODS(HandleWebViewCallback)
};

}
