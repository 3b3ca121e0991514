/*
 * Keeps a choice's sprite, tick, text colour and spring in step with its toggle.
 */
#include "ChoiceLook.h"
#include <Radaz.Colors/Palette.h>

namespace Radaz::UI
{

REGISTER(ChoiceLook)

void ChoiceLook::OnWake()
{
	constexpr float Edge = 8;
	m_Spring.Hold(&m_Face->Owner(), m_Print, Edge);
	m_Toggle->StateChanged.Add(this, &ChoiceLook::OnStateChanged);
	m_Toggle->Changed.Add(this, &ChoiceLook::OnChanged);
	// Changed tells only of later changes, so the first look is set here.
	OnChanged(m_Toggle->IsOn());
}

void ChoiceLook::OnChanged(bool isOn)
{
	m_Face->SetSprite(&Resources::Need<Sprite>(isOn ? "ui/choice-on" : "ui/choice-off"));
	m_Tick->SetActive(isOn);
	m_Text->SetColor(isOn ? Colors::Palette::Night : Color::White);
}

void ChoiceLook::OnStateChanged(Selectable::State state)
{
	// Leaving Pressed while still held means the finger slid off: Rise(false), without the bounce.
	if (state == Selectable::State::Pressed) m_Spring.Sink();
	else m_Spring.Rise(!m_Toggle->IsHeld());
}

}
