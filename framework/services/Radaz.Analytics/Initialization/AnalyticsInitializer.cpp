#include "../RadazTelemetry.h"
#include <Radaz.Configurations/Analytics/IUserProperties.h>
#include <Radaz.Configurations/DynamicConfiguration.h>
#include <Radaz.Initialization/ModuleInitializer.h>

namespace Radaz::Analytics::Initialization
{

// Tells with each event which documents are in force.
class ConfigurationsUserProperties : public Radaz::Configurations::Analytics::IUserProperties
{
public:
	void Set(const std::string& key, const std::string& value) override { RadazTelemetry::SetCustomUserProperty(key, value); }
};

// Switched off, reports say nothing of the app itself: its packages, its documents, where it was installed from.
class AnalyticsSettings : public Radaz::Initialization::ModuleSettings
{
	FIELDS()
};

class AnalyticsInitializer : public Radaz::Initialization::ModuleInitializer<AnalyticsSettings>
{
protected:
	void InitializeModule() override
	{
		Radaz::Configurations::DynamicConfiguration::SetUserProperties(std::make_shared<ConfigurationsUserProperties>());
		RadazTelemetry::Initialize();
		OnSuccess();
	}
	bool IsModuleInitialized() const override { return true; }

	FIELDS()
};

REGISTER(AnalyticsSettings)
REGISTER(AnalyticsInitializer)

}
