/*
 * Measures, wraps, lays out and draws short texts and compares the results. Many widths are
 * checked against those of other texts, so that the advances of the font needn't be known. Where
 * exact places matter, a made-up font with a single glyph of advance 1 makes each letter as wide
 * as the font size. One test draws into a headless picture and reads its pixels, and one goes
 * through the asset texts in search of characters that the main font lacks.
 */
#include "TestRun.h"
#include <engine/drawing/Camera.h>
#include <engine/drawing/Drawing.h>
#include <engine/drawing/Headless.h>
#include <engine/files/Unicode.h>
#include <engine/text/FontFile.h>
#include <engine/text/TextMesh.h>

namespace
{

TextMesh* NewTextMesh(std::string text, SceneObject* parent = nullptr)
{
	auto* mesh = SceneObject::New("Text", parent)->Add<TextMesh>();
	mesh->text = std::move(text);
	return mesh;
}

glm::vec2 SizeOf(const TextMesh& mesh) { return mesh.Renderer()->WorldBounds().Size(); }

float WidthOf(const char* text)
{
	TextMesh* mesh = NewTextMesh(text);
	const float width = SizeOf(*mesh).x;
	DestroyNow(&mesh->Owner());
	return width;
}

}

TEST_CASE("A text's size is known at once: as wide as its letters' advances, as high as its lines")
{
	TestRun run;
	CHECK(WidthOf("a a") - 2 * WidthOf("a") == doctest::Approx(WidthOf(" ")));
	CHECK(WidthOf("叠\xE2\x80\x8B塔") == doctest::Approx(WidthOf("叠") + WidthOf("塔"))); // a zero-width space between
	CHECK(WidthOf("叠") == doctest::Approx(50));
	CHECK(WidthOf("AV") < WidthOf("A") + WidthOf("V")); // this pair stands closer
	CHECK(WidthOf("Tap\nto play") == doctest::Approx(WidthOf("to play")));
	CHECK(WidthOf("") == 0);

	TextMesh* mesh = NewTextMesh("Hop");
	const glm::vec2 size = SizeOf(*mesh);
	mesh->characterSize = 0.5f;
	CHECK(SizeOf(*mesh).x == doctest::Approx(size.x / 2));
	mesh->text = "Hop\nHop";
	mesh->lineSpacing = 2;
	// Letters half as large make lines of half the height; the first counts once and the second,
	// with spacing 2, twice: 0.5 * (1 + 2) = 1.5.
	CHECK(SizeOf(*mesh).y == doctest::Approx(size.y * 1.5f));
	mesh->outlineWidth = 8; // rims don't count
	CHECK(SizeOf(*mesh).x == doctest::Approx(size.x / 2));

	mesh->Owner().SetParent(SceneObject::New("Hidden"), Keep::World);
	mesh->Owner().Parent()->SetActive(false);
	CHECK(SizeOf(*mesh) == glm::vec2(0));
}

TEST_CASE("Lines break where writers of each language would end them")
{
	TestRun run;
	const TextMesh* mesh = NewTextMesh("");
	// The second column is a text whose measured width is the room for a line. "a ve" leaves no
	// place for "verylongword", which then gets a line of its own and isn't cut.
	const struct { const char* text; const char* width; const char* wrapped; } cases[] = {
		{"aa bb cc", "aa bb", "aa bb\ncc"},
		{"aa  bb", "aa", "aa\nbb"},
		{"a verylongword b", "a ve", "a\nverylongword\nb"},
		{"aa\nbb cc", "bb cc", "aa\nbb cc"},
		{"Hop, say (hello) to", "Hop, say (", "Hop, say\n(hello) to"},
		{"Bravo ! Encore", "Bravo", "Bravo !\nEncore"},           // a mark never begins a line
		{"see « la tour »", "see « l", "see\n« la\ntour »"},
		{"<b>aa bb</b> cc", "<b>aa bb</b>", "<b>aa bb</b>\ncc"},   // tags take no place
		{"<color=#F9B700>aa bb</color>", "aa", "<color=#F9B700>aa\nbb</color>"},
		{"5 < 6 and <3", "5 < 6", "5 < 6\nand\n<3"},
		{"水果钻圈，真好玩。", "水果钻圈", "水果钻\n圈，真好\n玩。"},
		{"水果\u200B钻圈\u200B好玩", "水果钻圈好", "水果\u200B钻圈\n好玩"},
		{"水果\u200B钻圈，好玩", "水果钻圈，好", "水果\u200B钻圈，\n好玩"},
		{"我叫Bravo呀", "我叫Br", "我叫\nBravo\n呀"},
	};
	for (const auto& [text, width, wrapped] : cases) CHECK(mesh->Wrap(text, 1, mesh->SizeOf(width, 1).x + 0.1f) == wrapped);

	// With true as the last argument the line ends after the comma, although a character of the
	// next phrase would still fit.
	CHECK(mesh->Wrap("选个游戏，闹翻天，天，天！", 1, mesh->SizeOf("闹翻天，天，天！", 1).x + 0.1f, true) == "选个游戏，\n闹翻天，天，天！");
}

