/*
 * Stores a page as a fixed head and a body of pixel runs, and reads it back. Write packs the runs
 * and then keeps either the packed or the plain form; the head doesn't say which, so Read tells by
 * the body's size. Reading checks the head first, then the bytes, then how many pixels the runs
 * hold, and only after that makes the page and fills it.
 */
#include "PageFile.h"
#include "PixelRuns.h"
#include <cstring>
#include <engine/files/FileAccess.h>
#include <fmt/format.h>
#include <fstream>
#include <memory>
#include <zstd.h>

namespace Engine
{

namespace
{

struct PageHead
{
	char magic[4] = {'P', 'A', 'G', 'E'};
	uint32_t version = 3;
	uint32_t width = 0;
	uint32_t height = 0;
	uint32_t layers = 0;
	uint32_t runs = 0; // numbers, once they are unpacked
	uint32_t reserved[2] = {};
};
static_assert(sizeof(PageHead) == 32);

constexpr uint32_t LargestSide = 8192;
constexpr uint32_t MostPageLayers = 256;
constexpr int PackingLevel = 9; // all that higher ones save is a twentieth
constexpr double WorthPacking = 0.45; // letters hardly shrink, and the first text waits for them

// Those that aren't packed have their full size.
bool ReadRuns(std::istream& stream, size_t size, std::span<char> runs)
{
	if (size == runs.size()) return bool(stream.read(runs.data(), std::streamsize(size)));
	const auto packed = std::make_unique_for_overwrite<char[]>(size);
	// On failure ZSTD_decompress returns an error code in place of the size, so this one
	// comparison refuses both errors and bodies that come out too short.
	return stream.read(packed.get(), std::streamsize(size)) && ZSTD_decompress(runs.data(), runs.size(), packed.get(), size) == runs.size();
}

}

PageFile PageFile::Read(const std::filesystem::path& file)
{
	std::ifstream stream(file, std::ios::binary | std::ios::ate);
	// The stream was opened at its end, so tellg gives the length. For a file that didn't open it
	// gives -1, and the size falls below 0, too.
	const auto size = std::streamoff(stream.tellg()) - std::streamoff(sizeof(PageHead));
	stream.seekg(0);
	PageHead head, expected;
	if (size < 0 || !stream.read(reinterpret_cast<char*>(&head), sizeof head)) throw std::runtime_error("can't read " + file.string());
	if (std::memcmp(head.magic, expected.magic, sizeof head.magic) != 0 || head.version != expected.version)
		throw std::runtime_error(file.string() + " is no page file of version 3");

	const uint64_t pixels = uint64_t(head.width) * head.height * head.layers;
	// The numbers are unsigned: 0 - 1 wraps round to the largest one, so a single comparison
	// refuses both 0 and 8193. Runs need at most two numbers a pixel, a count and the pixel
	// itself, which limits the memory asked for below.
	const bool isSensible = head.width - 1 < LargestSide && head.height - 1 < LargestSide && head.layers - 1 < MostPageLayers && head.runs <= pixels * 2;
	if (!isSensible) throw std::runtime_error(fmt::format("{} claims {} layers of {} x {} pixels", file.string(), head.layers, head.width, head.height));
	const auto memory = std::make_unique_for_overwrite<uint32_t[]>(head.runs);
	const std::span<const uint32_t> runs(memory.get(), head.runs);
	if (!ReadRuns(stream, size_t(size), {reinterpret_cast<char*>(memory.get()), runs.size_bytes()})) throw std::runtime_error(file.string() + " is damaged");
	if (const size_t held = CountPixels(runs); held != pixels)
		throw std::runtime_error(fmt::format("{} claims {} layers of {} x {} pixels but holds {}", file.string(), head.layers, head.width, head.height, held));

	PageFile page(int(head.width), int(head.height), int(head.layers));
	FromPixelRuns(runs, page.AsNumbers());
	return page;
}

void PageFile::Write(const std::filesystem::path& file) const
{
	// AsNumbers wants a page that may be changed, but ToPixelRuns only reads from it.
	const std::vector<uint32_t> runs = ToPixelRuns(const_cast<PageFile*>(this)->AsNumbers());
	const PageHead head{.width = uint32_t(width), .height = uint32_t(height), .layers = uint32_t(layers), .runs = uint32_t(runs.size())};
	const std::string_view plain(reinterpret_cast<const char*>(runs.data()), runs.size() * sizeof(uint32_t));
	std::string packed(ZSTD_compressBound(plain.size()), 0);
	const size_t size = ZSTD_compress(packed.data(), packed.size(), plain.data(), plain.size(), PackingLevel);
	if (ZSTD_isError(size)) throw std::runtime_error(fmt::format("{} can't be packed: {}", file.string(), ZSTD_getErrorName(size)));
	std::string bytes(reinterpret_cast<const char*>(&head), sizeof head);
	// 1000 bytes of runs are stored packed only if that leaves fewer than 450. A packed body is
	// thus never as long as the plain one, which ReadRuns relies on to tell them apart.
	bytes += size < plain.size() * WorthPacking ? std::string_view(packed).substr(0, size) : plain;
	WriteContentFile(file, bytes);
}

}
