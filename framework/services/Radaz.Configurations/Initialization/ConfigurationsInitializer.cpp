#include "../ConfigurationManager.h"
#include "../DataServerClient.h"
#include "ConfigurationsSettings.h"
#include <Radaz.Debugging/Devorla.h>
#include <Radaz.Initialization/ModuleInitializer.h>

namespace Radaz::Configurations::Initialization
{

const ConfigurationsSettings* ConfigurationsSettings::Find()
{
	const auto* all = Radaz::Initialization::FrameworkSettings::Instance();
	return all ? all->Get<ConfigurationsSettings>() : nullptr;
}

// Starts the configuration server's client, and the remote flags.
class ConfigurationsInitializer : public Radaz::Initialization::ModuleInitializer<ConfigurationsSettings>
{
protected:
	void InitializeModule() override
	{
		if (!GetSettings() || !GetSettings()->HasAppKeys())
		{
			Debugging::Devorla::LogError("No app keys found. Ensure the ConfigurationsSettings exists and contains app keys for the current platform.");
			OnFailure();
			return;
		}
		DataServerClient::Instance().Initialize(*GetSettings(), DataServerCallbackMode::Single);
		ConfigurationManager::PrewarmInstance();
		OnSuccess();
	}
	bool IsModuleInitialized() const override { return !DataServerClient::IsInstanceNull() && !ConfigurationManager::IsInstanceNull(); }

	FIELDS()
};

REGISTER(ConfigurationsSettings)
REGISTER(ConfigurationsInitializer)

}
