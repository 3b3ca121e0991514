/*
 * Reads PNG and JPEG bytes into pixels of four channels, writes them as PNG, and multiplies
 * colours with their opacity or divides them by it. Read and Write deal with the file and leave
 * the format to Decode and Encode. Multiplying rounds to whole bytes, so Unmultiply brings colours
 * back only roughly, the more so the lower the opacity.
 */
#include "Picture.h"
#include <cstring>
#include <engine/core/Resources.h>
#include <engine/files/FileAccess.h>
#include <fmt/format.h>
#include <stb/stb_image.h>
#include <stb/stb_image_write.h>

namespace Engine
{

Picture Picture::Read(const std::filesystem::path& file)
{
	const std::string bytes = AssetFiles::Read(file);
	try
	{
		return Decode({reinterpret_cast<const uint8_t*>(bytes.data()), bytes.size()});
	}
	catch (const std::exception& error)
	{
		throw std::runtime_error(file.string() + ": " + error.what());
	}
}

Picture Picture::Decode(std::span<const uint8_t> bytes)
{
	int width = 0, height = 0, channels = 0;
	// stb takes the length as an int, so longer input has to be refused before the cast.
	if (bytes.size() > INT32_MAX || !stbi_info_from_memory(bytes.data(), int(bytes.size()), &width, &height, &channels))
		throw std::runtime_error("this is no PNG or JPEG picture");
	if (width <= 0 || height <= 0 || width > LargestSide || height > LargestSide)
		throw std::runtime_error(fmt::format("a picture of {} x {} pixels is too large", width, height));

	// Asks for four channels whatever the file has, as the copy below counts on four bytes a
	// pixel. The pointer frees stb's memory even if making the picture throws.
	const std::unique_ptr<uint8_t, void (*)(void*)> pixels(
		stbi_load_from_memory(bytes.data(), int(bytes.size()), &width, &height, &channels, 4), &stbi_image_free);
	if (!pixels) throw std::runtime_error(std::string("the picture is broken: ") + stbi_failure_reason());
	Picture picture(width, height);
	std::memcpy(picture.pixels.data(), pixels.get(), picture.pixels.size());
	return picture;
}

std::vector<uint8_t> Picture::Encode() const
{
	std::vector<uint8_t> bytes;
	// stb passes the encoded bytes to this function, with the vector as its context; they are
	// added at the end.
	const auto write = [](void* to, void* data, int size)
	{
		auto* from = static_cast<uint8_t*>(data);
		static_cast<std::vector<uint8_t>*>(to)->insert(static_cast<std::vector<uint8_t>*>(to)->end(), from, from + size);
	};
	if (!stbi_write_png_to_func(write, &bytes, width, height, 4, pixels.data(), width * 4))
		throw std::runtime_error(fmt::format("a picture of {} x {} pixels can't be written", width, height));
	return bytes;
}

void Picture::Write(const std::filesystem::path& file) const
{
	const std::vector<uint8_t> bytes = Encode();
	WriteContentFile(file, {reinterpret_cast<const char*>(bytes.data()), bytes.size()});
}

glm::u8vec4 Picture::At(int x, int y) const
{
	// With a width of 10, the pixel at x 3, y 2 begins at byte (2 * 10 + 3) * 4 = 92.
	const uint8_t* pixel = &pixels.at((size_t(y) * width + x) * 4);
	return {pixel[0], pixel[1], pixel[2], pixel[3]};
}

void Picture::Set(int x, int y, glm::u8vec4 color)
{
	std::memcpy(&pixels.at((size_t(y) * width + x) * 4), &color, 4);
}

void Picture::Multiply()
{
	// Adding 127 before dividing rounds to the nearest: 200 at opacity 128 gives (25600 + 127) /
	// 255 = 100.
	for (size_t i = 0; i < pixels.size(); i += 4)
		for (size_t c = 0; c < 3; ++c) pixels[i + c] = uint8_t((pixels[i + c] * pixels[i + 3] + 127) / 255);
}

void Picture::Unmultiply()
{
	for (size_t i = 0; i < pixels.size(); i += 4)
	{
		const int alpha = pixels[i + 3];
		// Opacity 0 would divide by zero, and 255 changes nothing.
		if (alpha == 0 || alpha == 255) continue;
		// 100 at opacity 128 gives (25500 + 64) / 128 = 199. A colour above its opacity would
		// exceed 255, hence the limit.
		for (size_t c = 0; c < 3; ++c) pixels[i + c] = uint8_t(std::min(255, (pixels[i + c] * 255 + alpha / 2) / alpha));
	}
}

}
