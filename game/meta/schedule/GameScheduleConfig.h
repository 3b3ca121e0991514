#pragma once
#include <Radaz.Configurations/DynamicConfiguration.h>
#include <engine/core/JsonMapper.h>

namespace RadazTrovapark::GameSchedule
{

// What happens in the show and when: which games are on the wheel, which are voted about, how long a season lasts. Dates of
// the year 2020 are meant for every year, those of 2019 for the one before and of 2021 for the one after.
class GameScheduleConfig : public Radaz::Configurations::DynamicConfiguration
{
public:
	enum class eEventTypes { GAME_LIST_UPDATE, VOTE_UPDATE, SEASON_UPDATE };

	struct ScheduleEvent
	{
		eEventTypes Type = eEventTypes::GAME_LIST_UPDATE;
		Date StartDate;
		std::vector<std::string> GameList;
		std::map<std::string, std::string> EventDetails; // see the functions below

		std::optional<Date> EndDate() const; // none: it never ends
		std::string Detail(const std::string& key) const; // empty when there is none
		bool HasStarted() const;
		bool IsRunning() const;
		bool operator==(const ScheduleEvent&) const = default;

		FIELDS(Type, StartDate, GameList, EventDetails)
	};

	struct ScheduleData
	{
		float SessionLength = 0;  // seconds from one of the first days to the next, if that is sooner than midnight
		std::string FtuxNewGame1; // which join the wheel in the first days
		std::string FtuxNewGame2;
		std::optional<std::vector<std::string>> FtuxGames; // the wheel of the first days
		bool UseAllGamesList = false; // no first days, no schedule: the wheel has these:
		std::vector<std::string> AllGames;
		std::vector<std::string> LockedGames;
		float LastChanceDuration = 0; // days before the end of a vote
		std::vector<ScheduleEvent> Events;

		FIELDS(SessionLength, FtuxNewGame1, FtuxNewGame2, FtuxGames, UseAllGamesList, AllGames, LockedGames, LastChanceDuration, Events)
	};

	static constexpr const char* END_DATE = "EndDate";
	static constexpr const char* LOCALIZED_KEY = "LocalizedKey";              // the season's title
	static constexpr const char* LOSING_GAME = "LosingGame";                  // leaves the wheel after the vote
	static constexpr const char* LAST_CHANCE_DURATION = "LastChanceDuration"; // of this vote
	static constexpr int CONFIG_BASE_YEAR = 2020;

	std::string Key() const override { return "GameSchedules"; }
	const ScheduleData& Data(); // with the dates of this year

	// By the device's clock; none when there is no such event. The previous one of an event that is over is that event itself.
	const ScheduleEvent* GetCurrentEventOfType(eEventTypes type);
	const ScheduleEvent* GetPreviousEventOfType(eEventTypes type);
	const ScheduleEvent* GetTwoEventAgoOfType(eEventTypes type);
	const ScheduleEvent* GetNextEventOfType(eEventTypes type);

	std::chrono::minutes LastChanceDuration(const ScheduleEvent& vote);

protected:
	void LoadFromJsonFile(const JsonFile& configuration) override;

private:
	const std::vector<ScheduleEvent>& EventsOf(eEventTypes type);

	ScheduleData m_Template, m_ScheduleData;
	std::vector<ScheduleEvent> m_SortedUpdates[3]; // by type
	int m_Year = 0; // that they are made for

	FIELDS()
};

}
