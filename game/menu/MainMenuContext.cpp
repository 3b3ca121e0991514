/*
 * Works out what is new in this visit and keeps it for the states, which reach it through Menu(),
 * and for MainMenuView. OnWake decides about the season; Initialize needs that result, then looks
 * for games that leave or come and picks the welcome. Session step, schedule and connection decide
 * together, so the same day can open differently online and offline.
 */
#include "MainMenuContext.h"
#include "MainMenuView.h"
#include <Radaz.Networking/RadazInternetReachability.h>
#include <game/meta/dialogue/DialogueManager.h>
#include <game/meta/leaderboards/LeaderboardService.h>
#include <game/meta/schedule/GameScheduleService.h>
#include <game/meta/schedule/QZKSession.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(MainMenuContext)
REGISTER(MainMenuState)

TYPE_SAFE_VALUE(eMainMenuStateId, START_STATE)
TYPE_SAFE_VALUE(eMainMenuStateId, LOGO_TRANSITION_STATE)
TYPE_SAFE_VALUE(eMainMenuStateId, SHOW_WHEEL_STATE)
TYPE_SAFE_VALUE(eMainMenuStateId, FTUX_STAGE_INTRO)
TYPE_SAFE_VALUE(eMainMenuStateId, FTUX_NEW_PLAYER)
TYPE_SAFE_VALUE(eMainMenuStateId, FTUX_RETURN_FROM_FIRST_GAME)
TYPE_SAFE_VALUE(eMainMenuStateId, FTUX_FIRST_TIX_STATE)
TYPE_SAFE_VALUE(eMainMenuStateId, FTUX_LEADERBOARD_INTRO_STATE)
TYPE_SAFE_VALUE(eMainMenuStateId, NEW_SEASON_INTRO_STATE)
TYPE_SAFE_VALUE(eMainMenuStateId, OLD_GAME_OUTRO_STATE)
TYPE_SAFE_VALUE(eMainMenuStateId, NEW_GAME_INTRO_STATE)
TYPE_SAFE_VALUE(eMainMenuStateId, RATE_THIS_APP_STATE)
TYPE_SAFE_VALUE(eMainMenuStateId, MARKETING_STATE)
TYPE_SAFE_VALUE(eMainMenuStateId, INTERNET_REACHABILITY_STATE)
TYPE_SAFE_VALUE(eMainMenuStateId, IDLE_STATE)
TYPE_SAFE_VALUE(eMainMenuStateId, VOTING_STATE)

using Dialogue::DialogueManager;
using GameSchedule::GameScheduleService;
using Sessions::QZKSession;
using Step = Sessions::eSessionSteps;

namespace
{

bool IsOnline() { return Radaz::Networking::RadazInternetReachability::Instance().IsInternetReachable(); }
// Both are needed: there must be games to vote on, and the player must still have a vote to give.
bool HasOpenVote() { return !GameScheduleService::GetCurrentVoteGames().empty() && GameScheduleService::CanVote(); }

}

void MainMenuContext::OnWake()
{
	FlowContext::OnWake();
	// At SESSION_4_STEP_1 the season may be introduced without KnowsSeason being asked; at other
	// steps it has to say yes.
	const bool isFirst = QZKSession::CurrentStep() == Step::SESSION_4_STEP_1, knowsAnother = isFirst || GameScheduleService::KnowsSeason();
	const bool isNew = GameScheduleService::IsNewSeason();
	if (isFirst) Leaderboards::LeaderboardService::OnNewSeasonStart();
	m_IsNewSeason = isNew && QZKSession::HasGoneLive() && knowsAnother && IsOnline();
	// A new season met offline, for example, is remembered here at once and not introduced.
	if (isNew && !m_IsNewSeason) GameScheduleService::RememberSeason(); // else it stays new until it has been shown
}

void MainMenuContext::Initialize(const SharedParameters& parameters)
{
	// Comes first because the spin below depends on m_OldGame and m_NewGame. IsNewLaunch must be
	// read here and in Welcome before MainMenuView::OnViewLoaded clears it.
	LookForNews();
	m_WelcomeBackMessage = Welcome(*parameters);
	if (MainMenuView::IsNewLaunch() && !m_OldGame && !m_NewGame) m_Stage->LetWheelComeSpinning();
	FlowContext::Initialize(parameters);
	m_Stage->Initialize();
}

