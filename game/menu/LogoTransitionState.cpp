#include "LogoTransitionState.h"
#include "MainMenuView.h"
#include "MenuStates.h"
#include <Radaz.Audio.Voiceovers/VoiceoverManager.h>
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <game/meta/dialogue/DialogueManager.h>
#include <game/meta/schedule/QZKSession.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(LogoTransitionState)

using Dialogue::DialogueManager;
using Radaz::Audio::AudioManager;
using Radaz::Audio::Voiceovers::VoiceoverManager;
using Radaz::Saving::SaveManager;

namespace
{

constexpr const char* SignPath = "Prefabs/menu/ShowsSign"; // loaded only where it is seen
constexpr float BitsFall = 2; // seconds
PerRun<bool> s_IsInitialLaunch{true};

}

// The wheel doesn't open on a game of another day.
void LogoTransitionState::OnWake()
{
	MainMenuState::OnWake();
	if (!*s_IsInitialLaunch) return;
	SaveManager::Instance().Save(MainMenuView::SAVE_MANAGER_LAST_PLAYED_INDEX_KEY, std::string());
	SaveManager::Instance().Save();
}

void LogoTransitionState::Initialize(const SharedParameters&)
{
	if (!*s_IsInitialLaunch || StartState::IsClosed()) return;
	m_LogoAnimation = Copy(*Resources::Need<SceneObject>(SignPath).Get<ClipPlayer>(), m_Place);
	StartRoutine(ShowLogo());
}

// The first picture of the menu is covered yet. All that comes is in it, so that none of it has to be loaded during the song.
Routine LogoTransitionState::ShowLogo()
{
	co_await NextFrame();
	m_HungBeforeCurtain = Radaz::Flow::FlowManager::Instance().LastActiveViewKey == "LANDING_PAGE";
	m_LogoAnimation->Play(m_HungBeforeCurtain ? "SignFollows" : "SignAppears");
	m_Desk->Sample("DeskComes", 0);
	m_Desk->Stop();
}

void LogoTransitionState::OnBegin()
{
	MainMenuState::OnBegin();
	*s_IsInitialLaunch = false;
	IsDone = !m_LogoAnimation;
	if (!IsDone) StartRoutine(PlayLogo());
}

// Who comes for the first time has a lot to see yet: the show goes on as soon as the sign begins to leave. Later it also waits
// for the end of the song.
Routine LogoTransitionState::PlayLogo()
{
	DialogueManager::Instance().PlayHostVO(m_IntroVO, {}, true);
	if (!m_HungBeforeCurtain) // else it has been seen long enough
	{
		AudioManager::Instance().PlaySFX("show/name");
		m_LogoAnimation->Play("SignSings");
		co_await Seconds(m_LogoAnimation->Clip("SignSings")->Length());
	}

	AudioManager::Instance().PlaySFX("show/hoist");
	AudioManager::Instance().PlaySFX("show/roll");
	m_LogoAnimation->Play(m_HungBeforeCurtain ? "SignLeaves" : "SignGoesUp");
	m_Desk->Play("DeskComes");
	IsDone = Sessions::QZKSession::IsCurrentStepBefore(Sessions::eSessionSteps::SESSION_1_STEP_3);
	co_await Seconds(m_LogoAnimation->Clip("SignGoesUp")->Length());
	while (VoiceoverManager::Instance().IsPlaying()) co_await NextFrame();
	IsDone = true;
	co_await Seconds(BitsFall);
	Destroy(&m_LogoAnimation->Owner());
	co_await NextFrame();
	co_await Resources::ReleaseUnused(); // the pictures of four games
}

}
