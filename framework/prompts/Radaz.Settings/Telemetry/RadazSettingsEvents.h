#pragma once
#include <engine/core/Class.h>

namespace Radaz::Settings::Telemetry
{

struct SettingsTracking // over the app's life
{
	int TotalSettingsViewedCount = 0;

	FIELDS(TotalSettingsViewedCount)
};

struct SettingsSessionTracking // while the screen is open
{
	int AlternateStoreButtonTappedCount = 0; // how often suggested apps were switched off or on

	void Increment() { ++AlternateStoreButtonTappedCount; }
	void ResetValues() { *this = {}; }
};

// Reports visits of the settings screen, and whether the player has switched suggested apps off.
class RadazSettingsEvents
{
public:
	static constexpr const char* SettingsTrackingTelemetry = "SettingsTrackingTelemetry"; // where visits are saved
	static constexpr const char* TotalVisitsSettings = "TOTAL_VISITS_SETTINGS";
	static constexpr const char* IsDisableAdsEnabled = "IS_DISABLEADS_ENABLED";
	struct EventProperty
	{
		struct Name { static constexpr const char* AdRemovalStatus = "adremoval_status"; };
		struct Value { static constexpr const char *AdsEnabled = "AdsEnabled", *AdsDisabled = "AdsDisabled", *NotAvailable = "NotAvailable", *Disabled = "FeatureDisabled"; };
	};

	static SettingsSessionTracking& SettingsSessionTelemetryTracking();
	static void Initialize();
	static void OpenSettingsEvent();
	static void CloseSettingsEvent();
	static void LogRemovalStatusUserProperty();
	static std::string GetAdRemovalStatus();
};

}
