/*
 * Rides the bike through its real scene and physics and checks points, course, falls, nightfall,
 * sounds and steering. Ride binds the scene's main objects once, after its base has loaded the
 * game and started it. A case then usually sets the bike somewhere with PutAt, presses or releases
 * the play area, runs frames and reads the score or the bike's state. Course and night are also
 * driven directly, without riding there.
 */
#include "../GameRun.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/physics2d/Physics2D.h>
#include <game/minigames/rider/Hillside.h>
#include <game/minigames/rider/RiderView.h>
#include <set>

using namespace RadazTrovapark::Rider;
using Radaz::UI::Components::UIButton;

namespace
{

// Throws instead of returning null, so callers can use the button unchecked.
UIButton& PlayArea()
{
	for (auto* button : Scenes::FindAll<UIButton>()) if (button->Name() == "PlayArea") return *button;
	throw std::runtime_error("no play area");
}

// A base of its own, because bases are built before members: Ride's references below can be bound
// only when the scene is there.
struct PlayedRun : GameRun
{
	PlayedRun() : GameRun("rider") { Play(); }
};

struct Ride : PlayedRun
{
	RiderCarController& car = *Scenes::FindOne<RiderCarController>();
	RiderView& view = *Scenes::FindOne<RiderView>();
	RiderScoreController& score = *Scenes::FindOne<RiderScoreController>();
	RiderLevelController& course = *Scenes::FindOne<RiderLevelController>();

	// The wheels are pinned to the body and go along.
	void PutAt(glm::vec2 place)
	{
		// Worked out once, before the loop moves the car, so that all three bodies shift by the
		// same way and the pins between them aren't strained.
		const glm::vec3 way = glm::vec3(place, 0) - car.Owner().Position();
		for (auto* body : {car.Owner().Get<Body2D>(), WheelOf("BackWheel"), WheelOf("FrontWheel")})
		{
			body->Owner().Move(way);
			// Without this the bike would carry its old speed and spin to the new place.
			body->SetVelocity({0, 0});
			body->SetSpin(0);
		}
	}

	// The wheels hang beside the car under a common parent, not below it.
	Body2D* WheelOf(const char* name) { return car.Owner().Parent()->Find(name)->Get<Body2D>(); }

	// Tells the course of a car that gets 4 units farther each time, while the bike itself stays
	// where it is and no time passes. A piece is noted when the last name changes, so two
	// neighbours of the same name would count as one. The pieces already laid out come first.
	std::vector<std::string> Pieces(int count)
	{
		std::vector<std::string> names;
		float x = 0;
		for (const auto& level : course.Levels()) names.push_back(level->LevelName());
		while (int(names.size()) < count)
		{
			course.UpdateCarPosition(x += 4);
			if (const auto& last = course.Levels().back()->LevelName(); last != names.back()) names.push_back(last);
		}
		return names;
	}
};

}

TEST_CASE("A whole turn is worth points once the bike has landed, and a crash costs them")
{
	for (const bool landsWell : {true, false})
	{
		Ride ride;
		ride.PutAt({-4, 30}); // high above the flat beginning
		auto& body = *ride.car.Owner().Get<Body2D>();
		const int before = ride.view.CurrentScore();
		float turned = 0;
		// The spin is set anew each frame, so physics can't slow it. At 400 degrees a second a
		// frame turns the bike by about 6.7 degrees: a whole turn takes some 54 frames, one and a
		// half some 81.
		for (; turned < (landsWell ? 360 : 540); ride.Frame())
		{
			body.SetSpin(400);
			turned += 400 / 60.f;
		}
		// Still in the air, so the turn isn't paid yet.
		CHECK(ride.view.CurrentScore() == before);
		body.SetSpin(0);
		// Holds the bike upright or upside down until it touches ground, so the landing doesn't
		// depend on how the fall would have turned it.
		for (int frame = 0; frame < 120; ++frame, ride.Frame()) if (!ride.car.IsOnGround()) body.Owner().SetAngles({0, 0, landsWell ? 0.f : 180.f});
		CHECK(ride.car.IsPlaying() == landsWell);
		CHECK(ride.view.CurrentScore() == before + (landsWell ? 20 : 0));
	}
}

TEST_CASE("Parcels count when they are caught, and once more at the next post office")
{
	Ride ride;
	const glm::vec3 parcel = Scenes::FindOne<RiderCollectable>()->Owner().Position();
	// Ten units straight above the parcel: the way is paid here without touching it, and going
	// down later adds none, as x stays the same.
	ride.PutAt(glm::vec2(parcel) + glm::vec2(0, 10));
	ride.Frames(1);
	const int before = ride.view.CurrentScore(); // for the way
	ride.PutAt(glm::vec2(parcel) - glm::vec2(0, 1));
	ride.Frames(4);
	CHECK(ride.view.CurrentScore() == before + 5);
	Scenes::FindOne<RiderGameController>()->ArriveAtPostOffice();
	Scenes::FindOne<RiderGameController>()->ArriveAtPostOffice(); // with nothing left
	// 5 for the catch and 5 for the delivery; the second arrival adds nothing.
	CHECK(ride.view.CurrentScore() == before + 10);
}

