/*
 * Plays flip books step by step and writes each shown frame into a string, with a dot where the
 * sprite reports completion. The first part runs every wrap mode with a clip written into the
 * sprite itself, the second lets two sprites share the clips of another object. Frames change only
 * when the run is advanced, so the length of a step decides what is seen.
 */
#include "TestRun.h"
#include <Radaz.Sprites/Animations/RadazAnimatedSprite.h>

using Radaz::Sprites::Animations::RadazAnimatedSprite;

TEST_CASE("A flip book shows its frames once, round and round, to and fro, or in a game's own order")
{
	struct Case { const char* mode; bool isReversed; const char* frames; };
	// Eight steps are written down at most, and fewer if a dot comes first. To and fro, the frame
	// at the turn is shown once: 0123 goes on with 2, not with 3.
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
		const auto play = [&](bool inReverse)
		{
			shown = heard = "";
			sprite->Play("c", inReverse);
			for (int i = 0; i < 8 && shown.find('.') == shown.npos; ++i)
			{
				shown += sprite->CurrentSprite();
				// Slightly more than the 0.1 s a frame lasts at 10 fps, so that rounding can't
				// leave the old frame on.
				run.Frame(0.1001);
			}
			return shown;
		};
		// The function gives the frame after the one shown, and returning the count ends the
		// animation. With four frames 0 leads to 3, 3 to 2 and 2 to 1, where it stops.
		sprite->SetCustomBehaviourForAllAnimations([](int frame, int count) { return frame == 1 ? count : (frame + 3) % count; });
		CHECK(play(false) == "0321.");
		sprite->RemoveCustomBehaviour();
		CHECK(play(isReversed) == frames);
		// Five characters are four frames and the dot, which only the Once cases have. They pass
		// frame 2 a single time, so its event is heard once.
		if (shown.size() == 5) CHECK(heard == "two"); // all the way once
		if (std::string_view(mode) != "Once") continue;
		sprite->Play("c", isReversed);
		// 0.3 of four frames is 1.2, which lies in the second frame: 1 forwards, and 2 when
		// counted from the end. The clip time is 1.2 both ways.
		sprite->SetRatio(0.3f);
		CHECK(sprite->CurrentSprite() == (isReversed ? "2" : "1"));
		CHECK(sprite->ClipTime() == doctest::Approx(1.2));
	}
}

TEST_CASE("Several sprites play the same flip books, until these go")
{
	TestRun run;
	run.AddFile("templates/SpriteAtlases/a/aData.xml", R"(<template><object name="aData"><RadazSpriteAtlasData _atlasName="a" _sprites="0 1 2" _createdVersion="1"/></object></template>)");
	run.AddFile("scenes/page.xml", R"(<scene uses="Radaz.Sprites.Animations"><object id="books"><RadazSpriteAnimationData><_animationClips>
		<clip name="up" frames="a/0 a/1 a/2" fps="10"/><clip name="down" frames="a/2 a/1 a/0" fps="10"/></_animationClips></RadazSpriteAnimationData></object>
		<object><RadazAnimatedSprite _animationData="#books"/></object><object><RadazAnimatedSprite _animationData="#books"/></object></scene>)");
	const auto objects = Scenes::Load("page")->Roots();
	auto &up = objects[1]->Need<RadazAnimatedSprite>(), &down = objects[2]->Need<RadazAnimatedSprite>();
	up.Play("up");
	down.Play("down");
	run.Frame(0.2001);
	// After two frames' time each sprite is at its third frame, so the shared clips hold no
	// playing position.
	CHECK(up.CurrentSprite() + down.CurrentSprite() == "20");
	Destroy(objects[0]);
	// With the owner of the clips gone, the sprite has to stop instead of playing on.
	run.Frames(2, 0.1);
	CHECK_FALSE(up.IsPlaying());
}
