/*
 * Keeps a mesh and brings it up to date when the renderer asks for it. Changes only leave marks:
 * m_IsStale for the shape, m_HasNewColor for the colour. MeshToDraw then either has WriteAnew make
 * everything or lets ShowColor change the colours alone. The colours from Write stay in m_Colors,
 * so colour and tint start from the same ones each time.
 */
#include "Graphic.h"
#include "Mask.h"
#include <engine/animation/Tween.h>

namespace Engine
{

RectTransform& Graphic::Rect() const
{
	if (!m_Rect) m_Rect = &Need<RectTransform>();
	return *m_Rect;
}

void Graphic::AddNeeded()
{
	if (!Get<RectTransform>()) Add<RectTransform>();
}

void Graphic::EnterWorld()
{
	Renderer::EnterWorld();
	Rect().Join<Graphic>(*this);
}

void Graphic::LeaveWorld()
{
	Rect().Leave<Graphic>(*this);
	Renderer::LeaveWorld();
}

// ---- colours ----

void Graphic::SetColor(const Color& value)
{
	if (color == value) return;
	color = value;
	m_HasNewColor = true;
}

void Graphic::SetTint(const Color& value)
{
	// The mesh's address is the name of this graphic's fade. An old fade would otherwise write
	// over the new tint.
	Tweens::Kill(&m_Mesh);
	m_Tint = value;
	m_HasNewColor = true;
}

void Graphic::FadeTint(const Color& to, float seconds, bool isRealTime, bool withAlpha)
{
	const Color target = withAlpha ? to : to.WithAlpha(m_Tint.a);
	if (seconds <= 0) return SetTint(target);
	// Before the comparison: a running fade may be just at the target and on its way elsewhere.
	Tweens::Kill(&m_Mesh);
	if (m_Tint == target) return;
	Tween fade = Tween::Run(this, m_Tint, target, seconds, [this](const Color& tint)
	{
		// Not through SetTint, which would kill this very fade.
		m_Tint = tint;
		m_HasNewColor = true;
	});
	fade.Ease(Ease::Linear).Id(&m_Mesh);
	if (isRealTime) fade.RealTime();
}

void Graphic::ShowColor()
{
	const Color shown = color * m_Tint;
	if (m_Colors.empty()) m_Mesh.SetColor(shown);
	else
	{
		// From the written colours, not from the mesh's, or each change would darken the last
		// result.
		std::vector<Color> colors = m_Colors;
		for (Color& each : colors) each = each * shown;
		m_Mesh.SetColors(std::move(colors));
	}
	m_HasNewColor = false;
}

// ---- the mesh ----

void Graphic::MarkMeshAndLayout()
{
	MarkMesh();
	if (m_Rect) m_Rect->MarkForLayout();
}

// Of a long list only the rows in sight, and a few on either side of them, need a picture.
bool Graphic::IsFarFromSight() const
{
	if (!SeenIn()) return false;
	const Rectangle &seen = *SeenIn(), own = Rect().Rect();
	const Bounds bounds = Bounds{{own.x, own.y, 0}, {own.Right(), own.Top(), 0}}.Moved(Owner().WorldMatrix());
	// One more window on each side counts as near: with a window from 0 to 400, a row is left out
	// once its lower edge is above 800.
	return bounds.min.x > seen.Right() + seen.width || bounds.max.x < seen.x - seen.width || bounds.min.y > seen.Top() + seen.height || bounds.max.y < seen.y - seen.height;
}

// Renderers are asked as const; what they make from their fields is no part of what they are.
const Mesh* Graphic::MeshToDraw() const
{
	// The marks stay, so it is written when it comes nearer.
	if (IsFarFromSight()) return nullptr;
	auto& self = const_cast<Graphic&>(*this);
	const glm::vec4 writtenIn(Rect().Size(), Rect().Pivot());
	// Size and pivot are compared here, so a changed rectangle needs no mark. WriteAnew does the
	// colours as well.
	if (m_IsStale || m_WrittenIn != writtenIn || m_WrittenVersion != SourceVersion()) self.WriteAnew();
	else if (m_HasNewColor) self.ShowColor();
	return &m_Mesh;
}

void Graphic::WriteAnew()
{
	m_IsStale = false;
	m_WrittenIn = glm::vec4(Rect().Size(), Rect().Pivot());
	m_WrittenVersion = SourceVersion();
	UseUsualMaterial();
	m_Mesh.Clear();
	Write(m_Mesh);
	m_Colors = m_Mesh.Colors();
	// Written colours under plain white are right already.
	if (m_Colors.empty() || color * m_Tint != Color::White) ShowColor();
	m_HasNewColor = false;
}

void Graphic::UseUsualMaterial()
{
	Material* usual = Mask::Masked(*this, UsualMaterial());
	Material* shown = SharedMaterial();
	// Compared with the usual material of last time, so this must come before that is replaced.
	const bool isOwnIdea = shown && shown != m_UsualMaterial;
	m_UsualMaterial = usual;
	if (!usual || shown == usual) return;
	if (!isOwnIdea) SetSharedMaterial(usual);
	else if (shown->GetTexture() != usual->GetTexture()) OwnMaterial()->SetMainTexture(usual->GetTexture()); // others may show another page with it
}

}
