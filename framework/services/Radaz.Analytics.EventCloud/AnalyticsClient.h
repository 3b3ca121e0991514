#pragma once
#include <Radaz.Analytics/TelemetryEvent.h>
#include <engine/files/Json.h>
#include <filesystem>

namespace Radaz::Analytics::EventCloud
{

// The client library of an analytics service.
class IAnalyticsClient
{
public:
	virtual ~IAnalyticsClient() = default;
	virtual void SetTrackingOptions(const std::map<std::string, bool, IgnoringCase>& options) = 0;
	virtual void EnableCoppaControl() = 0; // the children's-privacy mode
	virtual void TrackSessionEvents(bool isTracking) = 0;
	virtual void Initialize(const std::string& apiKey, const std::string& userId) = 0; // an empty id stands for nobody in particular
	virtual void SetServerUrl(const std::string& url) = 0;
	virtual void SetLogging(bool isLogging) = 0;
	virtual void LogEvent(const std::string& name, const TelemetryParameters& parameters) = 0;
	virtual void SetUserProperties(const TelemetryParameters& properties) = 0;
	virtual void SetOnceUserProperty(const std::string& key, const std::string& value) = 0; // unless it has ever been set
	virtual void AddUserProperty(const std::string& key, int number) = 0;
	virtual void AddUserProperty(const std::string& key, const TelemetryParameters& parameters) = 0;
	virtual void AppendUserProperty(const std::string& key, const TelemetryParameters& parameters) = 0;
};

// Sends nothing: writes each event as a line of JSON into a file beside the saved games, for those who develop the app.
//
//     {"time":"2026-06-01T12:00:05Z","event":"Menu.Spin","parameters":{"TILE":"ZadoZuz"}}
//     {"time":"2026-06-01T12:00:06Z","user":{"LANGUAGE":"fr"}}
class LocalFileClient : public IAnalyticsClient
{
public:
	static std::filesystem::path FilePath(); // Telemetry.jsonl

	void SetTrackingOptions(const std::map<std::string, bool, IgnoringCase>&) override {} // it collects nothing by itself
	void EnableCoppaControl() override {}
	void TrackSessionEvents(bool isTracking) override { m_TracksSessions = isTracking; }
	void Initialize(const std::string& apiKey, const std::string& userId) override;
	void SetServerUrl(const std::string&) override {}
	void SetLogging(bool isLogging) override { m_IsLogging = isLogging; }
	void LogEvent(const std::string& name, const TelemetryParameters& parameters) override;
	void SetUserProperties(const TelemetryParameters& properties) override;
	void SetOnceUserProperty(const std::string& key, const std::string& value) override;
	void AddUserProperty(const std::string& key, int number) override;
	void AddUserProperty(const std::string& key, const TelemetryParameters& parameters) override { WriteUser("add", key, parameters); }
	void AppendUserProperty(const std::string& key, const TelemetryParameters& parameters) override { WriteUser("append", key, parameters); }

private:
	void WriteUser(const char* what, const std::string& key, const TelemetryParameters& parameters);
	void Write(JsonTable line) const;

	TelemetryParameters m_UserProperties; // as they were last written
	bool m_TracksSessions = false;
	bool m_IsLogging = false;
};

}
