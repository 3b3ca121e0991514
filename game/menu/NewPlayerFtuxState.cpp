#include "NewPlayerFtuxState.h"
#include <Radaz.Audio/AudioManager.h>
#include <game/frame/events/GameEvent.h>
#include <game/meta/dialogue/DialogueManager.h>
#include <game/meta/schedule/QZKSession.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(NewPlayerFtuxState)

using Radaz::Audio::AudioManager;
using Radaz::Patterns::GameEvents::EventArguments;
using Radaz::Patterns::GameEvents::GameEvents;
using Sessions::QZKSession;
using Step = Sessions::eSessionSteps;

namespace
{

constexpr const char* NameGeneratorPath = "Prefabs/NameGeneration/NameGenerator";
constexpr float GridBlastTime = 1.6f;
constexpr float SignTime = 1.5f, ToDeskTime = 0.25f; // seconds in which everybody looks at the new name, and of its way to the desk
constexpr float SignSize = 0.36f;                    // at the desk
constexpr glm::vec3 SignPlace{0, 200, 0};

}

void NewPlayerFtuxState::OnWake()
{
	MainMenuState::OnWake();
	GameEvents::Register(GameEvent::OnHostDialogueShown, this); // he is still talking when the player's turn has begun
}

void NewPlayerFtuxState::OnBegin()
{
	MainMenuState::OnBegin();
	const Step& step = QZKSession::CurrentStep();
	if (step == Step::SESSION_1_STEP_1)
	{
		Menu().Stage().BlastGrid(GridBlastTime); // the lights have gone on while the app started
		Menu().Host().Talk(*m_IntroDialogueSequence, {this, &NewPlayerFtuxState::OnIntroDialogueDone});
	}
	else if (step == Step::SESSION_1_STEP_4) Menu().Host().Talk(*m_NameIntroDialogueSequence, {this, &NewPlayerFtuxState::GoToNameGeneration});
	else IsDone = true;
}

void NewPlayerFtuxState::OnHostDialogueShown(Object*, const EventArguments& args)
{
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
	AudioManager::Instance().PlaySFX("show/name");
	Menu().Host().Celebrate(2);
	Menu().Stage().ThrowConfetti();
	Menu().Stage().DeFocusStage();
	SceneObject* sign = Copy(*m_NameSign, m_MachinePlace);
	sign->SetLocalPosition(SignPlace);
	sign->SetLocalScale(0.01f);
	Sequence(sign).Append(Tween::Scale(sign, 1, 0.35f).Ease(Ease::OutBack)).Interval(SignTime)
		.Append(Tween::Move(sign, Menu().Buttons().NameButton().Position(), ToDeskTime).Ease(Ease::InQuad)).Join(Tween::Scale(sign, SignSize, ToDeskTime).Ease(Ease::InQuad))
		.Call(this, [this, sign]
		{
			Destroy(sign);
			Menu().Buttons().ShowNameButton();
			IsDone = true;
		});
}

}
