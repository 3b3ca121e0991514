#include "MainMenuContext.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Configurations/ConfigurationManager.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Initialization/InitializationScreen.h>
#include <Radaz.TouchInput/TouchManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/PerRun.h>
#include <game/meta/dialogue/DialogueManager.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(MainMenuContext)
REGISTER(MainMenuState)
REGISTER(StartState)
REGISTER(ShowWheelState)
REGISTER(IdleState)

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

using Radaz::Audio::AudioManager;
using Radaz::TouchInput::TouchManager;

namespace
{

constexpr float JoyTime = 1.5f; // seconds, of the host
PerRun<bool> s_HasGreeted;

}

void MainMenuContext::Initialize(const SharedParameters& parameters)
{
	m_AnchorHeight = m_WheelAnchor->LocalPosition().y;
	m_DrumHeight = m_Drum->LocalPosition().y;
	FlowContext::Initialize(parameters);
	SlideWheel(m_WheelOffScreenPosition, {});
	Tweens::Complete(m_WheelAnchor);
	Tweens::Complete(m_Drum);
	WheelTouchToggle(false);
}

// Touches are off until a state wants them.
void MainMenuContext::StartFlow()
{
	TouchManager::Instance().SetIsHandlingTouches(false);
	FlowContext::StartFlow();
}

void MainMenuContext::SlideWheel(float height, const Callback<>& onDone)
{
	Tweens::Kill(m_WheelAnchor);
	Tweens::Kill(m_Drum);
	Tween::MoveLocal(m_Drum, Axis::Y, m_DrumHeight + height, m_WheelRevealSpeed);
	Tween::MoveLocal(m_WheelAnchor, Axis::Y, m_AnchorHeight + height, m_WheelRevealSpeed).OnComplete(onDone);
}

void MainMenuContext::SlideInWheel(const Callback<>& onDone, bool enableTouch)
{
	WheelTouchToggle(enableTouch);
	AudioManager::Instance().PlaySFX("show/wheel_in");
	SlideWheel(0, {this, [this, onDone]
	{
		m_Scroller->Wake();
		onDone();
	}});
}

void MainMenuContext::SlideOutWheel(const Callback<>& onDone)
{
	WheelTouchToggle(false);
	AudioManager::Instance().PlaySFX("show/wheel_out");
	SlideWheel(m_WheelOffScreenPosition, onDone);
}

void MainMenuContext::PlayCrowdCheer()
{
	AudioManager::Instance().PlaySFX("show/cheer");
	m_Crowd->Cheer(1);
}

void MainMenuContext::OnSpin()
{
	AudioManager::Instance().PlaySFX("show/crowd_ooh");
	Tweens::Kill(m_Host);
	m_Host->SetTrigger("Excited");
}

void MainMenuContext::OnSpinEnded()
{
	PlayCrowdCheer();
	Tween::Delay(m_Host, JoyTime, [this] { m_Host->SetTrigger("AtTheDesk"); });
}

void MainMenuContext::OnIdleStateStarted()
{
	TouchManager::Instance().SetIsHandlingTouches(true);
	if (!std::exchange(*s_HasGreeted, true)) Dialogue::DialogueManager::Instance().Show(*m_LaunchDialogue, {}, false);
}

void StartState::OnBegin()
{
	MainMenuState::OnBegin();
	const bool isClosed = Radaz::Configurations::ConfigurationManager::Instance().GetBoolValue(CONFIG_KEY_LOCKOUT, false);
	IsDone = !isClosed || !Radaz::Flow::FlowManager::Instance().TriggerAction("GO_TO_LOCKOUT_POPUP");
}

void ShowWheelState::OnBegin()
{
	MainMenuState::OnBegin();
	StartRoutine(BringWheel());
}

// As soon as it can be seen: when the app starts, the first picture still lies over the stage.
Routine ShowWheelState::BringWheel()
{
	const Ref<Radaz::Initialization::InitializationScreen> start = Scenes::FindOne<Radaz::Initialization::InitializationScreen>();
	const auto isCovered = [start] { return bool(start); };
	if (isCovered()) co_await While(isCovered);
	Menu().SlideInWheel({this, [this] { IsDone = true; }});
}

void IdleState::OnBegin()
{
	MainMenuState::OnBegin();
	Menu().OnIdleStateStarted();
}

}
