/*
 * Reads gradients from text and samples each into a row of 256 pixels; blank lines and comments
 * are skipped but counted, so that errors name the right line.
 */
#include "RampFile.h"
#include "Gradient.h"
#include <engine/files/FileAccess.h>
#include <engine/files/Unicode.h>
#include <fmt/format.h>

namespace Engine
{

namespace
{

constexpr int Width = 256;

std::vector<Gradient> ReadRows(const std::filesystem::path& file)
{
	std::vector<Gradient> rows;
	const std::string text = ReadTextFile(file);
	int number = 0;
	for (std::string_view rest = text; !rest.empty();)
	{
		const std::string_view line = rest.substr(0, rest.find('\n'));
		// The last line may lack its line feed; min then keeps to what is left.
		rest.remove_prefix(std::min(rest.size(), line.size() + 1));
		++number;
		if (TrimBlanks(line).empty() || line.starts_with('#')) continue;
		try
		{
			Value<Gradient>::Read(rows.emplace_back(), TextSource(line));
		}
		catch (const std::exception& error)
		{
			throw std::runtime_error(fmt::format("{}:{}: {}", file.string(), number, error.what()));
		}
	}
	if (rows.empty()) throw std::runtime_error(file.string() + " has no gradient");
	return rows;
}

}

Picture ReadRampFile(const std::filesystem::path& file)
{
	const std::vector<Gradient> rows = ReadRows(file);
	const int height = int(rows.size());
	Picture picture(Width, height);
	// Picture counts rows from the top, so the first of four gradients lands at y 3. Pixel 255
	// samples at exactly 1, and 0.5 makes the conversion round instead of cut.
	for (int row = 0; row < height; ++row)
		for (int x = 0; x < Width; ++x)
			picture.Set(x, height - 1 - row, glm::u8vec4(glm::clamp(rows[row].At(float(x) / (Width - 1)).Vector(), 0.f, 1.f) * 255.f + 0.5f));
	return picture;
}

}
