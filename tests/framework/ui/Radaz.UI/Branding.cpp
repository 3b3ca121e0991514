/*
 * Loads one scene under two kinds of build info and checks that the image gets the sign's texture
 * in the branded build and not in the other.
 */
#include "TestRun.h"
#include <Radaz.UI/VUIImage.h>
#include <engine/drawing/Picture.h>

TEST_CASE("Only builds for a partner show his sign")
{
	for (const bool isBranded : {false, true})
	{
		CAPTURE(isBranded);
		// A new run for each pass, so that nothing read in the first is left in the second.
		TestRun run;
		run.AddFile("data/Metadata/BuildInfo.xml", isBranded ? "<BuildInfo _isBrandedBuild=\"true\"/>" : "<BuildInfo/>");
		const auto sign = Picture(2, 2).Encode();
		run.AddFile("data/Sign.png", {sign.begin(), sign.end()});
		run.AddFile("scenes/test.xml", R"(<scene uses="Engine Radaz.UI Radaz.UI.Branding"><object name="Canvas"><Canvas/>
			<object name="Sign" id="sign"><VUIImage/><BrandingImage _image="#sign" _texture="Sign"/></object></object></scene>)");
		Scenes::Load("test");
		run.Frame();
		const Sprite* shown = Scenes::FindObject("Sign")->Need<Radaz::UI::VUIImage>().GetSprite();
		// An unbranded build may show no sprite at all, hence the check for null before the
		// texture is compared.
		CHECK((shown && shown->GetTexture() == Resources::Load<Texture>("Sign")) == isBranded);
	}
}
