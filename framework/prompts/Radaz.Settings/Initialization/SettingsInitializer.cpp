/*
 * Keeps the one settings configuration of a run and starts the module round it. The configuration
 * is loaded when it is first asked for, and an update replaces it and is passed on through
 * ConfigurationUpdated.
 */
#include "SettingsInitializer.h"
#include "../Configurations/UserPreferences.h"
#include "../Telemetry/RadazSettingsEvents.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Saving/Cloud/CloudStorage.h>
#include <Radaz.WebViews/NativeWebViewTelemetry.h>

namespace Radaz::Settings::Initialization
{

REGISTER(SettingsInitializer)

using Configurations::SettingsUrlType;
using Configurations::UserPreferences;

namespace
{

constexpr const char* ConfigurationPath = "DynamicConfigs/Settings";
PerRun<Ref<SettingsConfiguration>> s_Configuration;

}

SettingsConfiguration& SettingsInitializer::Configuration()
{
	if (*s_Configuration) return **s_Configuration;
	auto* configuration = Resources::Load<SettingsConfiguration>(ConfigurationPath);
	// Stored before Load, so that a call to Configuration() during loading finds this object and
	// doesn't start another load. Without the resource an object is created, as callers need a
	// reference.
	SetConfiguration(configuration ? configuration : Radaz::Configurations::DynamicConfiguration::Create<SettingsConfiguration>());
	(*s_Configuration)->Load();
	return **s_Configuration;
}

void SettingsInitializer::SetConfiguration(SettingsConfiguration* configuration) { *s_Configuration = configuration; }

Event<SettingsConfiguration*>& SettingsInitializer::ConfigurationUpdated()
{
	static PerRun<Event<SettingsConfiguration*>> s_Updated;
	return *s_Updated;
}

void SettingsInitializer::InitializeModule()
{
	WebViews::NativeWebViewTelemetry::PrivacyPolicyUrl() = Configuration().GetUrl(SettingsUrlType::PrivacyPolicy);
	Configuration().Updated.Add(this, &SettingsInitializer::OnConfigurationUpdated);
	UserPreferences::Load();
	if (auto* cloud = Core::CoreServices::Get<Saving::Cloud::ICloudSaving>()) cloud->ReadComplete.Add(&UserPreferences::Load);
	// Comes after the preferences are loaded, because it reports at once whether suggested apps
	// are deactivated.
	Telemetry::RadazSettingsEvents::Initialize();
	OnSuccess();
}

void SettingsInitializer::OnConfigurationUpdated(Radaz::Configurations::DynamicConfiguration& configuration)
{
	auto* settings = dynamic_cast<SettingsConfiguration*>(&configuration);
	if (!settings) return; // one of its texts
	SetConfiguration(settings);
	// The new configuration is already stored here, so listeners that call Configuration() get it
	// too.
	ConfigurationUpdated()(settings);
}

}
