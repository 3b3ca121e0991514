#pragma once
#include "../PageFile.h"
#include "../Texture.h"
#include <cstdint>
#include <memory>
#include <vector>

namespace Engine
{

class TextureArray;

// What all layers of an array have in common.
struct TextureKind
{
	int width = 0;
	int height = 0;
	Texture::Filter filter = Texture::Filter::Linear;
	Texture::Wrap wrap = Texture::Wrap::Clamp;
	bool operator==(const TextureKind&) const = default;
};

// A texture's place in the screen's memory: some layers of an array. Until the upload it holds the pixels itself.
class TextureSlot
{
public:
	~TextureSlot();
	bool IsComplete() const { return array && waiting.pixels.empty(); }

	PageFile waiting;      // pixels that are not uploaded yet, or not all of them
	int uploadedRows = 0;
	uint32_t uploadedAt = 0; // another number after each change of the picture
	bool isSlow = false;   // uploaded piece by piece, as long as nobody draws it
	TextureKind kind;
	bool isTarget = false; // drawn into: has no pixels of its own at first, and never shares an array
	TextureArray* array = nullptr;
	int firstLayer = 0;
};

// Textures of one kind. An array can't grow, so there may be several.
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

	TextureKind m_Kind;
	uint32_t m_Name;
	bool m_IsShared;
	std::vector<bool> m_IsUsed; // by layer
};

class TextureArrays
{
public:
	// Brings all that was loaded or changed since the last call to the screen's memory; what comes together lies together.
	static void Upload();

	// Lets it take several frames instead, and answers how many.
	static int UploadSlowly(const Texture& texture);

	static const TextureSlot& SlotOf(const Texture& texture); // uploaded
	static uint32_t Version(); // another number after any texture has changed

private:
	friend class Texture;
	static void Wait(const std::shared_ptr<TextureSlot>& slot, const Texture& texture);
};

}
