#pragma once
#include "../Configurations/SettingsConfiguration.h"
#include <Radaz.Initialization/ModuleInitializer.h>

namespace Radaz::Audio { class AudioManager; }
namespace Radaz::Audio::Voiceovers { class VoiceoverManager; }

namespace Radaz::Settings::Initialization
{

using Configurations::SettingsConfiguration;

// Gets the settings ready: what they offer is read, and the sound follows what players have switched off.
class SettingsInitializer : public Radaz::Initialization::ModuleInitializer<>
{
public:
	static SettingsConfiguration& Configuration();
	static void SetConfiguration(SettingsConfiguration* configuration);
	static Event<SettingsConfiguration*>& ConfigurationUpdated();

protected:
	void InitializeModule() override;
	bool IsModuleInitialized() const override { return true; }

private:
	void OnConfigurationUpdated(Radaz::Configurations::DynamicConfiguration& configuration);

	FIELDS()
};

}
