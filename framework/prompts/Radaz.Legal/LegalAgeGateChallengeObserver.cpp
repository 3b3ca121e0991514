/*
 * Turns what happens at a gate into telemetry: its opening, each response, and its closing on
 * Success or Fail. OnChallengeAttempted notes the input and counts it, and
 * OnChallengeResponseReceived reports both, so the attempt has to come before its response.
 */
#include "LegalAgeGateChallengeObserver.h"
#include <Radaz.AgeGates/AgeGate.h>
#include <Radaz.Analytics/RadazTelemetry.h>
#include <engine/core/Time.h>

namespace Radaz::Legal
{

using Response = AgeGates::AgeGateChallengeResponse;

void LegalAgeGateChallengeObserver::OnChallengePresented(AgeGates::AgeGate& subject)
{
	m_LastInput.clear();
	// A question presented after an attempt belongs to the same visit: it isn't logged as an
	// opening, and the duration still counts from the earlier time.
	if (m_AttemptCount) return;
	m_FirstTime = Time::RealSinceStart();
	Log("OpenMathGate", subject, {});
}

void LegalAgeGateChallengeObserver::OnChallengeAttempted(AgeGates::AgeGate&, const std::string& input)
{
	m_LastInput = input;
	++m_AttemptCount;
}

void LegalAgeGateChallengeObserver::OnChallengeResponseReceived(AgeGates::AgeGate& subject, Response response)
{
	Log("AttemptMathGate", subject, {{"attempt_count", std::to_string(m_AttemptCount)}, {"attempt_success", response == Response::Success ? "TRUE" : "FALSE"}, {"gate_value_input", m_LastInput}});
	// The duration loses its fraction: 12.9 becomes 12.
	if (response == Response::Success || response == Response::Fail)
		Log("CloseMathGate", subject, {{"close_reason", std::string(EnumName(response))}, {"duration", std::to_string(int(Time::RealSinceStart() - m_FirstTime))}});
}

void LegalAgeGateChallengeObserver::Log(const char* eventName, const AgeGates::AgeGate& subject, std::initializer_list<std::pair<const char*, std::string>> further) const
{
	Analytics::TelemetryParameters parameters{{"gate_type", "Eula"}, {"gate_value_shown", subject.Challenge() ? subject.Challenge()->Prompt : ""},
		{"math_type", std::string(EnumName(subject.ChallengeType))}, {"text_string_id", m_InstructionKey}};
	// Comes after the common parameters, so a further one with the same key replaces them.
	for (const auto& [key, value] : further) parameters[key] = value;
	Analytics::RadazTelemetry::LogEvent(eventName, parameters);
}

}