void MainMenuContext::LookForNews()
{
	const Step& step = QZKSession::CurrentStep();
	m_FirstDay = step == Step::SESSION_2_STEP_1 ? 2 : step == Step::SESSION_3_STEP_1 ? 3 : 0;
	const eGames* newGame = GameScheduleService::AreNewGamesIncoming() ? GameScheduleService::GetNewGame() : nullptr;
	// A game that the wheel doesn't hold is no news, and m_NewGame stays null.
	if (IsOnline() && newGame && m_Stage->Wheel().HasGame(*newGame)) m_NewGame = newGame;
	if (IsOnline()) m_OldGame = GameScheduleService::GameToRemove();
	QZKSession::Tell(Sessions::FirstTime::NEW_GAME_THERE);
}

bool MainMenuContext::IsTellingNews() const
{
	// Before the flow has a state this is null, which counts as not yet the player's turn.
	// MainMenuView starts no other day on pause while this method returns true, so pending news
	// isn't lost to a reload.
	const auto* state = CurrentState();
	const bool isPlayersTurn = state && (state->StateId == eMainMenuStateId::IDLE_STATE.Value() || state->StateId == eMainMenuStateId::VOTING_STATE.Value());
	return (m_IsNewSeason || m_OldGame || m_NewGame) && !isPlayersTurn;
}

bool MainMenuContext::IsFirstVote() const
{
	return QZKSession::CurrentStep() == Step::SESSION_4_STEP_3 && !m_OldGame && !m_NewGame && HasOpenVote();
}

bool MainMenuContext::HasSomethingToShow() const
{
	const Step& step = QZKSession::CurrentStep();
	return m_IsNewSeason || m_OldGame || m_NewGame || IsFirstVote() || step == Step::SESSION_1_STEP_1 || step == Step::SESSION_1_STEP_5_PART_1;
}

// The first match wins: a new season or an early step silences every greeting, then a message
// handed over by the last screen beats the launch, and the launch beats the vote. After a round
// with an open vote, a handed-over message is therefore kept and VOTE isn't reached.
eWelcomeBack MainMenuContext::Welcome(const Parameters& parameters) const
{
	const Step& step = QZKSession::CurrentStep();
	if (m_IsNewSeason || step == Step::SESSION_1_STEP_1 || step == Step::SESSION_1_STEP_4 || step == Step::SESSION_1_STEP_5_PART_1) return eWelcomeBack::NONE;
	if (const auto message = parameters.Get(FlowConstants::Parameters::WELCOME_BACK_MSG, eWelcomeBack::NONE); message != eWelcomeBack::NONE) return message;
	if (MainMenuView::IsNewLaunch()) return eWelcomeBack::LAUNCH;
	return step == Step::ALL_SESSIONS_COMPLETE && HasOpenVote() ? eWelcomeBack::VOTE : eWelcomeBack::NONE;
}

void MainMenuContext::StartFlow()
{
	// Must precede the base call, or it would overrule a state that gives touches back as it
	// begins.
	SetIsTouchable(false); // until the player's turn
	FlowContext::StartFlow();
}

void MainMenuContext::ShowStageOnly(bool isOnly)
{
	m_Host->SetThere(!isOnly);
	if (isOnly) m_Buttons->HideAll(); // the player's turn brings them back
}

void MainMenuContext::Greet()
{
	// HasTalked is read before Talk sets it, so the first talk of this host gets m_LaunchDialogue.
	if (m_WelcomeBackMessage == eWelcomeBack::LAUNCH) m_Host->Talk(m_Host->HasTalked() ? *m_LateDialogue : *m_LaunchDialogue);
	const bool canVote = HasOpenVote() && !m_OldGame && !m_NewGame; // who has just voted has nothing left to give, and after news the dome comes next time
	if (m_WelcomeBackMessage == eWelcomeBack::VOTE && canVote) DialogueManager::Instance().PlayHostVO(m_VotingHintsVO);
}

}
