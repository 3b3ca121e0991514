#pragma once
#include <array>
#include <engine/drawing/Color.h>

namespace RadazTrovapark::Tangram
{

// Each level has one family of colours.
inline Color ToneOf(int level, size_t piece)
{
	constexpr std::array<std::array<uint32_t, 6>, 4> Families{{
		{0xF9B700, 0xFD6741, 0xFCD773, 0xFA41BD, 0xFF8C0B, 0xFFF1D0},
		{0x00DFFC, 0xFFF1D0, 0x2FC9B4, 0x8FF0FF, 0x00AEE0, 0xA6FFD6},
		{0xFA41BD, 0xFFC4EC, 0xFF7AD6, 0xF9B700, 0xE02A8C, 0xFFF1D0},
		{0xFD6741, 0xFFD9A0, 0xFF9A3D, 0xE83A3A, 0xFFB59B, 0xF9B700}}};
	const auto& family = Families[size_t(level + 999) % Families.size()];
	return Color::FromHex(family[piece % family.size()]);
}

}
