#pragma once
#include <Radaz.Configurations/FilterableConfiguration.h>

namespace Radaz::Analytics::Configurations
{

// Who gets events, and what developers see of them: assets/Configs/Telemetry.json.
class RadazTelemetryWrapperConfiguration : public Radaz::Configurations::FilterableConfiguration
{
public:
	struct Defaults
	{
		static constexpr int TimerCutoff = 60 * 24 * 60 * 60;
		static const std::vector<std::string>& PackagesUserProperties();
	};

	bool IsConsoleEnabled = false;
	bool IsEventNameCollectionEnabled = false; // only by hand: no document can switch it on
	bool IsServiceDebuggingEnabled = false;
	bool IsServiceLoggingEnabled = false;
	std::string AppNameLocalizationKey = "APP_TITLE";
	std::string EmailRecipient;
	int TimerCutoff = Defaults::TimerCutoff; // seconds after which a timed event counts as forgotten
	std::vector<std::string> ListOfServices;
	std::vector<std::string> PackagesUserProperties = Defaults::PackagesUserProperties(); // whose versions are reported

	std::string Key() const override { return "Telemetry"; }

protected:
	void LoadFromJsonFile(const JsonFile& document) override;
};

}
