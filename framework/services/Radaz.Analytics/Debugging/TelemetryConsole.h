#pragma once
#include "../EventHandlers.h"
#include <Radaz.Debugging/GUIWindow.h>
#include <Radaz.Patterns/Singleton/SingletonComponent.h>
#include <set>

namespace Radaz::Analytics::Debugging
{

// A window on the screen that lists events and user properties as they are reported, for developers. A finger on its title
// moves it. It is there when assets/Configs/Telemetry.json says "ShowConsoleWindow": true.
class TelemetryConsole : public Patterns::Singleton::SingletonComponent<TelemetryConsole>,
	public IEventHandler, public ISavedEventHandler, public ITimedEventHandler, public IUserPropertyHandler
{
public:
	static constexpr const char* ShowParametersKey = "TelemetryConsole.ShowParameters";
	static constexpr const char* ShowUserPropertiesKey = "TelemetryConsole.ShowUserProperties";

	void OnEventLogged(const std::string& name, const TelemetryParameters& parameters, bool isWhitelisted) override;
	void OnEventLoaded(const std::string& name, const TelemetryParameters& parameters, bool isWhitelisted) override;
	void OnTimedEventEnded(const std::string& name, const TelemetryParameters& parameters, bool isWhitelisted) override;
	void OnTimedEventStarted(const std::string& name, const TelemetryParameters& parameters, bool isWhitelisted) override;
	void OnUserPropertyUpdated(const std::string& name, const std::string& value) override;
	void OnUserPropertyUpdated(const std::string& name, const TelemetryParameters& parameters) override;

	static void SendEmail(bool isQaEmail); // all names that were collected

protected:
	void Initialize() override;
	void OnFrame() override;

private:
	struct Entry
	{
		std::string text;
		TelemetryParameters parameters;
		Color color;
		bool isUserProperty;
	};

	void Add(Entry entry);

	std::vector<Entry> m_Entries;
	std::set<std::string> m_TelemetryEventCurrentSession;
	Radaz::Debugging::GUIWindow m_Window;
	bool m_IsCollapsed = false;
	bool m_LogUserProperties = true;

public:
	FIELDS()
};

// Buttons that start and end contexts, to try them out, with the console that shows what comes of it.
class GuiTelemetryTest : public Component
{
protected:
	void OnFrame() override;

private:
	bool _enableTelemetry = true;

	FIELDS(_enableTelemetry)
};

}
