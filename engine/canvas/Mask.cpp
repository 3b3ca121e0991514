/*
 * Gives graphics below a mask a copy of their material that also knows the mask's picture and
 * where it lies. Masked hands out these copies and keeps one for each plain material, so that
 * graphics with the same material go on sharing one. Once a frame FollowAll compares each mask's
 * look with the last one and writes changes into the copies. The graphics themselves are told when
 * a mask comes or goes, or its picture does, as they then need another material.
 */
#include "Mask.h"
#include "Image.h"
#include <algorithm>
#include <engine/core/FrameLoop.h>
#include <engine/core/PerRun.h>

namespace Engine
{

REGISTER(Mask)

namespace
{

PerRun<std::vector<Mask*>> s_Masks;

const LoadHook s_MaskHook(LoadPoint::BeforeFirstScene, [] { FrameLoop::Add<Mask>(FramePhase::Drawing, [] { Mask::FollowAll(); }); }); // after the layout

}

void Mask::EnterWorld()
{
	RectMask::EnterWorld();
	s_Masks->push_back(this);
	ShowAnewBelow();
}

void Mask::LeaveWorld()
{
	std::erase(*s_Masks, this);
	RectMask::LeaveWorld();
	ShowAnewBelow();
}

void Mask::ShowAnewBelow() const
{
	for (Graphic* graphic : Owner().GetAllBelow<Graphic>(true)) graphic->OnFieldsAnimated();
}

Material* Mask::Masked(const Graphic& graphic, Material* plain)
{
	// Other shaders keep their material, since the copy replaces the shader and would lose what
	// theirs does.
	if (s_Masks->empty() || !plain || plain->Shader() != Shader::Sprite()) return plain;
	// The search starts at the parent, so a mask's own graphic isn't masked by it.
	const SceneObject* above = graphic.Owner().Parent();
	auto* mask = above ? above->GetAbove<Mask>() : nullptr;
	// Until Follow has found a picture the graphics stay plain; it calls them again when there is
	// one.
	if (!mask || !mask->IsActiveAndEnabled() || !mask->m_Look.texture) return plain;
	auto& variants = mask->m_Variants;
	const auto found = std::ranges::find_if(variants, [&](const Variant& each) { return each.plain == plain; });
	if (found != variants.end()) return found->masked;
	// Copies whose plain material is gone are dropped when a new one is needed, so the list
	// doesn't grow without end.
	std::erase_if(variants, [](const Variant& each) { return !each.plain; });
	Material* masked = Material::New(*plain);
	masked->SetShader(Shader::Find("Masked"));
	mask->Show(*masked);
	variants.push_back({plain, masked});
	return masked;
}

void Mask::FollowAll()
{
	for (Mask* mask : *s_Masks) mask->Follow();
}

void Mask::Follow()
{
	const Look look = FindLook();
	if (look == m_Look) return;
	const bool hadPicture = m_Look.texture;
	m_Look = look;
	// The copies are shared, so a mask that moves is followed by changing them in place, without
	// asking the graphics.
	for (const Variant& each : m_Variants) Show(*each.masked);
	if (hadPicture != bool(look.texture)) ShowAnewBelow();
}

void Mask::Show(Material& masked) const
{
	masked.SetTexture("_MaskTex", m_Look.texture);
	masked.SetVector("_MaskArea", m_Look.area);
	masked.SetVector("_MaskEdges", m_Look.edges);
	masked.SetVector("_MaskPlace", m_Look.place);
}

Mask::Look Mask::FindLook()
{
	const auto* image = Get<Image>();
	const Sprite* sprite = image ? image->GetSprite() : nullptr;
	if (!sprite || !sprite->GetTexture()) return {};
	const Rectangle area = WorldPart();
	Look look{sprite->GetTexture(), {area.x, area.y, area.width, area.height}, {}, PlaceOf(*sprite->GetMesh())};
	const float scale = Owner().WorldScale().x;
	for (int axis = 0; axis < 2; ++axis)
	{
		const float length = look.area[axis + 2];
		// Borders come as left, right, top, bottom, but the vertical axis runs upwards, so its low
		// end is the last of them.
		float low = sprite->Borders()[axis == 0 ? 0 : 3] * scale, high = sprite->Borders()[axis == 0 ? 1 : 2] * scale;
		// Without borders the edges meet in the middle, and the picture is stretched as a whole.
		if (low + high == 0) low = high = length / 2;
		// Borders that are too long for the area shrink in proportion: 80 and 80 in a length of
		// 100 are multiplied by 0.625 and become 50 each. The 0.001 avoids a division by 0.
		const float squeezed = std::min(1.f, length / std::max(low + high, 0.001f));
		look.edges[axis * 2] = low * squeezed;
		look.edges[axis * 2 + 1] = high * squeezed;
	}
	return look;
}

// It is the same until another picture comes, or the window changes.
const glm::vec4& Mask::PlaceOf(const Mesh& drawing)
{
	// Comparing the version too matters because the same mesh can be written anew with other
	// places in its texture.
	if (m_Drawing == &drawing && m_DrawingVersion == drawing.Version()) return m_DrawingPlace;
	m_Drawing = &drawing;
	m_DrawingVersion = drawing.Version();
	const Bounds& bounds = drawing.GetBounds();
	m_DrawingPlace = {};
	for (size_t i = 0; i < drawing.Points().size(); ++i)
	{
		const glm::vec2 point(drawing.Points()[i]), place(drawing.Places()[i]);
		for (int axis = 0; axis < 2; ++axis)
		{
			// Finds where the drawing's outermost points lie in the texture: low ends go to the
			// first two numbers, high ends to the last two. The exact comparison needs bounds that
			// hold the points' own values.
			if (point[axis] == bounds.min[axis]) m_DrawingPlace[axis] = place[axis];
			if (point[axis] == bounds.max[axis]) m_DrawingPlace[axis + 2] = place[axis];
		}
	}
	return m_DrawingPlace;
}

}
