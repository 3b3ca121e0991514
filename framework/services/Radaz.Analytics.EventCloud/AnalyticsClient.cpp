/*
 * Writes telemetry as JSON lines into a local file, with Preferences holding the values that must
 * outlast a run. Events and user properties end in the same Write, which stamps the time and
 * appends one line. User properties pass through a comparison with the values last written, so a
 * repeated report adds nothing to the file. Set-once values and running sums are settled in
 * Preferences first and then take that same path.
 */
#include "AnalyticsClient.h"
#include <engine/core/Log.h>
#include <engine/core/Preferences.h>
#include <engine/core/Time.h>
#include <engine/files/FileAccess.h>
#include <engine/files/NumberText.h>
#include <fstream>

namespace Radaz::Analytics::EventCloud
{

namespace
{

constexpr const char* PreferencePrefix = "EventCloud.";

JsonTable AsTable(const TelemetryParameters& parameters)
{
	JsonTable table;
	for (const auto& [key, value] : parameters) table[key] = value;
	return table;
}

}

std::filesystem::path LocalFileClient::FilePath() { return AppFolders::Get().persistent / "Telemetry.jsonl"; }

void LocalFileClient::Write(JsonTable line) const
{
	JsonTable whole{{"time", IsoText(Time::Utc())}};
	// Entries of the line come second, so one named "time" would replace the stamp.
	for (const auto& [key, value] : line) whole[key] = value;
	const std::string text = JsonValue(std::move(whole)).Write();
	std::error_code none;
	std::filesystem::create_directories(FilePath().parent_path(), none); // where nothing can be written the line is lost, and no more
	std::ofstream(FilePath(), std::ios::app) << text << '\n';
	if (m_IsLogging) Log::Info(text, "EventCloud");
}

// The file lies on one device, so it needs no names.
void LocalFileClient::Initialize(const std::string&, const std::string&) { if (m_TracksSessions) LogEvent("session_start", {}); }

void LocalFileClient::LogEvent(const std::string& name, const TelemetryParameters& parameters)
{
	JsonTable line{{"event", name}};
	if (!parameters.empty()) line["parameters"] = AsTable(parameters);
	Write(std::move(line));
}

void LocalFileClient::SetUserProperties(const TelemetryParameters& properties)
{
	TelemetryParameters changed;
	for (const auto& [key, value] : properties)
		if (const auto found = m_UserProperties.find(key); found == m_UserProperties.end() || found->second != value) changed[key] = m_UserProperties[key] = value;
	if (!changed.empty()) Write({{"user", AsTable(changed)}});
}

void LocalFileClient::SetOnceUserProperty(const std::string& key, const std::string& value)
{
	// The first value stays in Preferences, and a later call reports that one instead of its own
	// argument.
	if (!Preferences::Has(PreferencePrefix + key)) Preferences::SetText(PreferencePrefix + key, value);
	SetUserProperties({{key, Preferences::GetText(PreferencePrefix + key)}});
}

void LocalFileClient::AddUserProperty(const std::string& key, int number)
{
	// A stored sum of 4 and a number of 1 store 5 and report the text "5".
	const int sum = Preferences::GetInt(PreferencePrefix + key) + number;
	Preferences::SetInt(PreferencePrefix + key, sum);
	SetUserProperties({{key, std::to_string(sum)}});
}

void LocalFileClient::WriteUser(const char* what, const std::string& key, const TelemetryParameters& parameters) { Write({{what, JsonTable{{key, AsTable(parameters)}}}}); }

}
