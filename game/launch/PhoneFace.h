#pragma once
#include <Radaz.Colors/Palette.h>
#include <engine/drawing/FlatShapes.h>

// The phone as the host's face, drawn by code: what the first pictures of the app have in common. Places are those of the
// world, 768 wide with (0, 0) in the middle.
namespace RadazTrovapark::Launch
{

constexpr float ScreenWidth = 768;
constexpr float BallRadius = 38;

inline const Color Magenta = Color::FromHex(0xEF20B7), Shell = Color::FromHex(0xE9F6FF), ShellShade = Color::FromHex(0xAFB5C8),
	Night = Radaz::Colors::Palette::Night, Cyan = Radaz::Colors::Palette::Cyan, Dark = Color::FromHex(0x462E9F);

// Of the drawings, which count from the upper left corner of a long phone.
inline glm::vec2 Place(float x, float y) { return {x - ScreenWidth / 2, 683 - y}; }

// From one end to the other, bent towards a third point.
struct Arc
{
	glm::vec2 from, towards, to;

	glm::vec2 At(float t) const;
	std::vector<glm::vec2> Until(float end) const;
};

Arc Smile(float depth);                     // 1 when he smiles, 0 when he doesn't
glm::vec2 OnSmile(const Arc& smile, float t); // where the ball's middle is when it lies there

void DrawShell(FlatShapes& shapes, float height, Color screen);
void DrawGlint(FlatShapes& shapes, float height, Color screen); // again, after something has been drawn on the screen
void DrawEye(FlatShapes& shapes, float x, float open); // 226 and 542 are their places
void DrawBall(FlatShapes& shapes, glm::vec2 at, float radius, float turned, glm::vec2 squash = glm::vec2(1));

}
