#include "DialogueSequence.h"
#include <Radaz.UI.Components.Text/LocalizedText.h>
#include <engine/core/Whims.h>

namespace RadazTrovapark::Dialogue
{

REGISTER(DialogueSequence)

namespace
{

bool HasText(const std::string& key) { return !Radaz::UI::Components::Text::LocalizedTextUtility::GetLocalizedText(key, "").empty(); }
std::string Numbered(const std::string& key, size_t number) { return fmt::format("{}_{:02}", key, number); }

}

DialogueSequence::Keys DialogueSequence::Draw(size_t line) const
{
	const std::vector<Keys>& alternatives = m_HostDialogue.at(line).m_VOList;
	if (alternatives.empty()) return {};
	Keys keys = alternatives[Whims().Next() % alternatives.size()];
	if (!keys.m_LocalizedKey.empty() && !HasText(keys.m_LocalizedKey))
	{
		size_t count = 0;
		while (HasText(Numbered(keys.m_LocalizedKey, count + 1))) ++count;
		if (count > 0) keys.m_LocalizedKey = Numbered(keys.m_LocalizedKey, 1 + Whims().Next() % count);
	}
	if (keys.m_VOKey.empty()) keys.m_VOKey = keys.m_LocalizedKey;
	return keys;
}

}
