#include "PageFile.h"
#include "PixelRuns.h"
#include <cstring>
#include <engine/files/FileAccess.h>
#include <fmt/format.h>
#include <fstream>

namespace Engine
{

namespace
{

struct PageHead
{
	char magic[4] = {'P', 'A', 'G', 'E'};
	uint32_t version = 2;
	uint32_t width = 0;
	uint32_t height = 0;
	uint32_t layers = 0;
	uint32_t reserved[3] = {};
};
static_assert(sizeof(PageHead) == 32);

constexpr uint32_t LargestSide = 8192;
constexpr uint32_t MostPageLayers = 256;

}

PageFile PageFile::Read(const std::filesystem::path& file)
{
	std::ifstream stream(file, std::ios::binary | std::ios::ate);
	const auto size = std::streamoff(stream.tellg());
	stream.seekg(0);
	PageHead head, expected;
	if (!stream.read(reinterpret_cast<char*>(&head), sizeof head)) throw std::runtime_error("can't read " + file.string());
	if (std::memcmp(head.magic, expected.magic, sizeof head.magic) != 0 || head.version != expected.version)
		throw std::runtime_error(file.string() + " is no page file of version 2");

	std::vector<uint32_t> runs(size_t(size - std::streamoff(sizeof head)) / sizeof(uint32_t));
	if (!stream.read(reinterpret_cast<char*>(runs.data()), std::streamsize(runs.size() * sizeof(uint32_t)))) throw std::runtime_error("can't read " + file.string());
	const bool isSensible = head.width - 1 < LargestSide && head.height - 1 < LargestSide && head.layers - 1 < MostPageLayers;
	if (const size_t held = CountPixels(runs); !isSensible || held != uint64_t(head.width) * head.height * head.layers)
		throw std::runtime_error(fmt::format("{} claims {} layers of {} x {} pixels but holds {}", file.string(), head.layers, head.width, head.height, held));

	PageFile page(int(head.width), int(head.height), int(head.layers));
	FromPixelRuns(runs, page.AsNumbers());
	return page;
}

void PageFile::Write(const std::filesystem::path& file) const
{
	const PageHead head{.width = uint32_t(width), .height = uint32_t(height), .layers = uint32_t(layers)};
	const std::vector<uint32_t> runs = ToPixelRuns(const_cast<PageFile*>(this)->AsNumbers());
	std::string bytes(reinterpret_cast<const char*>(&head), sizeof head);
	bytes.append(reinterpret_cast<const char*>(runs.data()), runs.size() * sizeof(uint32_t));
	WriteContentFile(file, bytes);
}

}
