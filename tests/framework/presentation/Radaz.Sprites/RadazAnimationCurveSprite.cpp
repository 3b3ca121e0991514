/*
 * Plays a clip with curves for sprite, alpha and visibility on one sprite, first with the three
 * switches off and then on. The clip runs in both halves, so only the switches make the
 * difference.
 */
#include "TestRun.h"
#include <Radaz.Sprites/RadazAnimationCurveSprite.h>
#include <engine/animation/ClipPlayer.h>

using Radaz::Sprites::RadazAnimationCurveSprite;

TEST_CASE("A sprite follows those curves of a clip that are switched on")
{
	TestRun run;
	run.AddFile("templates/SpriteAtlases/a/aData.xml", R"(<template><object name="aData"><RadazSpriteAtlasData _atlasName="a" _sprites="0 1 2 3 4" _createdVersion="1"/></object></template>)");
	run.AddFile("animations/Curves.xml", R"(<clip length="1"><RadazAnimationCurveSprite _animationSpriteId="0 2.5" _alpha="0 0.25" _isRendererEnabled="0 0.49"/></clip>)");
	run.AddFile("scenes/page.xml", R"(<scene uses="Engine Radaz.Sprites"><object><RadazAnimationCurveSprite _currentSprite="a/0"/><ClipPlayer m_Clips="Curves"/></object></scene>)");
	auto* sprite = Scenes::Load("page")->Roots()[0]->Get<RadazAnimationCurveSprite>();
	sprite->Get<ClipPlayer>()->Play();
	run.Frames(2);
	// The curves already ask for other values here, but the sprite keeps its own.
	CHECK(sprite->SpriteId() == 0);
	CHECK(sprite->Color().a == 1);
	CHECK(sprite->IsRendererEnabled() == 1);

	sprite->SetIsAnimatingSpriteId(true);
	sprite->SetIsAnimatingAlpha(true);
	sprite->SetIsAnimatingRenderer(true);
	run.Frames(2);
	// Curves hold fractions: 2.5 picks sprite 2, and 0.49 counts as switched off.
	CHECK(sprite->SpriteId() == 2);
	CHECK(sprite->Color().a == 0.25f);
	CHECK(sprite->IsRendererEnabled() == 0);
}
