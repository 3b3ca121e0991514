/*
 * Checks how texts fit their boxes, follow the language and are laid out as a page. The first
 * tests shrink or wrap a BoundedText and read the result back from its TextMesh. The next ones
 * register a localization service and change its locale, expecting words, fonts and sprites to
 * have changed when SetLocale returns, with no frame in between. The last one loads a small page
 * from templates and counts the lines, words and meshes made from one marked-up string.
 */
#include "TestRun.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Localization/Services/LocalizationService.h>
#include <Radaz.Sprites/RadazSpriteAtlasData.h>
#include <Radaz.UI.Components.Text/LocalizedFontText.h>
#include <Radaz.UI.Components.Text/LocalizedText.h>
#include <Radaz.UI.Components.Text/TextArea.h>
#include <engine/text/FontFile.h>

using namespace Radaz::Localization;
using namespace Radaz::UI::Components;
using namespace Radaz::UI::Components::Text;
using Radaz::Localization::Locales::Locale;
using Radaz::Core::CoreServices;
using Radaz::Localization::Services::ILocalizationService;

namespace
{

// Measures the drawn bounds in the world, so a smaller characterSize shows in the result while the
// text stays the same.
glm::vec2 DrawnSize(const Component& text) { return text.Get<TextMesh>()->Renderer()->WorldBounds().Size(); }

template <class T = BoundedText> T& NewText(const char* text, glm::vec2 box, bool isMultiline = false)
{
	SceneObject* object = SceneObject::New("Text");
	object->Add<TextMesh>()->text = text;
	auto* bounded = object->Add<T>();
	bounded->Box = box;
	bounded->IsMultiline = isMultiline;
	return *bounded;
}

// Replaces whatever service was set before; texts that already exist are expected to take it up
// too.
ILocalizationService& StartService(const std::vector<Radaz::Localization::Assets::LocalizedFont>& fonts = {})
{
	CoreServices::Set<ILocalizationService>(std::make_shared<Radaz::Localization::Services::LocalizationService>(fonts));
	return *CoreServices::Get<ILocalizationService>();
}

}

TEST_CASE("A text on one line gets smaller until it has room, and no larger than it was")
{
	TestRun run;
	BoundedText& text = NewText("Captain FizzyWaffle\nthe first", {200, 0});
	run.Frame();
	// With one line allowed, the line break turns into a blank.
	CHECK(text.CurrentText() == "Captain FizzyWaffle the first");
	CHECK(DrawnSize(text).x == doctest::Approx(200));
	text.UpdateText("Hop");
	// The size is worked out anew from the original 1, so a short text after a long one is not
	// left small.
	CHECK(text.Get<TextMesh>()->characterSize == 1);

	text.Get<TextMesh>()->text = "Somebody wrote into the mesh itself"; // seen in the same frame
	run.Frame();
	CHECK(DrawnSize(text).x == doctest::Approx(200));
	text.UpdateText("Hop");
	text.Get<TextMesh>()->text = "Hip";
	// This is the same string as in the last call, yet it must be written again, because the mesh
	// has been changed to Hip since. Comparing only with the last string passed in would skip it.
	text.UpdateText("Hop"); // the last one counts
	CHECK(text.Get<TextMesh>()->text == "Hop");
	text.UpdateText("Somebody wrote into the mesh itself");

	text.CharacterSizeMin = 0.9f;
	text.ForceRefresh();
	// The lower limit wins over the box: this text needs a size below 0.9 to fit into 200, so it
	// now stays too wide.
	CHECK(text.Get<TextMesh>()->characterSize == 0.9f);
}

