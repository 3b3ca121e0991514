#include "TextureArrays.h"
#include "Canvas.h"
#include "Gl.h"
#include <algorithm>
#include <cstring>

namespace Engine
{

namespace
{

constexpr int MostLayers = 256; // of an array: all that every machine can do, and vertices have a byte for it

// Lives as long as the process: textures may end after all statics have.
struct Store
{
	std::vector<std::unique_ptr<TextureArray>> arrays;
	std::vector<std::weak_ptr<TextureSlot>> waiting;
	uint32_t version = 1;
};

Store& TheStore()
{
	static Store* s_Store = new Store;
	return *s_Store;
}

uint32_t NewArray(int width, int height, int layers, Texture::Filter filter, Texture::Wrap wrap)
{
	uint32_t name = 0;
	glGenTextures(1, &name);
	glBindTexture(GL_TEXTURE_2D_ARRAY, name);
	glTexStorage3D(GL_TEXTURE_2D_ARRAY, 1, GL_RGBA8, width, height, layers);
	const int glFilter = filter == Texture::Filter::Linear ? GL_LINEAR : GL_NEAREST;
	const int glWrap = wrap == Texture::Wrap::Clamp ? GL_CLAMP_TO_EDGE : GL_REPEAT;
	glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER, glFilter);
	glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, glFilter);
	glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_S, glWrap);
	glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_T, glWrap);
	return name;
}

}

TextureSlot::~TextureSlot()
{
	if (!array) return;
	for (int i = 0; i < waiting.layers; ++i) array->m_IsUsed[firstLayer + i] = false;
	if (std::find(array->m_IsUsed.begin(), array->m_IsUsed.end(), true) != array->m_IsUsed.end()) return;
	std::erase_if(TheStore().arrays, [this](const auto& each) { return each.get() == array; });
}

TextureArray::TextureArray(int width, int height, int layers, Texture::Filter filter, Texture::Wrap wrap)
	: m_Width(width), m_Height(height), m_Filter(filter), m_Wrap(wrap)
{
	if (layers > 0) Resize(layers);
}

TextureArray::~TextureArray()
{
	Canvas::Forget(m_Name);
	glDeleteTextures(1, &m_Name);
}

int TextureArray::Take(int layers, int growth)
{
	for (size_t first = 0, free = 0; first + free < m_IsUsed.size();)
	{
		if (m_IsUsed[first + free]) first += free + 1, free = 0;
		else if (int(++free) == layers)
		{
			std::fill_n(m_IsUsed.begin() + long(first), layers, true);
			return int(first);
		}
	}
	const int depth = int(m_IsUsed.size());
	if (depth + layers > MostLayers) return -1;
	Resize(std::min(depth + growth, MostLayers));
	return Take(layers, growth);
}

// An array can't grow: a deeper one takes over its layers.
void TextureArray::Resize(int layers)
{
	const uint32_t old = m_Name;
	m_Name = NewArray(m_Width, m_Height, layers, m_Filter, m_Wrap);
	if (old)
	{
		uint32_t reader = 0;
		glGenFramebuffers(1, &reader);
		glBindFramebuffer(GL_READ_FRAMEBUFFER, reader);
		for (int layer = 0; layer < int(m_IsUsed.size()); ++layer)
		{
			if (!m_IsUsed[layer]) continue;
			glFramebufferTextureLayer(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, old, 0, layer);
			glCopyTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, 0, 0, layer, 0, 0, m_Width, m_Height);
		}
		glDeleteFramebuffers(1, &reader);
		glDeleteTextures(1, &old);
	}
	m_IsUsed.resize(layers);
}

void TextureArrays::Wait(const std::shared_ptr<TextureSlot>& slot, const Texture& texture)
{
	TheStore().waiting.push_back(slot);
	slot->filter = texture.m_Filter;
	slot->wrap = texture.m_Wrap;
}

uint32_t TextureArrays::Version() { return TheStore().version; }

void TextureArrays::Upload()
{
	Store& store = TheStore();
	if (store.waiting.empty()) return;
	++store.version;

	std::vector<std::shared_ptr<TextureSlot>> slots;
	for (const auto& waiting : std::exchange(store.waiting, {}))
		if (auto slot = waiting.lock(); slot && !slot->array && std::find(slots.begin(), slots.end(), slot) == slots.end())
			slots.push_back(std::move(slot));

	const auto fits = [](const TextureArray& array, const TextureSlot& slot)
	{
		return array.m_IsShared && !slot.isTarget && array.m_Width == slot.waiting.width && array.m_Height == slot.waiting.height
			&& array.m_Filter == slot.filter && array.m_Wrap == slot.wrap;
	};
	for (const auto& slot : slots)
	{
		const auto takesIn = [&](const std::unique_ptr<TextureArray>& array)
		{
			int growth = 0; // room for all that wait, so that it grows once
			for (const auto& other : slots) if (other == slot || (!other->array && fits(*array, *other))) growth += other->waiting.layers;
			slot->firstLayer = array->Take(slot->waiting.layers, growth);
			return slot->firstLayer >= 0;
		};
		auto found = std::find_if(store.arrays.begin(), store.arrays.end(), [&](const auto& array) { return fits(*array, *slot) && takesIn(array); });
		if (found == store.arrays.end())
		{
			found = store.arrays.insert(found, std::make_unique<TextureArray>(slot->waiting.width, slot->waiting.height, 0, slot->filter, slot->wrap));
			(*found)->m_IsShared = !slot->isTarget;
			takesIn(*found);
		}
		TextureArray& array = **found;
		slot->array = &array;
		if (!slot->waiting.pixels.empty())
		{
			glBindTexture(GL_TEXTURE_2D_ARRAY, array.m_Name);
			glTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, 0, 0, slot->firstLayer, array.m_Width, array.m_Height, slot->waiting.layers,
				GL_RGBA, GL_UNSIGNED_BYTE, slot->waiting.pixels.data());
		}
		slot->waiting.pixels = std::vector<uint8_t>(); // {} alone would empty it but keep the memory
	}
}

const TextureSlot& TextureArrays::SlotOf(const Texture& texture)
{
	if (!texture.m_Slot->array) Upload();
	return *texture.m_Slot;
}

}
