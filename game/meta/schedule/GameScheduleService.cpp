/*
 * Answers what the show is like for this player now: the wheel, the new and leaving games, the
 * season and the vote. In the first days the answers follow the steps of QZKSession, later the
 * events of the schedule. s_State holds what neither of them knows, such as the last vote and the
 * season last remembered. Init loads the schedule, compares its wheel with the saved one and reads
 * the saves. QZKSession::Init has to come first: without sessions the step is
 * ALL_SESSIONS_COMPLETE, and a new player would count as one past the first days.
 */
#include "GameScheduleService.h"
#include "QZKSession.h"
#include <Radaz.Ntp/ValidatedTime.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/AnyOf.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Log.h>

namespace RadazTrovapark::GameSchedule
{

using Radaz::Configurations::DynamicConfiguration;
using Radaz::Ntp::ValidatedTime;
using Radaz::Saving::SaveManager;
using Sessions::QZKSession;
using Step = Sessions::eSessionSteps;
using Games = GameScheduleService::Games;
using Names = std::vector<std::string>;
using ScheduleEvent = GameScheduleConfig::ScheduleEvent;
using enum GameScheduleConfig::eEventTypes;

namespace
{

constexpr const char* SAVE_KEY_LAST_DAY_VOTED = "LAST_DAY_VOTED_ON";
constexpr const char* SAVE_KEY_VOTED_GAME_ID = "VOTED_GAME_ID";
constexpr const char* SAVE_KEY_CURRENT_SEASON_CONFIG = "SAVE_KEY_CURRENT_SEASON_CONFIG";
constexpr const char* SAVE_KEY_CURRENT_GAMES_LIST = "SAVE_KEY_CURRENT_GAMES_LIST";
constexpr const char* SAVE_KEY_NEW_GAME = "SAVE_KEY_NEW_GAME";
constexpr const char* SAVE_KEY_SECOND_NEW_GAME = "SAVE_KEY_SECOND_NEW_GAME";
constexpr float LAST_CHANCE_DIALOGUE_COOLDOWN = 600; // seconds

struct State
{
	Ref<GameScheduleConfig> config;
	Event<> updated;
	std::string lastVotedGame;
	std::optional<Date> lastVotedDate;
	// A copy and not a pointer into the schedule, so it still tells the old start date after the
	// schedule has changed.
	std::optional<ScheduleEvent> currentlySavedSeason;
	const eGames *newGame = nullptr, *secondNewestGame = nullptr, *gameToRemove = nullptr;
	bool newGameIncoming = false;
	// Starts one cooldown in the past, so the first question needn't wait: 5 seconds after the
	// start, 5 + 600 is more than 600.
	double lastChanceShown = -LAST_CHANCE_DIALOGUE_COOLDOWN; // when
	int listRandomSeed = 0;
};
PerRun<State> s_State;

GameScheduleConfig& Config()
{
	if (!s_State->config) s_State->config = DynamicConfiguration::Create<GameScheduleConfig>(); // asked before Init: an empty schedule
	return *s_State->config;
}

const GameScheduleConfig::ScheduleData& Data() { return Config().Data(); }
const ScheduleEvent* Current(GameScheduleConfig::eEventTypes type) { return Config().GetCurrentEventOfType(type); }

// Copies the event, so that it can be kept in the state and saved. No season becomes an empty
// optional, which RememberSeason saves too.
std::optional<ScheduleEvent> CurrentSeason()
{
	const ScheduleEvent* season = Current(SEASON_UPDATE);
	return season ? std::optional(*season) : std::nullopt;
}

std::optional<Date> StartOf(const ScheduleEvent* event) { return event ? std::optional(event->StartDate) : std::nullopt; }
// None has two meanings here: there is no event, or there is one that never ends.
std::optional<Date> EndOf(const ScheduleEvent* event) { return event ? event->EndDate() : std::nullopt; }
Names GamesOf(const ScheduleEvent* event) { return event ? event->GameList : Names(); }

// An empty id means that there is no game and gives null silently; an unknown one gives null too,
// but is logged.
const eGames* GameWith(const std::string& id)
{
	const eGames* game = eGames::Find(id);
	if (!game && !id.empty()) Log::Error("Could not parse Game Id " + id);
	return game;
}

Games GamesWith(const Names& ids)
{
	Games games;
	for (const std::string& id : ids) if (const eGames* game = GameWith(id)) games.push_back(game);
	return games;
}

bool Has(const Names& ids, const std::string& id) { return std::ranges::find(ids, id) != ids.end(); }

// Keeps the order of the first list, on which GetComingSoonGame relies: {A, B, C} without {B} is
// {A, C}.
Names Without(Names ids, const Names& others)
{
	std::erase_if(ids, [&](const std::string& id) { return Has(others, id); });
	return ids;
}

// None when nothing has been saved or the text is no valid JSON. A broken save costs the player
// that one value and doesn't stop the start.
template <class T> std::optional<T> LoadJson(const char* key)
{
	const std::string text = SaveManager::Instance().Load(key, "");
	std::optional<T> value;
	try { if (!text.empty()) value = FromJson<std::optional<T>>(JsonValue::Read(text)); }
	catch (const JsonError& error) { Log::Warning(fmt::format("The saved {} is lost: {}", key, error.what())); }
	return value;
}

// Whether there are others than the player has last found on the wheel.
bool HasOtherGames()
{
	// With no saved list the current one counts as known, so a first start finds no difference.
	const Names current = GamesOf(Current(GAME_LIST_UPDATE)), known = LoadJson<Names>(SAVE_KEY_CURRENT_GAMES_LIST).value_or(current);
	// Both directions are needed: from {A, B} to {A, B, C} only the second finds something, from
	// {A, B} to {A} only the first. Another order of the same games is no change.
	return !Without(known, current).empty() || !Without(current, known).empty();
}

// The two newest games are announced as new; the older one makes room.
void SaveIncomingGames(const Names& newGames)
{
	State& state = *s_State;
	for (size_t i = 0; i < std::min(newGames.size(), size_t(2)); ++i)
	{
		const eGames* game = GameWith(newGames[i]);
		if (!game) continue;
		state.secondNewestGame = std::exchange(state.newGame, game);
	}
	// Without a second newest game, the one that joined with the change before is taken. If
	// several did, the last one stays: from {A, B} to {A, C, D} it is D.
	if (!state.secondNewestGame)
		for (const std::string& id : Without(GamesOf(Config().GetPreviousEventOfType(GAME_LIST_UPDATE)), GamesOf(Config().GetTwoEventAgoOfType(GAME_LIST_UPDATE))))
			state.secondNewestGame = GameWith(id);
	// When there is none, the old id stays in the save. That does no harm to the next look, which
	// ignores saved games that aren't on the wheel.
	if (state.newGame) SaveManager::Instance().Save(SAVE_KEY_NEW_GAME, state.newGame->Value());
	if (state.secondNewestGame) SaveManager::Instance().Save(SAVE_KEY_SECOND_NEW_GAME, state.secondNewestGame->Value());
}

// What the player finds on the wheel, and what has changed since the last time.
void UpdateNewestGames()
{
	State& state = *s_State;
	auto& saves = SaveManager::Instance();
	const Names current = GamesOf(Current(GAME_LIST_UPDATE)), previous = GamesOf(Config().GetPreviousEventOfType(GAME_LIST_UPDATE));
	// A saved game that has left the wheel since is no longer new, so it counts as none.
	const auto savedGame = [&](const char* key)
	{
		const std::string id = saves.Load(key, "");
		return Has(current, id) ? eGames::Find(id) : nullptr;
	};
	state.newGame = savedGame(SAVE_KEY_NEW_GAME);
	state.secondNewestGame = savedGame(SAVE_KEY_SECOND_NEW_GAME);
	// Compares two lists of the schedule, whatever the player has seen; HasOtherGames compares
	// with what the player has seen. With no previous event all current games are new.
	const Names newGames = Without(current, previous);
	// Has to be asked before the current list is saved below, since from then on there is no
	// difference left to find.
	if (HasOtherGames() && !QZKSession::IsCurrentStepBefore(Step::SESSION_4_STEP_3)) // before, she hasn't seen the show's own games yet
	{
		if (!newGames.empty() && QZKSession::CurrentStep() == Step::ALL_SESSIONS_COMPLETE) state.newGameIncoming = true; // before her first vote it would be introduced when she has played it already
		// The loser of a vote is seen off only if the wheel really lost it with the latest change:
		// it must be in the previous list and missing from the current one.
		const eGames* losing = GameScheduleService::GetPreviousLosingGame();
		if (losing && Has(Without(previous, current), *losing)) state.gameToRemove = losing;
	}
	SaveIncomingGames(newGames);
	// Saved at every step, also before SESSION_4_STEP_3. A change during those first days thus
	// counts as known and isn't announced later.
	saves.Save(SAVE_KEY_CURRENT_GAMES_LIST, ToJson(current).Write());
	saves.Save();
}

}

// To be called once, as each call adds another handler to the config's Updated.
void GameScheduleService::Init()
{
	auto& saves = SaveManager::Instance();
	Config().Load();
	Config().Updated.Add([](DynamicConfiguration&)
	{
		// Comes before the event, so that listeners who ask for the new games get those of the new
		// schedule.
		UpdateNewestGames();
		s_State->updated();
	});
	UpdateNewestGames();
	s_State->lastVotedGame = saves.Load(SAVE_KEY_VOTED_GAME_ID, "");
	s_State->lastVotedDate = ReadDate(saves.Load(SAVE_KEY_LAST_DAY_VOTED, ""));
	s_State->currentlySavedSeason = LoadJson<ScheduleEvent>(SAVE_KEY_CURRENT_SEASON_CONFIG);
	// Drawn once here, so whoever orders a list by it gets the same order until the next start.
	s_State->listRandomSeed = GlobalRandom::Range(0, INT_MAX);
}

// For a wheel that changes by date while the app is running and no new config arrives. Updated
// isn't raised by this.
void GameScheduleService::LookForOtherGames() { if (HasOtherGames()) UpdateNewestGames(); }
Event<>& GameScheduleService::Updated() { return s_State->updated; }
bool GameScheduleService::IsShowingAllGames() { return Data().UseAllGamesList; }
float GameScheduleService::CurrentSessionLength() { return Data().SessionLength / 3600; }
int GameScheduleService::ListRandomSeed() { return s_State->listRandomSeed; }

// ---- games ----

Games GameScheduleService::GetActiveGames(bool includeFTUXNewGames)
{
	const auto& data = Data();
	Games games;
	if (data.UseAllGamesList)
	{
		games = GamesWith(data.AllGames);
		if (games.empty()) games = eGames::DEFAULT_GAMES;
		// Swaps each game with a random one, so every call may give another order.
		for (auto& game : games) std::swap(game, AnyOf(games));
		return games;
	}
	// Without a list for the first days even a new player gets the wheel of the calendar.
	if (!data.FtuxGames || QZKSession::HasGoneLive()) games = GamesWith(GamesOf(Current(GAME_LIST_UPDATE)));
	else
	{
		games = GamesWith(*data.FtuxGames);
		// Adds a game at the end of the wheel once its session has begun: in session 2 the first
		// new game, from session 3 on both.
		const auto join = [&](const std::string& id, const Step& from)
		{
			if (const eGames* game = includeFTUXNewGames && !QZKSession::IsCurrentStepBefore(from) ? GameWith(id) : nullptr) games.push_back(game);
		};
		join(data.FtuxNewGame1, Step::SESSION_2_STEP_1);
		join(data.FtuxNewGame2, Step::SESSION_3_STEP_1);
	}
	return games.empty() ? eGames::DEFAULT_GAMES : games;
}

GameScheduleService::eGameStatus GameScheduleService::GetGameStatus(const eGames& game)
{
	const auto& data = Data();
	const bool isFirst = game.Value() == data.FtuxNewGame1, isSecond = game.Value() == data.FtuxNewGame2;
	// Until session 4 these two games follow the player's steps and not the calendar. In session 1
	// the first is coming soon and the second locked; in session 2 the first is new; in session 3
	// both are.
	if ((isFirst || isSecond) && QZKSession::IsCurrentStepBefore(Step::SESSION_4_STEP_1))
	{
		if (QZKSession::IsCurrentStepBefore(Step::SESSION_2_STEP_1)) return isFirst ? eGameStatus::COMING_SOON : eGameStatus::LOCKED;
		if (isFirst || !QZKSession::IsCurrentStepBefore(Step::SESSION_3_STEP_1)) return eGameStatus::NEW_GAME;
		using Sessions::FTUXSession2;
		// Only the second game in session 2 gets here, so there is a current session. If 2 rounds
		// were asked for, it would be locked after 1 and coming soon after 2.
		const int rounds = QZKSession::CurrentSession()->LoadValue(FTUXSession2::SAVE_KEY_GAMES_PLAYED_BEFORE_STEP_2, 0);
		return rounds >= FTUXSession2::GamesPlayedBeforeStep2() ? eGameStatus::COMING_SOON : eGameStatus::LOCKED;
	}
	if (QZKSession::HasGoneLive())
	{
		// Games are compared by address, so the caller has to pass the registry's own object and
		// not a copy. The order decides when several apply: coming soon wins over leaving, leaving
		// over new, and new over locked.
		if (&game == GetComingSoonGame()) return eGameStatus::COMING_SOON;
		if (&game == GetLosingGame() && IsLastVotingDay()) return eGameStatus::LEAVING_SOON;
		if (&game == GetNewGame() || &game == GetPreviousNewGame()) return eGameStatus::NEW_GAME;
	}
	return IsGameLocked(game) ? eGameStatus::LOCKED : eGameStatus::DEFAULT;
}

bool GameScheduleService::IsGameLocked(const eGames& game) { return Has(Data().LockedGames, game); }

const eGames* GameScheduleService::GetNewGame()
{
	if (IsShowingAllGames()) return nullptr;
	if (QZKSession::IsCurrentStepBefore(Step::SESSION_3_STEP_1)) return GameWith(Data().FtuxNewGame1);
	return QZKSession::HasGoneLive() ? s_State->newGame : GameWith(Data().FtuxNewGame2);
}

const eGames* GameScheduleService::GetPreviousNewGame() { return QZKSession::HasGoneLive() ? s_State->secondNewestGame : GameWith(Data().FtuxNewGame1); }

// In the first two sessions this is the game that joins in the next one. From then on there is
// none until the player has gone live.
const eGames* GameScheduleService::GetComingSoonGame()
{
	if (QZKSession::IsCurrentStepBefore(Step::SESSION_2_STEP_1)) return GameWith(Data().FtuxNewGame1);
	if (QZKSession::IsCurrentStepBefore(Step::SESSION_3_STEP_1)) return GameWith(Data().FtuxNewGame2);
	const ScheduleEvent* current = Current(GAME_LIST_UPDATE);
	// Without a current list every game of the next one would look as if it were coming.
	if (!QZKSession::HasGoneLive() || !current) return nullptr;
	// From {A, B} to {B, C, D} both C and D are coming, and C, the first, is the answer.
	const Names coming = Without(GamesOf(Config().GetNextEventOfType(GAME_LIST_UPDATE)), current->GameList);
	return coming.empty() ? nullptr : GameWith(coming.front());
}

const eGames* GameScheduleService::GameToRemove() { return QZKSession::IsCurrentStepBefore(Step::SESSION_4_STEP_3) ? nullptr : s_State->gameToRemove; }
void GameScheduleService::SetGameToRemove(const eGames* game) { s_State->gameToRemove = game; }

// Two steps of the first days begin with a new game whatever the flag says; they end when
// QZKSession is told NEW_GAME_THERE. The flag counts only after all sessions.
bool GameScheduleService::AreNewGamesIncoming()
{
	const Step& step = QZKSession::CurrentStep();
	return step == Step::SESSION_2_STEP_1 || step == Step::SESSION_3_STEP_1 || (s_State->newGameIncoming && step == Step::ALL_SESSIONS_COMPLETE);
}

void GameScheduleService::SetAreNewGamesIncoming(bool areIncoming) { s_State->newGameIncoming = areIncoming; }
std::optional<Date> GameScheduleService::GetNextGameUpdateStartDate() { return StartOf(Config().GetNextEventOfType(GAME_LIST_UPDATE)); }

// ---- seasons ----

bool GameScheduleService::IsNewSeason()
{
	// A function, because RememberSeason may replace the saved season between the two uses.
	const auto savedStart = [] { return s_State->currentlySavedSeason ? std::optional(s_State->currentlySavedSeason->StartDate) : std::nullopt; };
	// Saved start 1 June, current season from 1 March, trusted time 20 May: the season of March is
	// saved instead, so that the one of June is new again when it really begins.
	if (IsAheadOfSeason(savedStart())) RememberSeason();
	return QZKSession::CurrentStep() == Step::SESSION_4_STEP_1 || HasSeasonBegunAfter(savedStart());
}

bool GameScheduleService::HasSeasonBegunAfter(const std::optional<Date>& start)
{
	const auto begin = GetCurrentSeasonStartDate();
	// An empty optional is less than any date. With no season this is false before begin is read,
	// and with no start any season counts. Without trusted time the device's clock decides.
	return !IsShowingAllGames() && begin > start && !(ValidatedTime::IsTrusted() && ValidatedTime::UtcTime() < *begin); // a wrong clock ends no season
}

bool GameScheduleService::IsAheadOfSeason(const std::optional<Date>& start)
{
	// True also when no season is running but start has a date. Start is never empty when it is
	// read, as nothing is less than an empty optional.
	return GetCurrentSeasonStartDate() < start && ValidatedTime::IsTrusted() && ValidatedTime::UtcTime() < *start;
}

void GameScheduleService::RememberSeason()
{
	s_State->currentlySavedSeason = CurrentSeason();
	SaveManager::Instance().Save(SAVE_KEY_CURRENT_SEASON_CONFIG, ToJson(CurrentSeason()).Write());
	SaveManager::Instance().Save();
}

bool GameScheduleService::KnowsSeason() { return s_State->currentlySavedSeason.has_value(); }

bool GameScheduleService::IsLastSeasonDay()
{
	const auto end = GetCurrentSeasonEndDate();
	return end && *end - Time::Utc() < std::chrono::hours(24);
}

// The default is for the time between seasons; a season without a title key gives an empty text.
std::string GameScheduleService::GetCurrentSeasonLocalizationKey(const std::string& defaultKey)
{
	const ScheduleEvent* season = Current(SEASON_UPDATE);
	return season ? season->Detail(GameScheduleConfig::LOCALIZED_KEY) : defaultKey;
}

std::optional<Date> GameScheduleService::GetCurrentSeasonStartDate() { return StartOf(Current(SEASON_UPDATE)); }
std::optional<Date> GameScheduleService::GetCurrentSeasonEndDate() { return EndOf(Current(SEASON_UPDATE)); }
std::optional<Date> GameScheduleService::GetNextSeasonStartDate() { return StartOf(Config().GetNextEventOfType(SEASON_UPDATE)); }

// ---- votes ----

Games GameScheduleService::GetCurrentVoteGames() { return GamesWith(GamesOf(Current(VOTE_UPDATE))); }

const eGames* GameScheduleService::GetLosingGame()
{
	const ScheduleEvent* vote = Current(VOTE_UPDATE);
	return vote ? GameWith(vote->Detail(GameScheduleConfig::LOSING_GAME)) : nullptr;
}

const eGames* GameScheduleService::GetPreviousLosingGame()
{
	const ScheduleEvent* vote = Config().GetPreviousEventOfType(VOTE_UPDATE);
	return vote ? GameWith(vote->Detail(GameScheduleConfig::LOSING_GAME)) : nullptr;
}

std::optional<Date> GameScheduleService::GetCurrentVotingEndDate() { return EndOf(Current(VOTE_UPDATE)); }

bool GameScheduleService::IsLastVotingDay()
{
	const ScheduleEvent* vote = Current(VOTE_UPDATE);
	const auto end = EndOf(vote);
	// With a last chance of one day and an end on 10 May at 00:00, this begins just after 00:00 on
	// 9 May. A vote without an end has no last day.
	return end && *end - Time::Utc() < Config().LastChanceDuration(*vote);
}

bool GameScheduleService::CanVote()
{
	State& state = *s_State;
	auto& saves = SaveManager::Instance();
	const Date now = ValidatedTime::UtcTime();
	if (state.lastVotedDate > now) saves.Save(SAVE_KEY_LAST_DAY_VOTED, IsoText(*(state.lastVotedDate = now))); // the clock was set back: as if the vote had been today
	// Days are those of UTC: after a vote on 5 May at 18:00 the next is possible just after 00:00
	// on 6 May.
	const bool hasVotedToday = state.lastVotedDate && now <= std::chrono::floor<std::chrono::days>(*state.lastVotedDate) + std::chrono::days(1);
	// Returns before the vote is forgotten, so on the last day LastVotedGame still knows the
	// choice.
	if (hasVotedToday || IsLastVotingDay()) return false;
	// Only the game is forgotten. The date stays, and so LastVotedDate still tells that the player
	// has voted once.
	if (!state.lastVotedGame.empty()) saves.Save(SAVE_KEY_VOTED_GAME_ID, state.lastVotedGame = "");
	return true;
}

const eGames* GameScheduleService::LastVotedGame() { return CanVote() ? nullptr : GameWith(s_State->lastVotedGame); }

std::optional<Date> GameScheduleService::LastVotedDate() { return s_State->lastVotedDate; }

// Doesn't check whether a vote is allowed; the caller has to ask CanVote before.
void GameScheduleService::SaveGameVote(const eGames& game)
{
	s_State->lastVotedDate = ValidatedTime::UtcTime();
	s_State->lastVotedGame = game.Value();
	auto& saves = SaveManager::Instance();
	saves.Save(SAVE_KEY_LAST_DAY_VOTED, IsoText(*s_State->lastVotedDate));
	saves.Save(SAVE_KEY_VOTED_GAME_ID, game.Value());
	saves.Save();
}

// A yes uses up the reminder and starts the next ten minutes, so ask only when it can be shown.
bool GameScheduleService::ShowLastChanceCooldown()
{
	if (Time::SinceStart() - s_State->lastChanceShown <= LAST_CHANCE_DIALOGUE_COOLDOWN) return false;
	s_State->lastChanceShown = Time::SinceStart();
	return true;
}

}
