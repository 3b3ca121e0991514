/*
 * Checks the toy page by listening to the mixed sound and by knocking its pile of rings about.
 * Each case starts a TestRun of its own and loads the page anew, so a pile that fell in one case
 * can't disturb the next.
 */
#include "TestRun.h"
#include <engine/audio/Audio.h>
#include <game/gallery/RingPile.h>

using namespace RadazTrovapark::Gallery;

namespace
{

float Heard()
{
	// Room for two channels of 4800 samples; one loud sample is enough to be heard, and 0 means
	// complete silence.
	std::array<float, 2 * 4800> stereo{};
	Engine::Audio::Output().Mix(stereo);
	float loudest = 0;
	for (float sample : stereo) loudest = std::max(loudest, std::abs(sample));
	return loudest;
}

}

TEST_CASE("The toy's tune plays on its page and nothing of it on the next")
{
	TestRun run;
	Scenes::Load("gallery-toy");
	run.Seconds(1);
	CHECK(Heard() > 0.05f);
	Scenes::Load("gallery-shapes");
	run.Frames(2);
	CHECK(Heard() == 0);
}

TEST_CASE("A pile that was knocked over builds itself again")
{
	TestRun run;
	Scenes::Load("gallery-toy");
	run.Seconds(1);
	auto* pile = Scenes::FindOne<RingPile>();
	const float height = pile->Highest()->Place().y;
	// The higher a ring lies, the faster it goes sideways (at height 50 by 150), so the pile comes
	// apart instead of moving as one.
	for (MusicalRing* ring : Scenes::FindAll<MusicalRing>()) ring->Body().SetVelocity({ring->Place().y * 3, 300});
	run.Seconds(1.5);
	CHECK(pile->HasFallen());
	run.Seconds(7);
	CHECK_FALSE(pile->HasFallen());
	CHECK(pile->Highest()->Place().y != doctest::Approx(height).epsilon(0.1)); // in another shape
}

TEST_CASE("Of many hits at once only the loud ones are heard")
{
	TestRun run;
	Scenes::Load("gallery-toy");
	run.Seconds(0.5);
	auto* pile = Scenes::FindOne<RingPile>();
	int heard = 0;
	// That makes 150 equal hits, of which 4 to 11 may count.
	for (int frame = 0; frame < 30; ++frame, run.Frame())
		for (int hit = 0; hit < 5; ++hit) heard += pile->HearHit(0.3f);
	CHECK(heard > 3);
	CHECK(heard < 12);
	CHECK(pile->HearHit(1));
}
