/*
 * Counts what the player does, keeps the lasting counts in the save and sends events with them.
 * Get() fills the state from the save at its first call; after that UpdateProperty writes a
 * changed value to both the save and userProperties, and Send passes all of these on before its
 * event. EnterMainMenu starts the menu's timer and ExitMainMenu stops it; StartMiniGame and
 * CompletedMiniGame do the same for a round. ExitMainMenu has to come before EnterMiniGame, which
 * changes the location, or the menu's event is dropped.
 */
#include "Telemetry.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>
#include <engine/files/Unicode.h>
#include <game/meta/leaderboards/LeaderboardService.h>
#include <game/meta/schedule/GameScheduleService.h>

using Radaz::Analytics::RadazTelemetry;
using Radaz::Analytics::TelemetryParameters;
using Radaz::Saving::SaveManager;
using RadazTrovapark::eGames;
using RadazTrovapark::GameSchedule::GameScheduleService;
using RadazTrovapark::Leaderboards::LeaderboardService;

namespace
{

// Of the player; the save manager keeps them under the same names.
constexpr const char* TOTAL_NB_GAME_PLAYED_PROPERTY = "TOTAL_NB_GAME_PLAYED";
// The game's id goes into the braces, so each game has its own count. Get() doesn't load these;
// one is among userProperties only once its game has been started in this run.
constexpr const char* TOTAL_NB_PLAYED_PROPERTY = "TOTAL_NB_PLAYED_{}";
constexpr const char* TOTAL_UNIQUE_GAME_PLAYED_COUNT_PROPERTY = "TOTAL_UNIQUE_GAME_PLAYED";
constexpr const char* TOTAL_UNIQUE_GAME_PLAYED_LIST_PROPERTY = "TOTAL_UNIQUE_GAME_LIST_PLAYED";
constexpr const char* TOTAL_AVAILABLE_GAMES_PROPERTY = "TOTAL_AVAILABLE_GAMES";
constexpr const char* TIX_EARNED_PROPERTY = "TIX_EARNED";
constexpr const char* TIX_SPENT_PROPERTY = "TIX_SPENT";
constexpr const char* TIX_BALANCE_PROPERTY = "TIX_BALANCE";

using Location = Telemetry::eLocations;

struct State
{
	bool isReady = false;
	std::map<std::string, std::string> userProperties;
	std::map<Location, double> timers; // when they began
	// Without duplicates, in the order of the first round; the saved list is written from it.
	std::vector<std::string> uniqueGamesPlayed;
	Location location = Location::UNKNOWN_LOCATION;
	std::map<std::string, std::string> extraGameProperties;
	// The duration stays for all replays, until the menu is left again.
	std::string mainMenuDuration, votedGame;
	int tilesOpened = 0, replays = 0;
	bool hasHitReplay = false;
};
PerRun<State> s_State;

std::string ListOf(const std::vector<std::string>& names)
{
	std::string list;
	for (const std::string& name : names) list += name + ","; // after the last one, too
	return list;
}
std::string ListOf(const GameScheduleService::Games& games)
{
	std::vector<std::string> names;
	for (const eGames* game : games) names.push_back(*game);
	return ListOf(names);
}

// Goes to s_State directly and not through Get(), because Get() itself calls it while it fills the
// state.
template <class T> void UpdateProperty(const std::string& name, const T& value)
{
	SaveManager::Instance().Save(name, value);
	s_State->userProperties[name] = fmt::format("{}", value);
}

void IncreaseProperty(const std::string& name, int by) { UpdateProperty(name, SaveManager::Instance().Load(name, 0) + by); }

void UpdateGameList()
{
	UpdateProperty(TOTAL_AVAILABLE_GAMES_PROPERTY, ListOf(GameScheduleService::GetActiveGames(true)));
	const std::string played = SaveManager::Instance().Load(TOTAL_UNIQUE_GAME_PLAYED_LIST_PROPERTY, "");
	// Saved again unchanged, so that userProperties has the list as well, even an empty one.
	UpdateProperty(TOTAL_UNIQUE_GAME_PLAYED_LIST_PROPERTY, played);
	auto& games = s_State->uniqueGamesPlayed;
	// ListOf ends with a comma, so "A,B," would leave an empty part after B, which is skipped.
	// Games that are known already are skipped too, since this runs again at each visit to the
	// menu.
	for (const std::string_view game : SplitAtCommas(played))
		if (!game.empty() && std::ranges::find(games, game) == games.end()) games.emplace_back(game);
	UpdateProperty(TOTAL_UNIQUE_GAME_PLAYED_COUNT_PROPERTY, int(games.size()));
	SaveManager::Instance().Save();
}

// Begins with what earlier runs have counted. The schedule has to be there by then.
State& Get()
{
	// The flag is set before the work begins, so a call of Get() from within wouldn't start it
	// over.
	if (!std::exchange(s_State->isReady, true))
	{
		// Adding 0 changes no count but brings it into userProperties: a saved 12 becomes "12",
		// and one never saved becomes "0".
		for (const char* counter : {TOTAL_NB_GAME_PLAYED_PROPERTY, TIX_EARNED_PROPERTY, TIX_SPENT_PROPERTY, TIX_BALANCE_PROPERTY}) IncreaseProperty(counter, 0);
		UpdateGameList();
	}
	return *s_State;
}

void SendProperties()
{
	for (const auto& [name, value] : Get().userProperties) RadazTelemetry::SetUserProperty(name, value);
	RadazTelemetry::UpdateUserProperties();
}

void Send(const std::string& event, const TelemetryParameters& parameters)
{
	SendProperties();
	RadazTelemetry::LogEvent(event, parameters);
}

// Whole seconds since the player came here; none when that isn't known, or told already.
std::optional<std::string> StopTimer(Location location)
{
	State& state = Get();
	const auto timer = state.timers.find(location);
	// When the location is another one, the timer isn't erased; it stays until the next start
	// overwrites it.
	if (timer == state.timers.end() || state.location != location) return {};
	const double seconds = Time::SinceStart() - timer->second;
	state.timers.erase(timer);
	return std::to_string(RoundToInt(seconds).value_or(0));
}

std::string StatusOf(const eGames& game)
{
	const auto status = GameScheduleService::GetGameStatus(game);
	return status == GameScheduleService::eGameStatus::DEFAULT ? "CURRENT" : std::string(EnumName(status));
}

TelemetryParameters RoundOf(const eGames& game)
{
	const State& state = Get();
	// After two replays the third round goes out as REPLAY with "2" in a row, the first one after
	// the menu as MAIN_MENU with "0". The menu's duration and the opened tiles are the same for
	// all three.
	return {{"game_id", game}, {"entry_point", state.hasHitReplay ? "REPLAY" : "MAIN_MENU"}, {"nb_replay_in_a_row", std::to_string(state.replays)},
		{"duration_main_menu", state.mainMenuDuration}, {"nb_scroll", std::to_string(state.tilesOpened)}, {"game_status", StatusOf(game)}};
}

}

