#pragma once
#include "../AgeGateTypes.h"
#include <engine/core/Parameters.h>
#include <functional>

namespace Radaz::AgeGates { class AgeGateViewUi; }

namespace Radaz::AgeGates::Challenges
{

// A question of a gate. Reset makes a new one; Attempt judges an answer, or does nothing while it isn't complete.
class AgeGateChallenge
{
public:
	using OnResponse = std::function<void(AgeGateChallengeResponse)>;

	static constexpr int DefaultMinAge = 0, DefaultMaxAge = 114;

	int AttemptsCount = 0, FailedAttemptsCount = 0;
	std::string Prompt, Title, TopTitle, MiddleTitle;
	float MessageDisplayDelayDuration = -1; // how long the verdict shows, in seconds; -1: as the gate says

	AgeGateChallenge(AgeGateViewUi* ui, const char* gateType); // the latter for telemetry; none: it isn't told
	virtual ~AgeGateChallenge() = default;

	virtual int MaxRetryCount() const { return m_MaxRetryCount; } // wrong answers until it fails
	void SetMaxRetryCount(int count) { m_MaxRetryCount = count; }

	virtual bool HasOkButton() const { return false; }  // and a key that takes back what was typed
	virtual bool ChallengeOnButtonPress() const { return true; } // each key is an attempt
	virtual int MaxInputLength() const { return -1; }   // -1: no limit
	virtual std::string Answer() const { return {}; }   // where there is only one

	virtual void EnableUI() {}
	virtual void Reset() = 0;
	virtual void Attempt(const std::string& input, const OnResponse& onResponse);

protected:
	virtual bool IsValidResponse(const std::string& input) = 0;

	AgeGateViewUi* const UI; // none in views that aren't on a canvas

private:
	void LogAttemptGateTelemetry(AgeGateChallengeResponse response) const;

	int m_MaxRetryCount = 2;
	double m_StartTime;
};

}
