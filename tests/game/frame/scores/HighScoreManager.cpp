#include "TestRun.h"
#include <Radaz.Saving/SaveManager.h>
#include <game/frame/scores/HighScoreManager.h>

using namespace RadazTrovapark;

TEST_CASE("The best score stays, the last level counts, and only a better score is a new one")
{
	TestRun run;
	auto& scores = HighScoreManager::Instance();
	scores.Save(eGames::ZADO_ZUZ, 57);
	CHECK(scores.NewHighScoreGame == &eGames::ZADO_ZUZ);
	CHECK(scores.NewAllTimeBestGame == &eGames::ZADO_ZUZ);
	scores.NewHighScoreGame = scores.NewAllTimeBestGame = nullptr;
	scores.Save(eGames::ZADO_ZUZ, 57);
	scores.Save(eGames::ZADO_ZUZ, 12.5f);
	scores.Save(eGames::DAVAREZ, 5);
	scores.Save(eGames::DAVAREZ, 3);
	CHECK(scores.NewHighScoreGame == nullptr);

	scores.Clear(); // the next one reads what was saved
	auto& again = HighScoreManager::Instance();
	CHECK(again.LoadAllTimeHighScore(eGames::ZADO_ZUZ) == 57);
	CHECK(again.LoadCurrentLevelID(eGames::DAVAREZ) == 3);
	float best = 0;
	CHECK_FALSE(again.LoadAllTimeHighScore(eGames::DAVAREZ, best));
	CHECK(best == -1);
}
