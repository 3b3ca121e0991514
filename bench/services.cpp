/*
 * Times the reading of all configuration texts together with one localization service, then single
 * calls: a text and a flag by key, an event, and the fitting of a long text. The first measurement
 * begins and ends the app in every round; the others share one app that is begun afterwards. Calls
 * too short to be timed alone go through Each, which runs them a thousand at a time.
 */
#include "Measure.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Configurations/ConfigurationManager.h>
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Localization/Services/LocalizationService.h>
#include <Radaz.UI.Components.Text/BoundedText.h>
#include <engine/core/App.h>
#include <engine/core/Log.h>
#include <engine/core/Resources.h>

// What it costs to ask for settings and texts, to make a text fit, and to report something.

using namespace Radaz;
using Localization::Locales::Locale;

namespace
{

// Swallows messages, so that writing them out isn't part of what is timed.
struct Silence : LogReceiver
{
	void Write(LogType, std::string_view, std::string_view, const Object*) override {}
};

void Begin()
{
	App::Begin(std::make_shared<VirtualClock>());
	Log::SetReceiver(std::make_shared<Silence>());
}

// Keeps nothing of its file, so the cost of loading is measured without that of any particular
// settings class.
class Document : public Configurations::FilterableConfiguration
{
public:
	std::string key;
	std::string Key() const override { return key; }

protected:
	void LoadFromJsonFile(const JsonFile&) override {}
};

void ReadAll()
{
	for (const TextAsset* each : Resources::LoadAllTexts("Configs"))
	{
		auto* document = Configurations::DynamicConfiguration::Create<Document>();
		// Set before Load, since Key() is empty until then.
		document->key = each->Name();
		document->Load();
	}
}

// Microseconds of one call, out of many at once.
double Each(const std::function<void()>& call)
{
	constexpr int Calls = 1000;
	// A batch's milliseconds times 1000 are microseconds, divided by the calls in it: a batch of
	// 0.2 ms means 0.2 us a call.
	return Median(Times(200, [&] { for (int i = 0; i < Calls; ++i) call(); })) * 1000 / Calls;
}

}

int main()
{
	Print("all documents and one language are read", Median(Times(20, []
	{
		Begin();
		ReadAll();
		// Made for the work of its constructor alone.
		const Localization::Services::LocalizationService service;
		App::End();
	})), "ms", "15");

	// Each timed round above has ended its app, so the calls below need a new one.
	Begin();
	Localization::Services::LocalizationService service;
	service.SetLocale(*Locale::Parse("zh"));
	Print("a text by its key", Each([&] { service.GetText("GT_FTUX_01", ""); }), "us", "0.2");
	auto& flags = Configurations::ConfigurationManager::Instance();
	Print("a remote flag by its key", Each([&] { flags.GetBoolValue("Lockout", true); }), "us");
	Print("an event that nobody listens to", Each([] { Analytics::RadazTelemetry::LogEvent("Menu.Spin", {{"FROM", "MAIN_MENU"}, {"TILE", "ZadoZuz"}}); }), "us");

	auto* text = SceneObject::New("Text")->Add<UI::Components::Text::BoundedText>();
	text->Box = {500, 180};
	text->IsMultiline = true;
	const std::string words[] = {"I am never at a loss, often wrong, and correct myself with dignity: I never blink. I blinked. Bravo!!",
		"Old friends of mine: the ball without brakes, the bow tie that spins, my cousin the toaster, and a lamp."};
	int i = 0;
	// The two texts take turns, so that no call gets the text that is already there. Each gives
	// microseconds, hence the division by 1000.
	Print("a text of 100 characters is made to fit", Each([&] { text->UpdateText(words[++i % 2]); }) / 1000, "ms", "0.2");
	App::End();
}
