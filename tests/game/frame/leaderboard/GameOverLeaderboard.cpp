/*
 * Gives the player scores that take a chosen rank among the rivals and reads the cards of the
 * board before and after he climbs. HighScoreManager holds his record, LeaderboardService the
 * rivals' scores, and GameOverLeaderboard makes cards of both and saves what it has shown.
 * Initialize comes first, then PrepareReveal and PlayReveal for a board that climbs. Scores and
 * the saved board carry over within a test, so the order of the rounds matters.
 */
#include "TestRun.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <game/frame/leaderboard/GameOverLeaderboard.h>
#include <game/frame/scores/HighScoreManager.h>
#include <game/meta/leaderboards/LeaderboardService.h>
#include <game/meta/schedule/GameScheduleService.h>
#include <game/meta/schedule/QZKSession.h>

using namespace RadazTrovapark;
using GameOver::GameOverLeaderboard;
using GameOver::LeaderboardCard;
using Leaderboards::LeaderboardService;
using Radaz::Audio::AudioManager;

namespace
{

// What is seen, from the top down; the player's card stands between brackets.
std::string Ranks(const SceneObject& board)
{
	std::vector<LeaderboardCard*> cards = board.GetAllBelow<LeaderboardCard>(true);
	// The cards change places as he climbs, so their height tells the order, not their place among
	// the children.
	std::ranges::sort(cards, std::greater(), [](const auto* card) { return card->Owner().LocalPosition().y; });
	std::string ranks;
	for (const auto* card : cards) ranks += (card->Owner().Find("Face/Line")->IsActive() ? "[" + card->Number() + "]" : card->Number()) + " ";
	return ranks;
}

}

TEST_CASE("The cards show the player among his rivals, and how he climbs past them")
{
	TestRun run;
	// The roots are noted before the files are added. The front one afterwards, which holds the
	// added files, is then put before them, so that the two configs win and all else is still
	// found.
	std::vector<std::filesystem::path> roots = AssetFiles::Roots();
	run.AddFile("Configs/Leaderboard.json", R"({"GameInfos": [{"GameId": "ZADO_ZUZ", "HighScoreSeed": 1000000, "DailyIncreaseRatio": 0.5, "MaxIncrease": 1},
		{"GameId": "ZUZIVI_VEDUZ", "HighScoreSeed": 1000, "MinScore": 10}]})"); // in the first no two are equal
	run.AddFile("Configs/GameSchedules.json", R"({"Events": [{"Type": "SEASON_UPDATE", "StartDate": "2020-06-01"}]})");
	roots.insert(roots.begin(), AssetFiles::Roots().front());
	AssetFiles::SetRoots(roots);
	GameSchedule::GameScheduleService::Init();
	LeaderboardService::Init();
	const eGames& game = eGames::ZADO_ZUZ;
	const auto scoreFor = [&](int rank) { return LeaderboardService::GetScore(game, rank); };
	// Each round climbs from where the last one ended. Coming from 12, a score for rank 10 first
	// shows him below the rival who is now 11, and then above.
	const struct
	{
		int rank; // that the new score takes
		const char* before;
		const char* after;
	} rounds[] = {
		{101, "1 98 99 100 [] ", "1 98 99 100 [] "},         // no score yet
		{12, "1 11 [12] 13 14 ", "1 11 [12] 13 14 "},        // far up: he falls into his place
		{10, "1 9 11 [10] 12 ", "1 9 [10] 11 12 "},          // a little: he changes places with the one he has passed
		{2, "1 [2] 3 4 5 ", "1 [2] 3 4 5 "},
		{1, "[1] 2 3 4 5 ", "[1] 2 3 4 5 "},
	};
	for (const auto& round : rounds)
	{
		CAPTURE(round.rank);
		// A score equal to that of a rival takes the rival's rank, so the service itself supplies
		// the score for a rank. Rank 101 stands for not having played, and nothing is saved for
		// it.
		const int score = round.rank == 101 ? 0 : scoreFor(round.rank);
		if (score > 0) HighScoreManager::Instance().Save(game, score);
		auto* climb = Copy(*Resources::Need<SceneObject>("Prefabs/leaderboard/Climb").Get<GameOverLeaderboard>());
		climb->Initialize(game, score);
		CHECK(Ranks(climb->Owner()) == round.before);
		climb->PrepareReveal();
		bool isDone = false;
		climb->PlayReveal([&] { isDone = true; });
		run.Seconds(4);
		CHECK(isDone);
		CHECK(Ranks(climb->Owner()) == round.after);

		HighScoreManager::Instance().NewHighScoreGame = nullptr; // a look at it later
		auto* later = Copy(*Resources::Need<SceneObject>("Prefabs/leaderboard/Board").Get<GameOverLeaderboard>());
		// The score of 0 does not count as his result here; the board shows him by what was saved
		// before.
		later->Initialize(game, 0);
		CHECK(Ranks(later->Owner()) == round.after);
		// Both boards go before the next round makes its own.
		for (auto* board : {climb, later}) Destroy(&board->Owner());
		run.Frame();
	}

	// The saved board breaks off in the middle of a value. It has to be reported and replaced by a
	// board with the same ranks.
	Radaz::Saving::SaveManager::Instance().Save("GameOverSavedLeaderboard_ZADO_ZUZ", R"([{"Name":)");
	auto* damaged = Copy(*Resources::Need<SceneObject>("Prefabs/leaderboard/Board").Get<GameOverLeaderboard>());
	damaged->Initialize(game, 0);
	CHECK(Ranks(damaged->Owner()) == rounds[4].after);
	CHECK(run.Logged("expected a value, found the end"));

	// With 5 points he is below the least score of 10 that the config gives the rivals, so he
	// comes after all 100. Having a score, he gets the number 101 and not the empty one of the
	// first round.
	HighScoreManager::Instance().Save(eGames::ZUZIVI_VEDUZ, 5);
	auto* ofTheLast = Copy(*Resources::Need<SceneObject>("Prefabs/leaderboard/Board").Get<GameOverLeaderboard>());
	ofTheLast->Initialize(eGames::ZUZIVI_VEDUZ, 5);
	CHECK(Ranks(ofTheLast->Owner()) == "1 98 99 100 [101] ");

	Time::MoveDate(std::chrono::days(1));
	LeaderboardService::LoadScores(); // at the next start the rivals have played on, but he finds the board as he has left it
	auto* nextDay = Copy(*Resources::Need<SceneObject>("Prefabs/leaderboard/Board").Get<GameOverLeaderboard>());
	nextDay->Initialize(game, 0);
	CHECK(Ranks(nextDay->Owner()) == rounds[4].after);
	// The damaged board has not been destroyed, so its card still holds the score of the day
	// before for comparison.
	const std::string rivalsScore = nextDay->Owner().GetAllBelow<LeaderboardCard>(true)[1]->Score();
	CHECK(rivalsScore == damaged->Owner().GetAllBelow<LeaderboardCard>(true)[1]->Score());
	// The service has moved on to a new score for the second rank, which proves that the card
	// comes from the saved board.
	CHECK(rivalsScore != std::to_string(scoreFor(2)));

	LeaderboardService::OnNewSeasonStart(); // between two rounds: he was the first, and is the last again
	HighScoreManager::Instance().Save(game, scoreFor(40));
	auto* ofNewSeason = Copy(*Resources::Need<SceneObject>("Prefabs/leaderboard/Climb").Get<GameOverLeaderboard>());
	ofNewSeason->Initialize(game, scoreFor(40));
	// Rank 40 is a climb from the last place but would be a fall from the first, so this fails if
	// the old season's rank is still remembered.
	CHECK(ofNewSeason->IsRankUp());
}

