/*
 * Builds a board for each scored game out of generated rivals and the player's own best score, and
 * answers questions about it. Only the player's scores, the season they belong to and the viewed
 * boards are saved; the rivals are calculated again by LoadScores. Lookups go through BoardOf,
 * which first checks whether another season has begun and, if so, starts everything anew. Init has
 * to run first, since without boards the lookups give only their fallback answers.
 */
#include "LeaderboardService.h"
#include "LeaderboardConfig.h"
#include <Radaz.Networking/RadazInternetReachability.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Log.h>
#include <engine/core/Numbers.h>
#include <engine/core/PerRun.h>
#include <engine/core/Time.h>
#include <game/meta/names/NameGenerationService.h>
#include <game/meta/schedule/GameScheduleService.h>

namespace RadazTrovapark::Leaderboards
{

using NameGeneration::NameGenerationService;
using GameSchedule::GameScheduleService;
using Radaz::Networking::RadazInternetReachability;
using Radaz::Saving::SaveManager;

namespace
{

constexpr const char* PLAYER_LEADERBOARD_SCORES_SAVE_KEY = "PlayerLeaderboardScores";
constexpr const char* PLAYER_VIEWED_LEADERBOARDS_SAVE_KEY = "PlayerViewedLeaderboards";
constexpr const char* SeasonKey = "PlayerLeaderboardSeason"; // when that of the scores began
constexpr const char* LAYOUT_SAVE_KEY = "GameOverSavedLeaderboard_{}"; // the cards as the player last saw them

struct Score
{
	int value;
	std::string name;
};

struct Leaderboard
{
	int playerHighScore = 0;
	int playerPosition = -1;    // in the list
	std::vector<Score> scores;  // the best first

