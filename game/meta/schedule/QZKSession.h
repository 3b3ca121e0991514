#pragma once
#include "Session.h"

namespace RadazTrovapark::Sessions
{

// What a new player has seen, heard or done. A table in QZKSession.cpp says which step of the first days ends with it.
enum class FirstTime
{
	HOST_MET, ROUND_OVER, NAME_CHOSEN, TIX_GIVEN, TIX_PAID, RIVALS_PASSED, NEXT_GAME_TOLD, NEXT_GAME_SHOWN, NEW_GAME_THERE, SEASON_SHOWN, ALL_LEARNT, VOTE_KNOWN
};

// Leads a new player through the first days. Each screen shows what belongs to the current step, and tells what has happened;
// the next session begins on another day.
//
//     if (QZKSession::IsFirstRound()) m_TicketBar->SetActive(false);
//     QZKSession::Tell(FirstTime::NAME_CHOSEN);                                        // at other steps it changes nothing
class QZKSession
{
public:
	static void Init();
	static bool HasBegun(); // Init was called
	static const eSessionSteps& CurrentStep();
	static Session* CurrentSession(); // none when all are over
	static bool HasGoneLive();        // seasons, votes and new games have begun for this player
	static bool IsFirstRound();       // until the very first one is over, in whichever game
	static bool KnowsRivals();        // leaderboards have been introduced
	static bool IsCurrentStepBefore(const eSessionSteps& step); // false for steps of earlier sessions
	static bool Tell(FirstTime what); // true when the current step has ended with it
	static void GoToNextStep();       // whatever has happened
	static void RefreshSessionStatus(); // begins the next session if its day has come
	static bool CanDisplayAds();
	static std::chrono::seconds TimeUntilNextSession(); // below 0 when it may begin

	static void DebugSetSessionStep(const eSessionSteps& step);
	static int DebugGetCurrentSession(); // counted from 1
};

}
