#pragma once
#include "Session.h"

namespace RadazTrovapark::Sessions
{

// Leads a new player through the first days. Each screen shows what belongs to the current step, and says when it is done;
// the next session begins on another day.
//
//     if (QZKSession::IsCurrentStepBefore(eSessionSteps::SESSION_1_STEP_4)) m_TicketBar->SetActive(false);
//     if (QZKSession::CurrentStep() == eSessionSteps::SESSION_1_STEP_4) QZKSession::GoToNextStep();
class QZKSession
{
public:
	static bool& HasPaidForReplay(); // in this run: the next start screen takes no ticket

	static void Init();
	static const eSessionSteps& CurrentStep();
	static Session* CurrentSession(); // none when all are over
	static bool HasGoneLive();        // seasons, votes and new games have begun for this player
	static bool IsCurrentStepBefore(const eSessionSteps& step); // false for steps of earlier sessions
	static void GoToNextStep();
	static void RefreshSessionStatus(); // begins the next session if its day has come
	static bool CanDisplayAds();
	static std::chrono::seconds TimeUntilNextSession(); // below 0 when it may begin

	static void DebugSetSessionStep(const eSessionSteps& step);
	static int DebugGetCurrentSession(); // counted from 1
};

}