	// Relies on scores being sorted from best to worst. The player goes before the first rival
	// with an equal or lower score, so a tie counts in his favour; if there is none before end, he
	// lands at end.
	void InsertPlayer(int value, int end) // among those up to there
	{
		const auto place = std::find_if(scores.begin(), scores.begin() + end, [&](const Score& score) { return score.value <= value; });
		playerPosition = int(place - scores.begin());
		playerHighScore = value;
		scores.insert(place, {value, NameGenerationService::GetSavedFullName()});
	}
};

struct Boards
{
	std::map<std::string, Leaderboard> boards; // by the game's name
	std::map<std::string, int> playerScores;   // of the season that began then:
	std::optional<Date> season;
	std::vector<std::string> viewed;
	Ref<LeaderboardConfig> config;
};
PerRun<Boards> s_Boards;

// Made on first use, so the settings can be asked for before Init; the list is still empty then
// and each game gets the default entry.
LeaderboardConfig& Config()
{
	if (!s_Boards->config) s_Boards->config = Radaz::Configurations::DynamicConfiguration::Create<LeaderboardConfig>(); // the usual, until Init
	return *s_Boards->config;
}

const LeaderboardConfig::GameInfo& InfoOf(const eGames& game) { return Config().InfoOf(game); }

// Whole days since the season began.
int GetDaysActive()
{
	const auto start = GameScheduleService::GetCurrentSeasonStartDate();
	return start ? int((Time::Utc() - *start) / std::chrono::days(1)) : 0;
}

void TakeCurrentSeason()
{
	s_Boards->season = GameScheduleService::GetCurrentSeasonStartDate();
	SaveManager::Instance().Save(SeasonKey, s_Boards->season ? IsoText(*s_Boards->season) : "");
}

// Another one than that of the scores.
bool HasSeasonBegun()
{
	if (GameScheduleService::IsAheadOfSeason(s_Boards->season)) TakeCurrentSeason(); // the scores stay
	return GameScheduleService::HasSeasonBegunAfter(s_Boards->season);
}

// May rebuild all boards, so a Score pointer from an earlier call must not be used after it. The
// check for empty boards keeps a season from being started before Init has loaded the saved data.
Leaderboard* BoardOf(const eGames& game)
{
	if (!s_Boards->boards.empty() && HasSeasonBegun()) LeaderboardService::OnNewSeasonStart();
	const auto found = s_Boards->boards.find(game.Value());
	return found == s_Boards->boards.end() ? nullptr : &found->second;
}

const Score* EntryAt(const eGames& game, int position)
{
	const Leaderboard* board = BoardOf(game);
	return board && position >= 1 && position <= int(board->scores.size()) ? &board->scores[position - 1] : nullptr;
}

// A missing or unreadable text leaves the value as it was constructed, so the callers go on
// without saved entries.
JsonValue LoadJson(const char* key)
{
	JsonValue value;
	Log::Guard(nullptr, [&]
	{
		const std::string text = SaveManager::Instance().Load(key, std::string());
		if (!text.empty()) value = JsonValue::Read(text);
	});
	return value;
}

// One that can't be read costs no other.
std::map<std::string, int> LoadPlayerScores()
{
	std::map<std::string, int> scores;
	for (const auto& [game, score] : LoadJson(PLAYER_LEADERBOARD_SCORES_SAVE_KEY).Table())
		Log::Guard(nullptr, [&, &game = game, &score = score] { scores[game] = FromJson<int>(score); });
	return scores;
}

std::vector<std::string> LoadViewed()
{
	std::vector<std::string> viewed;
	for (const JsonValue& game : LoadJson(PLAYER_VIEWED_LEADERBOARDS_SAVE_KEY).List()) viewed.push_back(game.Text());
	return viewed;
}

template <class T> void SaveJson(const char* key, const T& value)
{
	SaveManager::Instance().Save(key, ToJson(value).Write());
	SaveManager::Instance().Save();
}

// Slow at both ends and steep in the middle: 0.25 gives 0.0625, 0.5 gives 0.5 and 0.75 gives
// 0.9375. Many rivals therefore crowd near the bottom and the top.
float EaseInOutCubic(float t)
{
	const float rest = 2 * t - 2;
	return t < 0.5f ? 4 * t * t * t : (t - 1) * rest * rest + 1;
}

// The same rivals through the whole season: each of them gets better from day to day.
std::vector<Score> GenerateScores(const LeaderboardConfig::GameInfo& info, float increaseRatio)
{
	// The fixed seed repeats the same noise at each rebuild, so between two days only the span
	// changes and each rival keeps his luck.
	RandomGenerator random(info.HighScoreSeed);
	const int noise = TruncateToInt(float(info.HighScoreSeed) * info.NoiseRangeRatio);
	// The bottom is raised by the noise so that the weakest can't fall below MinScore. With the
	// default entry noise is 15 and bottom 15; on the first day the ratio is 0.5 and span is 150 -
	// 15 = 135, on the second it is 300 - 15 = 285.
	const float bottom = float(info.MinScore + noise), span = float(TruncateToInt(float(info.HighScoreSeed) * increaseRatio)) - bottom;
	std::vector<Score> scores;
	for (int i = 0; i < LeaderboardService::LEADERBOARD_LENGTH; ++i)
	{
		const float ease = std::clamp(EaseInOutCubic(float(i) / LeaderboardService::LEADERBOARD_LENGTH), 0.f, 1.f);
		// For i = 50 on that first day ease is 0.5, so 82.5 is cut to 82 before up to 15 points
		// are added or taken away.
		int value = std::max(TruncateToInt(span * ease + bottom) + int(std::floor(random.Range(float(-noise), float(noise)))), info.MinScore);
		// Rounds down, so 137 with a multiplier of 10 becomes 130. Multipliers of 0 and 1 need no
		// rounding, and the test also prevents a division by zero.
		if (info.ScoreMultiplier >= 2) value = value / info.ScoreMultiplier * info.ScoreMultiplier;
		scores.push_back({value, NameGenerationService::GetFullName()});
	}
	// The loop runs from weak to strong and the noise mixes neighbours, while InsertPlayer needs
	// the best first.
	std::ranges::stable_sort(scores, std::greater(), &Score::value);
	return scores;
}

}

void LeaderboardService::Init()
{
	Config().Load();
	s_Boards->playerScores = LoadPlayerScores();
	s_Boards->viewed = LoadViewed();
	s_Boards->season = ReadDate(SaveManager::Instance().Load(SeasonKey, ""));
	// Must come before LoadScores, which compares the noted season with the calendar and clears
	// the player's scores when another has begun.
	if (!SaveManager::Instance().ContainsKey(SeasonKey) && !GameScheduleService::IsNewSeason()) TakeCurrentSeason(); // an older version didn't note it
	GameScheduleService::Updated().Add(&LeaderboardService::LoadScores);
	LoadScores();
}

void LeaderboardService::LoadScores()
{
	if (HasSeasonBegun()) return OnNewSeasonStart();
	// The first day counts as 1, so the rivals don't start with a ratio of 0.
	const int days = GetDaysActive() + 1;
	for (const std::string& name : eGames::HIGH_SCORE_GAMES)
	{
		const auto& info = InfoOf(*eGames::Find(name));
		Leaderboard& board = s_Boards->boards[name] = {};
		// MaxIncrease must not be negative, because std::clamp needs its lower bound to be no
		// higher than the upper.
		board.scores = GenerateScores(info, std::clamp(info.DailyIncreaseRatio * float(days), 0.f, info.MaxIncrease));
		// A game without a saved score gets an entry of 0 here, so the player is on each board
		// from the start, as one more beside the rivals.
		board.InsertPlayer(s_Boards->playerScores[name], int(board.scores.size()));
	}
	SaveJson(PLAYER_LEADERBOARD_SCORES_SAVE_KEY, s_Boards->playerScores);
}

void LeaderboardService::OnNewSeasonStart()
{
	// Has to come first: LoadScores asks HasSeasonBegun again and would return here as long as the
	// old season is noted. The scores are cleared before it too, since the boards are built from
	// them.
	TakeCurrentSeason();
	s_Boards->playerScores.clear();
	LoadScores();
	s_Boards->viewed.clear();
	for (const std::string& name : eGames::HIGH_SCORE_GAMES) SaveManager::Instance().Save(fmt::format(LAYOUT_SAVE_KEY, name), std::string());
	SaveJson(PLAYER_VIEWED_LEADERBOARDS_SAVE_KEY, s_Boards->viewed);
}

bool LeaderboardService::IsNewHighScore(const eGames& game, int value)
{
	Leaderboard* board = BoardOf(game);
	// Equalling the best score isn't enough. BoardOf has already dealt with a new season, so the
	// comparison is with the score of the current one.
	if (!board || board->playerHighScore >= value || !RadazInternetReachability::Instance().IsInternetReachable()) return false; // the board sleeps
	const int before = board->playerPosition;
	// Once the old entry is gone, the rivals who were ahead are exactly those before its index. A
	// better score can only move the player up, so searching these is enough.
	board->scores.erase(board->scores.begin() + before);
	board->InsertPlayer(value, before);
	s_Boards->playerScores[game.Value()] = value;
	SaveJson(PLAYER_LEADERBOARD_SCORES_SAVE_KEY, s_Boards->playerScores);
	return true;
}

int LeaderboardService::GetHighScore(const eGames& game)
{
	const Leaderboard* board = BoardOf(game);
	return board ? board->playerHighScore : -1;
}

int LeaderboardService::GetPosition(const eGames& game, int score)
{
	const Leaderboard* board = BoardOf(game);
	if (!board) return 1;
	const auto place = std::ranges::find_if(board->scores, [&](const Score& other) { return other.value <= score; });
	// With 90, 70, 70, 40 a score of 70 takes place 2. A score of 10 would come out as 5 and is
	// held at 4, the last place.
	return std::min(int(place - board->scores.begin()) + 1, int(board->scores.size()));
}

int LeaderboardService::GetScore(const eGames& game, int position)
{
	const Score* entry = EntryAt(game, position);
	return entry ? entry->value : 0;
}

std::string LeaderboardService::GetName(const eGames& game, int position)
{
	const Score* entry = EntryAt(game, position);
	// Without an entry each call draws from the shared generator, so asking again can give another
	// name.
	return entry ? entry->name : NameGenerationService::GetFullName();
}

int LeaderboardService::GetLeaderboardEntryCount(const eGames& game)
{
	const Leaderboard* board = BoardOf(game);
	return board ? int(board->scores.size()) : 0;
}

// These three read the settings alone and need no board, so they work for games without one too.
int LeaderboardService::GetActivitySeed(const eGames& game) { return InfoOf(game).ActivitySeed; }
int LeaderboardService::GetScoreMultiplier(const eGames& game) { return InfoOf(game).ScoreMultiplier; }
int LeaderboardService::GetActivityEnergyCost(const eGames& game) { return InfoOf(game).EnergyCost; }

bool LeaderboardService::HasViewedLeaderboard(const std::string& game) { return std::ranges::find(s_Boards->viewed, game) != s_Boards->viewed.end(); }

void LeaderboardService::SetLeaderboardViewed(const std::string& game)
{
	// Keeps the list free of duplicates and saves a write.
	if (HasViewedLeaderboard(game)) return;
	s_Boards->viewed.push_back(game);
	SaveJson(PLAYER_VIEWED_LEADERBOARDS_SAVE_KEY, s_Boards->viewed);
}

}
