/*
 * Tests a ride on which a jelly is pulled wide or tall to fit through gates and onto rails.
 * ShapeRide starts the game, keeps the objects that the tests need and steers by setting the ratio
 * directly, 0 being tall and 1 wide; of its tests only the one about dragging uses a finger. The
 * ratio is set before a frame, so that the jelly meets what comes in that frame in the new shape.
 * Tests of a replay call EndRun and Again and go on with the same pointers.
 */
#include "../GameRun.h"
#include <engine/device/Touches.h>
#include <engine/drawing/Camera.h>
#include <game/minigames/didadavuro/DidadAvuroView.h>

using namespace RadazTrovapark::DidadAvuro;

namespace
{

struct ShapeRide : GameRun
{
	DidadAvuroView* view = nullptr;
	DidadAvuroPlayer* jelly = nullptr;
	DidadAvuroLevelController* level = nullptr;

	ShapeRide() : GameRun("didadavuro")
	{
		Play();
		Find();
	}

	void Find()
	{
		view = Scenes::FindOne<DidadAvuroView>();
		jelly = Scenes::FindOne<DidadAvuroPlayer>();
		level = Scenes::FindOne<DidadAvuroLevelController>();
	}

	// Leaves the shape alone if it passes already, else tries from tall to wide in steps of 0.02
	// and stays with the first one that does. A gate that no shape fits ends the test here.
	void FitInto(const DidadAvuroGate& gate)
	{
		for (float ratio = 0; ratio <= 1 && !gate.LetsPass(jelly->Size()); ratio += 0.02f) jelly->SetRatio(ratio);
		REQUIRE(gate.LetsPass(jelly->Size()));
	}

	// Always in the right shape, for so many gates and finishes. Their kinds, and the level that is being laid as each is met.
	std::vector<std::pair<eGateType, int>> RideOn(int gates)
	{
		std::vector<std::pair<eGateType, int>> met;
		// Each call begins without a gate, so the one ahead counts at once: RideOn(1) rides a
		// single frame, and tests below repeat it to stop as soon as a bridge is there.
		DidadAvuroGate* next = nullptr;
		while (int(met.size()) < gates)
		{
			if (level->NextGate() != next)
			{
				next = level->NextGate();
				met.emplace_back(next->GateType(), level->CurrentLevel());
			}
			// The rails come first, as the shape for the next gate may be too tall for them.
			if (level->HasBridgeWithin(2)) jelly->SetRatio(1);
			else FitInto(*next);
			Frame();
			REQUIRE(view->IsRunning());
		}
		return met;
	}
};

}

TEST_CASE("Who pulls the jelly into shape in time rides much longer than who does it late, and scores several times as much")
{
	const auto bad = GameRun::PlayedBy("didadavuro", 0), good = GameRun::PlayedBy("didadavuro", 1);
	CHECK(bad.seconds > 5);
	CHECK(bad.seconds < 30);
	CHECK(good.seconds > bad.seconds * 2.5);
	CHECK(good.score > bad.score * 3);
}

TEST_CASE("A gate lets the shapes pass that its mouth shows, and no others")
{
	ShapeRide ride;
	// From and to bound the ratios that must pass; up to 0.12 outside of them nothing is checked.
	// HI must let 0, 0.125 and 0.25 pass, 0.375 is left open, and 0.5 and more must not pass.
	// IMPOSSIBLE lies at 2, out of reach, so every ratio has to fail there.
	const struct { eGateType gate; float from, to; } cases[] = {{eGateType::HI, 0, 0.28f}, {eGateType::MID, 0.38f, 0.7f}, {eGateType::LO, 0.74f, 1}, {eGateType::SKINNY, 0, 0.2f},
		{eGateType::MID_T_BAR, 0.62f, 0.86f}, {eGateType::MID_HALF, 0, 0.7f}, {eGateType::IMPOSSIBLE, 2, 2}};
	auto gates = Resources::Need<SceneObject>("Prefabs/didadavuro/Gates").GetAllBelow<DidadAvuroGate>(true);
	CHECK(gates.size() == 17);
	for (const auto& each : cases)
		for (float ratio = 0; ratio <= 1; ratio += 0.125f)
		{
			// The value of the enum is the index, so the gates in the prefab have to stand in the
			// enum's order.
			const bool passes = gates[size_t(each.gate)]->LetsPass(ride.jelly->Visuals().SizeAt(ratio));
			if (ratio >= each.from && ratio <= each.to) CHECK_MESSAGE(passes, EnumName(each.gate) << " at " << ratio);
			if (ratio < each.from - 0.12f || ratio > each.to + 0.12f) CHECK_FALSE_MESSAGE(passes, EnumName(each.gate) << " at " << ratio);
		}
}

