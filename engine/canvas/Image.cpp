/*
 * Writes a sprite's drawing into the mesh of a rectangle: pulled to its size, fitted into it with
 * its aspect kept, or repeated as tiles. Setters mark the mesh, and the layout too where
 * NaturalSize depends on the value. Write then takes the override before the sprite, fills the
 * lists through WritePulled or WriteTiles, and lets KeepFilled cut them last, so that a partial
 * fill works the same for pictures, tiles and plain areas.
 */
#include "Image.h"
#include "ShapeCutter.h"
#include <engine/core/PerRun.h>

namespace Engine
{

REGISTER(Image)

namespace
{

constexpr float MostTiles = 10'000; // else it is pulled as a whole

PerRun<Ref<Material>> s_PlainMaterial; // of areas without a picture

// Where a point of the drawing lies on one axis when it is pulled: its corners move apart, and all beyond them with them.
float Pulled(float point, float drawnFrom, float drawn, float from, float length, float corners)
{
	const float part = (point - drawnFrom) / drawn;
	// Without corners, or with too little room for them, the drawing is scaled evenly. Otherwise
	// each half keeps its distance to its own end: a drawing of 100 pulled to 300 puts point 10 at
	// 10 and point 90 at 300 - 0.1 * 100 = 290, and what spans the middle gets longer.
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
	// NaturalSize asks the sprite and not the override, so another state is drawn without a new
	// layout.
	if (m_Override == value) return;
	m_Override = value;
	MarkMesh();
}

void Image::SetKeepsAspect(bool value)
{
	keepsAspect = value;
	MarkMeshAndLayout();
}

void Image::SetTiled(bool value)
{
	isTiled = value;
	MarkMesh();
}

void Image::SetFill(Fill value)
{
	fill = value;
	MarkMesh();
}

void Image::SetAmount(float value)
{
	if (amount == value) return;
	amount = value;
	MarkMesh();
}

LayoutSize Image::NaturalSize(int axis) const
{
	if (!sprite) return {};
	const glm::vec2 size = sprite->GetMesh()->GetBounds().Size();
	if (keepsAspect) // it may get narrower than it is drawn, and lower with that
	{
		// The height follows the width that axis 0 has already been given: a drawing of 200 by 100
		// in a width of 100 wants a height of 50, though it was drawn 100 high. The minimum width
		// of 0 is what lets it get that narrow.
		const float wanted = axis == 0 ? size.x * drawnScale : std::min(size.y * drawnScale, Rect().Size().x * size.y / size.x);
		return {axis == 0 ? 0 : wanted, wanted, 0};
	}
	const float drawn = size[axis];
	const float corners = sprite->Borders()[axis * 2] + sprite->Borders()[axis * 2 + 1];
	// With borders it can shrink until just its corners are left; without them its drawn size is
	// also its minimum.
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
	Mesh::Lists shape = mesh.Rewrite();
	if (const Engine::Sprite* picture = Picture())
	{
		const Mesh& drawing = *picture->GetMesh();
		const Rectangle whole = Rect().Rect();
		const glm::vec2 tile = glm::vec2(drawing.GetBounds().Size()) * drawnScale;
		// Compares areas to estimate the number of tiles before any is written. A tile without
		// area fails this test too and is pulled, since the loops in WriteTiles would not advance
		// by a step of 0.
		if (isTiled && whole.width * whole.height < MostTiles * tile.x * tile.y) WriteTiles(drawing, shape);
		else WritePulled(drawing, shape);
		// This describes the drawing's own triangles, so it holds just where they were copied
		// unchanged, not where tiles repeat them or a fill cuts them.
		if (!isTiled && fill == Fill::All) mesh.SetSolidTriangles(drawing.SolidTriangles());
	}
	else
	{
		const Rectangle whole = Rect().Rect();
		shape.points = {{whole.x, whole.y, 0}, {whole.x, whole.Top(), 0}, {whole.Right(), whole.Top(), 0}, {whole.Right(), whole.y, 0}};
		shape.triangles = {0, 1, 2, 0, 2, 3};
	}
	if (fill != Fill::All) KeepFilled(shape);
}

void Image::WritePulled(const Mesh& drawing, Mesh::Lists& to) const
{
	const Bounds& bounds = drawing.GetBounds();
	const Rectangle shown = Shown(bounds.Size());
	const glm::vec4& borders = Picture()->Borders();
	// With the aspect kept, Shown has already scaled both axes alike, so the corners are passed as
	// 0 and shrink or grow with the rest.
	for (const glm::vec3& point : drawing.Points())
		to.points.emplace_back(Pulled(point.x, bounds.min.x, bounds.Size().x, shown.x, shown.width, keepsAspect ? 0 : borders.x + borders.y),
			Pulled(point.y, bounds.min.y, bounds.Size().y, shown.y, shown.height, keepsAspect ? 0 : borders.z + borders.w), point.z);
	to.triangles = drawing.Triangles();
	to.places = drawing.Places();
	to.colors = drawing.Colors();
}

void Image::WriteTiles(const Mesh& drawing, Mesh::Lists& to) const
{
	const Rectangle whole = Rect().Rect();
	const Bounds& bounds = drawing.GetBounds();
	const glm::vec2 size = glm::vec2(bounds.Size()) * drawnScale;
	for (float top = whole.Top(); top > whole.y; top -= size.y)
		for (float left = whole.x; left < whole.Right(); left += size.x)
		{
			// The drawing's triangles count its points from 0, so each tile shifts them by the
			// points written before it.
			const auto first = uint32_t(to.points.size());
			for (const glm::vec3& point : drawing.Points())
				to.points.emplace_back(left + (point.x - bounds.min.x) * drawnScale, top - (bounds.max.y - point.y) * drawnScale, 0);
			for (const uint32_t point : drawing.Triangles()) to.triangles.push_back(first + point);
			to.places.insert(to.places.end(), drawing.Places().begin(), drawing.Places().end());
			to.colors.insert(to.colors.end(), drawing.Colors().begin(), drawing.Colors().end());
		}
	// Tiles start at the upper left corner and may stick out at the right and the bottom, so those
	// are the two edges to cut.
	ShapeCutter(to).Keep({{{-1, 0}, -whole.Right()}, {{0, 1}, whole.y}});
}

void Image::KeepFilled(Mesh::Lists& shape) const
{
	const Rectangle whole = Rect().Rect();
	// SetAmount stores what it gets, so the range is kept here.
	const float part = std::clamp(amount, 0.f, 1.f);
	ShapeCutter cutter(shape);
	switch (fill)
	{
		// An edge is a direction and the least distance along it that stays. Facing left, both are
		// negative: from 0 to 200 with a part of 0.25, x stays up to 50.
		case Fill::FromLeft: return cutter.Keep({{{-1, 0}, -(whole.x + whole.width * part)}});
		case Fill::FromRight: return cutter.Keep({{{1, 0}, whole.Right() - whole.width * part}});
		case Fill::FromBottom: return cutter.Keep({{{0, -1}, -(whole.y + whole.height * part)}});
		case Fill::FromTop: return cutter.Keep({{{0, 1}, whole.Top() - whole.height * part}});
		// Just the two round fills get here, as Write doesn't call this for Fill::All.
		default: return cutter.KeepSector(whole.Centre(), part, fill == Fill::Clockwise);
	}
}

}
