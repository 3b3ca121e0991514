#pragma once
#include "SpriteName.h"
#include <array>
#include <engine/core/Asset.h>

namespace Radaz::Sprites
{

// What the cells of a Tilemap show: sprites, one on top of the other. The whole map's first ones lie below all second ones,
// so that plates which reach over their cells melt together.
//
//     <Tile layers="davovuvu/plate-side davovuvu/plate davovuvu/tile-clean"/>       assets/data/davovuvu/Floor.xml
//     <Tile layers="davovuvu/tile" lights="davovuvu/tile-light"/>                   lights keep their own colours
//
// It can look different by its eight neighbours: the first look that fits is shown, the plain one if none does. Their three
// rows say where a tile must be (#) and where none may be (.); ? is either, and the middle is the cell itself.
//
//     <Tile layers="cave/rock"><m_Looks>
//       <grass around="?.? ?#? ???" layers="cave/rock cave/grass"/>
//     </m_Looks></Tile>
class Tile : public DataAsset
{
public:
	struct Picture
	{
		const SpriteData* sprite;
		bool isTinted; // by the cell's colour; of the others only the opacity changes
	};
	using Pictures = std::vector<Picture>;

	// Bit 0 is the upper left neighbour, bit 7 the lower right one, as one reads.
	const Pictures& PicturesFor(uint8_t neighbours) const;

protected:
	void OnWake() override;

private:
	struct Look
	{
		std::string around;
		std::vector<SpriteName> layers, lights;
		FIELDS(around, layers, lights)
	};

	std::vector<SpriteName> layers, lights;
	std::vector<Look> m_Looks;

	std::array<uint8_t, 256> m_LookFor{}; // 0: the plain one
	mutable std::vector<Pictures> m_Pictures;
	mutable float m_ScreenScale = 0; // that they were cut for

	FIELDS(layers, lights, m_Looks)
};

}
