#pragma once
#include "../Texture.h"
#include <cstdint>
#include <memory>
#include <vector>

namespace Engine
{

class TextureArray;

// A texture's place in the screen's memory: some layers of an array. Until the upload it holds the pixels itself.
class TextureSlot
{
public:
	~TextureSlot();

	PageFile waiting;      // pixels that are not uploaded yet
	Texture::Filter filter = Texture::Filter::Linear;
	Texture::Wrap wrap = Texture::Wrap::Clamp;
	bool isTarget = false; // drawn into: has no pixels of its own at first, and never shares an array
	TextureArray* array = nullptr;
	int firstLayer = 0;
};

// All textures of one size, filter and wrap.
class TextureArray
{
public:
	TextureArray(int width, int height, int layers, Texture::Filter filter = Texture::Filter::Linear, Texture::Wrap wrap = Texture::Wrap::Clamp);
	~TextureArray();

	uint32_t Name() const { return m_Name; }
	int Width() const { return m_Width; }
	int Height() const { return m_Height; }

private:
	friend class TextureArrays;
	friend class TextureSlot;

	int Take(int layers, int growth); // the first of as many free ones in a row; grows when it must, and answers -1 when it can't
	void Resize(int layers);

	uint32_t m_Name = 0;
	int m_Width;
	int m_Height;
	Texture::Filter m_Filter;
	Texture::Wrap m_Wrap;
	bool m_IsShared = true;
	std::vector<bool> m_IsUsed; // by layer
};

class TextureArrays
{
public:
	// Brings all that was loaded or changed since the last call to the screen's memory; arrays grow once for all of it.
	static void Upload();

	static const TextureSlot& SlotOf(const Texture& texture); // uploaded
	static uint32_t Version(); // another number after any texture has changed

private:
	friend class Texture;
	static void Wait(const std::shared_ptr<TextureSlot>& slot, const Texture& texture);
};

}
