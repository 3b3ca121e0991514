/*
 * Draws a texture, or a part of it, as two triangles over the element's rectangle, and asks the
 * layout for as much room as that part has pixels.
 */
#include "RawImage.h"

namespace Engine
{

REGISTER(RawImage)

void RawImage::SetTexture(Engine::Texture* value)
{
	if (texture == value) return;
	texture = value;
	MarkMeshAndLayout();
}

LayoutSize RawImage::NaturalSize(int axis) const
{
	if (!texture) return {};
	// The last two numbers of part are shares of width and height: of a texture 400 wide, "0 0 0.5
	// 1" wants 200.
	const float drawn = float(axis == 0 ? texture->Width() : texture->Height()) * part[axis + 2];
	return {drawn, drawn, 0};
}

Material* RawImage::UsualMaterial() const
{
	// SetTexture leaves the old material in place, so a changed texture is noticed here.
	if (!m_Material || m_Material->GetTexture() != texture) m_Material = Material::New(nullptr, texture);
	return m_Material;
}

void RawImage::Write(Mesh& mesh) const
{
	const Mesh::Lists lists = mesh.Rewrite();
	const Rectangle whole = Rect().Rect();
	lists.points = {{whole.x, whole.y, 0}, {whole.x, whole.Top(), 0}, {whole.Right(), whole.Top(), 0}, {whole.Right(), whole.y, 0}};
	lists.places = {{part.x, part.y, 0, 0}, {part.x, part.y + part.w, 0, 0}, {part.x + part.z, part.y + part.w, 0, 0}, {part.x + part.z, part.y, 0, 0}};
	lists.triangles = {0, 1, 2, 0, 2, 3};
}

}
