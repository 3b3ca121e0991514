/*
 * Runs the art tool as a process of its own on small SVG drawings, and checks the sprites,
 * templates, error messages and cached files that come out. Each test works in a fresh folder:
 * Draw writes drawings into it, Run starts the tool and answers its errors, and after that the
 * results are loaded from the folder's data, which the constructor has made the asset root. Sprite
 * joins a sprite's mesh with its page, so that a test can ask for the colour at a point of the
 * drawing. Drawings count y downwards, the results upwards, so the signs of heights differ between
 * the two.
 */
#include "TestRun.h"
#include <Radaz.Sprites/AtlasDataResolution.h>
#include <Radaz.Sprites/Hose.h>
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/drawing/PageFile.h>
#include <fstream>
#include <map>

using namespace Radaz::Sprites;
namespace fs = std::filesystem;

namespace
{

// At copies four bytes from the page into such a number. On a little-endian machine RedPixel is FF
// 00 00 FF in memory, so red comes first there and opacity last.
constexpr uint32_t ClearPixel = 0, RedPixel = 0xFF0000FF, BluePixel = 0xFFFF0000, WhitePixel = 0xFFFFFFFF; // opacity, blue, green, red

// A folder of drawings, and what the tool makes of them.
struct Workshop : TestRun
{
	const fs::path folder = NewFolder();

	// From here on resources are looked up in what the tool writes, so Run has to come before
	// loading.
	Workshop() { AssetFiles::SetRoots({folder / "data"}); }
	~Workshop() { fs::remove_all(folder); }

	// A drawing of the same name is overwritten. The svg element opens on the drawing's own first
	// line, so that the line numbers in error messages can be counted within the string that a
	// test hands over.
	void Draw(const std::string& file, const std::string& drawing)
	{
		fs::create_directories((folder / "art" / file).parent_path());
		std::ofstream(folder / "art" / file) << "<svg xmlns=\"http://www.w3.org/2000/svg\">" << drawing << "</svg>";
	}

	std::string Run() // answers the errors
	{
		// The tool is expected beside the running test program.
		const fs::path tool = fs::read_symlink("/proc/self/exe").parent_path() / "art", errors = folder / "errors";
		// The cache lies within the test's folder as well, so nothing made by another test or by a
		// real build can be found in it.
		const std::string command = fmt::format("XDG_CACHE_HOME='{1}/cache' '{0}' '{1}/art' '{1}/fonts' '{1}/data' '{1}/kept' 2>'{1}/errors'", tool.string(), folder.string());
		const bool isFine = std::system(command.c_str()) == 0;
		const std::string text = AssetFiles::Read(errors);
		// The tool must fail exactly when it writes something to its error stream. That is why the
		// tests need to look only at the text.
		CHECK(isFine == text.empty());
		return text;
	}
};

// One sprite as it lies on its page, at 0.703125 pixels a unit.
class Sprite
{
public:
	// Takes the second of the atlas's resolutions. The page is found by the name of the sprite's
	// material, so a sprite without a page of its own, such as the sky below, can't be looked at
	// in this way.
	explicit Sprite(const std::string& name)
		: data(Resources::Load<RadazSpriteAtlasData>("SpriteAtlases/shapes/shapesData")->Resolutions().at(1)->SpriteDataList()[name]),
		m_Page(PageFile::Read(AssetFiles::Find(data->Material, {".page"}))) {}

	// The pixel nearest to a point, counted in units from the pivot; beyond the mesh, that beside it on the page.
	uint32_t At(float x, float y) const
	{
		// Maps a position in the mesh linearly to one on the page and does not clamp it, so a
		// point outside the mesh falls on the neighbouring pixels. A mesh without extent gives the
		// first end instead of a division by zero.
		const auto between = [](float at, float a, float b, float from, float to) { return b == a ? from : from + (at - a) / (b - a) * (to - from); };
		const float u = between(x, Left(), Right(), data->Uvs.front().x, data->Uvs[3].x), v = between(y, Top(), Bottom(), data->Uvs.front().y, data->Uvs[3].y);
		// Texture coordinates grow upwards, the rows of the page downwards.
		const int column = int(u * m_Page.width), row = int((1 - v) * m_Page.height);
		uint32_t pixel = 0;
		std::memcpy(&pixel, &m_Page.pixels[(size_t(row) * m_Page.width + column) * 4], 4);
		return pixel;
	}

