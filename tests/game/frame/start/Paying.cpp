/*
 * Presses the PLAY button as a finger would and follows the tickets and the view that is shown.
 * The first press pays and stays on the start screen, the second one starts the round without
 * paying again. The sessions are set to complete and the scene is loaded again before prices are
 * looked at, so that the start screen comes up in that state.
 */
#include "../../minigames/GameRun.h"
#include <Radaz.UI.Components/UIButton.h>
#include <engine/drawing/Camera.h>
#include <game/meta/energy/EnergyManager.h>
#include <game/meta/schedule/QZKSession.h>

using namespace RadazTrovapark;
using Energy::EnergyManager;

TEST_CASE("One press pays a round and the next one plays it, however the game begins")
{
	for (const auto& [scene, view] : {std::pair("dozevorez", "DOZEV_OREZ_LEVEL"), {"davovuvu", "DAVO_VUVU"}, {"rudaz", "VIRAL"}, {"dizuzidid", "DIZU_ZIDID"}})
	{
		CAPTURE(scene);
		GameRun game(scene);
		game.Play();
		Sessions::QZKSession::DebugSetSessionStep(Sessions::eSessionSteps::ALL_SESSIONS_COMPLETE);
		App::LoadFirstScene(scene);
		// Games reach their start screen after different times; the limit of 600 frames keeps a
		// missing one from hanging the test.
		for (int frame = 0; !GameRun::IsShown("START_GAME_VIEW") && frame < 600; ++frame) game.Frame();
		const SceneObject& button = *Scenes::FindObject("Play");
		const glm::vec2 place(Camera::ThatShows(button.Layer())->WorldToScreen(button.Position()));
		const int tickets = EnergyManager::CurrentEnergy();
		const auto press = [&] { Engine::Touches::Press(0, place); };
		const auto lift = [&]
		{
			Engine::Touches::Release(0);
			game.Seconds(0.2f);
		};

		// A second finger that rests elsewhere must not block or trigger the button.
		Engine::Touches::Press(1, place + glm::vec2(0, 400)); // lies there all the time
		press();
		game.Seconds(1);
		// Leaving the button and coming back before lifting still counts as one press, so exactly
		// one ticket goes.
		Engine::Touches::Move(0, place + glm::vec2(0, 400)); // off the button, and back
		game.Frames(3);
		Engine::Touches::Move(0, place);
		game.Frames(3);
		lift();
		CHECK(EnergyManager::CurrentEnergy() == tickets - 1);
		CHECK(GameRun::IsShown("START_GAME_VIEW"));

		press();
		game.Frames(3);
		lift();
		CHECK(EnergyManager::CurrentEnergy() == tickets - 1);
		CHECK(GameRun::IsShown(view));
	}
}

TEST_CASE("Who touches the picture beside PLAY touches nothing of the game behind it, at the sides either")
{
	GameRun game("dozevorez");
	game.Play([&]
	{
		int presses = 0;
		Scenes::FindObject("PlayArea")->Need<Radaz::UI::Components::UIButton>().Pressed.Add([&] { ++presses; });
		// A tenth of the width from the left edge is beside the button but still over the game's
		// own PlayArea.
		Engine::Touches::Press(0, glm::vec2(0.1f * float(Screen::Width()), 0.3f * float(Screen::Height())));
		game.Frames(3);
		CHECK(presses == 0);
	});
}

TEST_CASE("A round that was free without tickets costs one again as soon as there are some, unless it has been paid")
{
	GameRun game("dozevorez");
	game.Play();
	Sessions::QZKSession::DebugSetSessionStep(Sessions::eSessionSteps::ALL_SESSIONS_COMPLETE);
	// The tickets are taken away before the scene is loaded, so the start screen comes up with a
	// free round.
	EnergyManager::SetTix(0);
	App::LoadFirstScene("dozevorez");
	game.Play([&]
	{
		SceneObject& button = *Scenes::FindObject("Play");
		const auto& price = *button.Find("Face/Print/Price")->GetBelow<TextMesh>();
		const auto& icon = *button.Find("Face/Print/Icon"); // stands there instead once it is paid
		CHECK(price.text == "0");
		EnergyManager::AddEnergy(40); // overnight
		CHECK(price.text == "1");
		button.Need<Radaz::UI::Components::UIButton>().Pressed();
		game.Seconds(1);
		CHECK(icon.IsActive());
		// A change in tickets refreshes the price, but a round already paid for must keep its icon
		// and not ask for payment again.
		EnergyManager::AddEnergy(1);
		CHECK(icon.IsActive());
	});
}
