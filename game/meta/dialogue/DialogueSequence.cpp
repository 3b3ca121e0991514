/*
 * Chooses what the host says for a line. Draw gathers the line's alternatives, spreading a key
 * that has only numbered texts into all of them, and lets DrawFresh choose if there are several.
 * The last three choices of a group are kept in the preferences, newest first, so they outlast a
 * run.
 */
#include "DialogueSequence.h"
#include <Radaz.UI.Components.Text/LocalizedText.h>
#include <engine/core/Preferences.h>
#include <engine/core/Values.h>
#include <engine/core/Whims.h>

namespace RadazTrovapark::Dialogue
{

REGISTER(DialogueSequence)

namespace
{

constexpr size_t Remembered = 3; // lines of a group

bool HasText(const std::string& key) { return !Radaz::UI::Components::Text::LocalizedTextUtility::GetLocalizedText(key, "").empty(); }
std::string Numbered(const std::string& key, size_t number) { return fmt::format("{}_{:02}", key, number); }
// GT_HELLO_02 becomes GT_HELLO; a key of digits and underscores alone becomes empty, as npos + 1
// is 0.
std::string GroupOf(const std::string& key) { return key.substr(0, key.find_last_not_of("_0123456789") + 1); }

// One that he hasn't said lately, nor on the day before.
DialogueSequence::Keys DrawFresh(std::vector<DialogueSequence::Keys> lines)
{
	const std::string memory = "HostLastSaid_" + GroupOf(lines.front().m_LocalizedKey), before = Preferences::GetText(memory);
	for (const std::string_view each : Words(before))
	{
		const auto found = std::ranges::find(lines, each, &DialogueSequence::Keys::m_LocalizedKey);
		// The last one left is never removed. With 01, 02 and 03 to choose from and "03 01 02"
		// remembered, 02 remains, which was said longest ago.
		if (found != lines.end() && lines.size() > 1) lines.erase(found);
	}
	DialogueSequence::Keys next = lines[size_t(Whims().Other(-1, int(lines.size())))];
	auto said = Words(before);
	// Taken out first so that it isn't listed twice: "03 01 02" becomes "02 03 01".
	std::erase(said, next.m_LocalizedKey);
	said.insert(said.begin(), next.m_LocalizedKey);
	said.resize(std::min(said.size(), Remembered));
	Preferences::SetText(memory, fmt::format("{}", fmt::join(said, " ")));
	return next;
}

}

bool DialogueSequence::IsFrom(const std::string& line, const std::string& key) { return line == key || GroupOf(line) == key; }

DialogueSequence::Keys DialogueSequence::Draw(size_t line) const
{
	if (line >= Length()) return {};
	std::vector<Keys> alternatives;
	for (Keys keys : m_HostDialogue.at(line).m_VOList)
	{
		const std::string group = keys.m_LocalizedKey;
		const bool isGroup = !group.empty() && !HasText(group) && HasText(Numbered(group, 1));
		if (!isGroup) alternatives.push_back(keys);
		// Counts up to the first number without a text, so a gap at 03 leaves 04 out.
		for (size_t number = 1; isGroup && HasText(Numbered(group, number)); ++number)
		{
			keys.m_LocalizedKey = Numbered(group, number);
			alternatives.push_back(keys);
		}
	}
	if (alternatives.empty()) return {};
	Keys keys = alternatives.size() > 1 ? DrawFresh(std::move(alternatives)) : alternatives.front();
	if (keys.m_VOKey.empty()) keys.m_VOKey = keys.m_LocalizedKey;
	return keys;
}

}
