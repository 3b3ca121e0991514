#include "ButtonLook.h"
#include <engine/physics3d/Colliders3D.h>

namespace Radaz::UI::Components
{

REGISTER(ButtonLook)

namespace
{

constexpr float Socket = 16;       // that the face lies in, wider than it on both sides together
constexpr float SmallestTouch = 88;
constexpr float Gap = 0.3f;        // between icon and text, of the icon's size
const Color Night = Color::FromHex(0x1A0F3C);

}

void ButtonLook::OnStart()
{
	m_HasStarted = true;
	Show();
}

void ButtonLook::SetColor(const std::string& value)
{
	color = value;
	Show();
}

void ButtonLook::SetText(const std::string& value)
{
	text = value;
	Show();
}

void ButtonLook::SetIcon(const std::string& value)
{
	icon = value;
	Show();
}

void ButtonLook::Show()
{
	if (!m_HasStarted) return;
	m_Face->SetFaceColor(color);
	if (width > 0)
	{
		m_Face->SetSize({width, 0});
		auto& collider = Need<BoxCollider3D>();
		collider.SetSize({std::max(width + Socket, SmallestTouch), collider.Size().y, collider.Size().z});
	}
	const Color& print = color == "violet" ? Color::White : Night;
	m_Icon->Owner().SetActive(!icon.empty());
	if (!icon.empty()) m_Icon->SetCurrentSprite("icon-" + icon);
	m_Icon->SetColor(print);
	if (m_Text)
	{
		m_Text->text = text;
		m_Text->color = print;
	}
	Arrange();
}

// Icon and text side by side in the middle of the face.
void ButtonLook::Arrange()
{
	if (!m_Text) return;
	const float iconWidth = icon.empty() ? 0 : m_Icon->CurrentSpriteData()->Vertices.back().x * 2 * m_Icon->Owner().LocalScale().x;
	const float gap = icon.empty() || text.empty() ? 0 : Gap * iconWidth;
	const float textWidth = m_Text->MeshBounds().Size().x;
	const float whole = iconWidth + gap + textWidth;
	m_Icon->Owner().SetLocalPosition({(iconWidth - whole) / 2, 0, 0});
	m_Text->Owner().SetLocalPosition({(whole - textWidth) / 2, 0, 0});
}

}
