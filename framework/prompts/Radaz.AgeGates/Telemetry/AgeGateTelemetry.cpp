/*
 * Gathers what is known about a gate in one shared bag and makes events from it. Properties are
 * added first; the attempt, open and close methods then send a fixed choice of keys, and a key
 * without a value goes out as "Unknown". Sending doesn't empty the bag, so values carry over to
 * later events until ClearAgeGateTelemetry is called. TelemetryEvents leaves the bag alone and
 * reports from its arguments, the save and the user info.
 */
#include "AgeGateTelemetry.h"
#include "../AgeGate.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/EnumNames.h>
#include <engine/core/PerRun.h>

namespace Radaz::AgeGates
{

using Analytics::RadazTelemetry;
using Bag = std::map<std::string, std::string>;

namespace
{

PerRun<Bag> s_AgeGateTelemetry;
PerRun<std::string> s_ListOfInstalledApps;
PerRun<Event<const std::string&>> s_OnAttemptGateEvent;

void Default(std::initializer_list<std::pair<const char*, const char*>> values)
{
	// try_emplace leaves a value that is there already, so defaults fill only gaps. They stay in
	// the bag after the event.
	for (const auto& [key, value] : values) s_AgeGateTelemetry->try_emplace(key, value);
}

void Send(const char* eventName, std::initializer_list<const char*> keys)
{
	Analytics::TelemetryParameters parameters;
	for (const char* key : keys)
	{
		// A lookup with find creates no entry, so a later Default can still fill the gap.
		const auto found = s_AgeGateTelemetry->find(key);
		parameters[key] = found == s_AgeGateTelemetry->end() ? "Unknown" : found->second;
	}
	RadazTelemetry::LogEvent(eventName, parameters);
}

void NoteWhetherInstalled()
{
	const auto app = s_AgeGateTelemetry->find(AgeGateTelemetry::AppName);
	// With no app name in the bag, the empty name yields "false".
	AgeGateTelemetry::AddProperty(AgeGateTelemetry::AppCurrentlyInstalled, AgeGateTelemetry::IsAppInstalled(app == s_AgeGateTelemetry->end() ? "" : app->second));
}

}

Event<const std::string&>& AgeGateTelemetry::OnAttemptGateEvent() { return *s_OnAttemptGateEvent; }
void AgeGateTelemetry::AddProperty(const std::string& key, const std::string& value) { (*s_AgeGateTelemetry)[key] = value; }
void AgeGateTelemetry::ClearAgeGateTelemetry() { s_AgeGateTelemetry->clear(); }
void AgeGateTelemetry::SetListOfInstalledApps(const std::string& list) { *s_ListOfInstalledApps = list; }

std::string AgeGateTelemetry::IsAppInstalled(const std::string& app)
{
	// Commas around both sides make only whole entries match: in "chess,maps" the app "map" is
	// sought as ",map," and isn't found. A space after a comma would prevent a match as well. The
	// check for an empty name is needed because ",," would be found in an empty list.
	return !app.empty() && ("," + *s_ListOfInstalledApps + ",").find("," + app + ",") != std::string::npos ? "true" : "false";
}

void AgeGateTelemetry::AttemptAgeGate()
{
	// Duration and AttemptResult get no default, so they go out as "Unknown" unless somebody has
	// added them.
	Default({{Attempts, "0"}, {EntryPoint, "Unknown"}, {EntryPointDetails, NotApplicable}, {ImageAttempts, NotCrossPromo}, {CorrectImage, NotCrossPromo}, {HubType, NotCrossPromo},
		{CreativeName, NotCrossPromo}, {AppName, NotCrossPromo}, {GateType, "Unknown"}});
	Bag& bag = *s_AgeGateTelemetry;
	// Worked out anew for each attempt, over any value from before. It has to follow the defaults,
	// which make sure that AppName is there.
	bag[AppCurrentlyInstalled] = bag[AppName] == "Settings" ? NotApplicable : IsAppInstalled(bag[AppName]);
	Send("AttemptGate", {EntryPoint, EntryPointDetails, GateType, AppName, Attempts, ImageAttempts, CorrectImage, HubType, CreativeName, AppCurrentlyInstalled, Duration, AttemptResult});
	(*s_OnAttemptGateEvent)(bag[Attempts]);
}

void AgeGateTelemetry::OpenExitGate()
{
	NoteWhetherInstalled();
	Send("OpenExitGate", {EntryPoint, EntryPointDetails, AppName, HubType, CreativeName, AppCurrentlyInstalled});
}

void AgeGateTelemetry::CloseExitGate()
{
	Default({{ParentPositionNumber, "0"}, {Attempts, "0"}});
	NoteWhetherInstalled();
	Send("CloseExitGate", {EntryPoint, EntryPointDetails, AppName, HubType, CreativeName, Attempts, FirstAttemptCorrectAnswer, FirstAttemptImagesShown, SecondAttemptCorrectAnswer,
		SecondAttemptImagesShown, ParentPositionNumber, AppCurrentlyInstalled, Duration, CloseReason});
}

namespace Telemetry
{

void TelemetryEvents::LogResult(const std::string& contextName, const std::string& location, AgeGateChallengeType challengeType, AgeGateChallengeResult result, int failedAttempts,
	const std::string& telemetryLocation)
{
	const std::string name = result == AgeGateChallengeResult::Cancelled ? "Closed" : std::string(EnumName(result));
	LogResultEvent(contextName, location, challengeType, name, failedAttempts, telemetryLocation);
	constexpr const char* Sent = "MixedGateTelemetrySent";
	// The key in the save keeps the mixed events to one time. Without a save manager they aren't
	// sent, as nothing could remember that they were.
	if (challengeType != AgeGateChallengeType::Age || Saving::SaveManager::IsInstanceNull() || Saving::SaveManager::Instance().ContainsKey(Sent)) return;
	Saving::SaveManager::Instance().Save(Sent, true);
	LogMixedGateEvents();
}

// Reports the same parameters twice: under a name that spells out the case, such as
// "Settings.AgeGate.Age.Closed" for a cancelled age question, and as a record named after the
// context. A context that contains "AgeGate" is shortened to just that.
void TelemetryEvents::LogResultEvent(const std::string& contextName, const std::string& location, AgeGateChallengeType challengeType, const std::string& result, int failedAttempts,
	const std::string& telemetryLocation)
{
	const std::string kind(EnumName(challengeType));
	Analytics::TelemetryEvent record(contextName.find("AgeGate") != std::string::npos ? "AgeGate" : contextName);
	if (!location.empty()) record.AddParameter("Location", location);
	if (!result.empty()) record.AddParameter("Age Gate Result", result);
	record.AddParameter("Failed Attempts", std::to_string(failedAttempts));
	record.AddParameter("Challenge Type", kind);
	RadazTelemetry::LogEvent((telemetryLocation.empty() ? "" : telemetryLocation + ".") + "AgeGate." + kind + "." + result, record.GetParameters(), true);
	RadazTelemetry::LogEvent(record, true);
}

void TelemetryEvents::LogMixedGateEvents()
{
	const bool isUnderage = AgeGate::UserInfo().IsUnderage();
	RadazTelemetry::LogEvent(std::string("MixedGate.") + (isUnderage ? "UnderAge" : "OverAge"), {}, true);
	RadazTelemetry::LogEvent("MixedGate", {{"IsUnderage", isUnderage ? "True" : "False"}}, true);
}

}

}
