#include "DialogueSequence.h"
#include <Radaz.UI.Components.Text/LocalizedText.h>
#include <engine/core/PerRun.h>
#include <engine/core/Whims.h>

namespace RadazTrovapark::Dialogue
{

REGISTER(DialogueSequence)

namespace
{

PerRun<std::map<std::string, int>> s_LastDrawn; // of each group of lines, by the first one: he doesn't say the same twice in a row

bool HasText(const std::string& key) { return !Radaz::UI::Components::Text::LocalizedTextUtility::GetLocalizedText(key, "").empty(); }
std::string Numbered(const std::string& key, size_t number) { return fmt::format("{}_{:02}", key, number); }

}

DialogueSequence::Keys DialogueSequence::Draw(size_t line) const
{
	std::vector<Keys> alternatives;
	for (Keys keys : m_HostDialogue.at(line).m_VOList)
	{
		const std::string group = keys.m_LocalizedKey;
		const bool isGroup = !group.empty() && !HasText(group) && HasText(Numbered(group, 1));
		if (!isGroup) alternatives.push_back(keys);
		for (size_t number = 1; isGroup && HasText(Numbered(group, number)); ++number)
		{
			keys.m_LocalizedKey = Numbered(group, number);
			alternatives.push_back(keys);
		}
	}
	if (alternatives.empty()) return {};
	int& last = s_LastDrawn->try_emplace(alternatives.front().m_LocalizedKey, -1).first->second;
	last = Whims().Other(last, int(alternatives.size()));
	Keys keys = alternatives[size_t(last)];
	if (keys.m_VOKey.empty()) keys.m_VOKey = keys.m_LocalizedKey;
	return keys;
}

}
