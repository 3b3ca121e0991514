/*
 * Checks the levels, the painting, the swipes and the sound of one mini-game. The level list and
 * the generator are used as plain objects, while the ball and the swipes are driven in a running
 * GameRun whose frames are stepped by hand. The autopilot plays where only the outcome counts: how
 * many levels somebody gets through, or what is heard after the end.
 */
#include "../GameRun.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Cameras/CameraManager.h>
#include <game/minigames/davovuvu/DavoVuvuGameController.h>
#include <game/minigames/davovuvu/levels/DavoVuvuLevelSolver.h>

using namespace RadazTrovapark::DavoVuvu;

namespace
{

constexpr int LevelsInOrder = 8 + 60 + 299; // drawn, of a range, and of the endless list

int DavoVuvuLevelAfter(double seconds, float skill)
{
	GameRun game("davovuvu");
	game.PlayLevels(seconds, skill);
	return Scenes::FindOne<DavoVuvuGameController>()->CurrentLevel();
}

}

TEST_CASE("Every level can be painted whole, wherever the ball has gone before")
{
	using RadazTrovapark::DavoVuvu::Board;
	GameRun game("davovuvu");
	LevelList levels;
	levels.Load();
	for (int number = 1; number < LevelsInOrder + 20; ++number) // the last ones are turned
	{
		CAPTURE(number);
		const Board board = levels.BoardOf(number);
		CHECK(DavoVuvuLevelSolver::IsCompletable(board));
		levels.OnLevelComplete();
	}
	// From (0, 0) the ball slides on to (2, 0) and back and never stops at (1, 0), so (1, 1) stays
	// unpainted.
	const Board trap{{0, 0}, {{0, 0}, {1, 0}, {2, 0}, {1, 1}}}; // the ball slides past the way up
	CHECK_FALSE(DavoVuvuLevelSolver::IsCompletable(trap));
}

TEST_CASE("A seed is always the same level, and the game's other chances don't depend on it")
{
	using RadazTrovapark::DavoVuvu::Board;
	TestRun run;
	DavoVuvuLevelGenerator generator;
	const Board first = generator.GenerateLevel(5, 0, 0);
	// Another global seed must change nothing in the level, and the state compared below shows
	// that the generator leaves the game's own chances where they were.
	GlobalRandom::Seed(9);
	const auto before = GlobalRandom::GetState();
	const Board second = generator.GenerateLevel(5, 0, 0);
	CHECK(second.floor == first.floor);
	CHECK(GlobalRandom::GetState() == before);
}

TEST_CASE("A ball paints all that it slides over, however long a frame takes")
{
	for (const double frame : {1 / 120., 1 / 60., 0.5})
	{
		CAPTURE(frame);
		GameRun game("davovuvu");
		game.Play();
		auto& controller = *Scenes::FindOne<DavoVuvuGameController>();
		for (const glm::ivec2 way : {glm::ivec2(1, 0), glm::ivec2(0, -1)})
		{
			controller.Ball().StartMove(way);
			// One second for each way, whatever the frame: 120, 60 or 2 frames.
			game.Frames(int(1 / frame), frame);
		}
		CHECK(controller.CurrentLevel() == 2);
	}
}

TEST_CASE("A swipe leads up or down, else aside, as soon as it is long enough that way, however far a finger gets in a frame")
{
	GameRun game("davovuvu");
	game.Play();
	auto& swipes = *Scenes::FindOne<DavoVuvuTouchController>();
	glm::ivec2 sent{0};
	swipes.Initialize({&swipes, [&](glm::ivec2 direction) { sent = direction; }});
	const auto seenAt = [](glm::vec2 place) { return glm::vec2(Radaz::Cameras::CameraManager::Instance().MainCamera()->WorldToScreen({place, 0})); };
	// The direction is settled where the way first gets long enough along one axis, which is
	// somewhere above 18 and at most 25. On the way to (150, 90) the finger passes (25, 15), so it
	// goes aside, though 90 alone would be enough for up. With (40, 40) both axes get there
	// together, and up wins.
	for (const auto& [way, direction] : std::initializer_list<std::pair<glm::vec2, glm::ivec2>>{
		{{18, 18}, {0, 0}}, {{0, 25}, {0, 1}}, {{0, -25}, {0, -1}}, {{25, 0}, {1, 0}}, {{-25, 15}, {-1, 0}}, {{40, 40}, {0, 1}}, {{150, 90}, {1, 0}}, {{-90, -150}, {0, -1}}})
	{
		CAPTURE(fmt::format("{} {}", way.x, way.y));
		sent = {0, 0};
		Engine::Touches::Press(0, seenAt({0, 0}));
		game.Frame();
		Engine::Touches::Move(0, seenAt(way));
		game.Frame();
		Engine::Touches::Release(0);
		game.Frame();
		CHECK(sent == direction);
	}
}

TEST_CASE("Who thinks ahead gets through many levels, and who doesn't through the first ones")
{
	const int good = DavoVuvuLevelAfter(150, 1), bad = DavoVuvuLevelAfter(100, 0);
	CHECK(good > 20);
	CHECK(bad > 3);
	CHECK(good > bad);
}

TEST_CASE("Under the result nobody in the town is heard")
{
	GameRun game("davovuvu");
	game.Play();
	RadazTrovapark::Autopilot::Start(1);
	game.SecondsUntilOver();
	bool isHeard = false;
	for (int frame = 0; frame < 12 * 60; ++frame)
	{
		game.Frame();
		// A sound in a single frame is enough, so the flag is never taken back.
		for (const char* sound : {"paint_moustache", "paint_van"}) isHeard |= Radaz::Audio::AudioManager::Instance().IsSFXPlaying(&Resources::Need<AudioClip>(fmt::format("Audio/SFX/davovuvu/{}", sound)));
	}
	CHECK_FALSE(isHeard);
}
