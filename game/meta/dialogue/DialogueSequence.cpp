#include "DialogueSequence.h"
#include <Radaz.UI.Components.Text/LocalizedText.h>
#include <engine/core/Preferences.h>
#include <engine/core/Whims.h>

namespace RadazTrovapark::Dialogue
{

REGISTER(DialogueSequence)

namespace
{

bool HasText(const std::string& key) { return !Radaz::UI::Components::Text::LocalizedTextUtility::GetLocalizedText(key, "").empty(); }
std::string Numbered(const std::string& key, size_t number) { return fmt::format("{}_{:02}", key, number); }
std::string GroupOf(const std::string& key) { return key.substr(0, key.find_last_not_of("_0123456789") + 1); }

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

	// He doesn't say the same twice in a row, on the next day either.
	const std::string lastKey = "HostLastSaid_" + GroupOf(alternatives.front().m_LocalizedKey);
	const auto last = std::ranges::find(alternatives, Preferences::GetText(lastKey), &Keys::m_LocalizedKey);
	const int lastIndex = last == alternatives.end() ? -1 : int(last - alternatives.begin());
	Keys keys = alternatives[size_t(Whims().Other(lastIndex, int(alternatives.size())))];
	if (alternatives.size() > 1) Preferences::SetText(lastKey, keys.m_LocalizedKey);
	if (keys.m_VOKey.empty()) keys.m_VOKey = keys.m_LocalizedKey;
	return keys;
}

}
