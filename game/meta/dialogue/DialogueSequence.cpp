#include "DialogueSequence.h"
#include <Radaz.UI.Components.Text/LocalizedText.h>
#include <engine/core/PerRun.h>
#include <engine/core/Whims.h>

namespace RadazTrovapark::Dialogue
{

REGISTER(DialogueSequence)

namespace
{

bool HasText(const std::string& key) { return !Radaz::UI::Components::Text::LocalizedTextUtility::GetLocalizedText(key, "").empty(); }
std::string Numbered(const std::string& key, size_t number) { return fmt::format("{}_{:02}", key, number); }

PerRun<std::vector<std::string>> s_Heard; // the last one at the end

// One of these, and none again before all others have been heard.
size_t DrawFresh(const std::vector<std::string>& keys)
{
	std::vector<std::string>& heard = *s_Heard;
	std::vector<size_t> fresh;
	for (size_t i = 0; i < keys.size(); ++i) if (std::ranges::find(heard, keys[i]) == heard.end()) fresh.push_back(i);
	if (fresh.empty())
	{
		const auto oldest = std::ranges::find_first_of(heard, keys);
		fresh.push_back(size_t(std::ranges::find(keys, *oldest) - keys.begin()));
		heard.erase(oldest);
	}
	const size_t drawn = fresh[Whims().Next() % fresh.size()];
	heard.push_back(keys[drawn]);
	return drawn;
}

}

DialogueSequence::Keys DialogueSequence::Draw(size_t line) const
{
	const std::vector<Keys>& alternatives = m_HostDialogue.at(line).m_VOList;
	if (alternatives.empty()) return {};
	std::vector<std::string> names;
	for (const Keys& each : alternatives) names.push_back(each.m_LocalizedKey);
	Keys keys = alternatives[DrawFresh(names)];
	if (!keys.m_LocalizedKey.empty() && !HasText(keys.m_LocalizedKey))
	{
		names.clear();
		while (HasText(Numbered(keys.m_LocalizedKey, names.size() + 1))) names.push_back(Numbered(keys.m_LocalizedKey, names.size() + 1));
		if (!names.empty()) keys.m_LocalizedKey = names[DrawFresh(names)];
	}
	if (keys.m_VOKey.empty()) keys.m_VOKey = keys.m_LocalizedKey;
	return keys;
}

}
