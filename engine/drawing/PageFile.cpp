#include "PageFile.h"
#include "PixelRuns.h"
#include <cstring>
#include <engine/files/FileAccess.h>
#include <fmt/format.h>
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

}

PageFile PageFile::Read(const std::filesystem::path& file)
{
	const std::string bytes = ReadFile(file);
	PageHead head, expected;
	std::memcpy(&head, bytes.data(), std::min(bytes.size(), sizeof head));
	if (bytes.size() < sizeof head || std::memcmp(head.magic, expected.magic, sizeof head.magic) != 0 || head.version != expected.version)
		throw std::runtime_error(file.string() + " is no page file of version 3");

	const bool isSensible = head.width - 1 < LargestSide && head.height - 1 < LargestSide && head.layers - 1 < MostPageLayers;
	const uint64_t pixels = uint64_t(head.width) * head.height * head.layers;
	if (!isSensible || head.runs > pixels * 2)
		throw std::runtime_error(fmt::format("{} claims {} layers of {} x {} pixels", file.string(), head.layers, head.width, head.height));
	std::vector<uint32_t> runs(head.runs);
	const size_t size = runs.size() * sizeof(uint32_t);
	if (ZSTD_decompress(runs.data(), size, bytes.data() + sizeof head, bytes.size() - sizeof head) != size) throw std::runtime_error(file.string() + " is damaged");
	if (const size_t held = CountPixels(runs); held != pixels)
		throw std::runtime_error(fmt::format("{} claims {} layers of {} x {} pixels but holds {}", file.string(), head.layers, head.width, head.height, held));

	PageFile page(int(head.width), int(head.height), int(head.layers));
	FromPixelRuns(runs, page.AsNumbers());
	return page;
}

void PageFile::Write(const std::filesystem::path& file) const
{
	const std::vector<uint32_t> runs = ToPixelRuns(const_cast<PageFile*>(this)->AsNumbers());
	const PageHead head{.width = uint32_t(width), .height = uint32_t(height), .layers = uint32_t(layers), .runs = uint32_t(runs.size())};
	const size_t size = runs.size() * sizeof(uint32_t);
	std::string bytes(sizeof head + ZSTD_compressBound(size), 0);
	std::memcpy(bytes.data(), &head, sizeof head);
	const size_t packed = ZSTD_compress(bytes.data() + sizeof head, bytes.size() - sizeof head, runs.data(), size, PackingLevel);
	if (ZSTD_isError(packed)) throw std::runtime_error(fmt::format("{} can't be packed: {}", file.string(), ZSTD_getErrorName(packed)));
	bytes.resize(sizeof head + packed);
	WriteContentFile(file, bytes);
}

}
