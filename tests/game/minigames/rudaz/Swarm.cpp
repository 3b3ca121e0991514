/*
 * Tries the swarm game from whole played rounds down to single rules. Most rounds go through
 * Swarm, which starts one, keeps the flock and the view at hand and lets germs join without a
 * chase. A test sets touches or members, lets frames pass and then looks at the scene. Ring
 * places, enemy shapes and skins are tested without a round.
 */
#include "../GameRun.h"
#include <Radaz.Saving/SaveManager.h>
#include <engine/device/Touches.h>
#include <game/minigames/rudaz/Encounters.h>
#include <game/minigames/rudaz/ViralView.h>

using namespace RadazTrovapark::Rudaz;
using Radaz::Saving::SaveManager;

namespace
{

// A swarm that has been joined by so many.
struct Swarm : GameRun
{
	ViralFlockController* flock = nullptr;
	ViralView* view = nullptr;

	// Play comes before the lookups; the pointers don't own what they point to. One germ is there
	// already, so joined = 2 makes a swarm of three.
	explicit Swarm(int joined) : GameRun("rudaz")
	{
		Play();
		flock = Scenes::FindOne<ViralFlockController>();
		view = Scenes::FindOne<ViralView>();
		for (int i = 0; i < joined; ++i) Join();
	}

	void Join()
	{
		ViralAlliedUnit& germ = Scenes::FindOne<ViralPoolManager>()->GetVirusFromPool(eVirus::COMMON_COLD);
		germ.OnSpawned(flock->Place() + glm::vec2(30), 0);
		flock->AddUnitToFlock(germ);
	}
};

}

TEST_CASE("Who leads the swarm well lives much longer than who does it badly, and scores many times as much")
{
	const auto bad = GameRun::PlayedBy("rudaz", 0), good = GameRun::PlayedBy("rudaz", 1);
	CHECK(bad.seconds > 8);
	CHECK(bad.seconds < 32);
	// The bad round has ended before 32 seconds, so this asks for 57.6 at most, which still fits
	// into the minute.
	CHECK(good.seconds > bad.seconds * 1.8); // a minute at most
	CHECK(good.score > bad.score * 3);
}

TEST_CASE("Germs stand in rings, the outermost one evenly filled, and none beyond the known rings is without a place")
{
	const auto far = [](int count) { return glm::length(ViralFlockController::PlacesFor(count, 80).back()); };
	// One germ is the middle, 2 to 8 stand in the first ring and 9 to 23 in the second, so the
	// 24th begins the third, at 3 * 80.
	const struct { int count; float radius; } cases[] = {{1, 0}, {2, 80}, {8, 80}, {9, 160}, {23, 160}, {24, 240}, {671, 640}, {672, 720}, {2000, 1120}};
	for (const auto& each : cases) CHECK_MESSAGE(far(each.count) == doctest::Approx(each.radius), each.count << " germs");
	// Ten germs leave two on the second ring. Evenly spread they stand opposite each other, 2 *
	// 160 apart.
	const auto two = ViralFlockController::PlacesFor(10, 80);
	CHECK(glm::distance(two[8], two[9]) == doctest::Approx(320));
}

TEST_CASE("Each newcomer counts ten times the swarm, and the circle in which they join grows with it")
{
	Swarm swarm(2);
	CHECK(swarm.view->CurrentScore() == 20 + 30);
	const float circle = swarm.flock->GatherRadius();
	for (int i = 0; i < 6; ++i) swarm.Join();
	// Nine germs reach the second ring, three only the first.
	CHECK(swarm.flock->GatherRadius() == doctest::Approx(circle + 80));
	while (!swarm.flock->Members().empty()) swarm.flock->OnVirusDestroyed(*swarm.flock->Members().front());
	const int score = swarm.view->CurrentScore();
	swarm.Again();
	// 50 from before, and 40 + 50 + 60 + 70 + 80 + 90 for the six.
	CHECK(score == 440);
	CHECK(swarm.flock->Members().size() == 1);
	CHECK(swarm.flock->GatherRadius() < circle);
}

TEST_CASE("Who only drifts in his first round sees a hand until he steers, also with the finger that has pressed play")
{
	GameRun game("rudaz");
	game.Play([] { Touches::Press(0, {200, 200}); });
	game.Seconds(3);
	CHECK(Scenes::FindObject("Hint"));
	Touches::Move(0, {200, 260});
	game.Seconds(0.5);
	CHECK_FALSE(Scenes::FindObject("Hint"));
}

TEST_CASE("The swarm swims after the finger, at any frame rate, and on when it is lifted")
{
	const auto swim = [](int framesPerSecond)
	{
		Swarm swarm(0);
		Touches::Press(0, {200, 200});
		swarm.Frame();
		Touches::Move(0, {200, 260}); // up
		// One second with the finger down and one after it is lifted, whatever the frame length,
		// so that the places can be compared.
		swarm.Frames(framesPerSecond, 1. / framesPerSecond);
		Touches::Release(0);
		swarm.Frames(framesPerSecond, 1. / framesPerSecond);
		return swarm.flock->Place();
	};
	const glm::vec2 place = swim(60);
	CHECK(place.y > 300);
	CHECK(glm::distance(place, swim(30)) < 25);
	CHECK(glm::distance(place, swim(120)) < 25);
}

