/*
 * Draws a button from its form, colour and state, and lets its spring follow the state of the
 * control. Show renews everything, while a change of state renews only what depends on it. Face
 * and control must be set; icon and text may be missing.
 */
#include "PillLook.h"
#include <fmt/format.h>

namespace Radaz::UI
{

REGISTER(PillLook)

void PillLook::OnWake()
{
	m_Spring.Hold(&m_Face->Owner(), m_Print, edge);
	m_Control->StateChanged.Add(this, &PillLook::ShowState);
	Show();
}

void PillLook::Show()
{
	if (m_Icon) ShowIcon();
	if (m_Text)
	{
		if (key.empty()) m_Text->SetValue(text);
		m_Text->SetLocalizationKey(key);
		m_Text->SetColor(PrintColor());
	}
	m_Face->SetSprite(FaceNow());
}

void PillLook::ShowIcon()
{
	const std::string& shown = m_State == Selectable::State::Pressed && !pressedIcon.empty() ? pressedIcon : icon;
	m_Icon->Owner().SetActive(!shown.empty());
	if (!shown.empty()) m_Icon->SetSprite(&Resources::Need<Sprite>("ui/icon-" + shown));
	m_Icon->SetColor(PrintColor());
}

void PillLook::SetPressedIcon(const std::string& name)
{
	pressedIcon = name;
	Show();
}

Sprite* PillLook::FaceNow() const
{
	if (m_State == Selectable::State::Disabled) return &Resources::Need<Sprite>(form + "-disabled");
	// The form grownups/pill in amber gives grownups/pill-amber-down while pressed. Disabled
	// buttons share one drawing for all colours.
	return &Resources::Need<Sprite>(fmt::format("{}-{}-{}", form, color, m_State == Selectable::State::Pressed ? "down" : "up"));
}

void PillLook::ShowState(Selectable::State state)
{
	using State = Selectable::State;
	// The state before is needed below: leaving Pressed lets the face rise, while leaving Disabled
	// only puts it to rest.
	const State before = std::exchange(m_State, state);
	m_Face->SetSprite(FaceNow());
	if (m_Icon && !pressedIcon.empty()) ShowIcon();
	if (state == State::Pressed) m_Spring.Sink();
	else if (state == State::Disabled) m_Spring.Sleep();
	else if (before == State::Pressed) m_Spring.Rise(!m_Control->IsHeld());
	else if (before == State::Disabled) m_Spring.Rest();
}

}
