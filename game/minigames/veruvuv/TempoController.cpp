/*
 * Keeps hops and music on one beat. The score sets the tempo, the mixer plays the music at that
 * tempo, and the length of a hop follows from it. Compare measures how far the next landing misses
 * the beat, and SecondsOfHop then corrects a part of that, so the comparison has to come first.
 */
#include "TempoController.h"
#include <Radaz.Audio/AudioManager.h>
#include <game/frame/audio/TrovaparkAudioManager.h>

namespace RadazTrovapark::VeruVuv
{

REGISTER(TempoController)

using Radaz::Audio::AudioManager;

namespace
{

constexpr float Unheard = 0.05f;        // seconds
constexpr float MostCorrection = 0.15f; // of a beat

}

void TempoController::OnWake()
{
	TrovaparkAudioManager::Instance().AssignMusicMixer(m_AudioMixer);
}

void TempoController::OnDestroy()
{
	if (!TrovaparkAudioManager::IsInstanceNull()) TrovaparkAudioManager::Instance().ClearMusicMixer();
}

void TempoController::Start()
{
	AudioManager::Instance().StopMusic(false); // that of the start screen
	SetTempo(m_BPM);
	m_Late = 0;
}

bool TempoController::FollowScore(int score)
{
	const auto& values = VeruVuvConfig::Values();
	// Whole steps only: at 50 points a step, 149 points give two. A step of zero or less leaves
	// the tempo at its start.
	const int steps = values.ScoreToIncreaseBPM > 0 ? score / values.ScoreToIncreaseBPM : 0;
	const float before = m_CurrentBPM;
	SetTempo(std::min(m_BPM + values.BPMIncrease * float(steps), values.MaxBPM));
	return m_CurrentBPM > before;
}

void TempoController::SetTempo(float beatsPerMinute)
{
	m_CurrentBPM = beatsPerMinute;
	m_AudioMixer->SetValue("Pitch", m_CurrentBPM / m_BPM);
	// The inverse of the pitch, so the tone stays while the speed changes: 150 beats on music of
	// 120 give 1.25 and 0.8.
	m_AudioMixer->SetValue("PitchShift", m_BPM / m_CurrentBPM);
}

void TempoController::Compare(float untilLanding)
{
	const AudioSource& music = AudioManager::Instance().PlayingMusicAudioSource();
	// Cleared first, so that silence or other music leaves hops at exactly one beat.
	m_Late = 0;
	if (music.Clip() != m_MusicClip || !music.IsPlaying()) return;
	// The position counts in the clip's own time, hence its own tempo here. At 120 beats, 10.1
	// seconds in and 0.2 before landing make 20.6 beats: 0.2 seconds early.
	const float beats = untilLanding / SecondsPerBeat() + music.Position() * m_BPM / 60;
	m_Late = (beats - std::round(beats)) * SecondsPerBeat();
}

float TempoController::SecondsOfHop() const
{
	if (std::abs(m_Late) <= Unheard) return SecondsPerBeat();
	const float most = SecondsPerBeat() * MostCorrection;
	// Landing 0.2 seconds early at half a second a beat asks for 0.1 more, but the limit allows
	// 0.075: the hop takes 0.575.
	return SecondsPerBeat() - std::clamp(m_Late / 2, -most, most); // half of it, for a sound card tells its time in jumps
}

void TempoController::KeepPlaying()
{
	if (AudioManager::Instance().IsPlayingMusic()) return;
	AudioManager::Instance().SetMusicAsLooping(true);
	TrovaparkAudioManager::Instance().PlayMusicAt(m_MusicClip, 0, false);
}

void TempoController::Stop()
{
	// Brings both mixer values back to 1, so the faster tempo doesn't outlast the round.
	SetTempo(m_BPM);
	AudioManager::Instance().StopMusic(false);
	AudioManager::Instance().SetMusicAsLooping(false);
}

}
