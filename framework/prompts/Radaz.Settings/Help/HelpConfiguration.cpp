/*
 * Turns the "Help" document into pairs of question and answer keys, kept in the order of the
 * document, and an address for more help. Entries are read, tested for completeness and platform,
 * and only then stored, so HowToPlay() returns pairs that can be shown as they are.
 */
#include "HelpConfiguration.h"
#include <engine/core/Log.h>

namespace Radaz::Settings::Help
{

namespace { constexpr std::array<std::string_view, 2> s_platformKeywords{"GOOGLEPLAY", "ANDROID"}; }

JSON::QuestionAnswerPair::QuestionAnswerPair(const JsonTable& table)
{
	if (const JsonValue* question = table.Find("Question")) Question = question->Text();
	if (const JsonValue* answer = table.Find("Answer")) Answer = answer->Text();
	const JsonValue* platforms = table.Find("Platforms");
	if (platforms) for (const JsonValue& each : platforms->List()) if (!each.Text().empty()) Platforms.push_back(each.Text());
}

bool HelpConfiguration::ShouldShowQuestionAnswerPair(const JSON::QuestionAnswerPair& pair)
{
	// Names are compared exactly: ["IOS", "ANDROID"] passes by its second entry, ["Android"]
	// doesn't pass. An empty list has no match either.
	return !pair.Question.empty() && !pair.Answer.empty() && std::ranges::find_first_of(pair.Platforms, s_platformKeywords) != pair.Platforms.end();
}

void HelpConfiguration::LoadFromJsonFile(const JsonFile& document)
{
	if (const JsonValue* url = document.Values().Find("HelpAndFaqUrl"); url && url->IsTable()) _helpAndFaqUrl.Load(url->Table());
	m_HowToPlay.clear();
	const JsonValue* pairs = document.Values().Find("HowToPlay");
	if (!pairs) return;
	for (const JsonValue& each : pairs->List())
	{
		const JSON::QuestionAnswerPair pair(each.Table());
		if (!ShouldShowQuestionAnswerPair(pair)) continue;
		// Keys are compared, not their texts, and the first answer to a question stays.
		const bool isThere = std::ranges::any_of(m_HowToPlay, [&](const auto& other) { return other.first == pair.Question; });
		if (isThere) Log::Warning(fmt::format("Attempted to add the same {0} twice. Check your Help.json file for conflicts.", pair.Question), "Settings");
		else m_HowToPlay.emplace_back(pair.Question, pair.Answer);
	}
}

}
