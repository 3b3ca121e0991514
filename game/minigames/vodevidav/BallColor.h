/*
 * Gives each ball colour its name, its tone and its shade, looked up by the enum's number.
 */
#pragma once
#include <engine/drawing/Color.h>
#include <string_view>

namespace RadazTrovapark::VodevIdav
{

// The order must match the table in ToneOf, which is indexed by it. COUNT has no entry there and
// mustn't be passed.
enum class eBallColor { BOMB, RED, GREEN, BLUE, YELLOW, MAGENTA, CYAN, COUNT };

struct BallTone
{
	std::string_view name; // of its face, and of its picture after "ball-"
	Color color, shade;
};

inline const BallTone& ToneOf(eBallColor color)
{
	// Built at the first call and kept, so the returned reference stays valid.
	static const BallTone s_tones[] = {{"bomb", Color::White, Color::White},
		{"red", Color::FromHex(0xFF2828), Color::FromHex(0xBA202E)}, {"green", Color::FromHex(0x00FFAE), Color::FromHex(0x08B78C)},
		{"blue", Color::FromHex(0x6A48D6), Color::FromHex(0x5237A8)}, {"yellow", Color::FromHex(0xFFC72B), Color::FromHex(0xBA9030)},
		{"magenta", Color::FromHex(0xFA41BD), Color::FromHex(0xB73296)}, {"cyan", Color::FromHex(0x00DFFC), Color::FromHex(0x08A1C2)}};
	return s_tones[size_t(color)];
}

}
