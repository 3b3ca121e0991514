/*
 * Keeps a line of UTF-8 text and a caret in it, and shows them as two texts with the caret
 * between. Keys arrive once a frame in OnFrame and go through Type, which writes letter by letter
 * and then tells listeners. Changes of text or caret end in Show, which splits the text anew and
 * registers for the layout; OnLaidOut then moves the line so that the caret is in its window. The
 * caret counts bytes but must stand at the beginning of a letter or at the end of the text.
 */
#include "InputField.h"
#include "Canvas.h"
#include "EventSystem.h"
#include <engine/core/Time.h>
#include <engine/device/Touches.h>
#include <engine/files/Unicode.h>

namespace Engine
{

REGISTER(InputField)

namespace
{

constexpr double Blink = 0.5;    // seconds on, and as many off
constexpr float CaretRoom = 12;  // beside the caret, in a line that is too long

int LettersIn(std::string_view text)
{
	int letters = 0;
	for (; !text.empty(); ++letters) TakeCharacter(text);
	return letters;
}

// In UTF-8 the later bytes of a letter look like 10xxxxxx: of é, C3 A9, just C3 begins one.
bool BeginsLetter(char byte) { return (byte & 0xC0) != 0x80; }

}

void InputField::EnterWorld()
{
	Selectable::EnterWorld();
	m_Caret = text.size();
	Show();
	ShowCaret();
}

void InputField::LeaveWorld()
{
	// Show registers the field, so it must be taken out again before it goes.
	CanvasUpdates::Unregister(*this);
	Selectable::LeaveWorld();
}

bool InputField::IsWriting() const
{
	const EventSystem* system = EventSystem::Current();
	return system && IsInteractable() && (hearsAlways || system->Selected() == &Owner());
}

// ---- what is written ----

void InputField::SetText(const std::string& value, bool tells)
{
	if (text == value) return;
	text = value;
	m_Caret = text.size();
	Show();
	if (tells) Changed(text);
}

void InputField::Type(std::string_view letters)
{
	const std::string previous = text;
	while (!letters.empty()) Write(TakeCharacter(letters));
	// Compares the outcome, so that refused letters, or a letter typed and taken away at once,
	// tell nobody. Several letters at once raise Changed a single time.
	if (text == previous) return;
	Show();
	Changed(text);
}

void InputField::Write(char32_t letter)
{
	if (letter == U'\b')
	{
		const size_t end = m_Caret;
		// Steps back over the later bytes to the first one, so that é goes as a whole. At the
		// beginning of the text nothing is erased.
		while (m_Caret > 0 && !BeginsLetter(text[--m_Caret])) {}
		text.erase(m_Caret, end - m_Caret);
		return;
	}
	if (!Accepts(letter)) return;
	std::string written;
	AppendCharacter(written, letter);
	text.insert(m_Caret, written);
	m_Caret += written.size();
}

bool InputField::Accepts(char32_t letter) const
{
	// Refuses control characters such as tabs and line breaks. The limit counts letters, not
	// bytes.
	if (letter < U' ' || (limit > 0 && LettersIn(text) >= limit)) return false;
	return !takesDigitsOnly || (letter >= U'0' && letter <= U'9');
}

void InputField::MoveCaret(bool isForward)
{
	// There must be a letter on that side, which OnMove checks first: m_Caret is unsigned and
	// would wrap below 0.
	do m_Caret += isForward ? 1 : -1;
	while (m_Caret > 0 && m_Caret < text.size() && !BeginsLetter(text[m_Caret]));
	Show();
}

// ---- fingers and keys ----

void InputField::OnPointerDown(const PointerEvent& event)
{
	Selectable::OnPointerDown(event);
	m_Caret = text.size();
	Show();
}

void InputField::OnSubmit()
{
	if (IsInteractable()) Submitted(text);
}

// Along the line they move the caret, from its ends on to the neighbours.
void InputField::OnMove(MoveDirection direction)
{
	if (direction == MoveDirection::Left && m_Caret > 0) MoveCaret(false);
	else if (direction == MoveDirection::Right && m_Caret < text.size()) MoveCaret(true);
	else Selectable::OnMove(direction);
}

void InputField::OnFrame()
{
	if (IsWriting() && !Keys::Typed().empty()) Type(Keys::Typed());
	ShowCaret();
}

// ---- what is seen ----

void InputField::Show()
{
	if (before) before->SetText(text.substr(0, m_Caret));
	if (after) after->SetText(text.substr(m_Caret));
	if (hint) hint->SetActive(text.empty());
	// Blinking starts over with the lit half, so the caret stays visible while one writes.
	m_CaretSince = Time::RealSinceStart();
	// Where the caret lies is known after the new texts are laid out, so the line is moved in
	// OnLaidOut.
	CanvasUpdates::Register(*this);
}

void InputField::ShowCaret()
{
	const bool isWriting = IsWriting();
	if (ring && ring->IsActive() != isWriting) ring->SetActive(isWriting);
	const bool isLit = isWriting && std::fmod(Time::RealSinceStart() - m_CaretSince, 2 * Blink) < Blink;
	if (caret && caret->IsEnabled() != isLit) caret->SetEnabled(isLit);
}

// A line that is too long shows the part round the caret, and no gap at its ends.
void InputField::OnLaidOut()
{
	RectTransform* line = caret ? caret->Rect().Parent() : nullptr;
	const RectTransform* window = line ? line->Parent() : nullptr;
	if (!window) return;
	const Rectangle seen = window->Rect(), whole = line->Rect();
	glm::vec3 moved = line->AnchoredPosition();
	const float begin = line->Owner().LocalPosition().x - moved.x + whole.x; // where it would lie
	// The caret in the window's coordinates, as if the line had not been moved.
	const float place = begin - whole.x + caret->Owner().LocalPosition().x;
	if (whole.width <= seen.width) moved.x = 0;
	else
	{
		// First the caret is brought inside the window with room beside it, then the line's ends
		// are held to the window's edges, which counts for more. In a window from 0 to 200, a line
		// of 300 with the caret at its end first moves to -112, then back to -100, so that it ends
		// at the edge.
		moved.x = std::clamp(moved.x, seen.x + CaretRoom - place, seen.Right() - CaretRoom - place);
		moved.x = std::clamp(moved.x, seen.Right() - begin - whole.width, seen.x - begin);
	}
	line->SetAnchoredPosition(moved);
}

}
