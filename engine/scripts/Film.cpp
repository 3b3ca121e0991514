/*
 * Reads the screen several times, shrinks each picture to half its width and height and lays them
 * out in rows of seven in one large picture, which is written once at the end.
 */
#include "Script.h"
#include <engine/core/Time.h>
#include <engine/drawing/Drawing.h>

// A movement at a glance: many pictures in one file.
namespace Engine
{

namespace
{

constexpr int InRow = 7, Gap = 4; // pixels

void LayHalfAsLarge(const Picture& picture, Picture& film, glm::ivec2 corner)
{
	// Goes in blocks of two by two; an odd last row or column is left out.
	for (int y = 0; y + 1 < picture.height; y += 2)
		for (int x = 0; x + 1 < picture.width; x += 2)
		{
			// Added up as ints, as four times 255 is 1020, too much for a byte.
			const glm::ivec4 sum = glm::ivec4(picture.At(x, y)) + glm::ivec4(picture.At(x + 1, y)) + glm::ivec4(picture.At(x, y + 1)) + glm::ivec4(picture.At(x + 1, y + 1));
			film.Set(corner.x + x / 2, corner.y + y / 2, sum / 4);
		}
}

Routine TakeFilm(Script&, ScriptLine& line)
{
	const std::string file = line.Text("a file's name");
	const int count = line.Whole(1, 70);
	const float seconds = line.Number(0.1f);
	const glm::ivec2 step = Drawing::ScreenSize() / 2 + Gap;
	// Rows are rounded up: 10 pictures need (10 + 6) / 7 = 2, and the last one, i = 9, lies in
	// column 2 of row 1, counted from 0.
	Picture film(std::min(count, InRow) * step.x, (count + InRow - 1) / InRow * step.y);
	for (int i = 0; i < count; ++i)
	{
		const int every = Drawing::SetEvery(1); // after "draw none", only what the film shows is drawn
		co_await EndOfFrame();
		LayHalfAsLarge(Drawing::ReadScreen(), film, {i % InRow * step.x, i / InRow * step.y});
		Drawing::SetEvery(every);
		co_await RealSeconds(seconds);
	}
	film.Write(file);
	Log::Info("saved " + file);
}

const ScriptCommand s_Film("film", "film FILE.png COUNT [SECONDS]: so many pictures in one file, every 0.1 s or as said", &TakeFilm);

}

}