TEST_CASE("A text of several lines breaks at its box's width, and gets smaller until all lines have room")
{
	TestRun run;
	BoundedText& text = NewText("I never blink. I blinked.", {200, 200}, true);
	run.Frame();
	CHECK(text.CurrentText() == "I never\nblink. I\nblinked.");
	CHECK(text.Get<TextMesh>()->characterSize == 1);
	// The three lines fit at size 1 only while the box is 200 high; at 120 the text has to shrink.
	text.Box.y = 120;
	text.MultilineCharacterSizeStep = 0; // would never end
	text.ForceRefresh();
	CHECK(DrawnSize(text).y <= 120);
	CHECK(DrawnSize(text).x <= 200);
	// One long word has no place to break, so only a smaller size can bring it to the width of
	// 200.
	text.UpdateText("Verylongwordsstaywholebutsmall");
	CHECK(DrawnSize(text).x == doctest::Approx(200));
}

TEST_CASE("No short word stands alone in the last line")
{
	TestRun run;
	BoundedText& text = NewText("Look who's here! I mean you. And a bit me.", {570, 0}, true);
	run.Frame();
	// The last line takes three words, so that "me." does not end up there by itself.
	CHECK(text.CurrentText() == "Look who's here!\nI mean you. And\na bit me.");
}

TEST_CASE("Texts with a key follow the language, hidden ones too, and show their own words where there is no other")
{
	TestRun run;
	LocalizedText& play = NewText<LocalizedText>("Play!", {200, 0});
	play.LocalizedKey = "MM_TILE_PLAY_BTN";
	run.Frame();
	CHECK(play.CurrentText() == "Play!"); // nobody knows another one yet

	// The text has already been through a frame without any service, and still has to follow the
	// one that comes now.
	ILocalizationService& service = StartService();
	service.SetLocale(*Locale::Parse("en"));
	CHECK(play.CurrentText() == "PLAY");
	play.Owner().SetActive(false);
	service.SetLocale(*Locale::Parse("pt-BR"));
	CHECK(play.CurrentText() == "JOGAR");
	for (const char* key : {"NO_SUCH_KEY", ""})
	{
		// A known key comes first in each round, so the text's own words have to replace a
		// translation and are not just left over from the round before.
		play.SetKey("MM_TILE_PLAY_BTN");
		play.SetKey(key);
		CHECK(play.CurrentText() == "Play!");
	}
}

TEST_CASE("A language's own font takes its place, and its size doesn't add up")
{
	TestRun run;
	Font thai{FontFile()};
	// For fr this entry brings a font, a shift of 5 upwards and a factor of 0.8. The checks below
	// follow from it: 0.5 * 0.8 = 0.4 for the smallest size, 1 * 0.8 = 0.8 for the size, and 10 +
	// 5 = 15 for y.
	ILocalizationService& service = StartService({{&thai, {0, 5, 0}, 0.8f, {"fr"}, {}}});
	BoundedText& text = NewText("Hop", {});
	text.Owner().SetLocalPosition({10, 10, 0});
	text.CharacterSizeMin = 0.5f;
	auto* localized = text.Add<LocalizedFontText>();
	localized->DefaultObjectScale = {2, 2, 1};
	// The second round shows whether the original values are kept: applied on top of the first,
	// the size would be 0.64 and y would be 20.
	for (int i = 0; i < 2; ++i)
	{
		service.SetLocale(*Locale::Parse("fr"));
		CHECK(text.Owner().LocalScale() == glm::vec3(2, 2, 1));
		CHECK(text.CharacterSizeMin == 0.4f);
		CHECK(text.Get<TextMesh>()->font == &thai);
		CHECK(text.Get<TextMesh>()->characterSize == 0.8f);
		CHECK(text.Owner().LocalPosition() == glm::vec3(10, 15, 0));
		service.SetLocale(*Locale::Parse("en"));
		// The 3 must not change the size now, nor stay behind for the next round, which expects
		// 0.8 again.
		localized->SetCharacterSize(3); // only where the language has a font
		CHECK_FALSE(text.Get<TextMesh>()->font);
		CHECK(text.Get<TextMesh>()->characterSize == 1);
		CHECK(text.Owner().LocalPosition() == glm::vec3(10, 10, 0));
	}
}

