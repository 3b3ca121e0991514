#include "../minigames/GameRun.h"
#include <Radaz.UI.Components/UIButton.h>
#include <engine/drawing/Camera.h>
#include <game/meta/schedule/QZKSession.h>

using Radaz::UI::Components::UIButton;

// A round of the first days, in which the home button is dimmed.
struct FirstRound : GameRun
{
	explicit FirstRound(const char* scene) : GameRun("dozevorez")
	{
		Play();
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

TEST_CASE("The very first round leads home only when it is over")
{
	FirstRound game("rider");
	game.Seconds(50);
	CHECK(GameRun::IsShown("RIDER"));
	CHECK_FALSE(Scenes::FindObject("HomeButton")->GetBelow<UIButton>(true)->IsEnabled);
}
