/*
 * Lets random touches wander between a game and the main menu, twice, and measures how long each
 * change takes.
 */
#include "../../minigames/GameRun.h"
#include <game/frame/trials/Playpen.h>

TEST_CASE("Random fingers aim at buttons: out of a game they find home, but not at once, and are soon back in it")
{
	GameRun game("dozevorez");
	Monkey& monkey = Monkey::Start(1);
	monkey.buttons = &RadazTrovapark::ShownButtons;
	RadazTrovapark::Playpen::PutRound(monkey);
	auto& flow = Radaz::Flow::FlowManager::Instance();
	const auto isInMenu = [&] { return flow.CurrentView() && flow.CurrentView()->Key == "MAIN_MENU"; };
	// Gives up after 40 seconds and then returns 40, which fails the upper limits below instead of
	// running on.
	const auto secondsUntil = [&](bool wanted)
	{
		int frames = 0;
		for (; isInMenu() != wanted && frames < 60 * 40; ++frames) game.Frame();
		return frames / 60;
	};
	for (int visit = 0; visit < 2; ++visit)
	{
		const int seconds = secondsUntil(true);
		CHECK(seconds >= 20);
		CHECK(seconds < 35);
		CHECK(secondsUntil(false) < 5);
	}
}
