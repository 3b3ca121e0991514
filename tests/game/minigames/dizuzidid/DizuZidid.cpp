/*
 * Drives rounds of the hoop game and checks its score, clock, fruit places, haptics and tuning
 * values. Most cases build a Round, which starts the game without a player and then looks up the
 * view, clock, fruits and hoop in the running scene. They let time pass or call OnCatch, TapRight
 * and the menu directly, so that a rule is measured without steering the hoop. The hint case goes
 * through touches instead, and the comparison of skills leaves whole rounds to PlayedBy.
 */
#include "../GameRun.h"
#include <engine/device/Device.h>
#include <engine/device/Plugins.h>
#include <engine/device/Touches.h>
#include <game/frame/tuning/TuningMenu.h>
#include <game/minigames/dizuzidid/DizuZididView.h>

using namespace RadazTrovapark::DizuZidid;

namespace
{

// A round in which nobody plays, so that the clock decides.
struct Started : GameRun
{
	Started() : GameRun("dizuzidid") { Play(); }
};

// Base classes are built before members, so Play() in Started has already run when the lookups
// below search the scene. Moved into Round's own constructor body, it would come after them.
struct Round : Started
{
	DizuZididView& view = *Scenes::FindOne<DizuZididView>();
	GameOverController& clock = *Scenes::FindOne<GameOverController>();
	FruitPositionController& fruits = *Scenes::FindOne<FruitPositionController>();
	Hoop& hoop = *Scenes::FindOne<Hoop>();
};

}

TEST_CASE("Who throws the hoop well scores far more than who throws it badly")
{
	const auto bad = GameRun::PlayedBy("dizuzidid", 0), good = GameRun::PlayedBy("dizuzidid", 1);
	CHECK(good.score > bad.score * 1.5); // bad ones are lucky now and then, and good ones would go on after a minute
	CHECK(good.seconds > bad.seconds * 1.5);
}

TEST_CASE("A hoop that nobody throws floats until the time is up")
{
	Round round;
	const glm::vec3 place = round.hoop.Owner().Position();
	round.Seconds(round.clock.RemainingTime() - 1);
	CHECK(round.hoop.Owner().Position() == place);
	CHECK(round.view.CurrentScore() == 0); // the first fruit doesn't hang in it
	CHECK(round.clock.RemainingTime() == doctest::Approx(1).epsilon(0.1));
	CHECK(round.SecondsUntilOver() < 8);
}

TEST_CASE("What the hoop meets just after the time is up still counts")
{
	Round round;
	round.Seconds(round.clock.RemainingTime() + 0.1);
	CHECK_FALSE(round.hoop.CanPlay());
	// Play is already refused here, so the catch has to come from the frames that follow, not from
	// a throw.
	round.fruits.Fruit().SetPosition(round.hoop.Owner().Position());
	round.Seconds(0.2);
	CHECK(round.view.CurrentScore() == 1);
}

TEST_CASE("A caught fruit gives a point and time, and comes again elsewhere")
{
	Round round;
	SceneObject& fruit = round.fruits.Fruit();
	for (int caught = 1; caught < 20; ++caught)
	{
		const glm::vec3 before = fruit.Position();
		const float time = round.clock.RemainingTime();
		round.fruits.OnCatch(fruit, {});
		CHECK(round.view.CurrentScore() == caught);
		CHECK(round.clock.RemainingTime() > time + 0.9f);
		CHECK(glm::distance(before, fruit.Position()) > 60);
		CHECK_FALSE(round.hoop.Bounds().Contains({fruit.Position().x, fruit.Position().y, 0}));
	}
}

TEST_CASE("A catch is felt once, a golden one more")
{
	Round round;
	const auto felt = [&](SceneObject& fruit)
	{
		// The list holds earlier calls too; only entries past this count belong to the catch.
		const size_t before = Plugins::Calls().size();
		round.fruits.OnCatch(fruit, {});
		return std::vector<std::string>(Plugins::Calls().begin() + ptrdiff_t(before), Plugins::Calls().end());
	};
	const std::string impact = "com.Haptics.HapticFeedbackGenerator.GenerateImpactHapticFeedback";
	CHECK(felt(round.fruits.Fruit()) == std::vector{impact + "(1)"});
	CHECK(felt(round.fruits.GoldenFruit()) == std::vector{impact + "(0)"});
}

