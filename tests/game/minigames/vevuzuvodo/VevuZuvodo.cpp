/*
 * Tries the game of throwing rockets at a turning planet. Play itself brings the first rocket,
 * which is why the scores begin at 10. Further ones are thrown through the controller with Tap, by
 * touches or by copying the hint, and the score shown, the level and the rockets landed are
 * compared. The numbers for each level come from three documents, which two tests change through
 * saved values before they load the scene again.
 */
#include "../GameRun.h"
#include <Radaz.Saving/SaveManager.h>
#include <game/minigames/vevuzuvodo/VevuZuvodoGameController.h>

using namespace RadazTrovapark::VevuZuvodo;

namespace
{

int PointsShown() { return Scenes::FindOne<RadazTrovapark::ScoreText>()->Number(); }

void Tap(VevuZuvodoGameController& controller)
{
	// The finger is lifted at once, because while one is down no other throw is taken.
	controller.FireDart();
	controller.OnFingerUp();
}

// The same time at any rate: 0.3 seconds are 9 frames at 30 a second and 36 at 120.
void LetPass(TestRun& run, double seconds, int framesPerSecond) { for (int frame = 0; frame < seconds * framesPerSecond; ++frame) run.Frame(1. / framesPerSecond); }

}

TEST_CASE("A good thrower gets much farther than a bad one")
{
	const auto bad = GameRun::PlayedBy("vevuzuvodo", 0), good = GameRun::PlayedBy("vevuzuvodo", 1);
	CHECK(good.seconds > bad.seconds * 2);
	CHECK(good.score > bad.score * 2.5);
}

TEST_CASE("Quick throws earn more and more, a slow one begins anew, and the last one brings the next planet, at any frame rate")
{
	for (const int framesPerSecond : {30, 60, 120})
	{
		CAPTURE(framesPerSecond);
		GameRun game("vevuzuvodo");
		// Saved before the scene is loaded again, so that the round starts with five rockets to
		// land.
		Radaz::Saving::SaveManager::Instance().Save("DartCountProgression.DartCount.0", 5.f);
		App::LoadFirstScene("vevuzuvodo");
		game.Play();
		auto* controller = Scenes::FindOne<VevuZuvodoGameController>();
		const int toWin = controller->DartsToWin();
		REQUIRE(toWin == 5);
		// Each score is read after the wait and before the row's own throw. The first rocket gives
		// 10, the next three, thrown after 0.3 seconds each, 110, 210 and 210. The last one is
		// thrown after 0.7 seconds and gives just 10, which makes 550.
		const struct { double wait; int score; } throws[] = {{0.3, 10}, {0.3, 120}, {0.3, 330}, {0.7, 540}};
		for (const auto& each : throws)
		{
			LetPass(game, each.wait, framesPerSecond);
			CHECK(PointsShown() == each.score);
			Tap(*controller);
		}
		LetPass(game, 0.3, framesPerSecond);
		CHECK(PointsShown() == 550);
		Tap(*controller); // none is left
		CHECK(controller->DartsLandedThisRound() == toWin);
		LetPass(game, 2, framesPerSecond);
		CHECK(controller->Level() == 1);
		CHECK(controller->DartsLandedThisRound() == 0);
		CHECK(controller->CanPress());
	}
}

TEST_CASE("Who copies the hint's finger gets past the first planet")
{
	// Different seeds, so that the hint doesn't get through by one lucky round.
	for (const int seed : {1, 2, 3, 4})
	{
		CAPTURE(seed);
		GameRun game("vevuzuvodo", seed);
		game.Play();
		game.CopyTaps(*Scenes::FindObject("TapHint"));
		game.Seconds(2);
		CHECK(Scenes::FindOne<VevuZuvodoGameController>()->Level() == 1);
	}
}

TEST_CASE("When a planet bursts, its rockets fly off as large as they are, and not with the baby that is left")
{
	GameRun game("vevuzuvodo");
	game.Play();
	game.Seconds(0.5);
	auto& planet = *Scenes::FindOne<VevuZuvodoWheel>();
	// Looked up before the planet bursts, while the rocket is still below it. If it stayed there,
	// it would shrink along with the planet.
	const SceneObject& rocket = planet.Owner().GetBelow<VevuZuvodoDartObject>()->Owner();
	planet.Explode();
	game.Seconds(0.3);
	CHECK(planet.Owner().WorldScale().x < 0.5f);
	CHECK(rocket.WorldScale().x == doctest::Approx(1));
}

