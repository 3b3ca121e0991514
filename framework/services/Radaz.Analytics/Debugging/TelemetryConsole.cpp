/*
 * Shows reported events and user properties in an on-screen window, and offers a set of test
 * buttons that produce some. The console registers itself with RadazTelemetry for four kinds of
 * notice, and each notice becomes an entry in one list that is drawn anew every frame while the
 * console is enabled. The names reported in this session are also kept in a set, which feeds the
 * count in the title. The test component switches the console on, makes sure that it exists and
 * drives contexts through RadazTelemetry.
 */
#include "TelemetryConsole.h"
#include "../Configurations/RadazTelemetryWrapperConfiguration.h"
#include "../RadazTelemetry.h"
#include <engine/core/App.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Log.h>
#include <engine/core/Preferences.h>
#include <engine/device/Device.h>
#include <engine/files/Uri.h>
#include <engine/overlay/Overlay.h>

namespace Radaz::Analytics::Debugging
{

REGISTER(TelemetryConsole)
REGISTER(GuiTelemetryTest)

namespace
{

// Red marks events that are not whitelisted, cyan marks user properties; whitelisted events are
// white.
constexpr Color Refused{1, 0, 0, 1}, Property{0, 1, 1, 1};

const char* TrueOrFalse(bool value) { return value ? "True" : "False"; }

// A column of buttons, from the top down.
struct Column
{
	glm::vec2 place, size;

