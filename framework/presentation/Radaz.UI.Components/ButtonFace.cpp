/*
 * Turns the state that a button names into a sprite name and a movement of the spring. On waking
 * it takes form, colour and state out of the current sprite's name; later changes put the name
 * together again from these three parts.
 */
#include "ButtonFace.h"

namespace Radaz::UI::Components
{

REGISTER(ButtonFace)

void ButtonFace::OnWake()
{
	Plate::OnWake();
	const std::string& sprite = CurrentSprite();
	// Read from the end, because the form may hold hyphens itself: "ui/pill-m-pink-up" gives
	// "ui/pill-m", "pink" and "up". The name needs at least these two hyphens.
	const size_t state = sprite.rfind('-'), color = sprite.rfind('-', state - 1);
	m_Form = sprite.substr(0, color);
	m_FaceColor = sprite.substr(color + 1, state - color - 1);
	m_State = sprite.substr(state + 1);
	m_Spring.Hold(&Owner(), m_Print, m_Edge);
}

void ButtonFace::SetFaceColor(const std::string& color)
{
	m_FaceColor = color;
	ShowState();
}

void ButtonFace::SetForm(const std::string& form, const std::string& color)
{
	m_Form = form;
	SetFaceColor(color);
}

// The disabled sprite has no colour in its name, but m_FaceColor is kept for when the button is
// enabled again.
void ButtonFace::ShowState() { SetCurrentSprite(m_State == "disabled" ? m_Form + "-disabled" : m_Form + "-" + m_FaceColor + "-" + m_State); }

void ButtonFace::SwitchSprite(const std::string& state)
{
	if (state == m_State) return;
	// Noted before m_State is overwritten, since only a face that was down rises; others go
	// straight to rest.
	const bool wasDown = m_State == "down";
	m_State = state;
	ShowState();
	if (state == "down") return m_Spring.Sink();
	if (state == "disabled") return m_Spring.Sleep();
	if (!wasDown) return m_Spring.Rest();

	using Moment = TouchInput::Components::ButtonComponentState;
	const UIButton* button = Owner().GetAbove<UIButton>();
	const Moment moment = button ? button->ButtonComponentState() : Moment::ButtonIdle;
	// False just after a release or a cancelled press, true in other moments, also without a
	// button above.
	m_Spring.Rise(moment != Moment::ButtonUp && moment != Moment::ButtonCancel);
}

}
