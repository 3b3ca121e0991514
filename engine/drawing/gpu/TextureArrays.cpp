/*
 * Keeps textures as layers, or parts of layers, of OpenGL texture arrays. Wait queues a slot and
 * chooses its kind; Upload finds each queued slot a place in an array of that kind, or makes a new
 * array, and then copies the pixels. SlotOf forces this for a texture that is needed at once,
 * while UploadSlowly spreads it over several calls. CloseGaps waits for quiet and then empties a
 * wasteful array one texture at a time, and an array ends when its last slot leaves. The queue,
 * the arrays and the version are shared in one Store.
 */
#include "TextureArrays.h"
#include "Painter.h"
#include "Gl.h"
#include <algorithm>
#include <bit>
#include <cstring>

namespace Engine
{

namespace
{

constexpr int MostLayers = 256;          // of an array: all that every machine can do, and vertices have a byte for it
constexpr int RoomForMore = 1024 * 1024; // bytes that an array takes at least, so that small pictures that come one by one share it
constexpr int LayersForMore = 16;        // but no more of them
constexpr int PartsOfLayer = 32;         // in which one that several textures share is given away
constexpr int LeastSharedWidth = 1024;   // of them: that of the pages of sprites
constexpr int LargeGap = 6 << 20;        // bytes
constexpr int QuietFrames = 10;
constexpr int SlowPiece = 2 << 20;       // bytes of a slow upload that a frame takes over, in about a millisecond

// Lives as long as the process: textures may end after all statics have.
struct Store
{
	std::vector<std::unique_ptr<TextureArray>> arrays;
	// Weak, so that a texture which ends before its upload just drops out.
	std::vector<std::weak_ptr<TextureSlot>> waiting;
	uint32_t version = 1;
	int quietFrames = 0;             // since something has come or gone
	TextureArray* emptied = nullptr; // whose textures are moving away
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
	// Packs those still without an array on shelves that begin empty, just to count the layers.
	// The slot itself is among them.
	TextureShelves trial(slot.kind.height, 0);
	for (const auto& other : waiting) if (!other->array && !other->isTarget && other->kind == slot.kind) trial.TakeMore(other->waiting);
	// Pictures of 256 by 256 take 256 KB each, so there is room for 4; of 128 by 128 there would
	// be 16. For very large ones this is 0, and the slot's own layers decide. Those must not
	// exceed MostLayers, as clamp needs its bounds in order.
	const int roomForMore = std::min(RoomForMore / (slot.kind.width * slot.kind.height * 4), LayersForMore);
	return std::make_unique<TextureArray>(slot.kind, std::clamp(std::max(trial.Layers(), roomForMore), slot.waiting.layers, MostLayers), true);
}

int AllRows(const PageFile& page) { return page.height * page.layers; }
// 512 rows for a page 1024 wide. At least one, so that even the widest page gets on.
int RowsAFrame(const PageFile& page) { return std::max(SlowPiece / (page.width * 4), 1); }

void UploadRows(TextureSlot& slot, int most)
{
	PageFile& page = slot.waiting;
	// Something that is only drawn into brings no pixels, and keeps its uploadedAt.
	if (page.pixels.empty()) return;
	slot.uploadedAt = TheStore().version;
	glBindTexture(GL_TEXTURE_2D_ARRAY, slot.array->Name());
	// Row takes the old count before uploadedRows moves on to the end of this piece.
	for (int row = slot.uploadedRows, end = slot.uploadedRows = std::min(row + most, AllRows(page)); row < end;)
	{
		// The page's layers follow each other in its pixels, but each call fills rows of one layer
		// only. With layers 100 high, row 250 is row 50 of layer 2, and at most 50 rows go at
		// once.
		const int layer = row / page.height, top = row % page.height, rows = std::min(page.height - top, end - row);
		glTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, 0, slot.spot.row + top, slot.spot.layer + layer, page.width, rows, 1, GL_RGBA, GL_UNSIGNED_BYTE, &page.pixels[size_t(row) * page.width * 4]);
		row += rows;
	}
	// No pixels left is what makes IsComplete true. The page's width, height and layers stay, as
	// GiveBack and MoveOut still need them.
	if (slot.uploadedRows == AllRows(page)) page.pixels = std::vector<uint8_t>(); // {} alone would empty it but keep the memory
}

}

TextureSlot::~TextureSlot()
{
	// A slot that was never given a place has nothing to give back.
	if (!array) return;
	array->Leave(*this, spot);
	TheStore().quietFrames = 0;
}

void TextureSlot::BecomeTarget()
{
	isTarget = true;
	// Takes back the greater height that Wait may have given it for sharing. It has to happen
	// before Upload looks for an array, which goes by the kind.
	kind.height = waiting.height;
}