	bool Button(std::string_view text)
	{
		const bool isPressed = Overlay::Button(place, size, text, 14);
		place.y += size.y;
		return isPressed;
	}
};

}

void TelemetryConsole::Initialize()
{
	// The singleton's own setup runs before the console is handed out as a handler.
	SingletonComponent::Initialize();
	RadazTelemetry::AddEventHandler(this);
	RadazTelemetry::AddSavedEventHandler(this);
	RadazTelemetry::AddTimedEventHandler(this);
	RadazTelemetry::AddUserPropertyHandler(this);
}

void TelemetryConsole::Add(Entry entry)
{
	m_Entries.push_back(std::move(entry));
	// Keeps the newest entry in view, which also moves a reader who had scrolled up.
	m_Window.ScrollToBottom();
}

void TelemetryConsole::OnEventLogged(const std::string& name, const TelemetryParameters& parameters, bool isWhitelisted)
{
	// A set, so the title counts different names: the same event logged three times adds three
	// entries but counts once.
	m_TelemetryEventCurrentSession.insert(name);
	OnEventLoaded(name, parameters, isWhitelisted);
}

void TelemetryConsole::OnEventLoaded(const std::string& name, const TelemetryParameters& parameters, bool isWhitelisted)
{
	// Names loaded from earlier runs come straight here and so stay out of the session count.
	Add({name, parameters, isWhitelisted ? Color::White : Refused, false});
}

void TelemetryConsole::OnTimedEventEnded(const std::string& name, const TelemetryParameters& parameters, bool isWhitelisted) { OnEventLogged(name, parameters, isWhitelisted); }
// Start and end of a timed event each add an entry under the same name, and the two together count
// as one name.
void TelemetryConsole::OnTimedEventStarted(const std::string& name, const TelemetryParameters& parameters, bool isWhitelisted) { OnEventLogged(name, parameters, isWhitelisted); }
// A property with an empty value is listed by its name alone, without the "=".
void TelemetryConsole::OnUserPropertyUpdated(const std::string& name, const std::string& value) { Add({value.empty() ? name : name + "=" + value, {}, Property, true}); }
void TelemetryConsole::OnUserPropertyUpdated(const std::string& name, const TelemetryParameters& parameters) { Add({name, parameters, Property, true}); }

void TelemetryConsole::OnFrame()
{
	if (!RadazTelemetry::IsConsoleEnabled()) return;
	const std::string title = "Telemetry Events\nTotal No Events: " + std::to_string(RadazTelemetry::GetTotalEventCounts()) + " Event count for Current Session: "
		+ std::to_string(m_TelemetryEventCurrentSession.size());
	// Read once per frame, before the buttons, so a press on the parameters button shows its
	// effect in the next frame.
	const bool showsParameters = Preferences::GetInt(ShowParametersKey) == 1;
	m_Window.Begin(title, m_IsCollapsed ? 120 : 600, 5);
	for (const Entry& entry : m_Entries)
	{
		// Hidden user properties stay in the list, so switching them on again brings back the
		// earlier ones too.
		if (m_LogUserProperties || !entry.isUserProperty) m_Window.Line(entry.text, entry.color);
		if (showsParameters) for (const auto& [key, value] : entry.parameters) m_Window.Line("   " + key + "=" + value, entry.color);
	}
	m_Window.End();

	if (m_Window.Button("Collapse")) m_IsCollapsed = !m_IsCollapsed;
	if (m_Window.Button("E-Mail")) SendEmail(false);
	if (m_Window.Button(std::string("Parameters:\n") + TrueOrFalse(showsParameters))) Preferences::SetInt(ShowParametersKey, !showsParameters);
	if (m_Window.Button(std::string("User Properties:\n") + TrueOrFalse(m_LogUserProperties)))
	{
		m_LogUserProperties = !m_LogUserProperties;
		Preferences::SetInt(ShowUserPropertiesKey, m_LogUserProperties);
	}
	if (m_Window.Button("E-Mail QA")) SendEmail(true);
}

void TelemetryConsole::SendEmail(bool isQaEmail)
{
	std::string body;
	// One name per line; the QA mail adds the number kept with it, so "Menu.Spin" with 1 becomes
	// "Menu.Spin(1)".
	for (const auto& [name, flag] : RadazTelemetry::TelemetryEventNames()) body += name + (isQaEmail ? "(" + std::to_string(flag) + ")" : "") + "\n";
	// Subject and body are escaped because their spaces and line breaks can't stand in a mailto
	// link as they are. The recipient goes in unescaped, so it has to be a plain address.
	Links::Open("mailto:" + RadazTelemetry::EmailRecipient() + "?subject=" + EscapeUri("Telemetry Event Names - " + RadazTelemetry::AppName() + " - GooglePlay")
		+ "&body=" + EscapeUri(body));
}

void GuiTelemetryTest::OnFrame()
{
	if (!App::IsDebugBuild()) return;
	RadazTelemetry::Configuration().IsConsoleEnabled = true; // each time, for its document may be read again
	// The console is a singleton that may not exist yet; without it there would be nothing to show
	// the results.
	TelemetryConsole::PrewarmInstance();
	constexpr glm::vec2 size(260, 32); // eight of them below the console
	// Eight buttons of 32 take 256, so on a screen 1080 high the column starts at 824 and ends at
	// the lower edge. Another button needs the 8 raised, or it falls off the screen.
	Column buttons{{0, float(Screen::Height()) - 8 * size.y}, size};
	const auto randomText = [](const char* beginning) { return beginning + std::to_string(GlobalRandom::Range(0, 10000)); };
	const auto addSample = [&](const char* name)
	{
		TelemetryEvent event(name);
		event.AddParameter("SAMPLE", randomText("Sample "));
		// Without a current context the sample is dropped.
		if (const auto context = RadazTelemetry::GetCurrentContext()) context->AddEvent(event);
	};
	if (buttons.Button(std::string("Telemetry Enabled: ") + TrueOrFalse(_enableTelemetry))) _enableTelemetry = !_enableTelemetry;
	if (buttons.Button("Start Context"))
	{
		const auto context = std::make_shared<TelemetryContext>(randomText("Radaz Telemetry Test"));
		RadazTelemetry::StartContext(context);
		// The switch decides just whether the new context's name is logged as an event; the
		// context is started either way.
		if (_enableTelemetry) RadazTelemetry::LogEvent(context->ContextName());
	}
	if (buttons.Button("Sample Event 1")) addSample("SAMPLE_1");
	if (buttons.Button("Sample Event 2")) addSample("SAMPLE_2");
	if (buttons.Button("End Context")) RadazTelemetry::EndContext();
	if (buttons.Button("Clear Context")) RadazTelemetry::ClearContext();
	if (buttons.Button("Get full Context")) Log::Info("Full Context = " + RadazTelemetry::GetFullContext());
	if (buttons.Button("UI Button")) RadazTelemetry::LogEvent("GO_TO_MAIN_MENU", {{"Full Context", RadazTelemetry::GetFullContext()}});
}

}