TEST_CASE("Who copies the hint's hand catches fruits")
{
	Round round;
	round.Seconds(0.5);
	const SceneObject& hint = Scenes::FindOne<RadazTrovapark::Hints::TapHint>()->Owner();
	const auto& hand = *hint.GetBelow<ClipPlayer>();
	bool wasDown = false;
	for (int frame = 0; hint.IsActive() && frame < 1200; ++frame)
	{
		// Between 13 and 40 percent of the clip the hand counts as touching. With wasDown that
		// span gives one press, at its start, on the side of the screen where the hint stands.
		const bool isDown = hand.IsPlaying() && hand.NormalizedTime() > 0.13f && hand.NormalizedTime() < 0.4f;
		if (isDown && !wasDown) Touches::Press(0, {float(Screen::Width()) * (hint.Position().x < 0 ? 0.25f : 0.75f), float(Screen::Height()) / 2});
		if (!isDown) Touches::Release(0);
		wasDown = isDown;
		round.Frame();
	}
	CHECK(round.view.CurrentScore() > 1);
}

TEST_CASE("A golden fruit comes within ten seconds, but none in the last five")
{
	Round round;
	SceneObject& golden = round.fruits.GoldenFruit();
	round.Seconds(10.1);
	CHECK(golden.IsActive());
	const float time = round.clock.RemainingTime();
	round.fruits.OnCatch(golden, {});
	CHECK(round.view.CurrentScore() == 5);
	CHECK(round.clock.RemainingTime() == doctest::Approx(time + 3));

	while (round.clock.RemainingTime() > 5) round.Frame();
	// A golden fruit that came earlier may still be there. With it switched off, an active one
	// after the next 4.5 seconds could only be new.
	golden.SetActive(false);
	round.Seconds(4.5);
	CHECK_FALSE(golden.IsActive());
}

TEST_CASE("Developers can try other values in the middle of a round, which waits for them; a new document changes only the rest")
{
	Round round;
	auto& menu = *Scenes::FindOne<RadazTrovapark::TuningMenu>();
	auto& document = *Radaz::Configurations::DynamicConfiguration::Loaded<RadazTrovapark::DizuZidid::Configurations::FruitHoopConfigurationValues>();
	const auto heightOfThrow = [&] { round.hoop.TapRight(); return round.hoop.Velocity().y; };
	const float usual = heightOfThrow(), time = round.clock.RemainingTime();
	menu.OpenMenu();
	auto& jump = *menu.Owner().GetAllBelow<Radaz::UI::Components::UISlider>()[3];
	jump.SetCurrentValue(12);
	round.Seconds(2);
	CHECK(round.clock.RemainingTime() == time);
	menu.ApplyValues();
	// The ratios take 7.5 as the usual jump: 12 / 7.5 is 1.6 times the height. The document below
	// doubles the force, which gives 3.2, but its jump of 9 must not displace the 12 from the
	// menu. Only after Reset does it count: 9 / 7.5 * 2 = 2.4.
	CHECK(heightOfThrow() == doctest::Approx(usual * 12 / 7.5f));

	document.LoadFromJsonString(R"({"JumpVectorY": 9, "ForceMultiplier": 2, "Mass": 1})");
	CHECK(heightOfThrow() == doctest::Approx(usual * 12 / 7.5f * 2));
	menu.OpenMenu();
	menu.Reset();
	menu.ApplyValues();
	CHECK(heightOfThrow() == doctest::Approx(usual * 9 / 7.5f * 2));

	menu.OpenMenu();
	menu.EndRound();
	CHECK(round.SecondsUntilOver() < 3);
}