uint32_t TextureShelves::PartsOf(const PageFile& picture) const
{
	// Rounded up: a picture of 100 rows on a layer of 1024 takes 4 parts of 32 rows, so the bits
	// are 1111.
	const int parts = (picture.height * PartsOfLayer + m_LayerHeight - 1) / m_LayerHeight;
	// A picture as high as the layer takes all 32 parts, and a 32-bit number can't be shifted that
	// far.
	return uint32_t((uint64_t(1) << parts) - 1);
}

std::optional<TextureSpot> TextureShelves::Take(const PageFile& picture)
{
	const uint32_t wanted = PartsOf(picture);
	for (int layer = 0; layer + picture.layers <= Layers(); ++layer)
	{
		// A picture of several layers needs the same parts free in layers that follow each other,
		// since it has one row for all of them.
		const auto first = m_Taken.begin() + layer, end = first + picture.layers;
		// The zeros above the highest bit are how far the picture can move down: 4 parts leave 28,
		// so 29 positions are tried, and a full one has just the first.
		for (int part = 0; part <= std::countl_zero(wanted); ++part)
		{
			const uint32_t parts = wanted << part;
			if (std::any_of(first, end, [parts](uint32_t taken) { return taken & parts; })) continue;
			std::for_each(first, end, [parts](uint32_t& taken) { taken |= parts; });
			// Rounded down if the height can't be divided by 32: part 1 of a layer of 100 begins
			// at row 3. GiveBack rounds up, (3 * 32 + 99) / 100, and is at part 1 again.
			return TextureSpot{layer, part * m_LayerHeight / PartsOfLayer};
		}
	}
	return {};
}

void TextureShelves::TakeMore(const PageFile& picture)
{
	if (Take(picture)) return;
	m_Taken.resize(m_Taken.size() + size_t(picture.layers));
	// Now finds room, as the new layers are empty. Only for trial shelves: those of a real array
	// must match the layers it was made with.
	Take(picture);
}

void TextureShelves::GiveBack(TextureSpot spot, const PageFile& picture)
{
	const int part = (spot.row * PartsOfLayer + m_LayerHeight - 1) / m_LayerHeight; // the row was rounded down
	const uint32_t parts = PartsOf(picture) << part;
	for (int i = 0; i < picture.layers; ++i) m_Taken[size_t(spot.layer + i)] &= ~parts;
}

TextureArray::TextureArray(const TextureKind& kind, int layers, bool isShared)
	: m_Kind(kind), m_Name(NewArray(kind, layers)), m_IsShared(isShared), m_Shelves(kind.height, layers)
{
}

TextureArray::~TextureArray()
{
	// Before the name is deleted, because OpenGL may give it to another texture later.
	Painter::Forget(m_Name);
	glDeleteTextures(1, &m_Name);
}

bool TextureArray::TakeIn(TextureSlot& slot)
{
	if (slot.kind != m_Kind) return false;
	const auto spot = m_Shelves.Take(slot.waiting);
	if (!spot) return false;
	slot.array = this;
	slot.spot = *spot;
	// A bare pointer, so the slot must leave before it ends, as its destructor sees to.
	m_Slots.push_back(&slot);
	return true;
}

// The last one takes the array along.
void TextureArray::Leave(const TextureSlot& slot, TextureSpot spot)
{
	// The spot comes separately, because MoveOut has already given the slot its new one.
	m_Shelves.GiveBack(spot, slot.waiting);
	std::erase(m_Slots, &slot);
	if (!m_Slots.empty()) return;
	Store& store = TheStore();
	if (store.emptied == this) store.emptied = nullptr;
	// Deletes this array, so nothing of it may be touched afterwards, here or by the caller.
	std::erase_if(store.arrays, [this](const auto& each) { return each.get() == this; });
}

int TextureArray::LayersNeeded() const
{
	TextureShelves trial(m_Kind.height, 0);
	for (const TextureSlot* slot : m_Slots) trial.TakeMore(slot->waiting);
	return trial.Layers();
}

// In 64 bits: 256 layers of 2048 by 2048 are 4 GB.
int64_t TextureArray::Gap() const { return int64_t(m_Shelves.Layers() - LayersNeeded()) * m_Kind.width * m_Kind.height * 4; }

void TextureArrays::Wait(const std::shared_ptr<TextureSlot>& slot, const Texture& texture)
{
	TheStore().waiting.push_back(slot);
	// Others lie above and below on a shared layer, so a texture that repeats, or is seen to its
	// edges, would show them.
	const bool sharesLayer = !slot->waiting.isSeenToItsEdges && texture.m_Width >= LeastSharedWidth && texture.m_Height < texture.m_Width
		&& texture.m_Wrap == Texture::Wrap::Clamp;
	// Shared layers are square: a page of 1024 by 300 gets layers of 1024 by 1024 and takes 10 of
	// 32 parts, so three such pages fit on one.
	slot->kind = {texture.m_Width, sharesLayer ? texture.m_Width : texture.m_Height, texture.m_Filter, texture.m_Wrap};
}