TEST_CASE("The drop grows round the swarm as its document says, and is forgotten behind it")
{
	Swarm swarm(0);
	Scenes::FindOne<Encounters>()->SetEnabled(false); // nobody can be caught
	const auto* level = Scenes::FindOne<ViralLevelController>();
	std::map<eUnitType, int> most;
	// Looks ten times a second and keeps the highest count of each type, for this stretch of time
	// alone.
	const auto look = [&](double seconds)
	{
		most.clear();
		for (int i = 0; i < seconds * 10; ++i)
		{
			swarm.Frames(6);
			std::map<eUnitType, int> now{{eUnitType::VIRUS, int(level->LooseViruses().size())}};
			level->ForEachEnemy([&](const ViralEnemy& enemy)
			{
				++now[enemy.UnitType()];
				CHECK(glm::distance(enemy.Place(), swarm.flock->Place()) < 2000);
			});
			for (const auto& [type, count] : now) most[type] = std::max(most[type], count);
		}
	};
	look(1.5);
	// Whole maps are compared, so this also says that no enemy has come yet.
	CHECK(most == std::map<eUnitType, int>{{eUnitType::VIRUS, 6}});
	look(23);
	CHECK(most[eUnitType::VIRUS] == 20);
	CHECK(most[eUnitType::STATIC] > 8);
	CHECK(most[eUnitType::STATIC] <= 9 * 3);
	CHECK(most[eUnitType::BACTERIA] == 2);
	CHECK(most[eUnitType::WATER_BEAR] == 1);
}

TEST_CASE("Enemies touch what their picture touches, whichever way they swim")
{
	TestRun run;
	// The enemy is at the origin, and 0 means that it touches the place. Turned by 90 degrees, the
	// rod reaches 58 along y, so {0, 68} is 10 away from it.
	const struct { const char* enemy; float heading; glm::vec2 place; float distance; } cases[] = {
		{"Thorn", 0, {60, 0}, 18}, {"Thorn", 90, {0, -42}, 0},
		{"Rod", 0, {58, 0}, 0}, {"Rod", 0, {0, 30}, 6}, {"Rod", 90, {0, 68}, 10}, {"Rod", 90, {30, 0}, 6},
		{"Bear", 0, {-124, 0}, 0}, {"Bear", 0, {20, 72}, 0}, {"Bear", 45, {100, 100}, 141.4f - 124}};
	for (const auto& each : cases)
	{
		auto* enemy = Copy(Resources::Need<SceneObject>(std::string("Prefabs/rudaz/") + each.enemy))->Get<ViralEnemy>();
		enemy->OnSpawned({0, 0}, each.heading);
		CHECK_MESSAGE(enemy->Distance(each.place) == doctest::Approx(each.distance).epsilon(0.01), each.enemy << " at " << each.heading);
	}
}

TEST_CASE("A skin is won with points, one a round, leads the next swarm, and is remembered")
{
	TestRun run;
	// The number of skins already won picks the entry: with one it takes 500 points, with two 800.
	const ViralConfigData configs{.StartingVirus = "COMMON_COLD", .PointsRequiredForVirusUnlock = {0, 500, 800}};
	ViralProgression skins;
	skins.Init(configs);
	skins.AddPoints(400);
	CHECK_FALSE(skins.OnGameOver());
	skins.Init(configs);
	skins.AddPoints(2000); // far more than needed: what is left over doesn't count
	REQUIRE(skins.OnGameOver());
	CHECK(skins.UnlockNextVirus() == eVirus::E_COLI);

	ViralProgression later;
	later.Init(configs);
	CHECK(later.CurrentVirusSelected() == eVirus::E_COLI);
	CHECK(later.NumberOfUnlockedViruses() == 2);
	CHECK(later.CurrentProgression() == 0);
	CHECK(later.NextUnlockAt() == 800);

	// Unknown names are logged and left out, and a name that comes twice counts once. Two skins
	// remain, without the starting one, so COMMON_COLD is the next to win.
	SaveManager::Instance().Save("UNLOCKED_VIRUSES_SAVED_KEY", "E_COLI;GONE;E_COLI;99;TORO;");
	later.Init(configs);
	CHECK(run.Logged("GONE"));
	CHECK(run.Logged("99"));
	CHECK(later.NumberOfUnlockedViruses() == 2);
	CHECK(later.NextVirusToUnlock() == eVirus::COMMON_COLD);

	while (later.NumberOfUnlockedViruses() < ViralProgression::NumberOfViruses) later.UnlockNextVirus();
	CHECK(later.NextUnlockAt() == -1);
	later.AddPoints(99999);
	CHECK_FALSE(later.OnGameOver());
}
