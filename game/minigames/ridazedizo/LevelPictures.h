#pragma once
#include <engine/core/Class.h>
#include <engine/core/Resources.h>
#include <engine/drawing/Color.h>
#include <engine/drawing/Picture.h>

namespace RadazTrovapark::RidazEdizo
{

// The pictures of all levels, in the order in which a new player meets them. A letter is a colour, a dot stays empty:
//
//     <LevelPictures>
//       <m_Colors><color letter="r" value="#FF2828"/></m_Colors>
//       <m_Pictures><picture name="heart" rows="
//         .rr.rr.
//         ..."/></m_Pictures>
//     </LevelPictures>
class LevelPictures : public DataAsset
{
public:
	int Count() const { return int(m_Pictures.size()); }
	const std::string& NameOf(int index) const { return m_Pictures.at(size_t(index)).name; }
	Picture Load(int index) const; // empty pixels are transparent

private:
	struct Ink
	{
		std::string letter;
		Color value;
		FIELDS(letter, value)
	};
	struct Drawing
	{
		std::string name, rows;
		FIELDS(name, rows)
	};

	glm::u8vec4 PixelOf(char letter, const std::string& name) const;

	std::vector<Ink> m_Colors;
	std::vector<Drawing> m_Pictures;

	FIELDS(m_Colors, m_Pictures)
};

}
