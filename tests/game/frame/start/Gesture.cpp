/*
 * Plays a round of one game and looks for the gesture on its start screen before and after a first
 * score has been saved.
 */
#include "../../minigames/GameRun.h"
#include <game/frame/scores/HighScoreManager.h>

TEST_CASE("The start screen shows the gesture of a game until somebody has made a point there")
{
	GameRun game("dozevorez");
	game.Play([] { CHECK(Scenes::FindObject("Taps(Clone)")); });
	RadazTrovapark::HighScoreManager::Instance().Save(RadazTrovapark::eGames::ZADO_ZUZ, 1);
	RadazTrovapark::Autopilot::Start(0);
	game.SecondsUntilOver();
	game.Again([] { CHECK_FALSE(Scenes::FindObject("Taps(Clone)")); });
}
