#include "../../minigames/GameRun.h"
#include <game/frame/trials/Playpen.h>

TEST_CASE("Random fingers stay in the game that they begin in, and are soon back when something else has led to the menu")
{
	GameRun game("dozevorez");
	RadazTrovapark::Playpen::PutRound(Monkey::Start(1));
	auto& flow = Radaz::Flow::FlowManager::Instance();
	const auto isInMenu = [&] { return flow.CurrentView() && flow.CurrentView()->Key == "MAIN_MENU"; };
	const auto secondsUntil = [&](bool wanted)
	{
		int frames = 0;
		for (; isInMenu() != wanted && frames < 60 * 40; ++frames) game.Frame();
		return frames / 60;
	};
	CHECK(secondsUntil(true) == 40);
	while (!flow.TriggerAction("GO_TO_MAIN_MENU")) game.Frame();
	secondsUntil(true);
	CHECK(secondsUntil(false) < 5);
}
