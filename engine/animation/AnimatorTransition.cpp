/*
 * Turns the text of a condition into questions and back, and tests one question against a value.
 * Read splits the text at commas and has ReadQuestion make a name, a comparison and a number of
 * each part. Short forms become comparisons with 0, so Holds needs no special case for triggers
 * and truth values.
 */
#include "AnimatorTransition.h"
#include <array>
#include <fmt/format.h>

namespace Engine
{

using Question = AnimatorCondition::Question;

// Reading and writing both turn places in this array into Comparison values or back, so the two
// orders must stay the same.
static constexpr std::array<std::string_view, 6> s_Signs = {"=", "!=", "<", "<=", ">", ">="}; // in the order of Comparison

bool Question::Holds(float value) const
{
	switch (comparison)
	{
		case Comparison::Equal: return value == number;
		case Comparison::NotEqual: return value != number;
		case Comparison::Less: return value < number;
		case Comparison::LessOrEqual: return value <= number;
		case Comparison::Greater: return value > number;
		default: return value >= number;
	}
}

static Question ReadQuestion(const ValueSource& source)
{
	const std::string_view text = source.Text();
	const size_t sign = text.find_first_of("=!<>");
	const auto words = Words(text.substr(0, sign));
	// A name alone keeps the defaults of Question: not equal to 0.
	if (sign == text.npos && words.size() == 1 && words[0] != "not") return {std::string(words[0])};
	if (sign == text.npos && words.size() == 2 && words[0] == "not") return {std::string(words[1]), Question::Comparison::Equal};

	// For "SizeID >= 2" the sign starts at 7 and the number part at 9, so ">=" is looked up and
	// found at 5, GreaterOrEqual. A run such as "=>" isn't in the list, and a sign with nothing
	// after it has no number; both fail below.
	const size_t number = sign == text.npos ? sign : text.find_first_not_of("=!<>", sign);
	const auto found = number == text.npos ? s_Signs.end() : std::find(s_Signs.begin(), s_Signs.end(), text.substr(sign, number - sign));
	if (found == s_Signs.end() || words.size() != 1) source.Fail(fmt::format("a condition is \"Name\", \"not Name\" or \"Name > 1\", not \"{}\"", text));
	Question question{std::string(words[0]), Question::Comparison(found - s_Signs.begin())};
	Value<float>::Read(question.number, PartSource(text.substr(number), source));
	return question;
}

void Value<AnimatorCondition>::Read(AnimatorCondition& value, const ValueSource& source)
{
	value.questions.clear();
	for (const std::string_view text : SplitAtCommas(source.Text())) value.questions.push_back(ReadQuestion(PartSource(text, source)));
}

std::string Value<AnimatorCondition>::Write(const AnimatorCondition& value)
{
	std::string text;
	// Always the long form: "not Cut" comes out as "Cut = 0", which reads back as the same
	// question.
	for (const Question& each : value.questions)
		text += fmt::format("{}{} {} {}", text.empty() ? "" : ", ", each.name, s_Signs[int(each.comparison)], each.number);
	return text;
}

}
