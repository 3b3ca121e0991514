/*
 * Leads a new player through one of three beginnings, chosen in OnBegin: the meeting with the
 * host, the choice of a name or the first vote; otherwise it is done at once. The name goes
 * through a chain of callbacks, from talk to camera, machine and reveal, and only the last one
 * sets IsDone. Meanwhile the host's lines arrive as events and set off the crowd, the wheel or a
 * hint.
 */
#include "NewPlayerFtuxState.h"
#include <game/frame/events/GameEvent.h>
#include <game/meta/dialogue/DialogueManager.h>
#include <game/meta/schedule/QZKSession.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(NewPlayerFtuxState)

using Radaz::Patterns::GameEvents::EventArguments;
using Radaz::Patterns::GameEvents::GameEvents;
using Sessions::QZKSession;
using Step = Sessions::eSessionSteps;

namespace
{

constexpr const char* NameGeneratorPath = "Prefabs/NameGeneration/NameGenerator";
constexpr float RevealLeaves = 0.2f; // seconds

}

void NewPlayerFtuxState::OnWake()
{
	MainMenuState::OnWake();
	GameEvents::Register(GameEvent::OnHostDialogueShown, this); // he is still talking when the player's turn has begun
}

void NewPlayerFtuxState::OnBegin()
{
	MainMenuState::OnBegin();
	// The way on for every branch but the vote, which overwrites it when the button is pressed.
	NextStateID = eMainMenuStateId::FTUX_FIRST_TIX_STATE;
	const Step& step = QZKSession::CurrentStep();
	if (step == Step::SESSION_1_STEP_1) Menu().Host().Talk(*m_IntroDialogueSequence, {this, &NewPlayerFtuxState::OnIntroDialogueDone});
	else if (step == Step::SESSION_1_STEP_4) Menu().Host().Talk(*m_NameIntroDialogueSequence, {this, &NewPlayerFtuxState::GoToNameGeneration});
	else if (Menu().IsFirstVote()) IntroduceVote();
	else IsDone = true;
}

void NewPlayerFtuxState::OnHostDialogueShown(Object*, const EventArguments& args)
{
	// The first argument must be a std::string: at throws when there is none, any_cast when it has
	// another type.
	const auto& line = std::any_cast<const std::string&>(args.at(0));
	if (line == CHEER || line == CHEER_2) Menu().Host().PlayCrowdCheer();
	if (line == WHEEL_INTRO && !Menu().Stage().IsWheelIn()) Menu().Stage().SlideInWheel();
	if (line == GLITCH_HINT) Menu().Stage().Wheel().PlayButtonHint();
}

void NewPlayerFtuxState::OnIntroDialogueDone()
{
	QZKSession::Tell(Sessions::FirstTime::HOST_MET);
	Menu().Host().Talk(*m_PostIntroDialogueSequence);
	IsDone = true;
}

// ---- the name ----

void NewPlayerFtuxState::GoToNameGeneration()
{
	Menu().Stage().SlideOutWheel();
	// The wheel leaves while the camera comes nearer; the machine waits only for the camera.
	Menu().Stage().FocusStage({this, &NewPlayerFtuxState::ShowNameGenerator});
	Dialogue::DialogueManager::Instance().PlayHostVO(m_GoToNameGeneratorVO);
}

void NewPlayerFtuxState::ShowNameGenerator()
{
	if (m_NameGenerator) return;
	m_NameGenerator = Copy(*Resources::Need<SceneObject>(NameGeneratorPath).Get<NameGenerator>(), m_MachinePlace);
	m_NameGenerator->Initialize({this, &NewPlayerFtuxState::HideNameGenerator});
	Menu().SetIsTouchable(true);
}

void NewPlayerFtuxState::HideNameGenerator()
{
	Menu().SetIsTouchable(false);
	m_NameGenerator->Hide({this, &NewPlayerFtuxState::OnNameGeneratorHidden});
}

void NewPlayerFtuxState::OnNameGeneratorHidden()
{
	Destroy(&m_NameGenerator->Owner());
	m_NameGenerator = nullptr;
	QZKSession::Tell(Sessions::FirstTime::NAME_CHOSEN);
	Menu().Stage().DeFocusStage();
	Menu().Host().SetThere(false); // he stands below the name now
	NameReveal* reveal = Copy(*m_NameReveal, m_MachinePlace);
	reveal->Play(Menu().Buttons().NameButton().Position(), {this, [this, reveal]
	{
		// The sign's parts are still leaving when this is called, so it stays for 0.2 seconds, and
		// the host comes up after the same time.
		Destroy(&reveal->Owner(), RevealLeaves);
		Menu().Host().SetThere(true, RevealLeaves);
		Menu().Buttons().ShowNameButton();
		IsDone = true;
	}});
}

// ---- the vote ----

void NewPlayerFtuxState::IntroduceVote()
{
	Menu().Buttons().ShowVoteButton();
	Menu().Buttons().VoteButton().Button().ButtonFiredResponse.Add(this, &NewPlayerFtuxState::OnVotingDialogHidden);
	// Nothing waits for the end of this talk: the press of the vote button ends the state, even in
	// the middle of a sentence.
	Menu().Host().Talk(*m_PreVotingFtuxDialogueSequence);
	Menu().SetIsTouchable(true);
	m_VoteHint->SetActive(true);
}

void NewPlayerFtuxState::OnVotingDialogHidden()
{
	Dialogue::DialogueManager::Instance().HideImmediate();
	NextStateID = eMainMenuStateId::VOTING_STATE;
	IsDone = true;
}

void NewPlayerFtuxState::OnEnd()
{
	m_VoteHint->SetActive(false);
	// Left in place after the vote, this would go on answering presses of a button that other
	// states use too.
	Menu().Buttons().VoteButton().Button().ButtonFiredResponse.Remove(this, &NewPlayerFtuxState::OnVotingDialogHidden);
	MainMenuState::OnEnd();
}

}