TEST_CASE("All rides have the same course: three pieces, a post office, and none twice before all have come")
{
	std::vector<std::string> first;
	{
		Ride ride;
		first = ride.Pieces(14);
		// Counted from 0, so post offices are at 3, 7 and 11, which leaves 11 drawn pieces among
		// the 14.
		for (size_t i = 0; i < first.size(); ++i) CHECK((first[i] == "PO") == (i % 4 == 3));
		std::vector<std::string> drawn;
		for (const auto& name : first) if (name != "PO") drawn.push_back(name);
		CHECK(std::set(drawn.begin(), drawn.end()).size() == drawn.size());
		// Only which pieces come first matters here, not their order. Names are sorted as text, so
		// "2" comes after "18".
		std::sort(drawn.begin(), drawn.begin() + 3);
		CHECK(std::vector(drawn.begin(), drawn.begin() + 3) == std::vector<std::string>{"17", "18", "2"});
	}
	// The first ride is gone by now, so the course can't simply be left over from it.
	CHECK(Ride().Pieces(14) == first);
}

TEST_CASE("Who falls into the sea is out, the way is remembered, and the next ride begins anew")
{
	Ride ride;
	auto& memory = Radaz::Saving::SaveManager::Instance();
	const Animator& host = *Scenes::FindObject("Host")->Get<Animator>();
	// More rounds than the list of distances holds, so that the oldest entries have to drop out.
	for (int round = 1; round <= 12; ++round)
	{
		// Gives the ride a distance of 1 to be remembered, since PutAt takes it straight into the
		// sea.
		ride.score.IncreaseDistanceScore();
		ride.PutAt({-60, -11});
		CHECK(ride.SecondsUntilOver(6) < 5);
		CHECK(host.IsInState("Surprised"));
		ride.Again();
		CHECK(host.IsInState("Neutral"));
		CHECK(ride.view.CurrentScore() == 0);
		// With an expected 0, an epsilon of 0.5 lets x be less than 1 away from the start.
		CHECK(ride.car.Owner().Position().x == doctest::Approx(0).epsilon(0.5));
		// The list begins with an empty entry before the first distance. After twelve rounds that
		// one is gone and eleven distances are left.
		if (round == 1) CHECK(memory.Load("RIDER_DISTANCES_REACHED", "") == ",1");
	}
	CHECK(memory.Load("RIDER_DISTANCES_REACHED", "") == "1,1,1,1,1,1,1,1,1,1,1");
	CHECK(memory.Load("RIDER_BEST_DISTANCE_REACHED", 0) == 1);
}

TEST_CASE("Who falls behind a cliff comes up in open water, not in the earth below a road")
{
	for (const float x : {12, 30, 48})
	{
		CAPTURE(x);
		Ride ride;
		ride.PutAt({x, -11});
		ride.Seconds(0.1);
		// The ray starts where the bike is by now, not where it was put, and goes up 60 units. All
		// hits are looked at, as a road may lie behind something else.
		for (const Hit& above : Physics2D::RayCast({ride.car.Owner().Position().x, -10}, {0, 1}, 60)) CHECK_FALSE(above.Object().Get<Hillside>());
	}
}

TEST_CASE("It is the same ride at 30, 60 and 120 frames a second")
{
	std::vector<float> ways;
	// 60 comes first because its way is what the others are measured against.
	for (const int rate : {60, 30, 120})
	{
		Ride ride;
		// Never released, so the button is held for the whole 12 seconds.
		PlayArea().Pressed();
		ride.Frames(12 * rate, 1. / rate);
		ways.push_back(ride.car.Owner().Position().x);
		CHECK(ways.back() > 100);
		CHECK(ways.back() == doctest::Approx(ways.front()).epsilon(0.01));
	}
}

TEST_CASE("Night falls over the land and all that stands by the road, also over what comes later")
{
	Ride ride;
	auto& game = *Scenes::FindOne<RiderGameController>();
	game.DoColourChange();
	ride.Seconds(4);
	CHECK_FALSE(game.IsNight());
	// One night sprite that isn't fully opaque is enough for false.
	const auto isDark = []
	{
		for (const auto* obstacle : Scenes::FindAll<RiderObstacleColorController>())
			for (const auto* sprite : obstacle->Owner().GetAllBelow<Radaz::Sprites::RadazSprite>(true)) if (sprite->Name() == "night" && sprite->Alpha() != 1) return false;
		return true;
	};
	// Lays new pieces while the colours are changing; these have to join in and be dark at the end
	// too.
	ride.Pieces(5); // in the middle of it
	CHECK_FALSE(isDark());
	ride.Seconds(7);
	CHECK(game.IsNight());
	CHECK(isDark());
	ride.Pieces(9);
	// No time has passed since these pieces were laid, so they must be dark from the start.
	CHECK(isDark());
	game.ResetGame();
	CHECK_FALSE(game.IsNight());
}