void Telemetry::EnterMainMenu()
{
	State& state = Get();
	state.hasHitReplay = false;
	state.tilesOpened = state.replays = 0;
	state.location = eLocations::MAIN_MENU;
	UpdateGameList();
	state.timers[eLocations::MAIN_MENU] = Time::SinceStart();
	SendProperties();
}

void Telemetry::OpenMainMenuGameTile(const std::string&) { ++Get().tilesOpened; }

void Telemetry::ExitMainMenu(const std::string& gameId)
{
	const auto duration = StopTimer(eLocations::MAIN_MENU);
	// A second call finds no timer, so it sends nothing and keeps the last duration.
	if (!duration) return;
	Get().mainMenuDuration = *duration;
	// The settings win over a gameId that is passed; with neither, the destination is
	// UNKNOWN_LOCATION.
	const bool isToSettings = Radaz::Flow::FlowManager::Instance().LastUsedActionKey == "GO_TO_SETTINGS";
	Send("CloseMainMenu", {{"duration", *duration}, {"destination", isToSettings ? "SETTINGS" : gameId.empty() ? "UNKNOWN_LOCATION" : gameId}});
}

void Telemetry::Voted(const std::string& gameVoted) { Get().votedGame = gameVoted; }

void Telemetry::ExitVoting()
{
	// Takes the vote out, so that a later visit without one is reported as "return" and not with
	// the old game.
	const std::string voted = std::exchange(Get().votedGame, "");
	Send("CloseVote", {{"game_voted", voted}, {"games_available", ListOf(GameScheduleService::GetCurrentVoteGames())}, {"exit_reason", voted.empty() ? "return" : "vote"}});
}

void Telemetry::UserNameSelected(bool randomizerUsed) { Send("UserNameSelected", {{"randomizer_used", randomizerUsed ? "True" : "False"}}); }

void Telemetry::EnterMiniGame()
{
	// StopTimer compares with this: without it the end of a round finds another location and isn't
	// reported.
	Get().location = eLocations::GAME;
	Get().extraGameProperties.clear();
}

