/*
 * Small helpers over the engine's drawing types, from colours and cameras to meshes and textures.
 * Most are a short formula or a call passed on to the engine object, and the longer ones have
 * their bodies in the source file. They keep no state of their own, so no order of calls is
 * needed. The colour helpers return a new value, while the setters change the object they are
 * given.
 */
#pragma once
#include <engine/drawing/Camera.h>
#include <engine/drawing/Picture.h>
#include <engine/drawing/Renderer.h>
#include <engine/drawing/Sprite.h>
#include <functional>
#include <set>

namespace Radaz::Extensions
{

class ColorExtensions
{
public:
	// 0.2 becomes 0.8. Nothing is clamped, so a channel above 1 turns negative.
	static Color Invert(const Color& self, bool includeAlpha) { return {1 - self.r, 1 - self.g, 1 - self.b, includeAlpha ? 1 - self.a : self.a}; }
	// (1, 0.5, 0, 0.5) becomes (0.5, 0.25, 0, 0.5). The alpha stays, so a second call would darken
	// the colour again.
	static Color Premultiply(const Color& self) { return {self.r * self.a, self.g * self.a, self.b * self.a, self.a}; }
};

class Color32Extensions
{
public:
	static glm::u8vec4 Invert(glm::u8vec4 self, bool includeAlpha)
	{
		// The same as for Color, but on whole numbers from 0 to 255: 200 becomes 55.
		return {255 - self.r, 255 - self.g, 255 - self.b, includeAlpha ? 255 - self.a : self.a};
	}
};

// Places on the screen, whatever texture the camera draws into.
class CameraExtensions
{
public:
	static Rectangle GetPixelRectInvariant(const Camera& self) { return self.PixelRectangle(); }
	// Width over height: 1920 by 1080 gives about 1.78. The height must not be 0.
	static float GetAspectInvariant(const Camera& self) { return self.PixelRectangle().width / self.PixelRectangle().height; }
	static glm::vec3 ScreenToViewportPointInvariant(const Camera& self, glm::vec3 position) { return self.ScreenToViewport(position); }
	static glm::vec3 ViewportToScreenPointInvariant(const Camera& self, glm::vec3 position) { return self.ViewportToScreen(position); }
	static Ray ScreenPointToRayInvariant(const Camera& self, glm::vec2 position) { return self.ScreenRay(position); }
	static glm::vec3 ScreenToWorldPointInvariant(const Camera& self, glm::vec3 position) { return self.ScreenToWorld(position); }
	static glm::vec3 WorldToScreenPointInvariant(const Camera& self, glm::vec3 position) { return self.WorldToScreen(position); }
};

class MaterialExtensions
{
public:
	// The number is passed on unchecked. It has an effect when the material's shader takes its
	// blend factor from the property of this name.
	static void SetSrcBlendMode(Material& self, int mode) { self.SetInteger("_SrcBlend", mode); }
	static void SetDstBlendMode(Material& self, int mode) { self.SetInteger("_DstBlend", mode); }
};

class MeshExtensions
{
public:
	static Mesh* MirrorU(const Mesh& self, int startChannel, int endChannel); // a copy whose pictures are mirrored
	static void SetVertexColors(Mesh& self, const Color& value) { self.SetColor(value); }
};

class RendererExtensions
{
public:
	static void AddSharedMaterials(Renderer& self, const std::vector<Ref<Material>>& materials); // those it hasn't yet
	// Takes away one occurrence for each entry given; what the renderer doesn't have is passed
	// over.
	static void RemoveSharedMaterials(Renderer& self, const std::vector<Ref<Material>>& materials);
};

class RenderTextureExtensions
{
public:
	static void Clear(RenderTexture& self, const Color& backgroundColor = Color::Clear) { self.Clear(backgroundColor); }
	// Made from the pixels as they are at the time of the call.
	static Texture* ToTexture2D(const RenderTexture& self) { return Texture::New(self.Read()); }
};

class Texture2DExtensions
{
public:
	static Sprite* ToSprite(Texture& self) { return Sprite::New(&self); }
	// In the order of GetPalette32's numbers: by red, then green, blue and alpha.
	static std::vector<Color> GetPalette(const Texture& self);   // the colours it has, each once
	static std::set<uint32_t> GetPalette32(const Texture& self); // the same as 0xRRGGBBAA

	// Writes what the encoder makes of the picture; nothing when it makes nothing.
	static void WriteFile(const Texture& self, const std::filesystem::path& path, const std::function<std::vector<uint8_t>(const Picture&)>& encoder);
};

}