	// These four take the first vertex for the top left corner and the fourth for the bottom
	// right. That holds for a single rectangle; in a mesh of more parts the fourth vertex may lie
	// elsewhere, and the tests then go by index.
	float Left() const { return data->Vertices.front().x; }
	float Top() const { return data->Vertices.front().y; }
	float Right() const { return data->Vertices[3].x; }
	float Bottom() const { return data->Vertices[3].y; }
	float PageHeight() const { return float(m_Page.height); }

	// Has to stand before m_Page: members are initialised in the order of their declaration, and
	// the page is found through this one.
	const std::shared_ptr<SpriteData> data;

private:
	const PageFile m_Page;
};

}

TEST_CASE_FIXTURE(Workshop, "each mark cuts its part in its own way")
{
	Draw("shapes/shapes.svg", R"svg(<defs>
		<g id="_helper"/>
		<g id="poster" data-apart="poster"><rect width="9" height="9"/></g>
		<g id="plain"><rect x="-40" y="-10" width="60" height="30" fill="red"/></g>
		<g id="tinted"><rect width="30" height="30" fill="currentColor"/></g>
		<g id="strip" data-repeat-x="256"><rect x="-129" width="129" height="10" fill="red"/><rect width="129" height="10" fill="blue"/></g>
		<g id="hill" data-repeat-x="256"><circle r="30" fill="blue"/><rect x="-129" width="258" height="400" fill="red"/></g>
		<g id="rope" data-repeat-y="64"><rect x="-10" y="-33" width="20" height="33" fill="red"/><rect x="-10" width="20" height="33" fill="blue"/></g>
		<g id="column" data-stretch="x"><rect x="-8" width="16" height="64" fill="red"/><rect x="-8" y="32" width="16" height="32" fill="blue"/></g>
		<linearGradient id="_sky" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="red"/><stop offset="1" stop-color="blue"/></linearGradient>
		<g id="sky" data-stretch="x"><rect x="-8" width="16" height="400" fill="url(#_sky)"/></g>
		<g id="light" data-scale=".25"><rect x="-64" y="-64" width="128" height="128" fill="blue"/></g>
		<g id="plate" data-slice="xy"><rect x="-100" y="-60" width="200" height="120" rx="20" fill="red"/></g>
		<g id="frame" data-slice="xy"><rect x="-100" y="-60" width="200" height="120" rx="20" fill="none" stroke="red" stroke-width="8"/></g>
		</defs>)svg");
	REQUIRE(Run() == "");
	const float near = 1.5f / 0.703125f; // a pixel and a half

	const Sprite plain("plain");
	// The rectangle reaches from -40 to 20 across and from -10 to 20 downwards, hence a top of 10
	// and a bottom of -20.
	CHECK(std::abs(plain.Left() + 40) < near);
	CHECK(std::abs(plain.Right() - 20) < near);
	CHECK(std::abs(plain.Top() - 10) < near);
	CHECK(std::abs(plain.Bottom() + 20) < near);
	CHECK(plain.At(-10, -5) == RedPixel);
	// The mesh leaves a clear rim around the shape, so its outermost pixel is not red.
	CHECK(plain.At(plain.Left(), 0) == ClearPixel);
	CHECK(plain.data->SolidIndices.size() == 0); // too small to be worth it

	// Three by three rectangles of two triangles each take 9 * 6 = 54 indices; without the middle
	// one 48 are left.
	CHECK(Sprite("plate").data->Indices.size() == 9 * 6);
	CHECK(Sprite("frame").data->Indices.size() == 8 * 6); // its middle is empty
	// What is drawn in currentColor is stored white. Its colour comes from the object that shows
	// it, as the robot's hat does below.
	CHECK(Sprite("tinted").At(15, -15) == WhitePixel);

	// The period of 256 units is 256 * 0.703125 = 180 whole pixels. The drawing goes one unit
	// further on both sides, but the mesh ends at 128. Half a unit beyond the red end lies blue,
	// and the other way round, so that smoothing across the seam finds the right neighbour.
	const Sprite strip("strip"); // exactly one period, and beside it the pixels of its other end
	CHECK(strip.Left() == -128);
	CHECK(strip.Right() == 128);
	CHECK(strip.Top() == 0);
	CHECK(strip.Bottom() == -10);
	CHECK(strip.At(-127.5, -5) == RedPixel);
	CHECK(strip.At(-128.5, -5) == BluePixel);
	CHECK(strip.At(128.5, -5) == RedPixel);
	// Above the upper edge the strip's own colour goes on, so this edge does not fade to clear.
	CHECK(strip.At(64, 0.5) == BluePixel);
	CHECK(strip.data->SolidIndices.size() == 6);

	CHECK(Sprite("poster").data->Material != strip.data->Material);

	// The vertices come in pairs from top to bottom. Pairs 2, 3 and 4, 5 share one height on the
	// page but lie more than 350 units apart in the mesh: that is the pulled row. The 430 units of
	// the drawing would fill about 302 rows of pixels, and fewer than 40 are used.
	const Sprite hill("hill"); // of its equal rows one is pulled, and so is what is known to be solid
	const auto& points = hill.data->Vertices;
	const auto& places = hill.data->Uvs;
	REQUIRE(points.size() > 12);
	CHECK(points[7] == glm::vec3(128, -400, 0));
	CHECK(places[2].y == places[4].y);
	CHECK((places[0].y - places[7].y) * hill.PageHeight() < 40);
	CHECK(points[4].y - points[2].y < -350);
	// The vertices from the ninth on belong to the solid part, which has to reach down to where
	// the pulled row ends.
	CHECK(std::any_of(points.begin() + 8, points.end(), [&](const glm::vec3& point) { return point.y == points[4].y; }));

	const Sprite rope("rope"); // the same upwards, with soft sides
	CHECK(rope.Top() == 32);
	CHECK(rope.Bottom() == -32);
	CHECK(rope.At(0, 32.5) == BluePixel);
	CHECK(rope.At(0, -32.5) == RedPixel);
	CHECK(rope.At(rope.Left(), 10) == ClearPixel);

	const Sprite column("column"); // one column of pixels for all its width
	CHECK(column.Left() == -8);
	CHECK(column.Right() == 8);
	// Left and right corner have the same place on the page, so the width costs no pixels.
	CHECK(column.data->Uvs[0].x == column.data->Uvs[1].x);
	CHECK(column.At(0, -8) == RedPixel);
	CHECK(column.At(0, -56) == BluePixel);
	CHECK(column.data->SolidIndices.size() == 6);

	// Loaded without Sprite, since its material is the common plain one and there is no page to
	// read. The gradient lives in the colours of the vertices, red at the first and blue at the
	// last.
	const auto sky = Resources::Load<RadazSpriteAtlasData>("SpriteAtlases/shapes/shapesData")->Resolutions().at(1)->SpriteDataList()["sky"]; // has colours instead of a picture
	CHECK(sky->Material == "Materials/Plain");
	REQUIRE(sky->Colors.size() == sky->Vertices.size());
	CHECK(sky->Vertices.size() < 12);
	CHECK(sky->Vertices.back() == glm::vec3(8, -400, 0));
	CHECK(glm::distance(sky->Colors.front().Vector(), glm::vec4(1, 0, 0, 1)) < 0.01f);
	CHECK(glm::distance(sky->Colors.back().Vector(), glm::vec4(0, 0, 1, 1)) < 0.01f);
	CHECK(sky->SolidIndices == sky->Indices);

	const Sprite light("light"); // a quarter of the pixels, up to its very edge
	CHECK(light.Left() == -64);
	// One unit is less than a fifth of a pixel at this scale, so the point just outside still has
	// to be blue, without a clear rim.
	CHECK(light.At(-65, 0) == BluePixel);
	// 128 * 0.703125 / 4 = 22.5 pixels, on a page that is 1024 wide.
	CHECK((light.data->Uvs[3].x - light.data->Uvs[0].x) * 1024 == doctest::Approx(128 * 0.703125 / 4).epsilon(0.05));

	const Sprite plate("plate");
	// A grid of four by four vertices, with the corners' radius of 20 as border on each side. The
	// plate is 200 units or about 141 pixels wide, but takes less than 40 on the page, as its
	// middle is stretched.
	CHECK(plate.data->Vertices.size() == 16);
	for (int i = 0; i < 4; ++i) CHECK(plate.data->Borders[i] == doctest::Approx(20).epsilon(0.2));
	CHECK((plate.data->Uvs[15].x - plate.data->Uvs[0].x) * 1024 < 40);
}

