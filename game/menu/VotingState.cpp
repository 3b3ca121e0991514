#include "VotingState.h"
#include "MainMenuView.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Flow/FlowManager.h>
#include <game/frame/audio/TrovaparkAudioManager.h>
#include <game/meta/dialogue/DialogueManager.h>
#include <game/meta/schedule/QZKSession.h>
#include <game/meta/telemetry/Telemetry.h>

namespace RadazTrovapark::MainMenu
{

REGISTER(VotingState)

using Dialogue::DialogueManager;
using Radaz::Audio::AudioManager;
using Radaz::Flow::FlowManager;
using Sessions::QZKSession;

void VotingState::OnBegin()
{
	MainMenuState::OnBegin();
	DialogueManager::Instance().HideImmediate();
	Menu().SetIsTouchable(false);
	LeaveMenuMusic();
	Menu().Stage().SlideOutWheel();
	Menu().Stage().FocusStage({this, &VotingState::ShowVotes});
	Menu().ShowStageOnly(true);
	Menu().Stage().ShowDais(false); // the podium comes in its place
}

// It goes with the wheel, and the vote's comes with the podium.
void VotingState::LeaveMenuMusic()
{
	auto& audio = TrovaparkAudioManager::Instance();
	m_MenuMusicTime = audio.GetPlaybackTimeForClip(AudioManager::FindMusic(MainMenuView::Music));
	audio.FadeOutMusic(MenuStage::FocusTime);
	audio.StopDelayedUISFX(); // the cheer for a motif that isn't heard to its end
}

void VotingState::ReturnToMenuMusic()
{
	auto& audio = TrovaparkAudioManager::Instance();
	m_MusicTime = audio.GetPlaybackTimeForClip(AudioManager::FindMusic(m_MusicLoop));
	audio.PlayMusicAt(AudioManager::FindMusic(MainMenuView::Music), m_MenuMusicTime, true);
}

void VotingState::ShowVotes()
{
	TrovaparkAudioManager::Instance().PlayMusicAt(AudioManager::FindMusic(m_MusicLoop), m_MusicTime, m_MusicTime > 0); // a fade would swallow its first notes
	AudioManager::Instance().SetMusicAsLooping(true);
	m_VotingVisuals = Copy(*Resources::Need<SceneObject>(VOTING_PREFAB_PATH).Get<VotingVisuals>(), m_Place);
	m_VotingVisuals->Initialize({this, &VotingState::OnPlayerVoted}, {this, &VotingState::BackButtonPressed});
	FlowManager::Instance().BackButtonReleased.Add(this, &VotingState::BackButtonPressed);
	Menu().SetIsTouchable(true);
}

void VotingState::OnPlayerVoted()
{
	Menu().Stage().ThrowConfetti(); // it rains on over the wheel that comes back
	Menu().Host().PlayCrowdCheer();
	if (QZKSession::CurrentStep() != Sessions::eSessionSteps::SESSION_4_STEP_3) DialogueManager::Instance().AnswerPlayer(m_VotingVOs);
	IsDone = true;
}

void VotingState::OnEnd()
{
	Telemetry::ExitVoting();
	FlowManager::Instance().BackButtonReleased.Remove(this, &VotingState::BackButtonPressed);
	ReturnToMenuMusic();
	if (m_VotingVisuals) m_VotingVisuals->Hide();
	Menu().ShowStageOnly(false);
	Menu().Host().SetThere(true, VotingVisuals::HideTime); // until then he stands behind the vote's sign
	Menu().Stage().ShowDais(true);
	Menu().Stage().DeFocusStage();
	QZKSession::Tell(Sessions::FirstTime::VOTE_KNOWN);
	MainMenuState::OnEnd();
}

}
