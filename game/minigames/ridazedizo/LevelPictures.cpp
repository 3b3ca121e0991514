/*
 * Turns the rows of letters of a level's picture into pixels, looking up each letter among the
 * inks. Faulty data ends in an exception that names the picture.
 */
#include "LevelPictures.h"
#include <engine/core/Values.h>

namespace RadazTrovapark::RidazEdizo
{

REGISTER(LevelPictures)

Picture LevelPictures::Load(int index) const
{
	// A negative index becomes a huge size_t, so at() throws for it as well.
	const Drawing& drawing = m_Pictures.at(size_t(index));
	const auto rows = Words(drawing.rows);
	// The first row sets the width that the others must have; without rows the picture is 0 by 0.
	Picture picture(rows.empty() ? 0 : int(rows.front().size()), int(rows.size()));
	for (int y = 0; y < picture.height; ++y)
	{
		if (int(rows[size_t(y)].size()) != picture.width) throw std::runtime_error(fmt::format("the picture \"{}\" has rows of several lengths", drawing.name));
		for (int x = 0; x < picture.width; ++x) picture.Set(x, y, PixelOf(rows[size_t(y)][size_t(x)], drawing.name));
	}
	return picture;
}

glm::u8vec4 LevelPictures::PixelOf(char letter, const std::string& name) const
{
	if (letter == '.') return {0, 0, 0, 0};
	const auto ink = std::find_if(m_Colors.begin(), m_Colors.end(), [&](const Ink& each) { return each.letter == std::string_view(&letter, 1); });
	if (ink == m_Colors.end()) throw std::runtime_error(fmt::format("the picture \"{}\" has a letter without a colour: {}", name, letter));
	// The cast cuts off, so the half makes it round: 127.5 becomes 128.
	return glm::u8vec4(ink->value.Vector() * 255.f + 0.5f);
}

}
