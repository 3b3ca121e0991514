#include "TestRun.h"
#include <Radaz.Sprites/Animations/RadazAnimatedSprite.h>

using Radaz::Sprites::Animations::RadazAnimatedSprite;

TEST_CASE("A flip book shows its frames once, round and round, or to and fro")
{
	struct Case { const char* mode; bool isReversed; const char* frames; };
	const Case cases[] = {
		{"Loop", false, "01230123"}, {"Loop", true, "32103210"}, {"Once", false, "0123."}, {"Once", true, "3210."},
		{"PingPong", false, "01232101"}, {"PingPongOnce", false, "0123210."}, {"Single", false, "0."},
	};
	for (const auto& [mode, isReversed, frames] : cases)
	{
		TestRun run;
		CAPTURE(mode);
		run.AddFile("templates/SpriteAtlases/a/aData.xml", R"(<template><object name="aData"><RadazSpriteAtlasData _atlasName="a" _sprites="0 1 2 3" _createdVersion="1"/></object></template>)");
		run.AddFile("scenes/page.xml", fmt::format(R"(<scene uses="Radaz.Sprites.Animations"><object><RadazAnimatedSprite><_animationClips>
			<clip name="c" frames="a/0 a/1 a/2 a/3" fps="10" wrapMode="{}"><events><on frame="2" info="two"/></events></clip></_animationClips></RadazAnimatedSprite></object></scene>)", mode));
		auto* sprite = Scenes::Load("page")->Roots()[0]->Get<RadazAnimatedSprite>();
		std::string shown, heard;
		sprite->AnimationComplete.Add(sprite, [&](RadazAnimatedSprite&, int) { shown += '.'; });
		sprite->AnimationEvent.Add(sprite, [&](RadazAnimatedSprite&, const auto& event) { heard += event.info; });
		sprite->Play("c", isReversed);
		for (int i = 0; i < 8 && shown.find('.') == shown.npos; ++i)
		{
			shown += sprite->CurrentSprite();
			run.Frame(0.1001);
		}
		CHECK(shown == frames);
		if (shown.size() == 5) CHECK(heard == "two"); // all the way once
		if (std::string_view(mode) != "Once") continue;
		sprite->Play("c", isReversed);
		sprite->SetRatio(0.3f);
		CHECK(sprite->CurrentSprite() == (isReversed ? "2" : "1"));
		CHECK(sprite->ClipTime() == doctest::Approx(1.2));
	}
}