void Telemetry::StartMiniGame(const std::string& gameId)
{
	State& state = Get();
	const eGames* game = eGames::Find(gameId);
	if (!game) return;
	// The counts go up before Send, so the event already travels with this round: after 4 earlier
	// ones, 5 is sent.
	IncreaseProperty(TOTAL_NB_GAME_PLAYED_PROPERTY, 1);
	IncreaseProperty(fmt::format(TOTAL_NB_PLAYED_PROPERTY, gameId), 1);
	if (std::ranges::find(state.uniqueGamesPlayed, gameId) == state.uniqueGamesPlayed.end())
	{
		state.uniqueGamesPlayed.push_back(gameId);
		UpdateProperty(TOTAL_UNIQUE_GAME_PLAYED_LIST_PROPERTY, ListOf(state.uniqueGamesPlayed));
		UpdateProperty(TOTAL_UNIQUE_GAME_PLAYED_COUNT_PROPERTY, int(state.uniqueGamesPlayed.size()));
	}
	TelemetryParameters parameters = RoundOf(*game);
	parameters["last_chance"] = game == GameScheduleService::GetLosingGame() ? "True" : "False";
	Send("StartMiniGame", parameters);
	// Begins after the sending, so that the time for it doesn't count as play.
	state.timers[eLocations::GAME] = Time::SinceStart();
	SaveManager::Instance().Save();
}

void Telemetry::CompletedMiniGame(const std::string& gameId, const std::string& score, bool hasNewHighScore, const std::string& extraParameter)
{
	// Comes before the check of the game, so the timer ends even when the id is unknown. One
	// StartMiniGame leads to one event at most.
	const auto duration = StopTimer(eLocations::GAME);
	const eGames* game = eGames::Find(gameId);
	if (!duration || !game) return;
	const int best = std::max(LeaderboardService::GetHighScore(*game), 0);
	// Without a high score above 0 the position is 0 and the leaderboard isn't asked for it. A
	// score that can't be read counts as 0 here, while the event gets its text as it came.
	const int position = best == 0 ? 0 : LeaderboardService::GetPosition(*game, TruncateToInt(float(ReadNumber(score).value_or(0))));
	TelemetryParameters parameters = RoundOf(*game);
	parameters["duration"] = *duration;
	parameters["score"] = score;
	parameters["high_score_lifetime"] = std::to_string(best);
	parameters["new_high_score"] = hasNewHighScore ? "True" : "False";
	parameters["pos_leaderboard"] = std::to_string(position);
	parameters["game_extra"] = extraParameter;
	// Comes after the others, so an extra property with the same name as one above replaces it.
	// The exchange empties them for the next round.
	for (const auto& [name, value] : std::exchange(Get().extraGameProperties, {})) parameters[name] = value;
	Send("CompleteMiniGame", parameters);
	// Cleared only now, because RoundOf needed it for the entry point. ReplayMiniGame has to come
	// after this, or the next round counts as one from the menu.
	Get().hasHitReplay = false;
}

void Telemetry::ReplayMiniGame()
{
	State& state = Get();
	state.hasHitReplay = true;
	++state.replays;
	state.extraGameProperties.clear();
	MiniGame_EndScreen_Close("REPLAY");
}

// Logged directly and not through Send, so the user properties aren't passed on first.
void Telemetry::MiniGame_StartScreen_Close(const std::string& destination) { RadazTelemetry::LogEvent("MiniGame.StartScreen.Close", {{"destination", destination}, {"custom", "True"}}); }
void Telemetry::MiniGame_EndScreen_Close(const std::string& destination) { RadazTelemetry::LogEvent("MiniGame.EndScreen.Close", {{"destination", destination}, {"custom", "True"}}); }

void Telemetry::IncreaseExtraGameProperty(const std::string& propertyName, int value)
{
	std::string& property = Get().extraGameProperties[propertyName];
	// A new property is an empty text and counts from 0, so adding 1 gives "1"; "4" and 2 give
	// "6". A text that isn't a number is replaced in the same way.
	property = std::to_string(ReadInt(property).value_or(0) + value);
}

void Telemetry::SetExtraGameProperty(const std::string& propertyName, const std::string& value) { Get().extraGameProperties[propertyName] = value; }

void Telemetry::TixAmountChange(int currentAmount, int previousAmount)
{
	const int change = currentAmount - previousAmount;
	Get();
	// From 10 to 7, 3 are added to what was spent and the balance becomes 7. A change of 0 goes to
	// the spent ones too, where it adds nothing.
	IncreaseProperty(change >= 1 ? TIX_EARNED_PROPERTY : TIX_SPENT_PROPERTY, std::abs(change));
	UpdateProperty(TIX_BALANCE_PROPERTY, currentAmount);
	SaveManager::Instance().Save();
}
