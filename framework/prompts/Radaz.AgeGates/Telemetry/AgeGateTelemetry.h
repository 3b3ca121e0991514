#pragma once
#include "../AgeGateTypes.h"
#include <engine/core/Event.h>

namespace Radaz::AgeGates
{

// What is reported about gates. Several parties know a part of it: who opens a gate says where and for which app, the question
// adds what it shows, each answer how long it took. All of it waits in a bag until an event is made of it.
//
//     AgeGateTelemetry::AddProperty(AgeGateTelemetry::EntryPoint, "SettingsScreen");
class AgeGateTelemetry
{
public:
	static constexpr const char *EntryPoint = "entry_point", *EntryPointDetails = "entry_point_details", *AppName = "app_name", *HubType = "hub_type",
		*CreativeName = "creative_name", *AppCurrentlyInstalled = "app_currently_installed", *CloseReason = "close_reason", *Duration = "duration", *Attempts = "attempts",
		*FirstAttemptCorrectAnswer = "attempt1_correct_answer", *SecondAttemptCorrectAnswer = "attempt2_correct_answer", *FirstAttemptImagesShown = "attempt1_images",
		*SecondAttemptImagesShown = "attempt2_images", *ImageAttempts = "attempt_images", *CorrectImage = "attempt_correct_answer", *GateType = "gate_type",
		*AttemptResult = "attempt_result", *ParentPositionNumber = "parent_position_number";
	static constexpr const char *NotCrossPromo = "NotCrossPromo", *NotApplicable = "N/A"; // values

	static Event<const std::string&>& OnAttemptGateEvent(); // how many answers there were

	static void AddProperty(const std::string& key, const std::string& value);
	static void ClearAgeGateTelemetry();
	static void SetListOfInstalledApps(const std::string& list); // with commas
	static std::string IsAppInstalled(const std::string& app);   // "true" or "false"

	static void OpenExitGate();
	static void CloseExitGate();
	static void AttemptAgeGate();
};

namespace Telemetry
{

// Events about how gates end.
class TelemetryEvents
{
public:
	static void LogResult(const std::string& contextName, const std::string& location, AgeGateChallengeType challengeType, AgeGateChallengeResult result, int failedAttempts,
		const std::string& telemetryLocation);
	static void LogResultEvent(const std::string& contextName, const std::string& location, AgeGateChallengeType challengeType, const std::string& result, int failedAttempts,
		const std::string& telemetryLocation);
	static void LogMixedGateEvents(); // once in the app's life
};

}

}
