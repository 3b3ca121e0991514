/*
 * Drives the web view manager through opening, closing, refusal and lost internet, with links
 * recorded instead of opened. Each callback adds a letter to one text, l for a loaded page, c for
 * closing and t for a timeout, so a single check covers which calls came and in what order.
 */
#include "TestRun.h"
#include <Radaz.Platforms.Dialogs/DialogBox.h>
#include <Radaz.WebViews/NativeWebViewManager.h>
#include <engine/device/Device.h>
#include <engine/device/Touches.h>

using namespace Radaz::WebViews;

TEST_CASE("Web pages open outside, and the app waits until the player is back; without internet, or for addresses that nobody allows, it goes on")
{
	TestRun run;
	Links::SetOnlyRecorded(true);
	auto& pages = NativeWebViewManager::Instance();
	std::string news;
	const auto open = [&](const char* url)
	{
		pages.OpenNativeWebView(url, {.OnClose{[&] { news += 'c'; }}, .OnTimeout{[&] { news += 't'; }}, .OnPageLoad{[&] { news += 'l'; }}});
		run.Seconds(0.5);
	};
	auto* canvases = SceneObject::New("EventSystem")->Add<EventSystem>();
	open("https://help.example.com/rules");
	CHECK(news == "l");
	CHECK_FALSE(canvases->IsEnabled());
	CHECK(Links::Opened().size() == 1);
	Keys::Press(Key::Escape);
	run.Seconds(0.5);
	CHECK(news == "lc");
	CHECK(canvases->IsEnabled());

	news.clear();
	open("https://help.example.com/rules");
	NativeWebViewManager::CloseNativeWebView();
	// No frame has run since the call, so closing from code must report at once.
	CHECK(news == "lc");
	run.Seconds(0.5);
	CHECK(Radaz::Platforms::Dialogs::DialogBox::Waiting() == 0);
	CHECK(canvases->IsEnabled());

	news.clear();
	open("file:///etc/passwd");
	CHECK(news == "c"); // nobody blames the internet
	Device::SetInternetReachability(Reachability::None);
	open("https://help.example.com/rules");
	// The refused address gave the first c; without internet the timeout comes before the closing,
	// which adds "tc".
	CHECK(news == "ctc");
	CHECK(Links::Opened().size() == 2);

	NativeWebViewConfiguration* allowed = Radaz::Configurations::DynamicConfiguration::Create<NativeWebViewConfiguration>();
	allowed->LoadFromJsonString(R"({"Whitelist": ["Example.com"], "Blacklist": ["help.example.com"]})");
	// The whitelist wins over the blacklist, ignores letter case and takes in subdomains.
	// badexample.com merely ends in the same letters.
	CHECK(allowed->IsAllowed("help.example.com"));
	CHECK_FALSE(allowed->IsAllowed("badexample.com"));
	allowed->LoadFromJsonString(R"({"Whitelist": [{}]})");
	CHECK(run.Logged("The document \"NativeWebView\" can't be read, so the earlier values stay"));
	CHECK(allowed->IsAllowed("help.example.com"));
}
