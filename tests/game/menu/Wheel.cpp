/*
 * Tests the main menu's wheel of games with fingers and with calls, and then the stage, the host
 * and the schedule round it. Most cases start from MenuRun, which launches the real flow, waits
 * for the menu and keeps hold of the wheel and the tile. They push the wheel, let time pass, and
 * read its index, its speed and whether the tile is open. A larger index comes with a finger that
 * moves to smaller heights, and with a positive speed.
 */
#include "TestRun.h"
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/Preferences.h>
#include <engine/device/Touches.h>
#include <engine/device/Window.h>
#include <game/menu/DebugMenu.h>
#include <game/menu/MainMenuContext.h>
#include <game/menu/MainMenuView.h>
#include <game/meta/dialogue/DialogueManager.h>
#include <game/meta/schedule/GameScheduleService.h>
#include <game/meta/schedule/QZKSession.h>

using namespace RadazTrovapark;
using namespace RadazTrovapark::MainMenu;

namespace
{

struct MenuRun : TestRun
{
	Ref<GameScrollController> wheel;
	Ref<OpenTile> tile;

	MenuRun()
	{
		Window::SetSize({540, 960});
		// Set before the launch, so that the menu finds it when it builds the wheel.
		Preferences::SetInt(DebugMenu::SHOWS_ALL_GAMES, 1);
		Radaz::Flow::FlowManager::Instance().Launch("XML/Flow", {}, "MAIN_MENU");
		Seconds(2); // the show's name comes first
		Find();
	}

	// Has to be called again after each RELOAD, since the menu is then built anew and the old
	// references don't lead to its wheel and tile.
	void Find()
	{
		Seconds(2);
		wheel = Scenes::FindOne<GameScrollController>();
		tile = Scenes::FindOne<OpenTile>();
	}

	// The pause is the number of frames for which the finger lies still before it leaves: with 1
	// the wheel keeps its swing, with 10 only the distance counts.
	void Swipe(float from, float to, int frames, int pause = 1) // heights in pixels; frames until the finger leaves
	{
		Touches::Press(0, {270, from});
		for (int i = 1; i <= frames; ++i)
		{
			Frame();
			Touches::Move(0, {270, glm::mix(from, to, float(i) / float(frames))});
		}
		Frames(pause);
		Touches::Release(0);
		Frame();
	}
};

}

TEST_CASE("The wheel opens on the game that was played last, flies on when it is flung, and rests on a game")
{
	MenuRun run;
	Radaz::Saving::SaveManager::Instance().Save(MainMenuView::SAVE_MANAGER_LAST_PLAYED_INDEX_KEY, eGames::PINBALL.Value());
	// Only after the save, as the menu looks for the last game when it opens.
	Radaz::Flow::FlowManager::Instance().TriggerAction("RELOAD"); // as when one comes back from it
	run.Find();
	CHECK(&run.wheel->SelectedItem().Game() == &eGames::PINBALL);
	CHECK(run.tile->IsOpen());

	const int before = run.wheel->SelectedIndex();
	run.Swipe(700, 300, 6);
	CHECK_FALSE(run.tile->IsOpen());
	CHECK(run.wheel->Speed() > 0.3f);
	run.Seconds(4);
	CHECK(run.wheel->Speed() == 0);
	CHECK(run.wheel->SelectedItem().CurrentPositionRatio() == 0.5f);
	// The index may have passed the end of the list. With ten games, from 8 to 2 would be (2 - 8 +
	// 10) % 10 = 4 places.
	CHECK((run.wheel->SelectedIndex() - before + run.wheel->GameCount()) % run.wheel->GameCount() > 3);
	CHECK(run.tile->IsOpen());
	for (const auto* tile : Scenes::FindOne<MainMenuView>()->Owner().GetAllBelow<GameScrollItem>(true)) CHECK(tile->Owner().LocalScale().y == 1); // also those behind the wheel

}

