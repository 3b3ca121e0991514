// Plans a year of the show with the games that there are: schedule ASSETS OUTPUT.
//
// Every two weeks one game takes a rest and another one comes back, so that there is always something new; which one goes is
// voted about before. A few games take turns at that, and each stays away long enough to be missed. All others
// stay: what a player knows already is never announced to her. Her first days have those with a score, since only a best score
// leads on to the next day's news. Each month is a season.
// GameScheduleConfig.h tells what the document means.
#include <algorithm>
#include <chrono>
#include <engine/files/FileAccess.h>
#include <engine/files/Json.h>
#include <engine/files/NumberText.h>
#include <engine/files/Unicode.h>
#include <engine/files/Xml.h>
#include <fmt/format.h>
#include <game/frame/registry/eGames.h>
#include <iostream>
#include <set>

using namespace Engine;
using RadazTrovapark::eGames;
using std::chrono::days;

namespace
{

constexpr int Periods = 26, BaseYear = 2020;
constexpr int RestLength = 3; // periods; so many games rest at a time
constexpr int Resters = 7;    // in turn
constexpr int Round = 13;     // periods: twice all of them, but one of them once; so each year begins as it ends
static_assert(Periods % Round == 0);
constexpr size_t FewestForRests = 2 * Resters; // with fewer games, all stay

using Games = std::vector<std::string>;

// A game is there as soon as its view has a scene.
Games FindGames(const std::filesystem::path& assets)
{
	std::set<std::string> found;
	const XmlDocument flow = XmlDocument::FromFile(assets / "XML/Flow.xml");
	for (const XmlElement view : flow.Root().Children("view"))
	{
		const auto game = eGames::ALL_GAME_VIEWS.find(std::string(view["key"]));
		if (game != eGames::ALL_GAME_VIEWS.end() && std::filesystem::exists(assets / "scenes" / (ToLower(view["name"]) + ".xml"))) found.insert(game->second);
	}
	Games games = eGames::ALL_GAMES;
	std::erase_if(games, [&](const std::string& game) { return !found.contains(game); });
	return games;
}

JsonValue ListOf(const Games& games) { return std::vector<JsonValue>(games.begin(), games.end()); }

class Plan
{
public:
	explicit Plan(Games games) : m_Games(std::move(games)) {}

	std::string Document()
	{
		for (const int period : {Periods - 3, Periods - 2, Periods - 1}) AddPeriod(BaseYear - 1, period);
		for (int period = 0; period < Periods; ++period) AddPeriod(BaseYear, period);
		for (const int period : {0, 1}) AddPeriod(BaseYear + 1, period);
		AddSeason(BaseYear - 1, 12);
		for (int month = 1; month <= 12; ++month) AddSeason(BaseYear, month);
		AddSeason(BaseYear + 1, 1);

		JsonTable document;
		document["SessionLength"] = 86400;
		document["LastChanceDuration"] = 2;
		Games first(m_Games.begin() + (m_Games.size() < FewestForRests ? 0 : Resters), m_Games.end()); // two of them come on the second and third day
		for (const char* key : {"FtuxNewGame2", "FtuxNewGame1"})
		{
			if (first.size() < 3) break;
			document[key] = first.back();
			first.pop_back();
		}
		std::erase_if(first, [](const std::string& game) { return std::ranges::count(eGames::LEVEL_GAMES, game) > 0; });
		document["FtuxGames"] = ListOf(first);
		document["Events"] = m_Events;
		return JsonValue(document).WriteIndented() + "\n";
	}

private:
	static Date StartOf(int year, int period) // the year may have another length than the one that all dates are counted in
	{
		if (period == Periods) return StartOf(year + 1, 0);
		const std::chrono::year_month_day day(std::chrono::sys_days(std::chrono::year(BaseYear) / 1 / 6) + days(14 * period));
		return std::chrono::sys_days(std::chrono::year(year) / day.month() / day.day());
	}

	const std::string& Leaving(int period) const { return m_Games[size_t((period + Periods) % Round % Resters)]; }

	void Add(const char* type, Date start, const Games& games, std::initializer_list<std::pair<const char*, std::string>> details)
	{
		JsonTable event, detailTable;
		event["Type"] = type;
		event["StartDate"] = IsoText(start);
		event["GameList"] = ListOf(games);
		for (const auto& [key, value] : details) detailTable[key] = value;
		event["EventDetails"] = detailTable;
		m_Events.emplace_back(event);
	}

	void AddPeriod(int year, int period)
	{
		const Date start = StartOf(year, period);
		if (m_Games.size() < FewestForRests) return Add("GAME_LIST_UPDATE", start, m_Games, {});
		Games wheel = m_Games;
		for (int past = 0; past < RestLength; ++past) std::erase(wheel, Leaving(period - past));
		Add("GAME_LIST_UPDATE", start, wheel, {});
		Games candidates{Leaving(period + 1), m_Games[Resters + size_t(period) % (m_Games.size() - Resters)]}; // the second one is there to stay
		const std::string loser = candidates[0];
		if (period % 2) std::swap(candidates[0], candidates[1]);
		Add("VOTE_UPDATE", start, candidates, {{"EndDate", IsoText(StartOf(year, period + 1))}, {"LosingGame", loser}});
	}

	void AddSeason(int year, int month)
	{
		const auto start = std::chrono::year(year) / month / 1;
		Add("SEASON_UPDATE", std::chrono::sys_days(start), {},
			{{"EndDate", IsoText(std::chrono::sys_days(start + std::chrono::months(1)))}, {"LocalizedKey", fmt::format("LBD_SEASON_MONTH_{}", month)}});
	}

	const Games m_Games;
	std::vector<JsonValue> m_Events;
};

}

int main(int count, char** words)
{
	if (count != 3) return std::cerr << "usage: schedule ASSETS OUTPUT\n", 2;
	try { WriteFile(words[2], Plan(FindGames(words[1])).Document()); }
	catch (const std::exception& error) { return std::cerr << error.what() << "\n", 1; }
	return 0;
}