TEST_CASE("The land sounds as by day from the first ride on, and again after a ride that has ended by night")
{
	Ride ride;
	const auto isHeard = [](std::string_view time) { return Radaz::Audio::AudioManager::Instance().IsLoopingSFXPlaying(fmt::format("Audio/SFX/QZJ_DodAru_{}Amb_LOOP", time)); };
	CHECK(isHeard("Day"));
	Scenes::FindOne<RiderGameController>()->DoColourChange();
	ride.Seconds(7);
	CHECK(isHeard("Night"));
	// Into the sea, to end the ride while it's night.
	ride.PutAt({-60, -11});
	ride.SecondsUntilOver(6);
	ride.Again();
	ride.Seconds(1.5); // the crickets fade out
	CHECK(isHeard("Day"));
	CHECK_FALSE(isHeard("Night"));
}

TEST_CASE("In the air only a held button turns the bike")
{
	Ride ride;
	const auto angle = [&] { return ride.car.Owner().Angles().z; };
	ride.PutAt({-4, 30});
	// Turns the bike until it's between 100 and 180 degrees. Angles run from 0 to 360, so a slight
	// tilt forward reads as nearly 360 and mustn't end the turning.
	PlayArea().Pressed();
	while (ride.car.IsPlaying() && (angle() < 100 || angle() > 180)) ride.Frame();
	PlayArea().Released();
	const float leftAt = angle();
	ride.Seconds(0.7);
	CHECK(angle() > leftAt); // nothing rights it
	// It may swing on a little, but by less than a quarter turn in 0.7 seconds.
	CHECK(angle() < leftAt + 90);
	CHECK_FALSE(ride.car.IsOnGround());
}

TEST_CASE("Who comes down on his back gets up again when he pedals")
{
	for (const float letsGoAt : {90.f, 130.f, 170.f}) // degrees
	{
		CAPTURE(letsGoAt);
		Ride ride;
		ride.PutAt({-4, 13});
		// After PutAt, which would stop them again. Wheels and body get the same speed, or the
		// pins would pull at them.
		for (auto* body : {ride.car.Owner().Get<Body2D>(), ride.WheelOf("BackWheel"), ride.WheelOf("FrontWheel")}) body->SetVelocity({14, 0});
		PlayArea().Pressed();
		while (ride.car.Owner().Angles().z < letsGoAt || ride.car.Owner().Angles().z > 270) ride.Frame();
		// From here he falls without help until a wheel or the body itself meets something.
		PlayArea().Released();
		while (!ride.car.IsOnGround() && !ride.car.Owner().Get<Body2D>()->IsTouching()) ride.Frame();
		PlayArea().Pressed();
		ride.Seconds(2.5);
		CHECK(ride.car.IsPlaying());
		// Less than 60 degrees from upright.
		CHECK(ride.car.Owner().Up().y > 0.5f);
	}
}

TEST_CASE("The first post office is reached by everybody, wherever he lets go in a flight")
{
	// The ride is cut off after 25 seconds, so 99 means that the button is held throughout.
	for (const double letsGoAfter : {0.1, 0.4, 0.6, 99.}) // seconds
	{
		CAPTURE(letsGoAfter);
		Ride ride;
		double flies = 0;
		for (double time = 0; time < 25 && ride.car.IsPlaying() && ride.course.CurrentLevel() != "PO"; time += 1 / 60., ride.Frame())
		{
			// Time since the wheels last left the ground; each landing starts it anew, and the
			// button is pressed again.
			flies = ride.car.IsOnGround() ? 0 : flies + 1 / 60.;
			if (flies < letsGoAfter) PlayArea().Pressed();
			else PlayArea().Released();
		}
		// Fails after a crash as well as when the time runs out.
		CHECK(ride.course.CurrentLevel() == "PO");
	}
}

TEST_CASE("Who lets go before gaps rides far longer than who reacts late")
{
	const auto secondsOf = [](float skill)
	{
		std::array<double, 3> seconds;
		for (size_t round = 0; round < seconds.size(); ++round)
		{
			GameRun game("rider", int(round) + 1);
			game.Play();
			RadazTrovapark::Autopilot::Start(skill);
			seconds[round] = game.SecondsUntilOver(150);
		}
		// The middle one of three rides with seeds 1 to 3 counts, so a single lucky or unlucky
		// course doesn't decide.
		std::sort(seconds.begin(), seconds.end());
		return seconds[1];
	};
	CHECK(secondsOf(1) > secondsOf(0) * 1.5);
}

TEST_CASE("Who stands about is shown to hold, but never in the air")
{
	Ride ride;
	// Long enough without a touch for the hint to come up; the next line needs it to exist.
	ride.Seconds(5);
	const SceneObject& hand = Scenes::FindOne<RadazTrovapark::Hints::TapHint>()->Owner(); // there is one now
	ride.PutAt({-4, 30});
	ride.Seconds(0.8);
	CHECK_FALSE(ride.car.IsOnGround());
	CHECK_FALSE(hand.IsActive());
}
