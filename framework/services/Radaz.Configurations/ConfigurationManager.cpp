#include "ConfigurationManager.h"

namespace Radaz::Configurations
{

namespace
{

// To be changed by hand. It asks no server: each document is answered once, and that answer belongs to the real one.
class CustomConfiguration : public ConfigurationManagerConfiguration
{
protected:
	void OnEnable() override {}
	void OnDisable() override {}
};

}

Event<>& ConfigurationManager::OnConfigManagerInitialized()
{
	static PerRun<Event<>> s_OnConfigManagerInitialized;
	return *s_OnConfigManagerInitialized;
}

void ConfigurationManager::Initialize()
{
	m_CustomConfiguration = DynamicConfiguration::Create<CustomConfiguration>();
	m_Configuration = DynamicConfiguration::Create<ConfigurationManagerConfiguration>();
	m_Configuration->Updated.Add(this, &ConfigurationManager::OnUpdated);
	m_Configuration->Load();
}

void ConfigurationManager::OnUpdated(DynamicConfiguration&)
{
	m_IsUsingCustomFile = false;
	ResetCustomConfigFile();
	OnConfigManagerInitialized()();
}

}