TEST_CASE("Chinese lines end with a phrase: the letters get a little smaller for it, but not where all texts have one size")
{
	TestRun run;
	const TextMesh* mesh = NewTextMesh("");
	// The second line has 7 characters of 50, so 350 in a room of 325: the letters must shrink to
	// about 0.93. The zero-width space isn't in the result.
	const TextFit note = mesh->Fit("可我\u200B不说，憋得我脸都亮了", {{325, 0}, true});
	CHECK(note.text == "可我不说，\n憋得我脸都亮了");
	CHECK(note.factor < 1);
	CHECK(mesh->Fit("可我不说，憋得我脸都亮了", {{325, 0}, true, 1, 1}).factor == 1);
	CHECK(mesh->Fit("憋得我脸都亮了，可我不说，天机不可泄露", {{325, 200}, true}).text == "憋得我脸都亮了，\n可我不说，\n天机不可泄露");
}

TEST_CASE("Anchors and alignment put a text and its lines in their places")
{
	TestRun run;
	TextMesh* mesh = NewTextMesh("x");
	const glm::vec2 size = SizeOf(*mesh);
	// Anchors count row by row from the upper left: i % 3 is the column, i / 3 the row. For 4, the
	// middle, half of the text lies to the left of the origin and half above it.
	for (int i = 0; i < 9; ++i)
	{
		mesh->anchor = TextAnchor(i);
		CAPTURE(EnumName(mesh->anchor));
		const Bounds bounds = mesh->Renderer()->WorldBounds();
		CHECK(bounds.min.x == doctest::Approx(-size.x * float(i % 3) / 2));
		CHECK(bounds.max.y == doctest::Approx(size.y * float(i / 3) / 2));
	}

	const FontFile& font = Font::Main()->Letters();
	for (const auto& [alignment, part] : {std::pair(TextAlignment::Left, 0.f), {TextAlignment::Center, 0.5f}, {TextAlignment::Right, 1.f}})
	{
		const TextLayout layout = TextLayout::Of("wide\ni", font, {.alignment = alignment, .color = {}});
		// The free space beside the short line: the widest line less the one "i" at size 50.
		// Alignment puts none, half or all of it before the letter.
		const float room = layout.bounds.width - font.glyphs.at('i').advance * 50;
		CHECK(layout.glyphs.back().place.x == doctest::Approx(room * part));
	}
}

TEST_CASE("Tags change letters and take no room; what only looks like one is written")
{
	// Characters without a glyph of their own take glyph 0, so this one serves for each letter
	// here, 10 wide at size 10.
	const FontFile font{.ascent = 1, .descent = 0, .lineHeight = 1, .glyphs = {{0, {.advance = 1, .width = 1, .pixelWidth = 1}}}, .kerning = {}};
	const auto lettersOf = [&](const char* text, bool isRich = true)
	{
		return TextLayout::Of(text, font, {.size = 10, .isRich = isRich, .color = Color::White.WithAlpha(0.5f)}).glyphs;
	};
	const auto letters = lettersOf("a<color=#F9B70080><b>b</b><size=30>c</size></color><i>d</i>");
	REQUIRE(letters.size() == 4);
	CHECK(letters[1].isBold);
	CHECK(letters[1].color == Color::FromHex(0xF9B700, 0.5f * 128 / 255)); // a text fades as a whole
	CHECK(letters[2].size == 30);
	CHECK_FALSE(letters[2].isBold);
	CHECK(letters[3].isItalic);
	CHECK(letters[3].color == Color::White.WithAlpha(0.5f));

	// The number is how many characters are written out. In "<b>x</i>" the first tag works and
	// vanishes, but "</i>" closes nothing and is written: 1 + 4 = 5. A tag that is never closed
	// still works, as in the last case.
	const std::pair<const char*, size_t> cases[] = {{"<3", 2}, {"1 < 2 > 0", 9}, {"<b", 2}, {"</b>", 4}, {"<b>x</i>", 5}, {"<color=red>", 11}, {"<b><color=#FFFFFF>x", 1}};
	for (const auto& [text, count] : cases) CHECK_MESSAGE(lettersOf(text).size() == count, text);
	CHECK(lettersOf("<b>x</b>", false).size() == 8);
}