TEST_CASE("The first record after the first days' lessons always climbs, and tells how many it has passed; none before does")
{
	TestRun run;
	Sessions::QZKSession::Init();
	LeaderboardService::Init();
	for (const auto& [step, climbs] : {std::pair(&Sessions::eSessionSteps::SESSION_1_STEP_5_PART_2, false), std::pair(&Sessions::eSessionSteps::SESSION_1_STEP_7, true)})
	{
		Sessions::QZKSession::DebugSetSessionStep(*step);
		// The first pass saves a record of 5 during the lessons. The second takes rank 95, and
		// must still climb although it is not the first record ever.
		const int score = climbs ? LeaderboardService::GetScore(eGames::ZADO_ZUZ, 95) : 5;
		HighScoreManager::Instance().Save(eGames::ZADO_ZUZ, score);
		auto* climb = Copy(*Resources::Need<SceneObject>("Prefabs/leaderboard/Climb").Get<GameOverLeaderboard>());
		climb->Initialize(eGames::ZADO_ZUZ, score);
		CHECK(climb->IsRankUp() == climbs);
		if (!climbs) continue;
		climb->PrepareReveal();
		climb->PlayReveal({});
		run.Seconds(1);
		// He starts behind the 100 rivals, at 101, and 101 - 95 = 6.
		CHECK(climb->Owner().Find("Gain/Text")->Need<TextMesh>().text == "+6");
	}
}

TEST_CASE("Who leaves before he has climbed hears nothing of it in the next round, and hasn't seen the board yet")
{
	TestRun run;
	Sessions::QZKSession::Init();
	LeaderboardService::Init();
	Sessions::QZKSession::DebugSetSessionStep(Sessions::eSessionSteps::SESSION_1_STEP_7);
	HighScoreManager::Instance().Save(eGames::ZADO_ZUZ, 20);
	// Leaving has to come first: once the board counts as viewed, the check that it does not could
	// no longer hold.
	for (const bool isLeaving : {true, false})
	{
		auto* climb = Copy(*Resources::Need<SceneObject>("Prefabs/leaderboard/Climb").Get<GameOverLeaderboard>());
		climb->Initialize(eGames::ZADO_ZUZ, 20);
		climb->PrepareReveal();
		// This comes before the reveal starts, as when the screen closes early and the reveal is
		// still called afterwards.
		if (isLeaving) climb->FallSilent();
		climb->PlayReveal({});
		// No frame is run in between, so both the sound and the mark have to be set within
		// PlayReveal itself.
		CHECK(AudioManager::Instance().IsSFXPlaying(AudioManager::FindSFX("show/rank_up_big")) != isLeaving);
		CHECK(LeaderboardService::HasViewedLeaderboard("ZADO_ZUZ") != isLeaving);
	}
}
