/*
 * Opens the leaderboard of the start screen with known ranks and checks the order of its cards. A
 * score is saved before the scene is loaded again, so the board is built with the climb already
 * made. The loop keeps the state of the first pass, which is what makes the second a climb of two
 * places, from 50 to 48.
 */
#include "../../minigames/GameRun.h"
#include <Radaz.UI.Components/UIButton.h>
#include <game/frame/leaderboard/GameOverLeaderboard.h>
#include <game/frame/scores/HighScoreManager.h>
#include <game/meta/leaderboards/LeaderboardService.h>
#include <game/meta/schedule/QZKSession.h>

using namespace RadazTrovapark;

namespace
{

std::vector<GameOver::LeaderboardCard*> Cards()
{
	std::vector<GameOver::LeaderboardCard*> cards = Scenes::FindObject("StartGame")->GetBelow<GameOver::GameOverLeaderboard>(true)->Owner().GetAllBelow<GameOver::LeaderboardCard>(true);
	// Sorted from the top of the screen down, so back() is the lowest card.
	std::ranges::sort(cards, std::greater(), [](const auto* card) { return card->Owner().LocalPosition().y; });
	return cards;
}

}

TEST_CASE("The start screen's board is in order, also after a small climb that nobody has seen, and of the season in which it is opened")
{
	GameRun game("dozevorez");
	game.Play();
	const eGames& id = eGames::ZADO_ZUZ;
	for (const int rank : {50, 48})
	{
		CAPTURE(rank);
		Sessions::QZKSession::DebugSetSessionStep(Sessions::eSessionSteps::ALL_SESSIONS_COMPLETE);
		HighScoreManager::Instance().Save(id, Leaderboards::LeaderboardService::GetScore(id, rank));
		App::LoadFirstScene("dozevorez");
		game.Play([&]
		{
			std::vector<int> ranks;
			for (const auto* card : Cards()) ranks.push_back(std::atoi(card->Number().c_str()));
			CHECK(std::ranges::is_sorted(ranks));
			CHECK(std::ranges::count(ranks, rank) == 1);
			if (rank == 50) return;
			Leaderboards::LeaderboardService::OnNewSeasonStart(); // overnight
			Scenes::FindObject("ShowLeaderboard")->Need<Radaz::UI::Components::UIButton>().ButtonFiredResponse();
			// The board must be filled anew on opening: right after a season starts the last one
			// has no points.
			CHECK(Cards().back()->Score() == "0");
		});
	}
}
