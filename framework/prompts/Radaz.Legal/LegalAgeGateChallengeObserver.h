/*
 * Declares an observer that follows one gate from its first question to its last response. The
 * attempt count and the start time carry over from question to question and the count is never
 * reset, so each gate needs an observer of its own.
 */
#pragma once
#include <Radaz.AgeGates/AgeGateTypes.h>

namespace Radaz::Legal
{

// Reports how grown-ups fare with the question before the notice.
class LegalAgeGateChallengeObserver : public AgeGates::IAgeGateChallengeObserver
{
public:
	explicit LegalAgeGateChallengeObserver(std::string instructionKey) : m_InstructionKey(std::move(instructionKey)) {}

	void OnChallengeAttempted(AgeGates::AgeGate& subject, const std::string& input) override;
	void OnChallengePresented(AgeGates::AgeGate& subject) override;
	void OnChallengeResponseReceived(AgeGates::AgeGate& subject, AgeGates::AgeGateChallengeResponse response) override;

private:
	void Log(const char* eventName, const AgeGates::AgeGate& subject, std::initializer_list<std::pair<const char*, std::string>> further) const;

	std::string m_InstructionKey, m_LastInput;
	int m_AttemptCount = 0;
	double m_FirstTime = 0;
};

}
