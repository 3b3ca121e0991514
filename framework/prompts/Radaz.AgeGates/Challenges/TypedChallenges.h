#pragma once
#include "AgeGateChallenge.h"

namespace Radaz::AgeGates::Challenges
{

// One answer is right, and it is judged as soon as as many letters are typed.
class AnswerableChallenge : public AgeGateChallenge
{
public:
	using AgeGateChallenge::AgeGateChallenge;
	std::string Answer() const override { return m_Answer; }
	void Attempt(const std::string& input, const OnResponse& onResponse) override;

protected:
	bool IsValidResponse(const std::string& input) override { return input == m_Answer; }

	std::string m_Answer;
};

// "four, seven, one, nine"
class SequenceChallenge : public AnswerableChallenge
{
public:
	int Length = 4;

	explicit SequenceChallenge(AgeGateViewUi* ui) : AnswerableChallenge(ui, "Sequence") {}
	void Reset() override;
};

// "7 x 10 = ?"
class MultiplicationChallenge : public AnswerableChallenge
{
public:
	explicit MultiplicationChallenge(AgeGateViewUi* ui) : AnswerableChallenge(ui, nullptr) {}
	void Reset() override;
};

// A code that the deployment has set; without one nothing opens it.
class AccessCodeChallenge : public AnswerableChallenge
{
public:
	explicit AccessCodeChallenge(AgeGateViewUi* ui) : AnswerableChallenge(ui, nullptr) {}
	void Reset() override;
};

class BirthYearChallenge : public AgeGateChallenge
{
public:
	static constexpr int YearStringLength = 4;

	int AdultAge = 18, MinAge = DefaultMinAge, MaxAge = DefaultMaxAge;
	bool MixedAudienceChallenge = false; // all ages may pass, and the year is remembered

	explicit BirthYearChallenge(AgeGateViewUi* ui) : AgeGateChallenge(ui, "BirthYear") {}
	int MaxInputLength() const override { return YearStringLength; }
	void EnableUI() override;
	void Reset() override;
	void Attempt(const std::string& input, const OnResponse& onResponse) override;

protected:
	bool IsValidResponse(const std::string& input) override;
};

// Asks for the age of whoever is there, and remembers it. All ages pass.
class MixedAudienceChallenge : public AgeGateChallenge
{
public:
	static constexpr int MaxAgeStringLength = 3;

	int MinAge = DefaultMinAge, MaxAge = DefaultMaxAge;

	explicit MixedAudienceChallenge(AgeGateViewUi* ui) : AgeGateChallenge(ui, nullptr) {}
	bool HasOkButton() const override { return true; }
	bool ChallengeOnButtonPress() const override { return false; }
	int MaxInputLength() const override { return MaxAgeStringLength; }
	void Reset() override;
	void Attempt(const std::string& input, const OnResponse& onResponse) override;
	bool IsValidResponse(const std::string& input) override { return !input.empty() && input.size() <= MaxAgeStringLength; }
};

// A year from a list that begins with this year.
class DropdownChallenge : public AgeGateChallenge
{
public:
	DropdownChallenge(AgeGateViewUi* ui, const Parameters& parameters);
	void EnableUI() override;
	void Reset() override;

protected:
	bool IsValidResponse(const std::string& input) override;

private:
	int _minimumAge, m_AgeRange;
};

}