TEST_CASE("Each touch throws one rocket: a second finger has to wait until one is lifted")
{
	GameRun game("vevuzuvodo");
	game.Play();
	game.Seconds(0.6);
	Touches::Press(0, {200, 300});
	game.Seconds(0.6);
	Touches::Press(1, {300, 300});
	game.Seconds(0.6);
	// 10 for the first rocket and 10 for finger 0; finger 1 has thrown nothing. The pauses of 0.6
	// seconds keep the extra points for quick throws away.
	CHECK(PointsShown() == 20);
	Touches::Release(0);
	game.Frame();
	Touches::Press(0, {200, 300});
	game.Seconds(0.6);
	CHECK(PointsShown() == 30);
}

TEST_CASE("PLAY pressed four times, however quickly, throws no rocket at another")
{
	for (const double interval : {0.1, 0.2, 0.28})
	{
		CAPTURE(interval);
		GameRun game("vevuzuvodo");
		const auto press = [&]
		{
			Touches::Press(0, {270, 200});
			game.Frame();
			Touches::Release(0);
		};
		game.Play(press);
		for (int again = 0; again < 3; ++again)
		{
			game.Seconds(interval);
			press();
		}
		// SecondsUntilOver gives up after 3 seconds, so reaching that means that the round still
		// goes on.
		CHECK(game.SecondsUntilOver(3) >= 3);
	}
}

TEST_CASE("A rocket that touches another one is lost, and the round with it; again, all is as at first")
{
	GameRun game("vevuzuvodo");
	game.Play();
	auto* controller = Scenes::FindOne<VevuZuvodoGameController>();
	Tap(*controller); // hardly behind the first
	CHECK(game.SecondsUntilOver(5) < 3);
	// Just the first rocket has counted, not the one that was lost.
	CHECK(PointsShown() == 10);
	game.Again();
	game.Seconds(0.3);
	CHECK(controller->Level() == 0);
	CHECK(controller->DartsLandedThisRound() == 1);
	CHECK(PointsShown() == 10);
}

TEST_CASE("After the last planet that the document knows all are like it, and thorns stand at the gaps that they should")
{
	TestRun run;
	using Radaz::Configurations::DynamicConfiguration;
	const Ref speeds = DynamicConfiguration::Loaded<VevuZuvodoWheelSpeedProgression>();
	const Ref thorns = DynamicConfiguration::Loaded<VevuZuvodoObstacleProgression>();
	const Ref darts = DynamicConfiguration::Loaded<VevuZuvodoDartProgression>();
	CHECK(speeds->GetDataForLevel(500).m_Speed == speeds->GetDataForLevel(15).m_Speed);
	// What the planet needs in all, less the thorns that stand there already, is what is left to
	// throw.
	for (int level = 0; level < 20; ++level) CHECK(darts->GetDataForLevel(level) - thorns->GetDataForLevel(level) >= 4); // rockets to throw

	using Manager = VevuZuvodoObstacleManager;
	using Behavior = Manager::eObstacleBehavior;
	// The gap isn't simply the circle shared by the count: two thorns stand 360 / 2 apart, but
	// four are 72 and five 36 apart.
	const struct { Behavior behavior; int count; float gap; } cases[] = {{Behavior::NARROW, 3, 15}, {Behavior::EVEN, 2, 180}, {Behavior::EVEN, 4, 72}, {Behavior::EVEN, 5, 36}, {Behavior::QUARTER, 3, 90}, {Behavior::QUARTER, 5, 72}};
	for (const auto& each : cases) CHECK(Manager::GetDegreeGapForBehavior(each.behavior, each.count) == each.gap);
}

TEST_CASE("One menu changes the numbers of all three documents")
{
	GameRun game("vevuzuvodo");
	auto& saves = Radaz::Saving::SaveManager::Instance();
	saves.Save("WheelSpeedProgression.Speed.0", 7.f);
	saves.Save("ObstacleProgression.ObstacleCount.0", 2.f);
	saves.Save("DartCountProgression.DartCount.0", 11.f);
	App::LoadFirstScene("vevuzuvodo");
	game.Play();
	// The planet may turn either way, so only the size of its speed is compared.
	CHECK(std::abs(Scenes::FindOne<VevuZuvodoWheel>()->RotationSpeed()) == 7);
	// Eleven in all, of which two are thorns.
	CHECK(Scenes::FindOne<VevuZuvodoGameController>()->DartsToWin() == 9);
}
