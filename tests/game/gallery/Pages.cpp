#include "TestRun.h"
#include <cstdlib>
#include <engine/core/GlobalRandom.h>
#include <engine/drawing/Drawing.h>
#include <engine/drawing/Headless.h>

// Every page of the gallery has to look as in tests/game/gallery/pictures. What has been changed on purpose is kept anew by
// KEEP_PICTURES=1 ./test gallery/Pages.

namespace
{

const std::filesystem::path Kept = "tests/game/gallery/pictures", Found = "build/pictures";
constexpr int Width = 540, Height = 960;
constexpr int Shrunk = 3;     // times, for the kept pictures
constexpr int FewPixels = 10; // may differ more than a little: machines round edges in ways of their own

Picture Smaller(const Picture& from, int times)
{
	Picture small(from.width / times, from.height / times);
	for (int y = 0; y < small.height; ++y)
		for (int x = 0; x < small.width; ++x)
		{
			glm::ivec4 sum(0);
			for (int i = 0; i < times * times; ++i) sum += from.At(x * times + i % times, y * times + i / times);
			small.Set(x, y, glm::u8vec4((sum + times * times / 2) / (times * times)));
		}
	return small;
}

// How many pixels differ by more than a tolerance, and where.
struct Difference
{
	int count = 0;
	glm::ivec2 first{100000}, last{-1};

	Difference(const Picture& a, const Picture& b, int tolerance)
	{
		for (int y = 0; y < a.height; ++y)
			for (int x = 0; x < a.width; ++x)
			{
				const glm::ivec4 off = glm::abs(glm::ivec4(a.At(x, y)) - glm::ivec4(b.At(x, y)));
				if (std::max({off.r, off.g, off.b}) <= tolerance) continue;
				++count;
				first = glm::min(first, {x, y});
				last = glm::max(last, {x, y});
			}
	}
};

Picture Draw(const std::string& scene)
{
	TestRun run;
	GlobalRandom::Seed(1);
	Headless::Begin(Width, Height);
	Drawing::SetEvery(0);
	Scenes::Load(scene);
	run.Seconds(2);
	Drawing::SetEvery(1);
	run.Frame();
	return Drawing::ReadScreen();
}

void Compare(const std::string& scene)
{
	const Picture large = Draw(scene), found = Smaller(large, Shrunk);
	const auto file = Kept / (scene + ".png");
	if (std::getenv("KEEP_PICTURES"))
	{
		found.Write(file);
		return;
	}
	REQUIRE_MESSAGE(std::filesystem::exists(file), "there is no ", file, " to compare with");
	const Picture kept = Picture::Read(file);
	REQUIRE(glm::ivec2(kept.width, kept.height) == glm::ivec2(found.width, found.height));

	const Difference details(kept, found, 10);                        // something is missing or has moved
	const Difference tones(Smaller(kept, 10), Smaller(found, 10), 1); // something has another colour
	if (details.count <= FewPixels && tones.count == 0) return;
	std::filesystem::create_directories(Found);
	large.Write(Found / (scene + ".png"));
	const Difference& which = details.count > FewPixels ? details : tones;
	const int scale = Shrunk * (details.count > FewPixels ? 1 : 10);
	FAIL_CHECK(scene, " looks different between ", which.first.x * scale, ", ", which.first.y * scale, " and ", (which.last.x + 1) * scale, ", ",
		(which.last.y + 1) * scale, " of ", (Found / (scene + ".png")).string(), " (", details.count, " pixels, ", tones.count, " areas). If that is right: KEEP_PICTURES=1 ./test gallery/Pages");
}

}

TEST_CASE("Every page of the gallery looks as it should")
{
	const std::string gallery = AssetFiles::Read("assets/scenes/gallery.xml"), mark = "<page scene=\"";
	for (size_t at = gallery.find(mark); at != gallery.npos; at = gallery.find(mark, at + 1))
		Compare(gallery.substr(at + mark.size(), gallery.find('"', at + mark.size()) - at - mark.size()));
}
