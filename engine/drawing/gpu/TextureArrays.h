#pragma once
#include "../PageFile.h"
#include "../Texture.h"
#include <cstdint>
#include <memory>
#include <optional>
#include <vector>

namespace Engine
{

class TextureArray;

// What all layers of an array have in common.
struct TextureKind
{
	int width = 0;
	int height = 0; // more than that of a texture which shares its layer with others
	Texture::Filter filter = Texture::Filter::Linear;
	Texture::Wrap wrap = Texture::Wrap::Clamp;
	bool operator==(const TextureKind&) const = default;
};

// Where on a layer of an array a texture is seen.
struct TexturePlace
{
	uint8_t layer = 0;
	float top = 0, height = 1; // parts of the layer's height

	float Down(float fromTop) const { return top + fromTop * height; } // 0 to 1
};

// Where it begins there.
struct TextureSpot
{
	int layer = 0;
	int row = 0;
};

// A texture's place in the screen's memory: some layers of an array, or a part of one. Until the upload it holds the pixels
// itself.
class TextureSlot
{
public:
	~TextureSlot();
	bool IsComplete() const { return array && waiting.pixels.empty(); }
	void BecomeTarget();
	TexturePlace Place() const { return {uint8_t(spot.layer), float(spot.row) / float(kind.height), float(waiting.height) / float(kind.height)}; }

	PageFile waiting;      // pixels that are not uploaded yet, or not all of them
	int uploadedRows = 0;
	uint32_t uploadedAt = 0; // another number after each change of the picture
	bool isSlow = false;   // uploaded piece by piece, as long as nobody draws it
	TextureKind kind;
	bool isTarget = false; // drawn into: has no pixels of its own at first, and never shares an array or a layer
	TextureArray* array = nullptr;
	TextureSpot spot;
};

// Who has what of the layers of an array. Pages of sprites are as high as what lies on them, and share layers.
class TextureShelves
{
public:
	TextureShelves(int layerHeight, int layers) : m_LayerHeight(layerHeight), m_Taken(size_t(layers)) {}
	std::optional<TextureSpot> Take(const PageFile& picture); // none when there is no room
	void TakeMore(const PageFile& picture); // and adds layers when there isn't
	void GiveBack(TextureSpot spot, const PageFile& picture);
	int Layers() const { return int(m_Taken.size()); }

private:
	uint32_t PartsOf(const PageFile& picture) const;

	int m_LayerHeight;
	std::vector<uint32_t> m_Taken; // by layer: a bit for each part of its height
};

// Textures of one kind. An array can't grow or shrink, so there may be several.
class TextureArray
{
public:
	TextureArray(const TextureKind& kind, int layers, bool isShared = false);
	~TextureArray();

	uint32_t Name() const { return m_Name; }
	int Width() const { return m_Kind.width; }
	int Height() const { return m_Kind.height; }

private:
	friend class TextureArrays;
	friend class TextureSlot;

	bool TakeIn(TextureSlot& slot); // false when it doesn't suit or there is no room
	void Leave(const TextureSlot& slot, TextureSpot spot);
	int LayersNeeded() const;       // if all that it holds lay close together
	int64_t Gap() const;            // bytes

	TextureKind m_Kind;
	uint32_t m_Name;
	bool m_IsShared;
	TextureShelves m_Shelves;
	std::vector<TextureSlot*> m_Slots;
};

class TextureArrays
{
public:
	// Brings all that was loaded or changed since the last call to the screen's memory; what comes together lies together.
	static void Upload();

	// What has been put away leaves gaps, for an array can't shrink. When nothing has come or gone for a while, what is left of an
	// array with large ones moves away, one texture a frame.
	static void CloseGaps();

	// Lets it take several frames instead, and answers how many.
	static int UploadSlowly(const Texture& texture);

	static const TextureSlot& SlotOf(const Texture& texture); // uploaded
	static uint32_t Version(); // another number after any texture has changed

private:
	friend class Texture;
	static void Wait(const std::shared_ptr<TextureSlot>& slot, const Texture& texture);
	static void MoveOut(TextureArray& from);
};

}
