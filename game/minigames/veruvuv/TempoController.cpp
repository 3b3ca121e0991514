#include "TempoController.h"
#include <Radaz.Audio/AudioManager.h>
#include <game/frame/audio/TrovaparkAudioManager.h>

namespace RadazTrovapark::VeruVuv
{

REGISTER(TempoController)

using Radaz::Audio::AudioManager;

void TempoController::OnWake() { TrovaparkAudioManager::Instance().AssignMusicMixer(m_AudioMixer); }

void TempoController::OnDestroy()
{
	if (!TrovaparkAudioManager::IsInstanceNull()) TrovaparkAudioManager::Instance().ClearMusicMixer();
}

void TempoController::Start()
{
	AudioManager::Instance().StopMusic(false); // that of the start screen
	SetTempo(m_BPM);
}

bool TempoController::FollowScore(int score)
{
	const int steps = m_ScoreToIncreaseBPM > 0 ? score / m_ScoreToIncreaseBPM : 0;
	const float before = m_CurrentBPM;
	SetTempo(std::min(m_BPM + m_BPMIncrease * float(steps), m_MaxBPM));
	return m_CurrentBPM > before;
}

void TempoController::SetTempo(float beatsPerMinute)
{
	m_CurrentBPM = beatsPerMinute;
	m_AudioMixer->SetValue("Pitch", m_CurrentBPM / m_BPM);
	m_AudioMixer->SetValue("PitchShift", m_BPM / m_CurrentBPM);
}

void TempoController::KeepPlaying()
{
	if (AudioManager::Instance().IsPlayingMusic()) return;
	AudioManager::Instance().SetMusicAsLooping(true);
	TrovaparkAudioManager::Instance().PlayMusicAt(m_MusicClip, 0, false);
}

void TempoController::Stop()
{
	SetTempo(m_BPM);
	AudioManager::Instance().StopMusic(false);
	AudioManager::Instance().SetMusicAsLooping(false);
}

}
