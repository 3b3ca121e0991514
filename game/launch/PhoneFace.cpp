/*
 * Builds the face from flat shapes. One curve gives both the line of the smile and the place of
 * the ball on it, so the two stay together at any depth. DrawShell fills the background and has to
 * come before the other parts.
 */
#include "PhoneFace.h"
#include <Radaz.Colors/Palette.h>
#include <glm/gtc/constants.hpp>

namespace RadazTrovapark::Launch
{

namespace
{

const Color Amber = Radaz::Colors::Palette::Amber, AmberShade = Color::FromHex(0xBB8811), AmberLight = Color::FromHex(0xFCD773);

}

// The curve goes only halfway towards the third point: Smile(1) aims at 942 and is lowest at 867.
glm::vec2 Arc::At(float t) const { return glm::mix(glm::mix(from, towards, t), glm::mix(towards, to, t), t); }

std::vector<glm::vec2> Arc::Until(float end) const
{
	std::vector<glm::vec2> way;
	// Always 41 points; an end of 0 gives the same one 41 times.
	for (int i = 0; i <= 40; ++i) way.push_back(At(end * float(i) / 40));
	return way;
}

Arc Smile(float depth) { return {Place(178, 792), Place(384, 792 + 150 * depth), Place(590, 792)}; }

glm::vec2 OnSmile(const Arc& smile, float t)
{
	// At also works a little beyond 0 and 1, so the direction can be taken at both ends.
	const glm::vec2 along = glm::normalize(smile.At(t + 0.01f) - smile.At(t - 0.01f));
	// 57 is BallRadius plus half of the smile's width of 38, so the ball touches the line.
	return smile.At(t) + glm::vec2(-along.y, along.x) * 57.f;
}

void DrawShell(FlatShapes& shapes, float height, Color screen)
{
	shapes.RoundedRectangle({0, 0}, {5 * ScreenWidth, 2 * height}, 0, Magenta); // what the round corners leave, and windows of other shapes
	shapes.RoundedRectangle({0, 0}, {ScreenWidth, height}, 184, ShellShade);
	// The tops meet, and 20 units of shade show below.
	shapes.RoundedRectangle({0, 10}, {ScreenWidth, height - 20}, 184, Shell);
	shapes.RoundedRectangle({0, 10}, {716, height - 72}, 158, screen);
	DrawGlint(shapes, height, screen);
}

void DrawGlint(FlatShapes& shapes, float height, Color screen)
{
	const glm::vec2 corner(-ScreenWidth / 2, height / 2);
	shapes.Stroke(Arc{corner + glm::vec2(96, -236), corner + glm::vec2(104, -118), corner + glm::vec2(222, -98)}.Until(1), 22, Blend(screen, Color::White, 0.5f));
}

void DrawEye(FlatShapes& shapes, float x, float open)
{
	// The easing may take open above 1, and the eye then overshoots; only the light spot is held
	// at its full size.
	const float height = glm::mix(28.f, 158.f, open), width = 116;
	const glm::vec2 middle = Place(x, glm::mix(632.f, 601.f, open));
	shapes.RoundedRectangle(middle, {width, height}, std::min(width, height) / 2, Cyan);
	if (open > 0.4f) shapes.Disc(middle + glm::vec2(-20, 35) * open, 17 * std::min(open, 1.f), Color::White);
}

void DrawBall(FlatShapes& shapes, glm::vec2 at, float radius, float turned, glm::vec2 squash)
{
	constexpr float fifth = glm::two_pi<float>() / 5;
	std::vector<glm::vec2> whole, lit; // all but the lower edge
	for (int i = 0; i < 32; ++i)
	{
		const glm::vec2 way = Direction(glm::two_pi<float>() * float(i) / 32);
		whole.push_back(at + radius * squash * way);
		// With a radius of 38, 9.5 units of shade show below.
		lit.push_back(at + radius * squash * glm::vec2(way.x, way.y < 0 ? 0.75f * way.y : way.y));
	}
	shapes.Fill(whole, AmberShade);
	shapes.Fill(lit, Amber);
	for (int ray = 0; ray < 5; ++ray)
	{
		const float angle = turned + glm::half_pi<float>() + fifth * float(ray), size = radius / BallRadius;
		shapes.Fill({at + 15 * size * Direction(angle), at + 8 * size * Direction(angle + fifth / 2), at, at + 8 * size * Direction(angle - fifth / 2)}, AmberLight);
	}
}

}
