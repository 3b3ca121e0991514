#pragma once
#include "../TelemetryEvent.h"
#include <engine/core/Event.h>
#include <engine/files/Json.h>
#include <engine/files/NumberText.h>
#include <filesystem>

namespace Radaz::Analytics::TimedEvents
{

// One event that lasts, and how long it has so far.
struct TelemetryTimer
{
	std::string EventId, EventName;
	std::string ParametersJson;
	float AccumulatedTime = 0; // seconds
	bool IsStarted = false;
	bool IsHandlingPauseManager = false; // stands still while the app is paused

	void Update(); // once a frame
	TelemetryParameters ParametersDictionary() const;
	std::string ParametersString() const; // "LEVEL: 3; MODE: easy"
	JsonValue ToHashtable() const;
	static TelemetryTimer FromHashtable(const JsonTable& table);
};

// Writes each event that has ended as a line of a table: date, time, name, seconds, id, parameters.
class TimedEventsLogger : public Object
{
public:
	bool IsEnabled = true;

	explicit TimedEventsLogger(std::string fileName) : m_LogFileName(std::filesystem::path(std::move(fileName)).replace_extension(".csv")) {}
	std::filesystem::path LogFilePath() const;
	void LogEvent(const TelemetryTimer& timer);
	void DeleteLogFile() const;

private:
	std::string m_LogFileName;
};

// Measures on the device how long events last. Running ones survive the end of the app: they are reported at the next start.
//
//     TimedEventsManager sessions("Sessions");
//     sessions.OnEventEnded.Add(this, &Reporter::Report);
//     sessions.StartTimedEvent("Level", {{"NUMBER", "3"}});      // and EndTimedEvent("Level")
class TimedEventsManager : public Object
{
public:
	Event<const TelemetryTimer&> OnEventEnded;
	Event<> OnLoadValidationFailed; // what was stored has been changed by others

	float AutoSaveInterval = 5;  // seconds
	float AutoFlushInterval = 0; // 0: never
	float FlushThreshold = 0;    // a shorter event isn't reported, but goes on when it starts again
	bool IsPaused = false;
	bool IsHandlingPauseManager = false;
	bool IsDebugEnabled = false;

	explicit TimedEventsManager(std::string saveManagerKey);

	void StartTimedEvent(const std::string& eventName, TelemetryParameters parameters = {});
	void EndTimedEvent(const std::string& eventName);
	void RemoveTimedEvent(const std::string& eventName);
	void FlushTimedEvent(const std::string& eventName);
	void FlushSavedTimers();
	void ClearTimers();

	TimedEventsLogger& Logger() { return m_Logger; }
	const std::string& SessionId() const { return m_SessionId; }

private:
	using Timers = std::map<std::string, TelemetryTimer>;

	void OnFrame();
	void SaveTimers();
	Timers LoadTimers();
	std::string ValidationKey() const { return m_SaveManagerKey + "Validation"; }
	template <class... Values> void Debug(std::string_view format, const Values&... values) const;

	const std::string m_SaveManagerKey;
	std::string m_SessionId;
	int m_EventCount = 0;
	Timers m_EventTimers;
	TimedEventsLogger m_Logger;
	float m_AutoSaveTimer = 0, m_AutoFlushTimer = 0;
};

}