TEST_CASE("A character that the font lacks shows as a box and is reported once")
{
	TestRun run;
	TextMesh* mesh = NewTextMesh("\xE0\xB8\x81"); // Thai
	CHECK(SizeOf(*mesh).x > 0);
	// Six corners are two triangles, so one box for the one character that the three bytes make.
	CHECK(mesh->MeshToDraw()->Triangles().size() == 6);
	CHECK(run.Logged("no character 0E01"));
}

TEST_CASE("The fonts have every character of the texts in assets/")
{
	TestRun run;
	const FontFile& font = Font::Main()->Letters();
	std::string missing;
	for (const auto& entry : std::filesystem::recursive_directory_iterator(AssetFiles::Roots().back()))
	{
		if (entry.path().extension() != ".xml" && entry.path().extension() != ".json") continue;
		const std::string content = AssetFiles::Read(entry.path());
		// TakeCharacter shortens the view from the front, which ends the loop; content has to live
		// as long as the view.
		for (std::string_view text = content; !text.empty();)
		{
			const char32_t character = TakeCharacter(text);
			if (character < ' ' || character == 0x200B || character == 0x2420 || character == 0xFEFF || font.glyphs.contains(character)) continue;
			AppendCharacter(missing, character);
		}
	}
	CHECK_MESSAGE(missing.empty(), "add them with tools/fonts/cut: " << missing);
}

TEST_CASE("A rim lies round the letters and below all of them")
{
	Headless::Begin(200, 100);
	TestRun run;
	auto* camera = SceneObject::New("Camera")->Add<Camera>();
	camera->Owner().SetPosition({0, 0, -100});
	camera->isOrthographic = true;
	camera->orthographicSize = 50;
	TextMesh* mesh = NewTextMesh("ll");
	mesh->fontSize = 100;
	mesh->anchor = TextAnchor::MiddleCenter;
	mesh->color = Color::FromHex(0xFF0000);
	mesh->outlineColor = Color::FromHex(0x0000FF);
	mesh->outlineWidth = 18;
	run.Frame();

	std::string found; // along the middle: the second letter's rim reaches over the first letter
	const Picture picture = Drawing::ReadScreen();
	for (int x = 0; x < picture.width; ++x)
	{
		const glm::ivec3 pixel(picture.At(x, 50));
		// Blended pixels at the edges become '?' and are passed over, and equal neighbours shrink
		// to one sign. The b between the two r's is both rims at once.
		const char color = pixel.r > 200 ? 'r' : pixel.b > 200 ? 'b' : pixel.r + pixel.b < 50 ? '-' : '?';
		if (color != '?' && (found.empty() || found.back() != color)) found += color;
	}
	CHECK(found == "-brbrb-");
}

TEST_CASE("A link says where it stands, once for each of its lines")
{
	const FontFile font{.ascent = 1, .descent = 0, .lineHeight = 1, .glyphs = {{0, {.advance = 1, .width = 1, .pixelWidth = 1}}}, .kerning = {}};
	const TextStyle style{.size = 10, .alignment = TextAlignment::Right, .color = {}};
	const auto links = TextLayout::Of("ab<link=terms>c<b>d</b>\nef</link><link=\"mail\">g</link>\nhijkl", font, style).links;
	// Lines end at the right of the widest, "hijkl", which is 50 wide: "abcd" starts at 10, so c
	// stands at 30, and "efg" starts at 20. The link that runs over the line break gives two
	// places with the same id.
	const struct { const char* id; Rectangle place; } wanted[] = {{"terms", {30, -10, 20, 10}}, {"terms", {20, -20, 20, 10}}, {"mail", {40, -20, 10, 10}}};
	REQUIRE(links.size() == std::size(wanted));
	for (size_t i = 0; i < links.size(); ++i)
	{
		CAPTURE(i);
		CHECK(links[i].id == wanted[i].id);
		CHECK(links[i].place == wanted[i].place);
	}
}
