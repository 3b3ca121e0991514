/*
 * Picks the sprites of a cell by its eight neighbours. Waking tries every look against all 256
 * possible neighbourhoods and fills a table, so that later one lookup is enough. The pictures
 * themselves are gathered on demand, once for each screen scale.
 */
#include "Tile.h"
#include "RadazSprite.h"

namespace Radaz::Sprites
{

REGISTER(Tile)

namespace
{

// Of the nine places round and in a cell the middle one has no bit.
struct Surroundings
{
	uint8_t taken = 0, free = 0;

	explicit Surroundings(const std::string& around)
	{
		std::string places = around;
		std::erase(places, ' ');
		if (places.size() != 9 || places.find_first_not_of("#.?") != places.npos)
			throw std::runtime_error("the surroundings of a tile are three rows of #, . and ?, such as \"?.? ?#? ???\", and not \"" + around + "\"");
		// Without the middle, the index of a place is also its bit: the 5th place of the nine
		// goes, and the 6th becomes bit 4.
		places.erase(4, 1);
		for (int i = 0; i < 8; ++i)
		{
			if (places[i] == '#') taken |= uint8_t(1 << i);
			if (places[i] == '.') free |= uint8_t(1 << i);
		}
	}

	bool Fit(int neighbours) const { return (neighbours & taken) == taken && !(neighbours & free); }
};

}

void Tile::OnWake()
{
	// From the last look to the first, so that an earlier one overwrites the later ones where
	// several fit.
	for (size_t look = m_Looks.size(); look-- > 0;)
	{
		const Surroundings wanted(m_Looks[look].around);
		for (int neighbours = 0; neighbours < 256; ++neighbours) if (wanted.Fit(neighbours)) m_LookFor[neighbours] = uint8_t(look + 1);
	}
}

const Tile::Pictures& Tile::PicturesFor(uint8_t neighbours) const
{
	if (m_ScreenScale != RadazSprite::ScreenScale())
	{
		// What was handed out for another screen scale ends here, so callers must ask again after
		// a change of scale.
		m_ScreenScale = RadazSprite::ScreenScale();
		m_Pictures.assign(m_Looks.size() + 1, {});
		const auto add = [](Pictures& to, const std::vector<SpriteName>& tinted, const std::vector<SpriteName>& others)
		{
			for (const SpriteName& sprite : tinted) to.push_back({&sprite.Data(), true});
			for (const SpriteName& sprite : others) to.push_back({&sprite.Data(), false});
		};
		add(m_Pictures[0], layers, lights);
		for (size_t look = 0; look < m_Looks.size(); ++look) add(m_Pictures[look + 1], m_Looks[look].layers, m_Looks[look].lights);
	}
	return m_Pictures[m_LookFor[neighbours]];
}

}
