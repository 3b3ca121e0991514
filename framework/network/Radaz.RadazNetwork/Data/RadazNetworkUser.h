#pragma once
#include "../Telemetry/RadazNetworkTracking.h"

namespace Radaz::RadazNetwork::Data
{

// The player, as the network of sibling apps knows him.
class RadazNetworkUser
{
public:
	static constexpr const char* TelemetrySaveKey = "RadazNetwork";
	static constexpr const char *PlayerTierByLocale = "TROW", *PlayerSpendingTier = "P00"; // in store links

	Telemetry::RadazNetworkTracking UserTelemetry;

	RadazNetworkUser(); // as the last run left him

	void InitializeUserTelemetry(const std::string& projectID); // counts this start
	void BuildUserProperties();
	void LogInitEvents();
	void SaveTelemetry() const;
	void SetUserProperty(const std::string& key, const std::string& value);
	void OnAdSeenByUser(); // one that came by itself; whoever shows ads says so

private:
	void LoadTelemetryData();
};

}
