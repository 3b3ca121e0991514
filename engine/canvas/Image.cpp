#include "Image.h"
#include <engine/core/PerRun.h>

namespace Engine
{

REGISTER(Image)

namespace
{

PerRun<Ref<Material>> s_PlainMaterial; // of areas without a picture

// Where a point of the drawing lies on one axis when it is pulled: its corners move apart, and all beyond them with them.
float Pulled(float point, float drawnFrom, float drawn, float from, float length, float corners)
{
	const float part = (point - drawnFrom) / drawn;
	if (corners == 0 || length < corners) return from + part * length;
	return part < 0.5f ? from + part * drawn : from + length - (1 - part) * drawn;
}

}

void Image::SetSprite(Engine::Sprite* value)
{
	if (sprite == value) return;
	sprite = value;
	MarkMeshAndLayout();
}

void Image::SetOverride(Engine::Sprite* value)
{
	if (m_Override == value) return;
	m_Override = value;
	MarkMesh();
}

void Image::SetKeepsAspect(bool value)
{
	keepsAspect = value;
	MarkMesh();
}

LayoutSize Image::NaturalSize(int axis) const
{
	if (!sprite) return {};
	const float drawn = sprite->GetMesh()->GetBounds().Size()[axis];
	const float corners = sprite->Borders()[axis * 2] + sprite->Borders()[axis * 2 + 1];
	return {corners > 0 ? corners : drawn * drawnScale, drawn * drawnScale, 0};
}

Material* Image::UsualMaterial() const
{
	if (const Engine::Sprite* picture = Picture()) return picture->GetMaterial();
	if (!*s_PlainMaterial) *s_PlainMaterial = Material::New();
	return *s_PlainMaterial;
}

// In which part of its rectangle the sprite is seen.
Rectangle Image::Shown(glm::vec2 drawn) const
{
	const Rectangle whole = Rect().Rect();
	if (!keepsAspect || drawn.x <= 0 || drawn.y <= 0) return whole;
	const glm::vec2 size = drawn * std::min(whole.width / drawn.x, whole.height / drawn.y);
	const glm::vec2 corner = whole.Centre() - size / 2.f;
	return {corner.x, corner.y, size.x, size.y};
}

void Image::Write(Mesh& mesh) const
{
	const Mesh::Lists lists = mesh.Rewrite();
	const Engine::Sprite* picture = Picture();
	if (!picture)
	{
		const Rectangle whole = Rect().Rect();
		lists.points = {{whole.x, whole.y, 0}, {whole.x, whole.Top(), 0}, {whole.Right(), whole.Top(), 0}, {whole.Right(), whole.y, 0}};
		lists.triangles = {0, 1, 2, 0, 2, 3};
		return;
	}
	const Mesh& drawing = *picture->GetMesh();
	const Bounds& bounds = drawing.GetBounds();
	const Rectangle shown = Shown(bounds.Size());
	const glm::vec4& borders = picture->Borders();
	for (const glm::vec3& point : drawing.Points())
		lists.points.emplace_back(Pulled(point.x, bounds.min.x, bounds.Size().x, shown.x, shown.width, keepsAspect ? 0 : borders.x + borders.y),
			Pulled(point.y, bounds.min.y, bounds.Size().y, shown.y, shown.height, keepsAspect ? 0 : borders.z + borders.w), point.z);
	lists.triangles = drawing.Triangles();
	lists.places = drawing.Places();
	lists.colors = drawing.Colors();
	mesh.SetSolidTriangles(drawing.SolidTriangles());
}

}
