/*
 * Colours a figure piece by piece, giving each the tone of the level's family that costs least
 * beside the pieces already coloured.
 */
#include "Tones.h"
#include <algorithm>
#include <array>

namespace RadazTrovapark::Tangram
{

namespace
{

using Family = std::array<uint32_t, 6>;

constexpr Family Families[] = {
	{0xF9B700, 0xFD6741, 0xFCD773, 0xFA41BD, 0xFF8C0B, 0xFFF1D0},  // honey
	{0x00DFFC, 0xFFF1D0, 0x2FC9B4, 0x8FF0FF, 0x00AEE0, 0xA6FFD6},  // sea
	{0xFA41BD, 0xFFC4EC, 0xFF7AD6, 0xF9B700, 0xE02A8C, 0xFFF1D0},  // berry
	{0xFD6741, 0xFFD9A0, 0xFF9A3D, 0xE83A3A, 0xFFB59B, 0xF9B700},  // ember
	{0x00F0A8, 0xFFF1D0, 0x2FC9B4, 0xA6FFE0, 0x00DFFC, 0xFCD773},  // mint
	{0xFFFFFF, 0xFCD773, 0xFFB59B, 0xFFE9B8, 0xFD6741, 0x8FF0FF}}; // snow

}

std::vector<Color> TonesOf(int level, const std::vector<Piece>& figure)
{
	// Levels count from 1 and the six families repeat, so level 7 has the same one as level 1.
	const Family& family = Families[size_t(level - 1) % std::size(Families)];
	std::vector<uint32_t> chosen;
	for (const Piece& piece : figure)
	{
		const auto costOf = [&](uint32_t tone)
		{
			// An earlier neighbour with this tone costs 100, a piece elsewhere 1: a tone used
			// three times further off (3) still beats one used by a single neighbour (100). Among
			// equals the first in the family wins.
			int cost = 0;
			for (size_t i = 0; i < chosen.size(); ++i) if (chosen[i] == tone) cost += AreNeighbours(piece.cells, figure[i].cells) ? 100 : 1;
			return cost;
		};
		chosen.push_back(*std::min_element(family.begin(), family.end(), [&](uint32_t a, uint32_t b) { return costOf(a) < costOf(b); }));
	}
	std::vector<Color> tones;
	for (const uint32_t tone : chosen) tones.push_back(Color::FromHex(tone));
	return tones;
}

}