TEST_CASE("A slow push turns the wheel to the next game; when the finger stops before it, the wheel falls back")
{
	MenuRun run;
	// Counts the places towards smaller indices, because these pushes go to larger heights,
	// against the direction of the case above.
	const auto turned = [&](float from, float to, int pause)
	{
		const int before = run.wheel->SelectedIndex();
		run.Swipe(from, to, 20, pause);
		run.Seconds(1.5f);
		return (before - run.wheel->SelectedIndex() + run.wheel->GameCount()) % run.wheel->GameCount();
	};
	// Here 25 pixels are enough because the finger leaves while it moves; after a rest even 140
	// are too few.
	CHECK(turned(500, 525, 1) == 1);
	CHECK(turned(500, 640, 10) == 0); // four fifths of the way
	CHECK(turned(500, 670, 10) == 1); // it stands there
	CHECK(turned(700, 700, 1) == 0);  // a tap on a neighbour
}

TEST_CASE("A finger that lies on the wheel as it arrives, and turns nothing, keeps no game from being played")
{
	MenuRun run;
	Radaz::Flow::FlowManager::Instance().TriggerAction("RELOAD");
	run.Seconds(1.2f);
	// The finger comes down before the menu is ready and stays there while Find waits; the tile
	// has to open all the same.
	Touches::Press(0, {270, 480});
	run.Find();
	CHECK(run.tile->IsOpen());
	run.Swipe(480, 700, 6);
	CHECK_FALSE(run.tile->IsOpen());
	run.Seconds(4);
	Touches::Press(0, {270, 480});
	run.Frame();
	// The finger still lies on the wheel here and has not moved, so it must not stand in the way
	// of Play.
	run.wheel->Play();
	CHECK(run.wheel->LastPlayedGame() == &run.wheel->SelectedItem().Game());
}

TEST_CASE("A wheel that is limited to some games stops at the last and at the first of them")
{
	MenuRun run;
	run.wheel->SetScrollLimit(3);
	// Without a limit the same fling goes more than three games on, as in the first case; with
	// three games it has to end at index 2, and the way back at 0.
	for (const auto& [from, to, game] : {std::tuple(700, 300, 2), {300, 700, 0}})
	{
		run.Swipe(float(from), float(to), 6);
		run.Seconds(4);
		CHECK(run.wheel->SelectedIndex() == game);
	}
	bool hasArrived = false;
	run.wheel->ScrollTo(2, [&] { hasArrived = true; });
	run.Seconds(3);
	CHECK((hasArrived && run.wheel->SelectedIndex() == 2));
}

TEST_CASE("A finger stops the wheel in full flight, and its clickers swing back")
{
	MenuRun run;
	run.Swipe(700, 300, 6);
	// Angles are taken as the distance from the nearest full turn, so 350 degrees count as 10 and
	// a clicker at rest just below 360 as nearly 0.
	const auto angle = [clicker = Scenes::FindObject("RightClicker")] { return std::abs(std::remainder(clicker->LocalAngles().z, 360.f)); };
	run.Frames(10);
	CHECK(angle() > 5);
	Touches::Press(0, {270, 500});
	run.Seconds(1);
	CHECK(angle() < 0.1f);
}

TEST_CASE("Asked for a game, the wheel goes there the short way and tells when it has arrived")
{
	MenuRun run;
	// Two places back, with the count added so that the remainder can't be negative: from 1 of ten
	// games, (1 + 10 - 2) % 10 = 9. A negative speed then shows that the wheel doesn't go the long
	// way forward.
	const int count = run.wheel->GameCount(), wanted = (run.wheel->SelectedIndex() + count - 2) % count;
	bool hasArrived = false;
	run.wheel->ScrollTo(wanted, [&] { hasArrived = true; });
	run.Frames(3);
	CHECK(run.wheel->Speed() < 0);
	run.Seconds(3);
	CHECK((hasArrived && run.wheel->SelectedIndex() == wanted));
}

