/*
 * Checks three kinds of text by what they end up with: the words, font and style of a localized
 * text, the children that a long content is split into, and the mesh points of a curved one. The
 * first depends on a localization service that has to be set before the text gets its key. The
 * second takes its children from pools, so one page is filled several times in a row.
 */
#include "TestRun.h"
#include <Radaz.Core/CoreServices.h>
#include <Radaz.Localization/Services/LocalizationService.h>
#include <Radaz.UI/VUICurvedText.h>
#include <Radaz.UI/VUITextContent.h>
#include <engine/canvas/Image.h>
#include <engine/drawing/Mesh.h>
#include <engine/drawing/Picture.h>
#include <engine/text/FontFile.h>

using namespace Radaz::Localization;
using namespace Radaz::UI;
using Radaz::Localization::Locales::Locale;
using Radaz::Localization::Services::ILocalizationService;

namespace
{

// The reference belongs to CoreServices and holds as long as no other service is set in its place.
ILocalizationService& StartLocalization(const std::vector<Radaz::Localization::Assets::LocalizedFont>& fonts = {})
{
	Radaz::Core::CoreServices::Set<ILocalizationService>(std::make_shared<Radaz::Localization::Services::LocalizationService>(fonts));
	return *Radaz::Core::CoreServices::Get<ILocalizationService>();
}

}

TEST_CASE("A canvas text with a key speaks the player's language, in its letters and their style")
{
	TestRun run;
	// The service gets the address of this font, and the checks below compare addresses, so an
	// empty font file is enough.
	Font chinese{FontFile()};
	ILocalizationService& service = StartLocalization({{&chinese, {}, 1, {"zh"}, {}}});
	service.SetLocale(*Locale::Parse("en"));
	auto& text = *SceneObject::New("Text")->Add<VUIText>();
	const Font* own = text.GetFont();
	text.SetStyle(FontStyle::Bold);
	text.SetLocalizationKey("MM_TILE_PLAY_BTN");
	CHECK(text.Value() == "PLAY");
	service.SetLocale(*Locale::Parse("zh"));
	CHECK(text.GetFont() == &chinese);
	// The Chinese font brings its own style, so Bold is put aside; it must come back together with
	// the text's own font.
	CHECK(text.Style() == FontStyle::Normal);
	service.SetLocale(*Locale::Parse("pt-BR"));
	CHECK(text.Value() == "JOGAR");
	CHECK(text.GetFont() == own);
	CHECK(text.Style() == FontStyle::Bold);
	// The service still speaks Portuguese; a language set on the text itself wins once the text is
	// switched off and on.
	text.SetLanguage(*Locale::Parse("zh"));
	text.Owner().SetActive(false);
	text.Owner().SetActive(true);
	CHECK(text.GetFont() == &chinese);
	// Without a key the text no longer follows the locale and keeps the words it had last.
	text.SetLocalizationKey("");
	service.SetLocale(*Locale::Parse("en"));
	CHECK(text.Value() == "JOGAR");
	// A zero-width space comes out as an ordinary one.
	text.SetValue("a\u200Bb");
	CHECK(text.Value() == "a b");
}

TEST_CASE("A long text becomes a child for each line, which the next one uses again")
{
	TestRun run;
	run.AddFile("scenes/test.xml", R"(<scene uses="Engine Radaz.UI Radaz.UI.Utilities.Pooling"><object id="pool"><VUITextPool/></object><object id="pictures"><VUIImagePool/></object>
		<object name="Page"><RectTransform/><VUITextContent _textPool="#pool" _imagePool="#pictures"/></object></scene>)");
	run.KeepAppsFiles();
	Scenes::Load("test");
	SceneObject& page = *Scenes::FindObject("Page");
	auto& content = page.Need<VUITextContent>();
	// Three lines make two children: the one whose picture can't be found drops out together with
	// its words, and the empty line after the last break becomes a blank. The tag is understood in
	// capitals and with single quotes.
	content.SetContent("Hop\nbefore <IMG SRC='no-such-picture.png' /> behind\n");
	REQUIRE(page.Children().size() == 2);
	const SceneObject* first = page.Children().front();
	CHECK(first->Need<VUIText>().Value() == "Hop");
	CHECK(page.Children().back()->Need<VUIText>().Value() == " "); // as high as a line
	// The texture is stored without an extension, while the content asks for it with ".png".
	Resources::Add(std::make_unique<Texture>(Picture(8, 4)), "photos/Trip");
	content.SetContent("<img src=\"photos/Trip.png\"/>");
	REQUIRE(page.Children().size() == 1);
	CHECK(page.Children().front()->Need<Image>().GetSprite()->GetMesh()->GetBounds().Size().x == 8);
	// A path under "ui/" is looked up as a sprite by its bare name, as the log shows, and the line
	// is left out if there is none.
	content.SetContent("<img src='ui/no-such-drawing.png'/>\nwords");
	CHECK(run.Logged("no sprite \"no-such-drawing\""));
	REQUIRE(page.Children().size() == 1);
	CHECK(page.Children().front()->Need<VUIText>().Value() == "words");
	// Without quotes round the source this is no picture tag, so it stays as plain words.
	content.SetContent("<img src=broken>");
	REQUIRE(page.Children().size() == 1);
	CHECK(page.Children().front()->Need<VUIText>().Value() == "<img src=broken>");
	// Empty content gives no line at all, unlike an empty line inside a text, which gets a child.
	content.SetContent("");
	CHECK(page.Children().empty());
}

TEST_CASE("A curved text runs round its circle, with its middle at the top")
{
	TestRun run;
	auto& text = *SceneObject::New("Text")->Add<VUICurvedText>();
	run.Frame();
	// The width is the way round the whole circle, 2 × π × 50.
	CHECK(text.Rect().Size().x == doctest::Approx(314.15927));
	text.SetValue("ooooooooooo");
	const Mesh* mesh = text.MeshToDraw();
	REQUIRE(mesh);
	REQUIRE_FALSE(mesh->Points().empty());
	// The circle's middle lies 50 below the object, which puts its top at the origin. The margin
	// of 20 leaves room for the height of the letters.
	for (const glm::vec3& point : mesh->Points()) CHECK(std::abs(glm::distance(glm::vec2(point), {0, -50}) - 50) < 20);
	// The text is centred on the top, so its first letter lies well down the side.
	CHECK(mesh->Points().front().y < -10);
}
