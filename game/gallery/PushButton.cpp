/*
 * Shows its state by putting the sprite's name together anew from form, color and state. OnPress
 * lowers the children by m_Depth and OnLetGo raises them by as much, so the two have to come in
 * pairs.
 */
#include "PushButton.h"

namespace RadazTrovapark::Gallery
{

REGISTER(PushButton)

void PushButton::OnWake()
{
	m_Face = &Need<Radaz::Sprites::RadazSprite>();
	const std::string& sprite = m_Face->CurrentSprite();
	// Searched from the end, since the form may hold dashes itself: ui/round-m-pink-up gives
	// ui/round-m, pink and up.
	const size_t state = sprite.rfind('-'), color = sprite.rfind('-', state - 1);
	m_Form = sprite.substr(0, color);
	m_Color = sprite.substr(color + 1, state - color - 1);
	m_State = sprite.substr(state + 1);
}

void PushButton::Show() { m_Face->SetCurrentSprite(m_Form + "-" + m_Color + "-" + m_State); }

void PushButton::SetColor(std::string_view color)
{
	m_Color = color;
	Show();
}

void PushButton::OnPress()
{
	Touchable::OnPress();
	m_State = "down";
	Show();
	for (SceneObject* printed : Owner().Children()) printed->SetLocalPosition(printed->LocalPosition() - glm::vec3(0, m_Depth, 0));
}

void PushButton::OnLetGo()
{
	m_State = "up";
	Show();
	for (SceneObject* printed : Owner().Children()) printed->SetLocalPosition(printed->LocalPosition() + glm::vec3(0, m_Depth, 0));
}

}
