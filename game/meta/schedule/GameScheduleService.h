#pragma once
#include "GameScheduleConfig.h"
#include <game/frame/registry/eGames.h>

namespace RadazTrovapark::GameSchedule
{

// What the show is like today: the games on the wheel, the new one, the one that leaves, the season, the vote. In a player's
// first days that follows the player's steps (Sessions::QZKSession), later the calendar (GameScheduleConfig).
class GameScheduleService
{
public:
	enum class eGameStatus { DEFAULT, COMING_SOON, LEAVING_SOON, NEW_GAME, LOCKED };
	using Games = std::vector<const eGames*>;

	static void Init();
	static void LookForOtherGames(); // as Init does
	static Event<>& Updated(); // there is another schedule

	static bool IsShowingAllGames();    // no first days, seasons and votes
	static float CurrentSessionLength(); // hours

	static Games GetActiveGames(bool includeFTUXNewGames); // the wheel
	static eGameStatus GetGameStatus(const eGames& game);  // only shown: every game can be played
	static bool IsGameLocked(const eGames& game);
	static const eGames* GetNewGame(); // each of these is none when there is none
	static const eGames* GetPreviousNewGame();
	static const eGames* GetComingSoonGame();
	static const eGames* GameToRemove(); // has left the wheel since the last look, and hasn't been seen off yet
	static void SetGameToRemove(const eGames* game);
	static bool AreNewGamesIncoming();   // they have come since the last look, and haven't been introduced yet
	static void SetAreNewGamesIncoming(bool areIncoming);
	static std::optional<Date> GetNextGameUpdateStartDate();
	static int ListRandomSeed();

	static bool IsNewSeason(); // since RememberSeason
	static bool HasSeasonBegunAfter(const std::optional<Date>& start); // of an earlier one; none: there was none
	static bool IsAheadOfSeason(const std::optional<Date>& start); // of one that a wrong clock began too early: the current one takes its place
	static void RememberSeason();
	static bool KnowsSeason(); // the player has been there when one had begun
	static bool IsLastSeasonDay();
	static std::string GetCurrentSeasonLocalizationKey(const std::string& defaultKey);
	static std::optional<Date> GetCurrentSeasonStartDate();
	static std::optional<Date> GetCurrentSeasonEndDate();
	static std::optional<Date> GetNextSeasonStartDate();

	static Games GetCurrentVoteGames();
	static const eGames* GetLosingGame();
	static const eGames* GetPreviousLosingGame();
	static std::optional<Date> GetCurrentVotingEndDate();
	static bool IsLastVotingDay();
	static bool CanVote(); // once a day, and not on the last one; a new day forgets the last vote
	static const eGames* LastVotedGame(); // today, or before the last day; none: not at all
	static std::optional<Date> LastVotedDate();   // none: the player has never voted
	static void SaveGameVote(const eGames& game);
	static bool ShowLastChanceCooldown(); // once in ten minutes the answer is yes: the host may remind of the vote
};

}
