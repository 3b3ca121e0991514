#include "ConfigurationManager.h"

namespace Radaz::Configurations
{

Event<>& ConfigurationManager::OnConfigManagerInitialized()
{
	static PerRun<Event<>> s_OnConfigManagerInitialized;
	return *s_OnConfigManagerInitialized;
}

void ConfigurationManager::Initialize()
{
	m_CustomConfiguration = DynamicConfiguration::Create<ConfigurationManagerConfiguration>();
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
