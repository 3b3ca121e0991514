/*
 * Turns picture files, and pictures made at run time, into pages of pixels and puts them in line
 * for the texture arrays. New content goes through Replace, which gives the texture a fresh slot;
 * SetFilmPicture alone fills the old slot again. A texture is loaded either at once by
 * LoadTexture, or through a queue that BringNext works off step by step while frames are drawn. In
 * the second case s_BeingRead carries the page from the reading thread to LoadTexture.
 */
#include "Texture.h"
#include "PageFile.h"
#include "Picture.h"
#include "RampFile.h"
#include "gpu/Gl.h"
#include "gpu/TextureArrays.h"
#include <cstring>
#include <deque>
#include <engine/core/FrameLoop.h>
#include <engine/core/PerRun.h>
#include <engine/core/Routine.h>
#include <engine/core/Time.h>
#include <future>

namespace Engine
{

// Takes its own copy, because Multiply changes the pixels, which then move on into the page.
PageFile PageOf(Picture picture)
{
	picture.Multiply();
	PageFile page;
	page.width = picture.width;
	page.height = picture.height;
	page.pixels = std::move(picture.pixels);
	page.isSeenToItsEdges = true;
	return page;
}

namespace
{

PageFile ReadPage(const std::filesystem::path& file)
{
	if (file.extension() == ".page") return PageFile::Read(file);
	return PageOf(file.extension() == ".ramp" ? ReadRampFile(file) : Picture::Read(file));
}

std::filesystem::path FindFile(const std::string& path)
{
	// What lies under data/ wins over a file of the same path outside it.
	const auto file = AssetFiles::Find("data/" + path, {".page", ".png", ".jpg", ".ramp"});
	return file.empty() ? AssetFiles::Find(path, {".page", ".png", ".jpg", ".ramp"}) : file;
}

PerRun<std::map<std::string, std::future<PageFile>, std::less<>>> s_BeingRead;

std::unique_ptr<Texture> LoadTexture(std::string_view path)
{
	// Taking the entry out of the map means that its future is asked only once. If the thread is
	// still reading, get() waits for it, and an error from there is thrown again here.
	if (auto read = s_BeingRead->extract(std::string(path))) return std::make_unique<Texture>(read.mapped().get());
	const auto file = FindFile(std::string(path));
	return file.empty() ? nullptr : std::make_unique<Texture>(ReadPage(file));
}

const AssetLoader<Texture> s_TextureLoader(&LoadTexture, Broken::IsNone);
struct Coming
{
	std::string path;
	// 0 also says that reading hasn't begun, see BringNext.
	int dueInFrame = 0; // its next step
	Ref<Texture> texture;
	bool isThere = false;
};

constexpr int FramesToRead = 4;

PerRun<std::deque<std::shared_ptr<Coming>>> s_Coming;

// One after the other, so that drawing keeps the other cores. Each step takes a fixed number of frames, however long it really
// takes: the same script has to give the same run.
void BringNext()
{
	if (s_Coming->empty() || Time::FrameCount() < s_Coming->front()->dueInFrame) return;
	Coming& next = *s_Coming->front();
	// A file begun in frame 100 is loaded in frame 104; if UploadSlowly answers 3, the wait ends
	// in frame 107. What is loaded already, or isn't found, skips the reading and goes on to Load
	// in the same frame.
	const bool mustBeRead = next.dueInFrame == 0 && !Resources::IsLoaded<Texture>(next.path);
	if (const auto file = mustBeRead ? FindFile(next.path) : std::filesystem::path(); !file.empty())
	{
		s_BeingRead->emplace(next.path, std::async(std::launch::async, [file] { return ReadPage(file); }));
		next.dueInFrame = Time::FrameCount() + FramesToRead;
		return;
	}
	if (!next.texture)
	{
		next.texture = Resources::Load<Texture>(next.path);
		if (next.texture) next.dueInFrame = Time::FrameCount() + TextureArrays::UploadSlowly(*next.texture);
		if (next.texture && next.dueInFrame > Time::FrameCount()) return;
	}
	// Also reached when Load gave nothing, so a missing file doesn't hold up those behind it. It
	// must be set before the pop, after which only the waiting routine's shared_ptr still holds
	// the entry.
	next.isThere = true;
	s_Coming->pop_front();
}

const LoadHook s_TextureHook(LoadPoint::AfterCodeLoad, [] { FrameLoop::Add<Coming>(FramePhase::Drawing, &BringNext); });

PerRun<Ref<Texture>> s_White, s_Missing;

Texture* MadeOnce(PerRun<Ref<Texture>>& held, std::string name, const std::function<Picture()>& make)
{
	if (!*held) *held = Texture::New(make(), std::move(name));
	return *held;
}

}

Texture::Texture(PageFile page) { Replace(std::move(page)); }
Texture::Texture(const Picture& picture) { Replace(PageOf(picture)); }
Texture::~Texture() = default;

Texture::Texture(int width, int height, Filter filter) : m_Filter(filter) { SetTargetSize(width, height); }

Texture* Texture::New(const Picture& picture, std::string name)
{
	auto made = std::make_unique<Texture>(picture);
	made->SetName(std::move(name));
	return Resources::Add(std::move(made));
}

Wait Texture::LoadLater(std::string path)
{
	const auto coming = s_Coming->emplace_back(std::make_shared<Coming>(Coming{std::move(path)}));
	const auto isThere = [coming] { return coming->isThere; };
	return Until(isThere);
}

Texture* Texture::White()
{
	return MadeOnce(s_White, "White", []
	{
		Picture white(1, 1);
		white.Set(0, 0, {255, 255, 255, 255});
		return white;
	});
}

Texture* Texture::Missing()
{
	return MadeOnce(s_Missing, "Missing", []
	{
		Picture squares(8, 8);
		// Squares of two pixels: at (0, 0) the sum is 0 and gives the dark colour, at (2, 0) it is
		// 1 and gives the bright one.
		for (int y = 0; y < 8; ++y)
			for (int x = 0; x < 8; ++x)
				squares.Set(x, y, (x / 2 + y / 2) % 2 ? glm::u8vec4(255, 0, 255, 255) : glm::u8vec4(20, 0, 20, 255));
		return squares;
	});
}

// Size and layers are copied first, since the page then moves into the slot.
void Texture::Replace(PageFile page)
{
	m_Width = page.width;
	m_Height = page.height;
	m_Layers = page.layers;
	m_Slot = std::make_shared<TextureSlot>();
	m_Slot->waiting = std::move(page);
	TextureArrays::Wait(m_Slot, *this);
}

void Texture::SetTargetSize(int width, int height)
{
	// Checked before anything changes, so after the error the texture is as it was.
	if (width < 1 || height < 1 || width > Picture::LargestSide || height > Picture::LargestSide)
		throw std::invalid_argument("a texture can't be " + std::to_string(width) + " x " + std::to_string(height) + " pixels large");
	PageFile empty;
	empty.width = width;
	empty.height = height;
	Replace(std::move(empty));
	// Has to follow Replace, whose new slot isn't a target yet.
	m_Slot->BecomeTarget();
}

void Texture::SetPicture(const Picture& picture) { Replace(PageOf(picture)); }

void Texture::SetFilmPicture(std::vector<uint8_t> opaquePixels)
{
	// Four bytes a pixel: 640 x 360 needs 921600 of them. Being opaque, they needn't be
	// multiplied.
	if (opaquePixels.size() != size_t(m_Width) * m_Height * 4 || m_Layers != 1) throw std::invalid_argument("this picture has another size than the texture " + Name());
	m_Slot->waiting.pixels = std::move(opaquePixels);
	// Without this the rows would still count as uploaded from the time before.
	m_Slot->uploadedRows = 0;
	TextureArrays::Wait(m_Slot, *this);
}

void Texture::SetFilter(Filter filter)
{
	// The new filter is in place before the move begins, and an equal one costs nothing.
	if (std::exchange(m_Filter, filter) != filter) TakeAnotherPlace();
}

void Texture::SetWrap(Wrap wrap)
{
	if (std::exchange(m_Wrap, wrap) != wrap) TakeAnotherPlace();
}

// Filter and wrap belong to the array, so the picture moves to another one.
void Texture::TakeAnotherPlace()
{
	// Asked before Replace, which lets go of the slot that knows it.
	const bool isTarget = m_Slot->isTarget;
	PageFile page(m_Width, m_Height, m_Layers);
	page.isSeenToItsEdges = m_Slot->waiting.isSeenToItsEdges;
	for (int layer = 0; layer < m_Layers; ++layer) ReadMultiplied(layer, page.Layer(layer));
	Replace(std::move(page));
	if (isTarget) m_Slot->BecomeTarget();
}

Picture Texture::Read(int layer) const
{
	if (layer < 0 || layer >= m_Layers) throw std::out_of_range("texture " + Name() + " has no layer " + std::to_string(layer));
	Picture picture(m_Width, m_Height);
	ReadMultiplied(layer, picture.pixels.data());
	picture.Unmultiply();
	return picture;
}

void Texture::ReadMultiplied(int layer, uint8_t* to) const
{
	// Pixels that still wait are newer than what the array holds, so they come first.
	if (!m_Slot->waiting.pixels.empty())
	{
		std::memcpy(to, m_Slot->waiting.Layer(layer), m_Slot->waiting.LayerSize());
		return;
	}
	// Leaves the caller's memory as it was.
	if (!m_Slot->array && m_Slot->isTarget) return; // nothing has been drawn into it yet
	const TextureSlot& slot = TextureArrays::SlotOf(*this);
	// Its framebuffer stays bound while it lives, and glReadPixels reads from that one. The
	// picture begins at the left edge of its layer, but spot.row rows into it.
	const LayerTarget source(slot.array->Name(), slot.spot.layer + layer);
	glReadPixels(0, slot.spot.row, m_Width, m_Height, GL_RGBA, GL_UNSIGNED_BYTE, to);
}

}
