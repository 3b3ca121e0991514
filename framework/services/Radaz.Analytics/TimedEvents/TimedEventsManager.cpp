#include "TimedEventsManager.h"
#include "../RadazTelemetry.h"
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Pausing/PauseManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <Radaz.Utilities/UpdateRunner.h>
#include <engine/core/JsonMapper.h>
#include <engine/core/Log.h>
#include <engine/core/Time.h>
#include <engine/device/Device.h>
#include <engine/files/FileAccess.h>
#include <engine/files/Hashes.h>

namespace Radaz::Analytics::TimedEvents
{

using Pausing::PauseManager;
using Radaz::Debugging::Devorla;
using Radaz::Saving::SaveManager;

namespace
{

constexpr const char* Tag = "TimedEventsManager";
constexpr const char* IdKey = "EVENT_ID";
constexpr const char* ValidationSalt = "trovapark-timed-events"; // the same in every run
constexpr float LongestFrame = 1; // a longer one was no play

std::string Md5Text(const std::string& text) { return ToUpper(ToHex(Md5(text))); }

std::string Quoted(std::string text)
{
	for (size_t at = text.find('"'); at != text.npos; at = text.find('"', at + 2)) text.insert(at, "\"");
	return "\"" + text + "\"";
}

}

// ---- one timer ----

void TelemetryTimer::Update()
{
	if (!IsStarted || (IsHandlingPauseManager && PauseManager::IsAnyPaused())) return;
	if (const float frame = Time::UnscaledFrame(); frame <= LongestFrame) AccumulatedTime += frame;
	else RadazTelemetry::LogEvent("DEBUG.Timer.DeltaTime", {{"AccumulatedTime", NumberText(AccumulatedTime)}, {"UnscaledDeltaTime", NumberText(frame)}, {"EventName", EventName}});
}

TelemetryParameters TelemetryTimer::ParametersDictionary() const
{
	TelemetryParameters parameters;
	std::optional<size_t> brokenAt;
	for (const auto& [key, value] : JsonValue::Read(ParametersJson, brokenAt).Table()) if (!value.IsNone()) parameters[key] = value.IsText() ? value.Text() : value.Write();
	return parameters;
}

std::string TelemetryTimer::ParametersString() const
{
	std::string text;
	for (const auto& [key, value] : ParametersDictionary()) if (key != IdKey) text += (text.empty() ? "" : "; ") + key + ": " + value;
	return text;
}

JsonValue TelemetryTimer::ToHashtable() const
{
	return JsonTable{{IdKey, EventId}, {"EVENT_NAME", EventName}, {"PARAMETERS_JSON", ParametersJson}, {"ACCUMULATED_TIME", AccumulatedTime}};
}

TelemetryTimer TelemetryTimer::FromHashtable(const JsonTable& table)
{
	const JsonValue value(table);
	return {value[IdKey].TextOr(""), value["EVENT_NAME"].TextOr(""), value["PARAMETERS_JSON"].TextOr(""), float(value["ACCUMULATED_TIME"].NumberOr(0))};
}

// ---- the table ----

std::filesystem::path TimedEventsLogger::LogFilePath() const { return AppFolders::Get().persistent / m_LogFileName; }

void TimedEventsLogger::LogEvent(const TelemetryTimer& timer)
{
	if (!IsEnabled) return;
	const Date now = Time::Utc() + Time::LocalOffset();
	std::string line;
	for (const std::string& field : {DateText(now, "yyyy/MM/dd"), DateText(now, "HH:mm:ss"), timer.EventName, NumberText(timer.AccumulatedTime), timer.EventId, timer.ParametersString()})
		line += (line.empty() ? "" : ",") + Quoted(field);
	Log::Guard(this, [&] { WriteFile(LogFilePath(), ReadFileIfThere(LogFilePath()).value_or("") + line + "\n"); }); // or nobody else hears of the event
}

void TimedEventsLogger::DeleteLogFile() const { std::filesystem::remove(LogFilePath()); }

// ---- all timers ----

template <class... Values> void TimedEventsManager::Debug(std::string_view format, const Values&... values) const
{
	if (IsDebugEnabled) Devorla::Log(Tag, "[" + m_SaveManagerKey + "] " + FormatText(format, values...));
}

TimedEventsManager::TimedEventsManager(std::string saveManagerKey)
	: m_SaveManagerKey(std::move(saveManagerKey)), m_SessionId(Md5Text(Device::UniqueIdentifier() + std::to_string(Time::Utc().time_since_epoch().count()))), m_Logger(m_SaveManagerKey)
{
	Utilities::UpdateRunner::UpdateCallback().Add(this, &TimedEventsManager::OnFrame);
	OnEventEnded.Add(&m_Logger, &TimedEventsLogger::LogEvent);
	FlushSavedTimers();
}

void TimedEventsManager::OnFrame()
{
	if ((m_AutoSaveTimer += Time::Frame()) >= AutoSaveInterval)
	{
		m_AutoSaveTimer = 0;
		SaveTimers();
	}
	if (IsPaused || (IsHandlingPauseManager && PauseManager::IsAnyPaused())) return;
	if (AutoFlushInterval > 0 && (m_AutoFlushTimer += Time::Frame()) >= AutoFlushInterval)
	{
		m_AutoFlushTimer = 0;
		FlushSavedTimers();
	}
	std::vector<std::string> over;
	for (auto& [name, timer] : m_EventTimers)
	{
		timer.Update();
		if (FlushThreshold > 0 && timer.AccumulatedTime > FlushThreshold) over.push_back(name);
	}
	for (const std::string& name : over) FlushTimedEvent(name);
}

void TimedEventsManager::StartTimedEvent(const std::string& eventName, TelemetryParameters parameters)
{
	if (eventName.empty()) return;
	EndTimedEvent(eventName);
	if (const auto found = m_EventTimers.find(eventName); found != m_EventTimers.end()) // it was too short to be reported
	{
		found->second.IsStarted = true;
		Debug("Resumed timed event \"{0}\" ({1:N6})...", eventName, found->second.AccumulatedTime);
		return;
	}
	parameters[IdKey] = FormatText("{0}_{1}", m_SessionId, m_EventCount++);
	m_EventTimers[eventName] = {parameters[IdKey], eventName, ToJson(std::map<std::string, std::string>(parameters.begin(), parameters.end())).Write(), 0, true};
	Debug("Started timed event \"{0}\" ({1}).", eventName, m_EventTimers[eventName].ParametersString());
}

void TimedEventsManager::EndTimedEvent(const std::string& eventName)
{
	const auto found = m_EventTimers.find(eventName);
	if (found == m_EventTimers.end()) return;
	TelemetryTimer& timer = found->second;
	timer.IsStarted = false;
	const float time = timer.AccumulatedTime;
	if (const int cutoff = RadazTelemetry::TimerCutoffThreshold(); time > float(cutoff))
	{
		RemoveTimedEvent(eventName);
		Devorla::LogError(FormatText("Removed timed event {0} (over cutoff: {1} / {2}).", eventName, time, cutoff));
	}
	else if (time < FlushThreshold) Debug("Ended timed event \"{0}\" without flush (below threshold: {1:N6} / {2:N6}).", eventName, time, FlushThreshold);
	else
	{
		FlushTimedEvent(eventName);
		Debug("Ended timed event \"{0}\" ({1:N6}).", eventName, time);
	}
}

void TimedEventsManager::RemoveTimedEvent(const std::string& eventName)
{
	m_EventTimers.erase(eventName);
	SaveTimers();
}

void TimedEventsManager::FlushTimedEvent(const std::string& eventName)
{
	const auto found = m_EventTimers.find(eventName);
	if (found == m_EventTimers.end()) return;
	const TelemetryTimer reported = found->second;
	if (reported.IsStarted) found->second.AccumulatedTime = 0;
	else m_EventTimers.erase(found);
	SaveTimers(); // or the time that was saved before would be reported once more
	Debug("Flushed timed event \"{0}\" ({1:N6}).", eventName, reported.AccumulatedTime);
	OnEventEnded(reported);
}

void TimedEventsManager::FlushSavedTimers()
{
	m_EventTimers.merge(LoadTimers());
	std::vector<std::string> names;
	for (const auto& [name, timer] : m_EventTimers) names.push_back(name);
	if (!names.empty()) Debug("Flushing {0} timed events...", names.size());
	for (const std::string& name : names) FlushTimedEvent(name);
	SaveTimers();
}

void TimedEventsManager::ClearTimers()
{
	m_EventTimers.clear();
	SaveTimers();
}

void TimedEventsManager::SaveTimers()
{
	JsonTable table;
	for (const auto& [name, timer] : m_EventTimers) table[name] = timer.ToHashtable();
	const std::string text = JsonValue(table).Write();
	SaveManager::Instance().Save(m_SaveManagerKey, text);
	SaveManager::Instance().Save(ValidationKey(), Md5Text(ValidationSalt + text));
	if (!m_EventTimers.empty()) Debug("Saved {0} timed events.", m_EventTimers.size());
}

TimedEventsManager::Timers TimedEventsManager::LoadTimers()
{
	const std::string text = SaveManager::Instance().Load(m_SaveManagerKey, "");
	if (!text.empty() && Md5Text(ValidationSalt + text) != ToUpper(SaveManager::Instance().Load(ValidationKey(), "")))
	{
		Debug("Failed to load timed events.");
		RadazTelemetry::LogDebug("Failed to load timed events. Invalid hash.");
		OnLoadValidationFailed();
		return {};
	}
	Timers timers;
	std::optional<size_t> brokenAt;
	for (const auto& [name, timer] : JsonValue::Read(text, brokenAt).Table()) if (timer.IsTable()) timers[name] = TelemetryTimer::FromHashtable(timer.Table());
	if (!timers.empty()) Debug("Loaded {0} timed events.", timers.size());
	return timers;
}

}
