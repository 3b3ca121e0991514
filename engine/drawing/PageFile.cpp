#include "PageFile.h"
#include <cstring>
#include <fmt/format.h>
#include <fstream>
#include <unistd.h>

namespace Engine
{

namespace
{

struct Head
{
	char magic[4] = {'P', 'A', 'G', 'E'};
	uint32_t version = 1;
	uint32_t width = 0;
	uint32_t height = 0;
	uint32_t layers = 0;
	uint32_t reserved[3] = {};
};
static_assert(sizeof(Head) == 32);

constexpr uint32_t LargestSide = 8192;
constexpr uint32_t MostLayers = 256;

}

PageFile PageFile::Read(const std::filesystem::path& file)
{
	std::ifstream stream(file, std::ios::binary | std::ios::ate);
	const auto size = std::streamoff(stream.tellg());
	stream.seekg(0);
	Head head, expected;
	if (!stream.read(reinterpret_cast<char*>(&head), sizeof head)) throw std::runtime_error("can't read " + file.string());
	if (std::memcmp(head.magic, expected.magic, sizeof head.magic) != 0 || head.version != expected.version)
		throw std::runtime_error(file.string() + " is no page file of version 1");

	const bool isSensible = head.width - 1 < LargestSide && head.height - 1 < LargestSide && head.layers - 1 < MostLayers;
	const uint64_t wanted = sizeof head + uint64_t(head.width) * head.height * 4 * head.layers;
	if (!isSensible || uint64_t(size) != wanted)
		throw std::runtime_error(fmt::format("{} claims {} layers of {} x {} pixels but is {} bytes long",
			file.string(), head.layers, head.width, head.height, size));

	PageFile page(int(head.width), int(head.height), int(head.layers));
	if (!stream.read(reinterpret_cast<char*>(page.pixels.data()), std::streamsize(page.pixels.size())))
		throw std::runtime_error("can't read " + file.string());
	return page;
}

void PageFile::Write(const std::filesystem::path& file) const
{
	const Head head{.width = uint32_t(width), .height = uint32_t(height), .layers = uint32_t(layers)};
	std::filesystem::path unfinished = file;
	unfinished += fmt::format(".{}.tmp", getpid());
	std::ofstream stream(unfinished, std::ios::binary);
	stream.write(reinterpret_cast<const char*>(&head), sizeof head);
	stream.write(reinterpret_cast<const char*>(pixels.data()), std::streamsize(pixels.size()));
	stream.close();
	if (!stream) throw std::runtime_error("can't write " + unfinished.string());
	std::filesystem::rename(unfinished, file);
}

}
