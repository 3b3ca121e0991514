/*
 * Checks which of several claims on the time scale counts while their holders come and go. Each
 * claim lives in a component, so destroying the object gives it up.
 */
#include "TestRun.h"
#include <engine/core/Claims.h>
#include <engine/core/Component.h>
#include <engine/core/Time.h>

namespace { struct Slowing : Component { Claim slowness; }; }

TEST_CASE("Whoever claims last decides, whoever goes first, and without anybody all is as before")
{
	TestRun run;
	Time::SetScale(0.9f);
	const auto claim = [](float scale)
	{
		auto* screen = SceneObject::New("Screen")->Add<Slowing>();
		screen->slowness = Time::ClaimScale(scale);
		return screen;
	};
	Slowing *game = claim(0.5f), *settings = claim(0), *ad = claim(0.1f);
	// The middle claim goes first, which must not disturb the later one of 0.1.
	Destroy(&settings->Owner());
	run.Frames(2);
	CHECK(Time::Scale() == 0.1f);
	Destroy(&ad->Owner());
	run.Frames(2);
	CHECK(Time::Scale() == 0.5f);
	// The new claim replaces the one of 0.5 that this member held, so a single End leads back to
	// 0.9.
	game->slowness = Time::ClaimScale(0.7f);
	CHECK(Time::Scale() == 0.7f);
	game->slowness.End();
	CHECK(Time::Scale() == 0.9f);
}
