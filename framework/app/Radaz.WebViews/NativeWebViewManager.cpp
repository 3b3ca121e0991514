/*
 * Opens a web address in the player's own browser and keeps the app from being touched until the
 * page is closed. A request is checked by scheme and host, then goes to a plugin class registered
 * here. The plugin's answers come back by name, on the main thread, as messages to the manager. A
 * refused address, a failed call, a missing network and the player's own closing all end in Close,
 * which puts the touch settings back and calls OnClose once for each page.
 */
#include "NativeWebViewManager.h"
#include "NativeWebViewTelemetry.h"
#include <Radaz.Extensions/DictionaryExtensions.h>
#include <Radaz.Platforms.Dialogs/DialogBox.h>
#include <Radaz.UI.Views/Dialogs/DialogPromptView.h>
#include <engine/core/App.h>
#include <engine/core/Log.h>
#include <engine/core/PerRun.h>
#include <engine/device/Device.h>
#include <engine/device/Plugins.h>
#include <engine/device/Touches.h>
#include <engine/files/Unicode.h>
#include <engine/files/Uri.h>

namespace Radaz::WebViews
{

REGISTER(NativeWebViewConfiguration)
REGISTER(NativeWebViewManager)

namespace
{

constexpr const char* ClassName = "com.radaz.webviews.NativeWebViewController";

// Receiver and method are found by these strings, so renaming either in the class alone would lose
// the answers. The name is captured by value, as the lambda may outlive the caller's string.
void Tell(const std::string& name)
{
	App::RunOnMainThread([name] { Scenes::SendMessage("NativeWebViewManager", "HandleWebViewCallback", name); });
}

PerRun<int> s_Box; // the number of the one below

// The page opens in the player's own browser. A box keeps its place in the app until the player comes back and closes it.
struct NativeWebViewController : Plugin
{
	NativeWebViewController()
	{
		Method("ShowWebView", [](const PluginArguments& arguments)
		{
			const std::string url = std::any_cast<std::string>(arguments.at(0));
			const bool isThere = Device::InternetReachability() != Reachability::None && Links::Open(url);
			if (!isThere)
			{
				// Timeout has to go first: Close empties the callbacks, and OnTimeout would then
				// reach nobody.
				Tell("Timeout");
				Tell("Close");
				return;
			}
			// Told as soon as the link has been handed over; how the page fares in the browser
			// isn't known here.
			Tell("PageLoad");
			*s_Box = Platforms::Dialogs::DialogBox::Show({.message = Uri(url).Host(), .isCancellable = true}, [](int) { Tell("Close"); });
		});
	}
};
const PluginClass<NativeWebViewController> s_Class(ClassName);

bool BelongsTo(const std::string& host, const std::string& domain)
{
	// The dot keeps out names that merely end alike: for "radaz.com", "help.radaz.com" has a dot
	// at index 14 - 9 - 1 = 4 and passes, "notradaz.com" has a "t" at index 2 and doesn't. Names
	// of equal length are settled by the first test, so the index can't fall below 0.
	return host == domain || (host.ends_with(domain) && host[host.size() - domain.size() - 1] == '.');
}

void ShowNoInternet()
{
	using namespace UI::Views::Dialogs;
	DialogBuilder dialog;
	dialog.IsLocalized = true;
	dialog.IsCloseButtonActive = false;
	dialog.MessageText = "NO_INTERNET_POPUP_MSG";
	dialog.ConfirmButtonText = "CONFIRM_BUTTON_MSG";
	dialog.FlowParameters.Set(DialogPromptView::FlowParameterKeys::HostClip, "HostDroops");
	dialog.Confirmed.Add(&DialogPromptView::CloseView);
	dialog.ShowDialog();
}

}

bool NativeWebViewConfiguration::IsAllowed(const std::string& host) const
{
	// Only the listed domains are lowered, so host has to come in lower case.
	const auto isIn = [&](const std::vector<std::string>& domains) { return std::any_of(domains.begin(), domains.end(), [&](const std::string& each) { return BelongsTo(host, ToLower(each)); }); };
	// A white list with entries decides alone and the black list isn't asked; with both empty
	// every host is allowed.
	return Whitelist.empty() ? !isIn(Blacklist) : isIn(Whitelist);
}

void NativeWebViewConfiguration::LoadFromJsonFile(const JsonFile& document)
{
	// A list that the document doesn't name keeps its entries; one that it names is replaced as a
	// whole.
	for (const auto& [key, list] : {std::pair("Whitelist", &Whitelist), std::pair("Blacklist", &Blacklist)})
		if (document.Values().Contains(key)) *list = Extensions::IDictionaryExtensions::GetArray(document.Values(), key, std::vector<std::string>());
}

void NativeWebViewManager::Initialize()
{
	SingletonComponent::Initialize();
	m_Configuration = Configurations::DynamicConfiguration::Create<NativeWebViewConfiguration>();
	m_Configuration->Load();
}

void NativeWebViewManager::OpenNativeWebView(const std::string& url, Callbacks callbacks)
{
	// One page at a time: a request during another is dropped together with its callbacks.
	if (m_IsOpen) return;
	NativeWebViewTelemetry::LogOpenURLTelemetry(url);
	m_Callbacks = std::move(callbacks);
	// Set before the address is checked, because Close does nothing unless a page counts as open,
	// and a refused caller still has to get OnClose. The touch setting is noted early for the same
	// reason: Close restores it in any case.
	m_IsOpen = true;
	m_HadMultiTouch = Touches::IsMultiTouchEnabled();
	if (Uri(url).scheme != "https" || !m_Configuration->IsAllowed(std::string(Uri(url).Host())))
	{
		Log::Warning("pages of this address are not shown: " + url, "WebViews");
		return Close();
	}
	Touches::SetMultiTouchEnabled(false);
	// Only those active now are noted, so that closing doesn't switch on one that was off before.
	for (EventSystem* each : Scenes::FindAll<EventSystem>()) if (each->IsActiveAndEnabled()) m_EventSystemsOff.emplace_back(each);
	SwitchEventSystems(false);
	if (!Log::Guard(this, [&] { Plugins::Static(ClassName).Call("ShowWebView", {url}); })) Close(); // else fingers would stay locked out
}

void NativeWebViewManager::CloseNativeWebView()
{
	Platforms::Dialogs::DialogBox::Hide(*s_Box);
	Instance().HandleWebViewCallback("Close");
}

void NativeWebViewManager::HandleWebViewCallback(const std::string& name)
{
	if (name == "Close") Close();
	else if (name == "PageLoad") m_Callbacks.OnPageLoad();
	else if (name == "Timeout")
	{
		ShowNoInternet();
		m_Callbacks.OnTimeout();
	}
}

void NativeWebViewManager::SwitchEventSystems(bool isOn)
{
	// An event system may have been destroyed while the page was open; its reference is then
	// empty.
	for (const Ref<EventSystem>& each : m_EventSystemsOff) if (each) each->SetEnabled(isOn);
}

void NativeWebViewManager::Close()
{
	// Close can arrive more than once for a page; only the first has an effect.
	if (!std::exchange(m_IsOpen, false)) return;
	SwitchEventSystems(true);
	m_EventSystemsOff.clear();
	Touches::SetMultiTouchEnabled(m_HadMultiTouch);
	const Callbacks callbacks = std::exchange(m_Callbacks, {}); // the answer may open the next page
	callbacks.OnClose();
}

}
