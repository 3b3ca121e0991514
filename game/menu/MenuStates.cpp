#include "MenuStates.h"
#include "MainMenuView.h"
#include <Radaz.Configurations/ConfigurationManager.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Initialization/InitializationScreen.h>
#include <Radaz.Networking/RadazInternetReachability.h>
#include <Radaz.Ntp/ValidatedTime.h>
#include <engine/device/Touches.h>
#include <game/meta/schedule/GameScheduleService.h>
#include <game/meta/schedule/QZKSession.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(StartState)
REGISTER(ShowWheelState)
REGISTER(InternetReachabilityState)
REGISTER(IdleState)

using Radaz::Flow::FlowManager;
using Radaz::Initialization::InitializationScreen;
using Sessions::QZKSession;
using Step = Sessions::eSessionSteps;

namespace { std::chrono::sys_days Today() { return std::chrono::floor<std::chrono::days>(Radaz::Ntp::ValidatedTime::Now()); } }

bool StartState::IsClosed() { return Radaz::Configurations::ConfigurationManager::Instance().GetBoolValue(CONFIG_KEY_LOCKOUT, false); }

void StartState::OnBegin()
{
	MainMenuState::OnBegin();
	IsDone = !IsClosed() || !FlowManager::Instance().TriggerAction("GO_TO_LOCKOUT_POPUP");
	if (!IsDone) Menu().ShowStageOnly(true); // the host sleeps behind the sign
}

void StartState::GainFocus(const SharedParameters&)
{
	IsDone = !IsClosed();
	Menu().ShowStageOnly(!IsDone);
}

void ShowWheelState::OnBegin()
{
	MainMenuState::OnBegin();
	StartRoutine(BringWheel());
}

// As soon as it can be seen: when the app starts, the first picture still lies over the stage.
Routine ShowWheelState::BringWheel()
{
	const Ref<InitializationScreen> start = Scenes::FindOne<InitializationScreen>();
	while (start) co_await NextFrame();
	Menu().Buttons().ShowNameButton();
	if (QZKSession::CurrentStep() != Step::SESSION_1_STEP_5_PART_1) Menu().Buttons().ShowTixButton();
	if (!Menu().HasSomethingToShow()) Menu().Stage().SlideInWheel();
	IsDone = true; // the player may touch everything as soon as it is there
}

void InternetReachabilityState::OnBegin()
{
	MainMenuState::OnBegin();
	IsDone = true;
}

std::string InternetReachabilityState::GetNextStateId()
{
	return Radaz::Networking::RadazInternetReachability::Instance().IsInternetReachable() ? m_InternetReachableNextState : m_InternetNotReachableNextState;
}

void IdleState::OnBegin()
{
	MainMenuState::OnBegin();
	m_Day = Today();
	if (!Menu().Stage().IsWheelIn()) Menu().Stage().SlideInWheel();
	Menu().OnIdleStateStarted();
	Menu().Buttons().ShowNameButton();
	Menu().Buttons().ShowTixButton();
	if (QZKSession::CurrentStep() != Step::SESSION_4_STEP_3) Menu().Buttons().ShowVoteButton(); // who doesn't know the vote yet hears of it next time
	Menu().Buttons().ShowSettingsButton();
	SetTouchable(MainMenuView::IsOnTop());
	Menu().Buttons().VoteButton().Button().ButtonFiredResponse.Add(this, &IdleState::GoToVoting);
	TellNews();
}

void IdleState::GoToVoting()
{
	NextStateID = eMainMenuStateId::VOTING_STATE;
	IsDone = true;
}

void IdleState::OnEnd()
{
	Menu().Buttons().HideHubButton();
	Menu().Buttons().VoteButton().Button().ButtonFiredResponse.Remove(this, &IdleState::GoToVoting);
	m_ScrollTouchController->StopInactivityTimer();
	MainMenuState::OnEnd();
}

// What lies over the menu has buttons at the same places.
void IdleState::SetTouchable(bool isTouchable)
{
	Menu().Stage().WheelTouchToggle(isTouchable);
	Menu().Buttons().VoteButton().Button().SetEnabled(isTouchable);
	if (isTouchable)
	{
		m_ScrollTouchController->StartInactivityTimer();
		Menu().Buttons().ShowHubButton();
	}
	else
	{
		m_ScrollTouchController->StopInactivityTimer();
		Menu().Buttons().HideHubButton(true);
	}
}

// Each once, or he would begin with it after every game.
void IdleState::TellNews()
{
	using GameSchedule::GameScheduleService;
	using Sessions::FirstTime;
	if (QZKSession::Tell(FirstTime::ALL_LEARNT)) Menu().Host().Talk(*m_FtuxCompleteDialogueSequence);
	else if (QZKSession::Tell(FirstTime::NEXT_GAME_TOLD) && GameScheduleService::GetComingSoonGame()) Menu().Host().Talk(*m_FtuxSession1Step8DialogueSequence);
}

// At midnight there may be other games, another vote, another season: the menu opens anew, as soon as nobody is at it.
void IdleState::UpdateState()
{
	const bool isFree = MainMenuView::IsOnTop() && !Touches::IsPointerDown() && Menu().Stage().Wheel().IsResting();
	if (Today() != m_Day && isFree && FlowManager::Instance().TriggerAction("RELOAD")) m_Day = Today();
}

}
