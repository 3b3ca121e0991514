/*
 * Moves a new player through four sessions of steps and decides when the next session may begin.
 * Screens report to Tell, the table EndsWith says whether that ends the current step, and
 * GoToNextStep moves on. RefreshSessionStatus opens the next session once the current one is done
 * and the wait is over. Session index and time are saved together, and Init has to read them
 * before anything else is asked. GameScheduleService gives the session length and can switch the
 * first days off, while it asks here for the current step.
 */
#include "QZKSession.h"
#include "GameScheduleService.h"
#include <Radaz.Configurations/ConfigurationManager.h>
#include <Radaz.Ntp/ValidatedTime.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/Log.h>

namespace RadazTrovapark::Sessions
{

using GameSchedule::GameScheduleService;
using Radaz::Configurations::ConfigurationManager;
using Radaz::Ntp::ValidatedTime;
using Radaz::Saving::SaveManager;

namespace
{

constexpr const char* SAVE_KEY_CURRENT_SESSION = "QZKSession_CurrentSession";
constexpr const char* SAVE_KEY_SESSION_COMPLETE_TIME = "QZKSession_PrevSessionCompleteTime";
constexpr const char* ENABLE_ADS_ON_SECOND_FTUX_SESSION_KEY = "EnableAdsOnSecondFTUXSession";

struct State
{
	std::vector<std::shared_ptr<Session>> sessions;
	int index = 0; // as many as there are sessions when all are over
	// The wait for the next session is counted from here. It is set at the first start and
	// whenever a session begins, so the time a player needs to finish a session is part of the
	// wait.
	Date previousSessionCompleteTime;
};
PerRun<State> s_State;

// The first days in their order. eSessionSteps.h tells what the player meets at each step.
const std::pair<const eSessionSteps&, FirstTime> EndsWith[] = {
	{eSessionSteps::SESSION_1_STEP_1, FirstTime::HOST_MET},
	{eSessionSteps::SESSION_1_STEP_3, FirstTime::ROUND_OVER},
	{eSessionSteps::SESSION_1_STEP_4, FirstTime::NAME_CHOSEN},
	{eSessionSteps::SESSION_1_STEP_5_PART_1, FirstTime::TIX_GIVEN},
	{eSessionSteps::SESSION_1_STEP_5_PART_2, FirstTime::TIX_PAID},
	{eSessionSteps::SESSION_1_STEP_7, FirstTime::RIVALS_PASSED},
	{eSessionSteps::SESSION_1_STEP_8, FirstTime::NEXT_GAME_TOLD},
	{eSessionSteps::SESSION_2_STEP_1, FirstTime::NEW_GAME_THERE},
	{eSessionSteps::SESSION_2_STEP_2, FirstTime::NEXT_GAME_SHOWN},
	{eSessionSteps::SESSION_3_STEP_1, FirstTime::NEW_GAME_THERE},
	{eSessionSteps::SESSION_4_STEP_1, FirstTime::SEASON_SHOWN},
	{eSessionSteps::SESSION_4_STEP_2, FirstTime::ALL_LEARNT},
	{eSessionSteps::SESSION_4_STEP_3, FirstTime::VOTE_KNOWN},
};

// Sets the time to now as well, so each call starts the wait anew.
void SaveSessionValues()
{
	s_State->previousSessionCompleteTime = ValidatedTime::Now();
	SaveManager::Instance().Save(SAVE_KEY_CURRENT_SESSION, s_State->index);
	SaveManager::Instance().Save(SAVE_KEY_SESSION_COMPLETE_TIME, IsoText(s_State->previousSessionCompleteTime));
	SaveManager::Instance().Save();
}

// "SESSION_2_STEP_1" is of session 2.
int SessionOf(const eSessionSteps& step) { return ReadInt(step.Value().substr(std::min(step.Value().size(), size_t(8)), 1)).value_or(0); }

}

void QZKSession::Init()
{
	auto& saves = SaveManager::Instance();
	// The order is that of the index, and the last has to be FTUXSession4, because HasGoneLive
	// casts the last one to it.
	s_State->sessions = {std::make_shared<FTUXSession1>(), std::make_shared<FTUXSession2>(), std::make_shared<FTUXSession3>(), std::make_shared<FTUXSession4>()};
	for (const auto& session : s_State->sessions) session->Initialize();
	// The upper limit is the number of sessions and not one less, as 4 means that all are over.
	s_State->index = std::clamp(saves.Load(SAVE_KEY_CURRENT_SESSION, 0), 0, int(s_State->sessions.size()));
	if (const auto time = ReadDate(saves.Load(SAVE_KEY_SESSION_COMPLETE_TIME, ""))) s_State->previousSessionCompleteTime = *time;
	else SaveSessionValues();
}

bool QZKSession::HasBegun() { return !s_State->sessions.empty(); }

const eSessionSteps& QZKSession::CurrentStep()
{
	const Session* session = CurrentSession();
	return session && !GameScheduleService::IsShowingAllGames() ? session->CurrentStep() : eSessionSteps::ALL_SESSIONS_COMPLETE;
}

Session* QZKSession::CurrentSession() { return s_State->index < int(s_State->sessions.size()) ? s_State->sessions[size_t(s_State->index)].get() : nullptr; }
bool QZKSession::HasGoneLive() { return HasBegun() && static_cast<FTUXSession4&>(*s_State->sessions.back()).HasGoneLive(); }

// ROUND_OVER ends step 3, so step 4 is the first one after the round.
bool QZKSession::IsFirstRound() { return IsCurrentStepBefore(eSessionSteps::SESSION_1_STEP_4); }
bool QZKSession::KnowsRivals() { return !IsCurrentStepBefore(eSessionSteps::SESSION_1_STEP_8); }

bool QZKSession::IsCurrentStepBefore(const eSessionSteps& step)
{
	const eSessionSteps& current = CurrentStep();
	// Steps count sessions from 1, the index from 0. In session 3 the index is 2, so steps of
	// sessions 1 and 2 are past and need no search.
	if (current == eSessionSteps::ALL_SESSIONS_COMPLETE || SessionOf(step) <= s_State->index) return false;
	// Whichever of the two steps comes first decides. If they are the same the answer is false,
	// since a step isn't before itself.
	for (size_t i = size_t(s_State->index); i < s_State->sessions.size(); ++i)
		for (const eSessionSteps* each : s_State->sessions[i]->Steps()) if (each == &step || each == &current) return each != &step;
	return false;
}

// Step and event have to match the same row: NEW_GAME_THERE ends the first step of session 2 and
// of session 3, and nothing in between.
bool QZKSession::Tell(FirstTime what)
{
	const auto isNow = [&](const auto& step) { return step.first == CurrentStep() && step.second == what; };
	if (std::none_of(std::begin(EndsWith), std::end(EndsWith), isNow)) return false;
	GoToNextStep();
	return true;
}

void QZKSession::GoToNextStep()
{
	Session* session = CurrentSession();
	if (!session) return;
	// The session's own step has to be taken first, whichever session it is. After the last one
	// there is no day to wait for, so the index moves on at once.
	const bool isOver = session->GoToNextStep() && session == s_State->sessions.back().get();
	if (!isOver) return RefreshSessionStatus();
	++s_State->index;
	SaveSessionValues();
}

void QZKSession::RefreshSessionStatus()
{
	const Session* session = CurrentSession();
	if (!session) return;
	if (s_State->previousSessionCompleteTime > ValidatedTime::Now()) SaveSessionValues(); // the clock was set back: counted from today
	if (!session->IsDone() || TimeUntilNextSession().count() > 0) return;
	// The index goes first, so that CurrentSession below is the new one, and it is saved before
	// that session begins.
	++s_State->index;
	SaveSessionValues();
	if (Session* next = CurrentSession()) next->OnSessionBegin(); // none if the app was ended while the last one was being counted
}

std::chrono::seconds QZKSession::TimeUntilNextSession()
{
	const Date previous = s_State->previousSessionCompleteTime;
	const auto midnightAfter = [](Date time) { return std::chrono::floor<std::chrono::days>(time) + std::chrono::days(1); };
	// At an offset of +2 hours, 21:00 UTC is 23:00 for the player, whose midnight is 22:00 UTC. It
	// is found by adding the offset, rounding down to the day, adding one day and taking the
	// offset off again.
	const Date nextDay = midnightAfter(previous), nextDayHere = midnightAfter(previous + Time::LocalOffset()) - Time::LocalOffset();
	const Date sessionOver = previous + std::chrono::seconds(std::lround(GameScheduleService::CurrentSessionLength() * 3600));
	// The earliest of the three counts, so a session length of 0 means no wait. Rounding up keeps
	// the last 0.4 seconds as 1; at 0 the next session may begin.
	return std::chrono::ceil<std::chrono::seconds>(std::min({nextDay, nextDayHere, sessionOver}) - ValidatedTime::Now());
}

bool QZKSession::CanDisplayAds()
{
	const bool isEarly = ConfigurationManager::Instance().GetBoolValue(ENABLE_ADS_ON_SECOND_FTUX_SESSION_KEY, false);
	return isEarly ? !IsCurrentStepBefore(eSessionSteps::SESSION_1_STEP_7) : HasGoneLive();
}

int QZKSession::DebugGetCurrentSession() { return s_State->index + 1; }

// Earlier sessions are over then, and later ones begin anew when their day comes.
void QZKSession::DebugSetSessionStep(const eSessionSteps& step)
{
	const bool isEnd = step == eSessionSteps::ALL_SESSIONS_COMPLETE;
	const int wanted = isEnd ? int(s_State->sessions.size()) : SessionOf(step) - 1;
	// The range is checked before the session is looked up. An unknown step ends here, before the
	// other sessions or the index are changed.
	if (!isEnd && (wanted < 0 || wanted >= int(s_State->sessions.size()) || !s_State->sessions[size_t(wanted)]->DebugSetSessionStep(step)))
		return Log::Error("Could not find sessionStep");
	for (int i = 0; i < int(s_State->sessions.size()); ++i)
	{
		Session& session = *s_State->sessions[size_t(i)];
		session.DebugClearDictionaryValues(step);
		// At the end step wanted is 4, so every session is put on its last step.
		if (i != wanted) session.DebugSetSessionStep(i < wanted ? *session.Steps().back() : *session.Steps().front());
	}
	s_State->index = wanted;
	SaveSessionValues();
}

}
