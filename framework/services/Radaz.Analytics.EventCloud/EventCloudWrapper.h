#pragma once
#include "AnalyticsClient.h"
#include <Radaz.Analytics/Services/TelemetryService.h>
#include <Radaz.Configurations/FilterableConfiguration.h>

namespace Radaz::Analytics::EventCloud
{

// Which events leave the app, and where to: assets/Configs/EventCloud.json. An empty allow-list lets none through.
class EventCloudConfiguration : public Radaz::Configurations::FilterableConfiguration
{
public:
	bool Enabled = true;
	bool SearchAdAttributesEnabled = true;
	bool TelemetryEnabled = true;
	bool TrackSessionEvents = false;
	bool DebugLogging = false;
	bool UseId = true; // events say which installation they come from
	std::string ApiKey, InternalDevApiKey, ServerUrlOverride;
	std::vector<std::string> TelemetryWhitelist, TelemetryBlacklist;
	std::map<std::string, bool, IgnoringCase> TrackingOptions; // what must not be collected

	EventCloudConfiguration();
	std::string Key() const override { return "EventCloud"; }

protected:
	void LoadFromJsonFile(const JsonFile& document) override;
};

// Hands the events that the lists let through to the client, each with what is true of the player at that moment.
class EventCloudTelemetryService : public Services::TelemetryService
{
public:
	std::string Name() const override { return "EventCloud"; }
	bool CanQueueEvents() const override { return HasQueue(); }
	bool CanLogEvent(const std::string& eventName) const override;
	void LogEvent(const std::string& eventName, const TelemetryParameters& parameters) override;
	void StartTimedEvent(const std::string&, const TelemetryParameters&) override {}
	void EndTimedEvent(const std::string&, const TelemetryParameters&) override {}
	void SetUserProperty(const std::string& key, const std::string& value) override { if (!key.empty()) m_UserProperties[key] = value; }
	void RemoveUserProperty(const std::string& key) override { m_UserProperties.erase(key); }
	void AddUserProperty(const std::string& key, const TelemetryParameters& parameters) override;
	void AppendUserProperty(const std::string& key, const TelemetryParameters& parameters) override;
	void UpdateUserProperties() override;

private:
	TelemetryParameters m_UserProperties;
};

// The one configuration, service and client of the run.
class EventCloudWrapper
{
public:
	static void Load();
	static EventCloudConfiguration& Configuration(); // loads it first
	static bool Initialized(); // the client has been started, which happens with the first document that is enabled
	static IAnalyticsClient& Client();
	static void SetClient(std::shared_ptr<IAnalyticsClient> client); // in place of the local file

private:
	static void InitializeSDK(Radaz::Configurations::DynamicConfiguration& configuration);
	static void StartClient(const EventCloudConfiguration& configuration);
};

}
