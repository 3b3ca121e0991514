/*
 * Moves a text piece by piece into a text mesh, at a pace set once from its length. UpdateText
 * gathers frame time and calls Step for each piece that is due. Step asks NextPart how many bytes
 * to move, reports special characters and calls m_OnDone when nothing is left. The object starts
 * paused, so ShowText has to come first.
 */
#include "ScrollingTextEffect.h"
#include <engine/core/Time.h>
#include <engine/files/Unicode.h>

namespace
{

constexpr float FastestStep = 1 / 60.f;

size_t LengthOfCharacter(std::string_view text)
{
	// In UTF-8, bytes of the form 10xxxxxx continue a character, so one of three bytes gives 3.
	size_t length = 1;
	while (length < text.size() && (text[length] & 0xC0) == 0x80) ++length;
	return length;
}

}

ScrollingTextEffect::ScrollingTextEffect(Parameters parameters) : m_Parameters(std::move(parameters)), m_RemainingText(m_Parameters.m_Text)
{
	const size_t length = Utf16Length(m_Parameters.m_Text);
	// Ten units in 0.5 s give 0.05 s a step; a hundred would give 0.005 s and are held at a
	// sixtieth.
	if (length > 0) m_Frequency = std::max(m_Parameters.m_TimeToShowText / float(length), FastestStep);
}

void ScrollingTextEffect::ShowText()
{
	m_RemainingText = m_Parameters.m_Text;
	m_Parameters.m_TextMesh->text.clear();
	m_TimeCount = 0;
	m_HasSkipped = false;
	m_IsPaused = false;
}

void ScrollingTextEffect::UpdateText()
{
	if (m_IsPaused || !IsScrolling()) return;
	// The factor lets a frame that is a hair too short still count as a full step. Time left over
	// is kept for the next frame.
	for (m_TimeCount += Time::Frame(); m_TimeCount >= m_Frequency * 0.999f && IsScrolling(); m_TimeCount -= m_Frequency) Step();
}

void ScrollingTextEffect::Step()
{
	const std::string part = m_RemainingText.substr(0, NextPart());
	m_Parameters.m_TextMesh->text += part;
	m_RemainingText.erase(0, part.size());
	// Inside a tag the check starts after the first '>' and ends at the next '<'. If there is no
	// '>', npos + 1 wraps to 0, where the '<' ends the loop at once.
	if (!part.starts_with('<')) Check(part.substr(0, LengthOfCharacter(part)));
	else for (size_t at = part.find('>') + 1; at < part.size() && part[at] != '<'; at += LengthOfCharacter(std::string_view(part).substr(at)))
		Check(part.substr(at, LengthOfCharacter(std::string_view(part).substr(at))));
	if (!IsScrolling()) Callback(m_Parameters.m_OnDone)();
}

// A letter, with the blanks before it; or a tag with all that it holds, for half a tag would be read as text.
size_t ScrollingTextEffect::NextPart() const
{
	const std::string_view text = m_RemainingText;
	if (text.starts_with('<'))
	{
		// For the bold "you" in the header's example, inside is 2, closing 6 and end 9, so 10
		// bytes move together. With no closing tag, the whole rest goes.
		const size_t inside = text.find('>'), closing = text.find('<', inside), end = closing == text.npos ? text.npos : text.find('>', closing);
		return end == text.npos ? text.size() : end + 1;
	}
	size_t length = LengthOfCharacter(text);
	while (text[length - 1] == ' ' && length < text.size() && text[length] != '<') length += LengthOfCharacter(text.substr(length));
	return length;
}

void ScrollingTextEffect::Check(std::string_view character) const
{
	const auto& special = m_Parameters.m_SpecialCharacters;
	if (std::find(special.begin(), special.end(), character) != special.end()) OnSpecialCharacterShown(std::string(character));
}

void ScrollingTextEffect::Skip(bool checkRemainingLength)
{
	if (m_HasSkipped || (checkRemainingLength && !IsScrolling())) return;
	// Set before the callbacks, so that a Skip called from one of them does nothing.
	m_HasSkipped = true;
	m_IsPaused = false;
	m_Parameters.m_TextMesh->text = m_Parameters.m_Text;
	m_RemainingText.clear();
	const Callback<> onSkip = m_Parameters.m_OnSkip; // the first one may end this object
	Callback(m_Parameters.m_OnDone)();
	onSkip();
}

void ScrollingTextEffect::ClearText()
{
	m_RemainingText.clear();
	m_Parameters.m_TextMesh->text.clear();
}
