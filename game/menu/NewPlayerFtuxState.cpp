#include "NewPlayerFtuxState.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.TouchInput/TouchManager.h>
#include <game/frame/events/GameEvent.h>
#include <game/meta/dialogue/DialogueManager.h>
#include <game/meta/schedule/QZKSession.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(NewPlayerFtuxState)

using Radaz::Audio::AudioManager;
using Radaz::Patterns::GameEvents::EventArguments;
using Radaz::Patterns::GameEvents::GameEvents;
using Radaz::TouchInput::TouchManager;
using Sessions::QZKSession;
using Step = Sessions::eSessionSteps;

namespace
{

constexpr const char* NameGeneratorPath = "Prefabs/NameGeneration/NameGenerator";
constexpr float PlateTime = 1; // seconds in which everybody looks at the new name

}

void NewPlayerFtuxState::OnBegin()
{
	MainMenuState::OnBegin();
	GameEvents::Register(GameEvent::OnHostDialogueShown, this);
	m_IsFocused = true;
	IsDone = !HasSomethingToShow();
}

void NewPlayerFtuxState::OnEnd()
{
	GameEvents::Unregister(GameEvent::OnHostDialogueShown, this);
	MainMenuState::OnEnd();
}

// What was interrupted begins again.
void NewPlayerFtuxState::GainFocus(const SharedParameters&)
{
	m_IsFocused = true;
	if (!m_NameGenerator && !HasSomethingToShow()) IsDone = true;
}

bool NewPlayerFtuxState::HasSomethingToShow()
{
	const Step& step = QZKSession::CurrentStep();
	if (step == Step::SESSION_1_STEP_1) Menu().Talk(*m_IntroDialogueSequence, {this, &NewPlayerFtuxState::OnIntroDialogueDone});
	else if (step == Step::SESSION_1_STEP_4) Menu().Talk(*m_NameIntroDialogueSequence, {this, &NewPlayerFtuxState::GoToNameGeneration});
	else return false;
	return true;
}

void NewPlayerFtuxState::OnHostDialogueShown(Object*, const EventArguments& args)
{
	const auto& line = std::any_cast<const std::string&>(args.at(0));
	if (line == CHEER || line == CHEER_2) Menu().PlayCrowdCheer();
	if (line == WHEEL_INTRO) Menu().SlideInWheel();
	if (line == GLITCH_HINT) Menu().Wheel().PlayButtonHint();
}

void NewPlayerFtuxState::OnIntroDialogueDone()
{
	if (!m_IsFocused) return; // somebody went away in the middle of it, and hears it next time
	QZKSession::GoToNextStep();
	Menu().Talk(*m_PostIntroDialogueSequence);
	IsDone = true;
}

// ---- the name ----

void NewPlayerFtuxState::GoToNameGeneration()
{
	if (!m_IsFocused) return;
	Menu().SlideOutWheel();
	Menu().FocusStage({this, &NewPlayerFtuxState::ShowNameGenerator});
	Dialogue::DialogueManager::Instance().PlayHostVO(m_GoToNameGeneratorVO);
}

void NewPlayerFtuxState::ShowNameGenerator()
{
	if (m_NameGenerator) return;
	m_NameGenerator = Copy(*Resources::Need<SceneObject>(NameGeneratorPath).Get<NameGenerator>(), m_MachinePlace);
	m_NameGenerator->Initialize({this, &NewPlayerFtuxState::HideNameGenerator});
	TouchManager::Instance().SetIsHandlingTouches(true);
}

void NewPlayerFtuxState::HideNameGenerator()
{
	TouchManager::Instance().SetIsHandlingTouches(false);
	m_NameGenerator->Hide({this, &NewPlayerFtuxState::OnNameGeneratorHidden});
}

void NewPlayerFtuxState::OnNameGeneratorHidden()
{
	Destroy(&m_NameGenerator->Owner());
	m_NameGenerator = nullptr;
	QZKSession::GoToNextStep();
	Menu().ShowNameButton();
	Menu().PlayCrowdCheer();
	AudioManager::Instance().PlaySFX("show/name");
	Menu().DeFocusStage();
	Tween::Delay(this, PlateTime, [this] { IsDone = true; });
}

}