TEST_CASE_FIXTURE(Workshop, "a drawing tells how its parts stand together")
{
	Draw("shapes/hats.svg", "<defs><g id=\"hat\"><rect width=\"9\" height=\"9\" fill=\"currentColor\"/></g></defs>");
	Draw("shapes/robot.svg", R"svg(<defs>
		<g id="_hat"><rect width="9" height="9" fill="currentColor"/></g>
		<g id="arm"><path d="M0 0V10" stroke="red" stroke-width="4"/></g>
		<g id="hand"><circle r="8" fill="currentColor"/></g>
		</defs>
		<g data-template="Robot" transform="translate(300 300)">
			<use href="#hand" transform="translate(5 -20) rotate(30) scale(-1 1)" color="#F9B700" opacity=".5"/>
			<use href="#_hat" color="#FF0000"/>
			<g class="left">
				<use class="link" href="#arm" transform="rotate(-90)"/>
				<use class="link" href="#arm" transform="translate(10 0) rotate(-45)"/>
				<use class="link" href="#arm" transform="translate(17.07 7.07)"/>
				<use href="#hand" transform="translate(17.07 17.07) rotate(180)"/>
			</g>
		</g>)svg");
	REQUIRE(Run() == "");

	SceneObject* robot = Copy(*Resources::Load<SceneObject>("Prefabs/shapes/Robot"));
	const SceneObject* hand = robot->Find("hand");
	// Positions count from the template's group, so its own shift by 300 does not show. The y of
	// -20 becomes 20, and a turn by 30 degrees becomes -30, that is 330.
	CHECK(hand->LocalPosition() == glm::vec3(5, 20, 0));
	CHECK(hand->LocalAngles().z == doctest::Approx(330));
	CHECK(hand->LocalScale().x == doctest::Approx(-1));
	CHECK(hand->Get<RadazSprite>()->Color() == Color::FromHex(0xF9B700, 128 / 255.f));

	CHECK(robot->Find("hat")->Get<RadazSprite>()->CurrentSprite() == "hat"); // its neighbour's
	CHECK(robot->Find("hat")->Get<RadazSprite>()->Color() == Color::FromHex(0xFF0000));

	// Each link is 10 long. The first points right, the second halfway down, the third straight
	// down, ending at 17.07, 17.07 where the hand sits. Together they make one hose that starts at
	// 90 degrees and bends by -90.
	auto* arm = robot->Find("left")->Get<Hose>();
	CHECK(arm->count == 3);
	CHECK(arm->angle == doctest::Approx(90));
	CHECK(arm->bend == doctest::Approx(-90));
	CHECK(arm->MeshToDraw()->Points().size() == 12);
	const SceneObject* held = robot->Find("left/hand");
	CHECK(held->LocalPosition().x == doctest::Approx(17.07).epsilon(0.01));
	CHECK(held->LocalPosition().y == doctest::Approx(-17.07).epsilon(0.01));
	// Without the bend the three links reach 3 * 10 = 30 to the right. The hand follows in the
	// next frame and turns by the 90 degrees that the bend has lost, from 180 to 270.
	arm->bend = 0;
	Frame();
	CHECK(held->LocalPosition().x == doctest::Approx(30).epsilon(0.01));
	CHECK(held->LocalAngles().z == doctest::Approx(270));
}

