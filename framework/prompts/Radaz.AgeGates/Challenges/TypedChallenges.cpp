/*
 * Poses questions that are answered with digits, a code or a year from a list. Those with one
 * right answer store it in m_Answer and compare texts, while those about years and ages read a
 * number and check it against limits, counting from the current year. Where the length of an
 * answer is known, input of another length is dropped before the base class sees it, so typing key
 * by key costs no attempts.
 */
#include "TypedChallenges.h"
#include "../AccessCodeAgeGate.h"
#include "../AgeGate.h"
#include "../AgeGateBuilder.h"
#include "../AgeGateViewUi.h"
#include <Radaz.Types/Errors.h>
#include <engine/core/GlobalRandom.h>
#include <engine/files/NumberText.h>

namespace Radaz::AgeGates::Challenges
{

namespace
{

// For prompts alone: m_Answer keeps plain digits, because the input is compared with it letter by
// letter.
std::string DigitsOf(int number) // as the player's language writes them
{
	std::string shown;
	for (const char digit : std::to_string(number)) shown += AgeGateUtilities::GetLocalizedText(std::string("AGEGATE_DIGIT_") + digit, std::string(1, digit));
	return shown;
}

}

void AnswerableChallenge::Attempt(const std::string& input, const OnResponse& onResponse)
{
	// Without the first test, empty input would equal an empty answer and pass.
	if (!m_Answer.empty() && input.size() == m_Answer.size()) AgeGateChallenge::Attempt(input, onResponse);
}

void SequenceChallenge::Reset()
{
	m_Answer.clear();
	Prompt.clear();
	for (int i = 0; i < Length; ++i)
	{
		m_Answer += char('0' + GlobalRandom::Range(0, 10));
		Prompt += (i ? ", " : "") + AgeGateUtilities::GetLocalizedText(std::string("AGEGATE_") + m_Answer.back());
	}
	Title = AgeGateUtilities::GetLocalizedText("AGEGATE_NUMBERS");
}

void MultiplicationChallenge::Reset()
{
	constexpr int First[] = {2, 3, 4, 6, 7, 8, 9}, Second[] = {2, 10}, MostDraws = 200;
	int a = 0, b = 0;
	std::string answer;
	// Draws again until the answer differs from the last one. The 14 products are all different,
	// so a new answer also means new factors. The cap ends the loop even if the draws keep
	// repeating.
	for (int i = 0; i < MostDraws && (answer.empty() || answer == m_Answer); ++i)
	{
		a = First[GlobalRandom::Range(0, int(std::size(First)))];
		b = Second[GlobalRandom::Range(0, int(std::size(Second)))];
		answer = std::to_string(a * b);
	}
	m_Answer = answer;
	if (GlobalRandom::Range(0, 2) == 0) std::swap(a, b);
	Prompt = DigitsOf(a) + " x " + DigitsOf(b) + " = ?";
	Title = AgeGateUtilities::GetLocalizedText("AGEGATE_MULTIPLICATION");
}

void AccessCodeChallenge::Reset()
{
	const AccessCodeAgeGate* settings = AccessCodeAgeGate::Instance();
	// Left empty without settings, so that Attempt ignores whatever is typed.
	m_Answer = settings ? settings->AccessCode() : "";
	AttemptsCount = 1;
	// The first wrong code already gives Fail, since 1 < 0 is false.
	SetMaxRetryCount(0);
	Title = "Please Enter Access Code";
}

// ---- years and ages ----

void BirthYearChallenge::EnableUI() { if (UI) UI->Show(AgeGateViewUi::Form::BirthYear); }

void BirthYearChallenge::Reset() { Title = AgeGateUtilities::GetLocalizedText("AGEGATE_YOB"); }

void BirthYearChallenge::Attempt(const std::string& input, const OnResponse& onResponse)
{
	if (input.size() == YearStringLength) AgeGateChallenge::Attempt(input, onResponse);
}

bool BirthYearChallenge::IsValidResponse(const std::string& input)
{
	const auto year = ReadInt(input);
	if (!year) return false;
	// Years are subtracted without regard to the birthday: in 2030, with an AdultAge of 18, 2012
	// passes and 2013 doesn't.
	const int age = AgeGateUtilities::CurrentYear() - *year;
	if (!MixedAudienceChallenge) return age >= AdultAge && age <= MaxAge;
	if (age < MinAge || age > MaxAge) return false;
	AgeGate::SaveBirthYear(*year);
	return true;
}

void MixedAudienceChallenge::Reset()
{
	Title = AgeGateUtilities::GetLocalizedText("AGEGATE_DISABLE_ADS");
	Prompt = AgeGateUtilities::GetLocalizedText("AGEGATE_AGE");
}

void MixedAudienceChallenge::Attempt(const std::string& input, const OnResponse& onResponse)
{
	// Incomplete input is ignored. The base Attempt isn't used, so there is no count, no telemetry
	// and no Retry: "130" is complete but above 114, and fails at once.
	if (!IsValidResponse(input)) return;
	const auto age = ReadInt(input);
	const bool isPossible = age && *age >= MinAge && *age <= MaxAge;
	if (isPossible) AgeGate::SaveBirthYear(AgeGateUtilities::CurrentYear() - *age);
	onResponse(isPossible ? AgeGateChallengeResponse::Success : AgeGateChallengeResponse::Fail);
}

DropdownChallenge::DropdownChallenge(AgeGateViewUi* ui, const Parameters& parameters) : AgeGateChallenge(ui, nullptr)
{
	// Both parameters are required; the gate can't be built without them.
	for (const auto key : {ChallengeKeys::AgeRange, ChallengeKeys::MinimumAge}) if (!parameters.Has(key))
		throw ArgumentError("No '" + std::string(key) + "' parameter was present for the DropdownChallenge Gate.", std::string(key));
	_minimumAge = parameters.Get(ChallengeKeys::MinimumAge);
	m_AgeRange = parameters.Get(ChallengeKeys::AgeRange);
}

void DropdownChallenge::EnableUI()
{
	if (!UI) return;
	UI->Show(AgeGateViewUi::Form::Years);
	std::vector<std::string> years;
	// In 2030 a range of 100 lists 2030 down to 1931.
	for (int i = 0; i < m_AgeRange; ++i) years.push_back(std::to_string(AgeGateUtilities::CurrentYear() - i));
	if (auto* list = UI->Dropdown()) list->SetOptions(std::move(years));
}

void DropdownChallenge::Reset()
{
	Title = AgeGateUtilities::GetLocalizedText("PARENTS_BIRTHDAYGATE_DOB");
	if (UI && UI->Dropdown()) UI->Dropdown()->SetValue(0, false);
}

bool DropdownChallenge::IsValidResponse(const std::string& input)
{
	const auto year = ReadInt(input);
	return year && AgeGateUtilities::CurrentYear() - *year >= _minimumAge;
}

}
