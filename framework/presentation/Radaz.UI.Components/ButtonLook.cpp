#include "ButtonLook.h"
#include <Radaz.Sprites/SpriteData.h>
#include <engine/physics3d/Colliders3D.h>
#include <algorithm>
#include <ranges>

namespace Radaz::UI::Components
{

REGISTER(ButtonLook)

namespace
{

constexpr float Socket = 16;       // that the face lies in, wider than it on both sides together
constexpr float SmallestTouch = 88;
constexpr float Gap = 0.26f;       // between icon and text, of the letters' size
constexpr float Margin = 0.23f;    // beside them, of the height: the face is round there
constexpr float MarginOfRound = 0.13f; // beside something that is as round

}

void ButtonLook::OnStart()
{
	m_HasStarted = true;
	if (m_Text) m_Text->OnTextRefreshed.Add(this, &ButtonLook::Arrange);
	Show();
}

void ButtonLook::SetWidth(float value)
{
	width = value;
	Show();
}

void ButtonLook::SetWidthBeside(float value)
{
	widthBeside = value;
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
	m_Icon->Owner().SetActive(!icon.empty());
	if (!icon.empty()) m_Icon->SetCurrentSprite("icon-" + icon);
	m_Icon->SetColor(PrintColor());
	if (m_Text) ShowText();
}

void ButtonLook::ShowText()
{
	auto& mesh = m_Text->Need<TextMesh>();
	mesh.color = PrintColor();
	const auto& face = m_Face->CurrentSpriteData()->Vertices;
	const float margin = widthBeside > 0 ? MarginOfRound : Margin;
	const float room = width - 2 * margin * (face.front().y - face.back().y) - InkOfIcon().width - GapBeforeText() - RoomBeside();
	if (width > 0) m_Text->Box = {std::max(room, mesh.fontSize), 2 * mesh.fontSize};
	m_Text->DefaultText = text;
	m_Text->LocalizedKey = key;
	if (key.empty()) m_Text->UpdateText(text);
	else m_Text->RefreshText();
	m_Text->ForceRefresh(); // the same words may have less room
	Arrange();
}

ButtonLook::Ink ButtonLook::InkOfIcon() const
{
	if (icon.empty()) return {0, 0};
	const auto [left, right] = std::ranges::minmax(m_Icon->CurrentSpriteData()->Vertices | std::views::transform([](const auto& point) { return point.x; }));
	const float scale = m_Icon->Owner().LocalScale().x;
	return {(right + left) / 2 * scale, (right - left) * scale};
}

float ButtonLook::GapBeforeText() const { return icon.empty() || (text.empty() && key.empty()) ? 0 : Gap * m_Text->Need<TextMesh>().fontSize; }

float ButtonLook::RoomBeside() const { return widthBeside > 0 ? widthBeside + Gap * m_Text->Need<TextMesh>().fontSize : 0; }

// Icon, text and what stands beside it, in the middle of the face.
void ButtonLook::Arrange()
{
	const Ink ink = InkOfIcon();
	const float textWidth = m_Text->Need<TextMesh>().MeshBounds().Size().x;
	const float beforeText = ink.width + GapBeforeText(), whole = beforeText + textWidth + RoomBeside();
	m_Icon->Owner().SetLocalPosition({(ink.width - whole) / 2 - ink.middle, 0, 0});
	m_Text->Owner().SetLocalPosition({beforeText + (textWidth - whole) / 2, 0, 0});
	if (beside && widthBeside > 0) beside->SetLocalPosition({(whole - widthBeside) / 2, beside->LocalPosition().y, 0});
}

}