TEST_CASE_FIXTURE(Workshop, "mistakes in drawings stop the build and say where they are")
{
	const std::pair<const char*, const char*> cases[] = {
		{"<defs>\n<g id=\"a\"><use href=\"#nobody\"/></g></defs>", "bad.svg:2: uses \"nobody\", which is not drawn"},
		{"<defs>\n<g id=\"a\"/>\n<g id=\"a\"/></defs>", "bad.svg:3: the id \"a\" stands twice"},
		{"<defs>\n<g id=\"a\" data-stretch=\"z\"/></defs>", "bad.svg:2: what does data-stretch=\"z\" mean?"},
		{"<defs><g id=\"a\"><rect width=\"0\" height=\"5\"/></g></defs>", "bad.svg: the part \"a\" is empty"},
		{"<defs>\n<g></defs>", "bad.svg:2: "},
		{"<defs><g id=\"a\"><rect width=\"5\" height=\"1500\"/></g></defs>", "bad.svg: the part \"a\", "},
		{"<defs><g id=\"a\" data-repeat-y=\"80\"><rect width=\"5\" height=\"80\"/></g></defs>", "its pivot is the middle of its period"},
		{"<g id=\"a\"><rect width=\"5\" height=\"5\"/></g>", "bad.svg:1: nothing here becomes a sprite"},
		{"<defs>\n<g id=\"a\"><image href=\"photo.png\"/></g></defs>", "bad.svg:2: the picture photo.png is another file"},
		{"<defs><g id=\"a\"><rect width=\"5\" height=\"5\"/></g></defs><g data-template=\"Good\"/>", "both draw the template \"Good\""},
		{"<defs><g id=\"a\"><rect width=\"5\" height=\"5\"/></g></defs><g data-template=\"T\">\n<use href=\"#a\" transform=\"matrix(1 0 1 1 0 0)\"/></g>", "bad.svg:2: objects can't be slanted"},
		{"<defs><g id=\"a\"><rect width=\"5\" height=\"5\"/></g></defs><g data-template=\"T\"><use class=\"link\" href=\"#a\"/>\n<use class=\"link\" href=\"#a\" transform=\"translate(0 5)\"/>"
			"\n<use class=\"link\" href=\"#a\" transform=\"translate(0 12)\"/></g>", "bad.svg:3: the links of a hose stand at equal distances"},
	};
	// This neighbour is fine and also takes the name "Good", over which one of the cases stumbles.
	Draw("shapes/good.svg", "<defs><g id=\"good\"><rect width=\"5\" height=\"5\"/></g></defs><g data-template=\"Good\"/>");
	for (const auto& [drawing, message] : cases)
	{
		Draw("shapes/bad.svg", drawing);
		const std::string errors = Run();
		CHECK_MESSAGE(errors.find(message) != std::string::npos, errors);
		// One bad drawing keeps back the results of the good one too. All cases share the folder,
		// so none before may have left anything either.
		CHECK_FALSE(fs::exists(folder / "data/templates/SpriteAtlases"));
	}
}

