#pragma once
#include <engine/drawing/Color.h>

// The colours that the whole show is drawn in.
namespace Radaz::Colors::Palette
{

inline const Color Night = Color::FromHex(0x1A0F3C), Indigo = Color::FromHex(0x32207A), // what lies behind, dark print and shadows
	Amber = Color::FromHex(0xF9B700), Orange = Color::FromHex(0xFF8C0B), Coral = Color::FromHex(0xFD6741), Pink = Color::FromHex(0xFA41BD),
	Cyan = Color::FromHex(0x00DFFC), Mint = Color::FromHex(0x00FFAE);

}