TEST_CASE("A sprite shows the picture of its language, else that of its fallback")
{
	TestRun run;
	ILocalizationService& service = StartService();
	auto* atlas = SceneObject::New("Atlas")->Add<Radaz::Sprites::RadazSpriteAtlasData>();
	atlas->SetSprites({"Title_en", "Title_ES_LA", "Title_pt-br"});
	auto* sprite = SceneObject::New("Title")->Add<Radaz::Sprites::RadazSprite>();
	sprite->SetAtlasData(atlas);
	auto* localized = sprite->Add<LocalizedSprite>();
	localized->Localize("Title_");
	// The endings are not spelled like the locales: es-419 has to find ES_LA, and pt-BR has to
	// find pt-br in spite of the case. For fr there is no picture, so the English one is shown.
	for (const auto& [locale, name] : {std::pair("en", "Title_en"), std::pair("es-419", "Title_ES_LA"), std::pair("pt-BR", "Title_pt-br"), std::pair("fr", "Title_en")})
	{
		service.SetLocale(*Locale::Parse(locale));
		CHECK(sprite->CurrentSprite() == name);
	}
}

TEST_CASE("A long text is laid out word by word, with breaks, indents, bold words and pictures")
{
	TestRun run;
	run.AddFile("templates/Word.xml", "<template><object name=\"Word\"><TextMesh/></object></template>");
	run.AddFile("templates/Bold.xml", "<template><object name=\"Bold\"><TextMesh fontSize=\"60\"/></object></template>");
	run.AddFile("scenes/page.xml", R"(<scene uses="Engine Radaz.UI.Components.Text">
		<object name="Page"><TextArea Width="400" NormalTextPrefab="Prefabs/Word" BoldTextPrefab="Prefabs/Bold" TextObjects="#picture"/></object>
		<object id="picture" name="Picture"><TextMesh text="X" anchor="MiddleCenter"/></object></scene>)");
	// The first root stays in front, so the files added above are still found. The data directory
	// is looked up beside the running program, through a link that Linux provides, and so does not
	// depend on the working directory.
	AssetFiles::SetRoots({AssetFiles::Roots().front(), std::filesystem::read_symlink("/proc/self/exe").parent_path() / "data"}); // for the font
	Scenes::Load("page");
	auto* area = Scenes::FindOne<TextArea>();
	const auto wordAt = [&](const char* path) { return Scenes::FindObject("Page")->Find(path)->Need<TextMesh>().text; };
	// The picture hangs under a line while it is shown, so it has to outlive the lines of the
	// first round to be found under Line1 again.
	for (int i = 0; i < 2; ++i) // again, and nothing of the first time is left
	{
		area->SetText("^Hello @Bravo / tap #0 and\nplay on and on #7");
		// TextObjects holds a single picture, number 0; a wrong number is logged and the rest is
		// still laid out.
		CHECK(run.Logged("the text asks for picture #7"));
		CHECK(area->LineCount() == 3);
		CHECK(wordAt("Line0/Bold(Clone)") == "Bravo");
		CHECK(Scenes::FindObject("Page")->Find("Line1/Picture"));
		CHECK(wordAt("Line2/Word(Clone)") == "on");
		CHECK(Scenes::FindObject("Page")->Children().size() == 3);
		// White space cuts the string into 11 pieces. Without the slash, #0 and #7, 8 of them are
		// words with a mesh; the picture's own TextMesh is not counted.
		CHECK(area->Words().size() == 11);
		CHECK(area->TextMeshes().size() == 8);
	}
	CHECK(Scenes::FindObject("Line0")->Children().front()->LocalPosition().x > 40); // indented
	area->SetText("Nothing to tap");
	// A picture that the new text doesn't ask for must not stay visible from the old one.
	CHECK_FALSE(Scenes::FindObject("Picture"));
}