TEST_CASE_FIXTURE(Workshop, "only what has changed is made again, and what is gone leaves nothing behind")
{
	const auto square = [](const char* name) { return fmt::format("<defs><g id=\"{0}\"><rect width=\"9\" height=\"9\"/></g></defs><g data-template=\"{0}\"><use href=\"#{0}\"/></g>", name); };
	Draw("one/one.svg", square("first"));
	Draw("two/two.svg", square("second"));
	REQUIRE(Run() == "");
	const fs::path one = folder / "data/templates/SpriteAtlases/one/oneData.xml", two = folder / "data/templates/SpriteAtlases/two/twoData.xml";
	// An hour back is a time that no rewritten file would have, so finding it again later shows
	// that the file was left alone.
	const auto longAgo = fs::last_write_time(one) - std::chrono::hours(1);
	fs::last_write_time(one, longAgo);

	Draw("one/tried.svg", square("tried")); // made, but the build stops at its neighbour
	Draw("two/two.svg", square("third") + "<g data-template=\"slanted\"><use href=\"#third\" transform=\"matrix(1 0 1 1 0 0)\"/></g>");
	REQUIRE(Run() != "");
	fs::remove(folder / "art/one/tried.svg");
	Draw("two/two.svg", square("third"));
	REQUIRE(Run() == "");
	CHECK_FALSE(fs::exists(folder / "data/templates/one/tried.xml"));
	CHECK(fs::last_write_time(one) == longAgo);
	CHECK(AssetFiles::Read(two).find("third") != std::string::npos);
	CHECK_FALSE(fs::exists(folder / "data/templates/two/second.xml"));

	// With the whole folder of drawings gone, its atlas has to go, while the other stays.
	fs::remove_all(folder / "art/two");
	REQUIRE(Run() == "");
	CHECK(fs::exists(one));
	CHECK_FALSE(fs::exists(two));
}

TEST_CASE_FIXTURE(Workshop, "what one clone has made is there for the next, and what nobody uses makes room")
{
	Draw("one/one.svg", "<defs><g id=\"square\"><rect width=\"9\" height=\"9\"/></g></defs><g data-template=\"Square\"><use href=\"#square\"/></g>");
	const fs::path cache = folder / "cache/trovapark/made", unused = cache / "unused";
	fs::create_directories(cache);
	std::ofstream(unused) << "old";
	// Gives the file a size of 4 GB without writing that much, so that the cache is over its limit
	// and has to drop what is unused.
	fs::resize_file(unused, 4'000'000'000);
	REQUIRE(Run() == "");
	CHECK_FALSE(fs::exists(unused));

	// Plays the second clone: neither results nor kept files are there, only the cache is left.
	fs::rename(folder / "data", folder / "first");
	fs::remove_all(folder / "kept");
	REQUIRE(Run() == "");
	const char* page = "SpriteAtlases/one/0@0.703125x.page";
	// Asks whether both paths lead to the very same file on disk; a copy with equal content would
	// not do.
	CHECK(fs::equivalent(folder / "data" / page, folder / "first" / page));
	CHECK(fs::exists(folder / "data/templates/one/Square.xml"));
}
