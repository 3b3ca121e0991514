#include "MenuStates.h"
#include "MainMenuView.h"
#include <Radaz.Audio.Voiceovers/VoiceoverManager.h>
#include <Radaz.Configurations/ConfigurationManager.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Initialization/InitializationScreen.h>
#include <Radaz.Networking/RadazInternetReachability.h>
#include <game/meta/dialogue/DialogueManager.h>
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

bool StartState::IsClosed() { return Radaz::Configurations::ConfigurationManager::Instance().GetBoolValue(CONFIG_KEY_LOCKOUT, false); }

void StartState::OnBegin()
{
	MainMenuState::OnBegin();
	IsDone = !IsClosed() || !FlowManager::Instance().TriggerAction("GO_TO_LOCKOUT_POPUP");
	if (!IsDone) Menu().ShowStageOnly(true); // the host sleeps behind the sign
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
	if (!Menu().IsNewSeason() || Menu().IsFirstVote()) // else they come after the season's sign, which hangs there
	{
		Menu().Buttons().ShowNameButton();
		if (QZKSession::CurrentStep() != Step::SESSION_1_STEP_5_PART_1) Menu().Buttons().ShowTixButton();
	}
	if (!Menu().HasSomethingToShow()) Menu().Stage().SlideInWheel({}, QZKSession::CurrentStep() != Step::SESSION_1_STEP_4); // whose name is asked for first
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
	if (!std::exchange(m_HasBegun, true) && Menu().Need<MainMenuView>().ReloadIfOutdated()) return; // the news that have just been told were another day's
	if (!Menu().Stage().IsWheelIn()) Menu().Stage().SlideInWheel();
	Menu().SetIsTouchable(true);
	Menu().Buttons().ShowNameButton();
	Menu().Buttons().ShowTixButton();
	const bool hasChanged = Menu().OldGame() || Menu().NewGame(), knowsVote = QZKSession::CurrentStep() != Step::SESSION_4_STEP_3;
	if (knowsVote && !hasChanged) Menu().Buttons().ShowVoteButton(); // else it comes next time
	Menu().Buttons().ShowSettingsButton();
	SetTouchable(!Menu().Host().IsInterrupted());
	Menu().Buttons().VoteButton().Button().ButtonFiredResponse.Add(this, &IdleState::GoToVoting);
	TellNews();
	StartRoutine(Greet());
}

// Each time it is the player's turn again, once the host has finished what he is saying.
Routine IdleState::Greet()
{
	using Radaz::Audio::Voiceovers::VoiceoverManager;
	do co_await NextFrame();
	while (Menu().Host().IsInterrupted() || Menu().Host().IsOnHisWay() || Dialogue::DialogueManager::Instance().IsShown() || VoiceoverManager::Instance().IsPlaying());
	Menu().Greet();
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
	StopRoutine("Greet");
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
	else if (QZKSession::Tell(FirstTime::NEXT_GAME_TOLD) && QZKSession::CurrentStep() == Step::SESSION_COMPLETE && GameScheduleService::GetComingSoonGame())
		Menu().Host().Talk(*m_FtuxSession1Step8DialogueSequence); // unless its day has come already
}

}
