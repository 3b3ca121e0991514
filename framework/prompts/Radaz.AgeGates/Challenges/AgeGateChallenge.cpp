/*
 * Counts and judges each attempt, reports it to telemetry and then hands the verdict to the
 * caller.
 */
#include "AgeGateChallenge.h"
#include "../Telemetry/AgeGateTelemetry.h"
#include <engine/core/Time.h>

namespace Radaz::AgeGates::Challenges
{

AgeGateChallenge::AgeGateChallenge(AgeGateViewUi* ui, const char* gateType) : UI(ui), m_StartTime(Time::RealSinceStart())
{
	if (gateType) AgeGateTelemetry::AddProperty(AgeGateTelemetry::GateType, gateType);
}

void AgeGateChallenge::Attempt(const std::string& input, const OnResponse& onResponse)
{
	++AttemptsCount;
	AgeGateChallengeResponse response = AgeGateChallengeResponse::Success;
	// The failure is counted before the comparison: with a limit of 2 the first wrong answer gives
	// Retry and the second Fail, and a limit of 0 or 1 fails at once.
	if (!IsValidResponse(input)) response = ++FailedAttemptsCount < MaxRetryCount() ? AgeGateChallengeResponse::Retry : AgeGateChallengeResponse::Fail;
	LogAttemptGateTelemetry(response);
	onResponse(response);
}

void AgeGateChallenge::LogAttemptGateTelemetry(AgeGateChallengeResponse response) const
{
	// Whole seconds since construction; a Reset doesn't restart the clock.
	AgeGateTelemetry::AddProperty(AgeGateTelemetry::Duration, std::to_string(int(Time::RealSinceStart() - m_StartTime)));
	AgeGateTelemetry::AddProperty(AgeGateTelemetry::Attempts, std::to_string(AttemptsCount));
	AgeGateTelemetry::AddProperty(AgeGateTelemetry::AttemptResult, response == AgeGateChallengeResponse::Success ? "Succeed" : "Failed");
	AgeGateTelemetry::AttemptAgeGate();
}

}
