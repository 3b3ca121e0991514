/*
 * Presses the home button and the play area with simulated fingers and checks which view the
 * player ends up in. The place to touch comes from the object itself: the camera that shows its
 * layer turns its world position into one on the screen. Frames pass between press and release, so
 * that the game can notice both.
 */
#include "../minigames/GameRun.h"
#include <Radaz.UI.Components/UIButton.h>
#include <engine/drawing/Camera.h>
#include <game/frame/TrovaparkView.h>
#include <game/meta/schedule/QZKSession.h>

using Radaz::UI::Components::UIButton;

// A round of the first days, in which the home button is dimmed.
struct FirstRound : GameRun
{
	explicit FirstRound(const char* scene) : GameRun("dozevorez")
	{
		Play();
		// Set before the scene is loaded, so that the scene finds the early step from its
		// beginning.
		RadazTrovapark::Sessions::QZKSession::DebugSetSessionStep(RadazTrovapark::Sessions::eSessionSteps::SESSION_1_STEP_3);
		App::LoadFirstScene(scene);
		Play();
	}
};

TEST_CASE("A finger on the home button never plays, also in the first rounds, when the button refuses it")
{
	FirstRound game("dozevorez");
	int presses = 0;
	Scenes::FindObject("PlayArea")->Need<UIButton>().Pressed.Add([&] { ++presses; });
	// Both are touched, but one press is expected: the area must answer its own touch and get
	// nothing from the one on the button.
	for (const char* name : {"HomeButton", "PlayArea"})
	{
		const SceneObject& touched = *Scenes::FindObject(name);
		Engine::Touches::Press(0, glm::vec2(Camera::ThatShows(touched.Layer())->WorldToScreen(touched.Position())));
		game.Frames(3);
		Engine::Touches::Release(0);
		game.Frames(3);
	}
	CHECK(presses == 1);
	CHECK(GameRun::IsShown("DOZEV_OREZ_LEVEL"));
}

TEST_CASE("A slow press on the home button leads home, also when the round ends meanwhile; a thumb that rests there while others play sees the result")
{
	GameRun game("dozevorez");
	game.Play();
	RadazTrovapark::Sessions::QZKSession::DebugSetSessionStep(RadazTrovapark::Sessions::eSessionSteps::ALL_SESSIONS_COMPLETE);
	// In the second pass finger 1 plays while finger 0 rests on the button, and that alone changes
	// where the round leads.
	for (const bool isThumb : {false, true})
	{
		App::LoadFirstScene("dozevorez");
		game.Play();
		const auto press = [](int finger, const char* name)
		{
			const SceneObject& touched = *Scenes::FindObject(name);
			Engine::Touches::Press(finger, glm::vec2(Camera::ThatShows(touched.Layer())->WorldToScreen(touched.Position())));
		};
		press(0, "HomeButton");
		game.Seconds(1);
		if (isThumb)
		{
			press(1, "PlayArea");
			game.Frames(3);
			Engine::Touches::Release(1);
			game.Frames(3);
		}
		// Finger 0 is still down, and is lifted only after the check: the way home may not wait
		// for the release.
		Scenes::FindOne<RadazTrovapark::TrovaparkView>()->EndRun();
		game.Seconds(3);
		CHECK(GameRun::IsShown(isThumb ? "GAME_OVER_VIEW" : "MAIN_MENU"));
		Engine::Touches::Release(0);
		game.Frames(3);
	}
}

TEST_CASE("The very first round leads home only when it is over")
{
	FirstRound game("rider");
	game.Seconds(50);
	CHECK(GameRun::IsShown("RIDER"));
	CHECK_FALSE(Scenes::FindObject("HomeButton")->GetBelow<UIButton>(true)->IsEnabled);
}