uint32_t TextureArrays::Version() { return TheStore().version; }

void TextureArrays::Upload()
{
	Store& store = TheStore();
	if (store.waiting.empty()) return;
	// Before the rows are uploaded, as they note this number in uploadedAt.
	++store.version;
	store.quietFrames = 0;

	std::vector<std::shared_ptr<TextureSlot>> slots;
	// The queue is emptied first, so that slow slots put back below wait for the next call. Slots
	// that have ended, are complete or were queued twice are left out.
	for (const auto& waiting : std::exchange(store.waiting, {}))
		if (auto slot = waiting.lock(); slot && !slot->IsComplete() && std::find(slots.begin(), slots.end(), slot) == slots.end())
			slots.push_back(std::move(slot));

	for (const auto& slot : slots)
	{
		// A slow one that has begun keeps its place and only goes on with its rows.
		if (slot->array) continue;
		const auto takesIn = [&](const auto& array) { return array->m_IsShared && !slot->isTarget && array->TakeIn(*slot); };
		// TakeIn already gives the place when it answers true, and the search ends there. A new
		// array has at least the layers this slot needs, so it takes it in.
		if (std::none_of(store.arrays.begin(), store.arrays.end(), takesIn)) store.arrays.emplace_back(NewArrayFor(*slot, slots))->TakeIn(*slot);
	}
	for (const auto& slot : slots)
	{
		UploadRows(*slot, slot->isSlow ? RowsAFrame(slot->waiting) : AllRows(slot->waiting));
		if (!slot->IsComplete()) store.waiting.push_back(slot);
	}
}

void TextureArrays::CloseGaps()
{
	Store& store = TheStore();
	// Each upload and each texture that ends sets the count back, which also interrupts an array
	// that is being emptied; it goes on after the next quiet spell.
	if (++store.quietFrames < QuietFrames || store.arrays.empty()) return;
	if (!store.emptied)
	{
		if (store.quietFrames > QuietFrames) return; // it has been looked for
		// Gap packs the whole array anew on trial, so this is done once in a quiet spell, at the
		// tenth call.
		const auto widest = std::max_element(store.arrays.begin(), store.arrays.end(), [](const auto& a, const auto& b) { return a->Gap() < b->Gap(); });
		if ((*widest)->Gap() < LargeGap) return;
		store.emptied = widest->get();
	}
	MoveOut(*store.emptied);
	// The pixels are the same, but the texture has another array and spot, so what was noted of
	// its place no longer holds.
	++store.version;
	if (!store.emptied) store.quietFrames = 0; // there may be another one
}

// Into gaps of other arrays, else into a new one with room for all that are left.
void TextureArrays::MoveOut(TextureArray& from)
{
	Store& store = TheStore();
	TextureSlot& slot = *from.m_Slots.front();
	// Copied, because TakeIn overwrites it, and the pixels still have to be fetched from there.
	const TextureSpot old = slot.spot;
	const auto takesIn = [&](const auto& array) { return array.get() != &from && array->m_IsShared && array->TakeIn(slot); };
	if (std::none_of(store.arrays.begin(), store.arrays.end(), takesIn))
		store.arrays.emplace_back(std::make_unique<TextureArray>(from.m_Kind, from.LayersNeeded(), true))->TakeIn(slot);
	for (int layer = 0; layer < slot.waiting.layers; ++layer)
	{
		const LayerTarget source(from.m_Name, old.layer + layer);
		glBindTexture(GL_TEXTURE_2D_ARRAY, slot.array->m_Name);
		// Copies from the layer that source has made the one to be read, and only the texture's
		// own rows, as neighbours may share it.
		glCopyTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, 0, slot.spot.row, slot.spot.layer + layer, 0, old.row, slot.waiting.width, slot.waiting.height);
	}
	// Last, as it deletes the array with its last texture. Otherwise the next one is now at the
	// front for the next call.
	from.Leave(slot, old);
}

int TextureArrays::UploadSlowly(const Texture& texture)
{
	TextureSlot& slot = *texture.m_Slot;
	if (slot.IsComplete()) return 0;
	slot.isSlow = true;
	// Rounded up: 3000 rows at 512 a frame take 6. Rows that are already uploaded are counted too.
	return (AllRows(slot.waiting) + RowsAFrame(slot.waiting) - 1) / RowsAFrame(slot.waiting);
}

const TextureSlot& TextureArrays::SlotOf(const Texture& texture)
{
	// Before Upload, which then brings all the remaining rows at once instead of one more piece.
	// Whatever else is waiting is uploaded along with it.
	texture.m_Slot->isSlow = false;
	if (!texture.m_Slot->IsComplete()) Upload();
	return *texture.m_Slot;
}

}