TEST_CASE("A finger that goes down makes the jelly wide, up tall; it stays so, and a new touch goes on from there, unless it begins on the home button")
{
	ShapeRide ride;
	const auto drag = [&](float ratio, glm::vec2 from = {200, 400})
	{
		Touches::Press(0, from);
		ride.Frame();
		Touches::Move(0, from - glm::vec2(0, ratio * DidadAvuroPlayer::FullDragLength()));
		ride.Frame();
		Touches::Release(0);
		ride.Frame();
	};
	// From 0.5 the first drag leads to 0.7, the second would lead to 1.3 but stops at 1, and the
	// third counts back from 1, not from 1.3.
	drag(0.2f);
	CHECK(ride.jelly->Ratio() == doctest::Approx(0.7f));
	drag(0.6f);
	CHECK(ride.jelly->Ratio() == 1);
	drag(-0.25f);
	CHECK(ride.jelly->Ratio() == doctest::Approx(0.75f));
	const SceneObject& home = *Scenes::FindObject("HomeButton");
	drag(0.25f, glm::vec2(Camera::ThatShows(home.Layer())->WorldToScreen(home.Position())));
	CHECK(ride.jelly->Ratio() == doctest::Approx(0.75f));
}

TEST_CASE("Three hearts: two hits cost one each and the ride goes on, the third ends it")
{
	ShapeRide ride;
	const auto* lives = Scenes::FindOne<DidadAvuroLives>();
	const auto* flash = ride.jelly->Owner().Find("Figure/Pancake/JellyPancake/flash")->Get<Radaz::Sprites::RadazSprite>();
	float last = 0;
	for (int left : {2, 1, 0})
	{
		const auto* gate = ride.level->NextGate();
		for (int i = 0; i < 600 && lives->Left() > left; ++i)
		{
			// The wrong shape on purpose: tall for a wide mouth, wide for a narrow one.
			ride.jelly->SetRatio(ride.level->NextGate()->Mouth().x > 3 ? 0 : 1);
			ride.Frame();
		}
		CHECK(lives->Left() == left);
		CHECK(gate != ride.level->NextGate());
		last = ride.jelly->Owner().Position().z;
		ride.Frames(6);
		CHECK((ride.jelly->Owner().Position().z > last) == (left > 0));
		CHECK(flash->Alpha() > 0.5f);
	}
	ride.Frames(50);
	CHECK(flash->Alpha() == 0);
	CHECK(ride.jelly->Owner().Find("Figure/Pancake")->IsActive()); // also right after another hit
	CHECK_FALSE(Scenes::FindObject("DragHint")); // there is nothing to pull any more
	CHECK(ride.SecondsUntilOver() < 5);
}

