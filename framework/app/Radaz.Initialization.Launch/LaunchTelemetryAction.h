#pragma once
#include <Radaz.Initialization/ScriptableInitializer.h>

namespace Radaz::Initialization::Launch::Analytics
{

// Tells telemetry what is true of this launch: the device, the language, how long the player has been away.
class LaunchTelemetryAction : public ScriptableAction
{
public:
	static constexpr const char* LastLaunchDateKey = "DefaultDynamicUserProperties.LastLaunchDate"; // "MM/dd/yyyy"

	void Invoke() override;
	static std::string DaysSinceLastLaunch(); // counted once a run; from then on today is the last launch

	FIELDS()
};

}