TEST_CASE("A spin goes round as often as it is told, and a finger stops it only if it may")
{
	for (const int direction : {1, -1})
	{
		MenuRun run;
		const int count = run.wheel->GameCount(), before = run.wheel->SelectedIndex();
		int told = 0;
		// With true at the end a finger can't stop the spin; the call without it, at the end of
		// this case, can be stopped.
		run.wheel->Spin(2, direction, [&] { ++told; }, true);
		run.Seconds(1);
		CHECK(run.wheel->Speed() * float(direction) > 0.5f);
		Touches::Press(0, {270, 480});
		run.Seconds(1);
		CHECK_FALSE(run.wheel->IsResting());
		Touches::Release(0);
		run.Seconds(6);
		CHECK(told == 1);
		// One round is MaxItemsDisplayed places, not the number of games. So the wheel ends on the
		// game it started from only if the places of both rounds are a multiple of the count.
		CHECK((run.wheel->SelectedIndex() - before - 2 * GameScrollController::MaxItemsDisplayed * direction) % count == 0);
	}
	MenuRun run;
	run.wheel->Spin(2, 1);
	run.Seconds(1);
	Touches::Press(0, {270, 480});
	run.Frames(30);
	CHECK(run.wheel->Speed() < 0.01f);
}

TEST_CASE("A stage that turns stands still once the camera goes up to the podium")
{
	TestRun run;
	run.AddFile("scenes/stage.xml", R"(<scene uses="RadazTrovapark.MainMenu"><object name="Pivot" id="pivot"/><object id="camera"/><object>
		<MenuStage m_Camera="#camera" m_StageCameraController="#turns"/></object>
		<object id="turns"><StageCameraController m_RotatingPivot="#pivot" m_RotateAxis="0 1 0" m_RotateSpeed="10" m_RotateOnAwake="true"/></object></scene>)");
	run.KeepAppsFiles();
	Scenes::Load("stage");
	run.Seconds(1);
	Scenes::FindOne<MenuStage>()->FocusStage();
	run.Seconds(1);
	// 10 degrees come from the one second before FocusStage; had the stage turned on, there would
	// be about 20.
	CHECK(Scenes::FindObject("Pivot")->LocalAngles().y == doctest::Approx(10));
}

TEST_CASE("What the host has to say while something lies over the menu he says afterwards")
{
	MenuRun run;
	auto* host = Scenes::FindOne<MenuHost>();
	int told = 0;
	// The talk is asked for during the interruption, so it has to be kept, not dropped, until
	// Resume.
	host->Interrupt();
	host->Talk(*Resources::Load<Dialogue::DialogueSequence>("dialogues/FirstVote"), [&] { ++told; });
	run.Seconds(1);
	CHECK_FALSE(Dialogue::DialogueManager::Instance().IsShown());
	host->Resume();
	run.Seconds(1);
	CHECK(Dialogue::DialogueManager::Instance().IsShown());
	Dialogue::DialogueManager::Instance().HideImmediate();
	CHECK(told == 1);
}

TEST_CASE("A game that is announced in the first days stays on the wheel until its day")
{
	using namespace Sessions;
	MenuRun run;
	// MenuRun has switched this on; here the schedule has to decide what is on the wheel.
	Preferences::SetInt(DebugMenu::SHOWS_ALL_GAMES, 0);
	QZKSession::Init();
	GameSchedule::GameScheduleService::Init();
	for (const eSessionSteps* step : {&eSessionSteps::SESSION_1_STEP_8, &eSessionSteps::SESSION_2_STEP_2})
	{
		QZKSession::DebugSetSessionStep(*step);
		QZKSession::CurrentSession()->SaveValue(FTUXSession2::SAVE_KEY_GAMES_PLAYED_BEFORE_STEP_2, 1);
		// Each visit sets up the wheel anew and then goes one step on, so three steps in a row are
		// looked at from both starting points.
		for (int visit = 0; visit < 3; ++visit, QZKSession::GoToNextStep())
		{
			run.wheel->Initialize();
			CHECK(run.wheel->HasGame(*GameSchedule::GameScheduleService::GetComingSoonGame()));
		}
	}
}