TEST_CASE("Between the rails a jelly that gets tall falls for two seconds, hearts or not")
{
	ShapeRide ride;
	while (!ride.level->HasBridgeWithin(0)) ride.RideOn(1);
	// Half wide is still enough for the rails; the 0.3 below is not.
	ride.jelly->SetRatio(0.5f);
	ride.Frames(30);
	const auto height = [&] { return ride.jelly->Visuals().Owner().LocalPosition().y; };
	CHECK(height() == 0);
	const float speed = ride.view->CurrentSpeed();
	ride.jelly->SetRatio(0.3f);
	ride.Seconds(0.5);
	CHECK(ride.view->CurrentSpeed() == doctest::Approx(speed / 2));
	ride.Seconds(1.4);
	CHECK(ride.view->CurrentSpeed() == doctest::Approx(-speed / 4)); // the end of the bridge has turned it back
	// The fall has lasted 0.5 + 1.4 seconds, and 9.8 * 1.9 * 1.9 is about 35.4: a fall at 19.6 per
	// second squared.
	CHECK(height() == doctest::Approx(-9.8 * 1.9 * 1.9).epsilon(0.05));
	CHECK(ride.view->IsRunning());
	CHECK(ride.SecondsUntilOver() < 2);
	// The fall ends the ride without taking a heart.
	CHECK(Scenes::FindOne<DidadAvuroLives>()->Left() == 3);
}

TEST_CASE("Where the rails end one may get narrow at once, long before the next gate")
{
	ShapeRide ride;
	while (!ride.level->HasBridgeWithin(0)) ride.RideOn(1);
	ride.jelly->SetRatio(1);
	while (ride.level->HasBridgeWithin(0)) ride.Frame();
	CHECK(ride.level->NextGate()->Owner().Position().z - ride.jelly->Owner().Position().z > 7);
	ride.jelly->SetRatio(0);
	ride.Frames(20);
	// Approx adds 1 to the size of the numbers before it scales, so the margin around 0 is still
	// about 0.01.
	CHECK(ride.jelly->Owner().Position().y == doctest::Approx(0).epsilon(0.01));
	CHECK(ride.view->IsRunning());
}

TEST_CASE("The track is the same again after a replay, as long as its document says, and shapes come level by level")
{
	ShapeRide ride;
	const float speed = ride.view->CurrentSpeed();
	const auto first = ride.RideOn(30);
	CHECK(ride.view->CurrentSpeed() > speed * 1.1f);
	for (const auto& [gate, level] : first) if (level < 3) CHECK((gate == eGateType::HI || gate == eGateType::LO || gate == eGateType::MID || gate == eGateType::HI_MID || gate == eGateType::MID_LO));
	ride.view->EndRun();
	// Again doesn't seed the chances as a new GameRun does, so the test itself does nothing to
	// bring the same gates back.
	ride.Again();
	CHECK(ride.view->CurrentSpeed() == speed);
	CHECK(ride.RideOn(30) == first);
}

TEST_CASE("A hand shows who is new how to pull the jelly for the first gates and onto the first bridge, and the ride is as fast as anybody's")
{
	ShapeRide ride;
	const auto rides = [&]
	{
		const float from = ride.jelly->Owner().Position().z;
		ride.Seconds(2);
		return ride.jelly->Owner().Position().z - from;
	};
	const auto isShown = [] { return Scenes::FindObject("DragHint") != nullptr; };
	const float way = rides();
	CHECK(isShown());
	ride.FitInto(*ride.level->NextGate());
	ride.Frames(2);
	CHECK_FALSE(isShown());
	while (!ride.level->HasBridgeWithin(3))
	{
		ride.FitInto(*ride.level->NextGate());
		ride.Frame();
	}
	// Tall in front of the rails is wrong, which brings the hand back.
	ride.jelly->SetRatio(0);
	ride.Frames(2);
	CHECK(isShown());
	ride.view->EndRun();
	ride.Again();
	CHECK(rides() == doctest::Approx(way));
	CHECK_FALSE(isShown());
}

TEST_CASE("The ride is as long and worth as much at any frame rate")
{
	const auto after = [](int framesPerSecond)
	{
		ShapeRide ride;
		ride.jelly->SetRatio(0);
		ride.Frames(framesPerSecond * 4, 1. / framesPerSecond);
		return std::pair(ride.jelly->Owner().Position().z, ride.view->CurrentScore());
	};
	const auto usual = after(60);
	CHECK(usual.second > 20);
	for (const int framesPerSecond : {30, 120})
	{
		CHECK(after(framesPerSecond).first == doctest::Approx(usual.first).epsilon(0.01));
		CHECK(after(framesPerSecond).second == usual.second);
	}
}
