#include "TextureArrays.h"
#include "Painter.h"
#include "Gl.h"
#include <algorithm>
#include <cstring>

namespace Engine
{

namespace
{

constexpr int MostLayers = 256;          // of an array: all that every machine can do, and vertices have a byte for it
constexpr int RoomForMore = 1024 * 1024; // bytes that an array takes at least, so that small pictures that come one by one share it
constexpr int LayersForMore = 16;        // but no more of them
constexpr int SlowPiece = 2 << 20;       // bytes of a slow upload that a frame takes over, in about a millisecond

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

uint32_t NewArray(const TextureKind& kind, int layers)
{
	uint32_t name = 0;
	glGenTextures(1, &name);
	glBindTexture(GL_TEXTURE_2D_ARRAY, name);
	glTexStorage3D(GL_TEXTURE_2D_ARRAY, 1, GL_RGBA8, kind.width, kind.height, layers);
	const int filter = kind.filter == Texture::Filter::Linear ? GL_LINEAR : GL_NEAREST;
	const int wrap = kind.wrap == Texture::Wrap::Clamp ? GL_CLAMP_TO_EDGE : GL_REPEAT;
	glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER, filter);
	glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, filter);
	glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_S, wrap);
	glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_WRAP_T, wrap);
	return name;
}

// Deep enough for all that wait with it and are of its kind.
std::unique_ptr<TextureArray> NewArrayFor(const TextureSlot& slot, const std::vector<std::shared_ptr<TextureSlot>>& waiting)
{
	if (slot.isTarget) return std::make_unique<TextureArray>(slot.kind, 1);
	int layers = 0;
	for (const auto& other : waiting) if (!other->array && !other->isTarget && other->kind == slot.kind) layers += other->waiting.layers;
	const int roomForMore = std::min(RoomForMore / int(slot.waiting.LayerSize()), LayersForMore);
	return std::make_unique<TextureArray>(slot.kind, std::clamp(std::max(layers, roomForMore), slot.waiting.layers, MostLayers), true);
}

int AllRows(const PageFile& page) { return page.height * page.layers; }
int RowsAFrame(const PageFile& page) { return std::max(SlowPiece / (page.width * 4), 1); }

void UploadRows(TextureSlot& slot, int most)
{
	PageFile& page = slot.waiting;
	if (page.pixels.empty()) return;
	slot.uploadedAt = TheStore().version;
	glBindTexture(GL_TEXTURE_2D_ARRAY, slot.array->Name());
	for (int row = slot.uploadedRows, end = slot.uploadedRows = std::min(row + most, AllRows(page)); row < end;)
	{
		const int layer = row / page.height, top = row % page.height, rows = std::min(page.height - top, end - row);
		glTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, 0, top, slot.firstLayer + layer, page.width, rows, 1, GL_RGBA, GL_UNSIGNED_BYTE, &page.pixels[size_t(row) * page.width * 4]);
		row += rows;
	}
	if (slot.uploadedRows == AllRows(page)) page.pixels = std::vector<uint8_t>(); // {} alone would empty it but keep the memory
}

}

TextureSlot::~TextureSlot()
{
	if (!array) return;
	for (int i = 0; i < waiting.layers; ++i) array->m_IsUsed[firstLayer + i] = false;
	if (std::find(array->m_IsUsed.begin(), array->m_IsUsed.end(), true) != array->m_IsUsed.end()) return;
	std::erase_if(TheStore().arrays, [this](const auto& each) { return each.get() == array; });
}

TextureArray::TextureArray(const TextureKind& kind, int layers, bool isShared)
	: m_Kind(kind), m_Name(NewArray(kind, layers)), m_IsShared(isShared), m_IsUsed(layers)
{
}

TextureArray::~TextureArray()
{
	Painter::Forget(m_Name);
	glDeleteTextures(1, &m_Name);
}

bool TextureArray::TakeIn(TextureSlot& slot)
{
	if (slot.kind != m_Kind) return false;
	const std::vector<bool> wanted(slot.waiting.layers, false);
	const auto free = std::search(m_IsUsed.begin(), m_IsUsed.end(), wanted.begin(), wanted.end());
	if (free == m_IsUsed.end()) return false;
	std::fill_n(free, slot.waiting.layers, true);
	slot.array = this;
	slot.firstLayer = int(free - m_IsUsed.begin());
	return true;
}

void TextureArrays::Wait(const std::shared_ptr<TextureSlot>& slot, const Texture& texture)
{
	TheStore().waiting.push_back(slot);
	slot->kind = {texture.m_Width, texture.m_Height, texture.m_Filter, texture.m_Wrap};
}

uint32_t TextureArrays::Version() { return TheStore().version; }

void TextureArrays::Upload()
{
	Store& store = TheStore();
	if (store.waiting.empty()) return;
	++store.version;

	std::vector<std::shared_ptr<TextureSlot>> slots;
	for (const auto& waiting : std::exchange(store.waiting, {}))
		if (auto slot = waiting.lock(); slot && !slot->IsComplete() && std::find(slots.begin(), slots.end(), slot) == slots.end())
			slots.push_back(std::move(slot));

	for (const auto& slot : slots)
	{
		if (slot->array) continue;
		const auto takesIn = [&](const auto& array) { return array->m_IsShared && !slot->isTarget && array->TakeIn(*slot); };
		if (std::none_of(store.arrays.begin(), store.arrays.end(), takesIn)) store.arrays.emplace_back(NewArrayFor(*slot, slots))->TakeIn(*slot);
	}
	for (const auto& slot : slots)
	{
		UploadRows(*slot, slot->isSlow ? RowsAFrame(slot->waiting) : AllRows(slot->waiting));
		if (!slot->IsComplete()) store.waiting.push_back(slot);
	}
}

int TextureArrays::UploadSlowly(const Texture& texture)
{
	TextureSlot& slot = *texture.m_Slot;
	if (slot.IsComplete()) return 0;
	slot.isSlow = true;
	return (AllRows(slot.waiting) + RowsAFrame(slot.waiting) - 1) / RowsAFrame(slot.waiting);
}

const TextureSlot& TextureArrays::SlotOf(const Texture& texture)
{
	texture.m_Slot->isSlow = false;
	if (!texture.m_Slot->IsComplete()) Upload();
	return *texture.m_Slot;
}

}
