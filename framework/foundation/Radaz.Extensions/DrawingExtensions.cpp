/*
 * Works on copies of what meshes, renderers and textures hold and hands the result back whole.
 * Mirroring builds a second mesh, a renderer's materials are read, changed and set again in one
 * go, and a texture is read into a picture from which its colours or a file are made. The list of
 * colours is derived from the set of packed numbers, so both agree on what counts as one colour.
 */
#include "DrawingExtensions.h"
#include <Radaz.Types/Errors.h>
#include <engine/files/FileAccess.h>

namespace Radaz::Extensions
{

// Mirrors the channels from startChannel to endChannel, both included: x = 0.25 becomes 0.75. A
// start after the end passes the checks and gives an unchanged copy.
Mesh* MeshExtensions::MirrorU(const Mesh& self, int startChannel, int endChannel)
{
	// Both checks come before the copy is made, so an error leaves no mesh behind.
	if (startChannel < 0 || startChannel >= Mesh::Channels) throw ArgumentOutOfRangeError("startChannel");
	if (endChannel < 0 || endChannel >= Mesh::Channels) throw ArgumentOutOfRangeError("endChannel");
	Mesh* copy = self.Copied();
	for (int channel = startChannel; channel <= endChannel; ++channel)
	{
		std::vector<glm::vec4> places = copy->Places(channel);
		for (glm::vec4& place : places) place.x = 1 - place.x;
		copy->SetPlaces(std::move(places), channel);
	}
	return copy;
}

void RendererExtensions::AddSharedMaterials(Renderer& self, const std::vector<Ref<Material>>& materials)
{
	auto all = self.SharedMaterials();
	// The search goes through the growing list, so a material given twice is still added once.
	for (const Ref<Material>& material : materials) if (std::find(all.begin(), all.end(), material) == all.end()) all.push_back(material);
	self.SetSharedMaterials(std::move(all));
}

void RendererExtensions::RemoveSharedMaterials(Renderer& self, const std::vector<Ref<Material>>& materials)
{
	auto all = self.SharedMaterials();
	// Each entry takes away one occurrence, the first. A material that the renderer has twice must
	// be given twice to be gone.
	for (const Ref<Material>& material : materials)
		if (const auto found = std::find(all.begin(), all.end(), material); found != all.end()) all.erase(found);
	self.SetSharedMaterials(std::move(all));
}

std::set<uint32_t> Texture2DExtensions::GetPalette32(const Texture& self)
{
	const Picture picture = self.Read();
	std::set<uint32_t> colors;
	for (size_t i = 0; i < picture.pixels.size(); i += 4)
		colors.insert(uint32_t(picture.pixels[i]) << 24 | picture.pixels[i + 1] << 16 | picture.pixels[i + 2] << 8 | picture.pixels[i + 3]);
	return colors;
}

std::vector<Color> Texture2DExtensions::GetPalette(const Texture& self)
{
	std::vector<Color> colors;
	// 0xFF000080 is split into the colour 0xFF0000 and the alpha 128 / 255, about 0.5.
	for (const uint32_t color : GetPalette32(self)) colors.push_back(Color::FromHex(color >> 8, float(color & 0xFF) / 255));
	return colors;
}

void Texture2DExtensions::WriteFile(const Texture& self, const std::filesystem::path& path,
	const std::function<std::vector<uint8_t>(const Picture&)>& encoder)
{
	if (path.empty()) throw ArgumentNullError("path");
	if (!encoder) throw ArgumentNullError("encoder");
	const std::vector<uint8_t> bytes = encoder(self.Read());
	if (!bytes.empty()) Engine::WriteFile(path, {reinterpret_cast<const char*>(bytes.data()), bytes.size()});
}

}
