/*
 * Checks what is kept of a score, first by saving directly and then by playing real rounds. The
 * manager is a singleton that also remembers which game has a new best, so the first case resets
 * those two pointers by hand. The second case plays each round twice, once to measure its length
 * and once to leave just before the end.
 */
#include "../../minigames/GameRun.h"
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
	// For this game the saved number is a level: the later 3 replaces 5, and neither save is
	// reported as a new best.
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

TEST_CASE("Who has lost keeps the score, also when he goes home before the last screen comes")
{
	const auto framesPlayed = [](GameRun& run, int atMost)
	{
		run.Play();
		Autopilot::Start(1);
		int frames = 0;
		for (; frames < atMost && Radaz::Flow::FlowManager::Instance().LastUsedActionKey != "GO_TO_GAME_OVER"; ++frames)
		{
			run.Frame();
			// One point is enough, since the score must differ from nothing.
			if (Scenes::FindOne<ScoreText>()->Number() > 0) Autopilot::Stop(); // who does nothing loses soon
		}
		return frames;
	};
	for (const auto& [scene, game] : {std::pair(std::string("dizuzidid"), &eGames::DARURUDUZ_UZUVOZ), {"pinball", &eGames::PINBALL}, {"vazereziz", &eGames::VEVI_DUZAD}})
	{
		CAPTURE(scene);
		// The measuring run is gone at the end of this statement, before the next GameRun is made.
		// Both start alike, so ten frames fewer stop after the loss but before the flow goes to
		// the last screen.
		const int all = framesPlayed(*std::make_unique<GameRun>(scene), 10000);
		GameRun run(scene);
		framesPlayed(run, all - 10);
		const int score = Scenes::FindOne<ScoreText>()->Number();
		CHECK(score > 0);
		Radaz::Flow::FlowManager::Instance().TriggerAction("CLOSE_TO_MAIN_MENU");
		CHECK(HighScoreManager::Instance().LoadAllTimeHighScore(*game) == score);
	}
}
