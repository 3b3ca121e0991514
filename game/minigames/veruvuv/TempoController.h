#pragma once
#include "VeruVuvConfig.h"
#include <engine/audio/AudioSource.h>
#include <engine/core/Class.h>

namespace RadazTrovapark::VeruVuv
{

// The beat on which all lands. The more points, the faster; the music keeps up and stays in tune.
class TempoController : public Component
{
public:
	void Start();
	bool FollowScore(int score); // true when it is faster than before
	void KeepPlaying();          // the music, from its beginning if it is silent
	void Stop();

	float SecondsPerBeat() const { return 60 / m_CurrentBPM; }

	// A hop takes a beat. Only when the music has got ahead or behind, after a long frame or a pause, it takes a little more or less.
	void Compare(float untilLanding); // once a frame
	float SecondsOfHop() const;

protected:
	void OnWake() override;
	void OnDestroy() override;

private:
	void SetTempo(float beatsPerMinute);

	Ref<AudioClip> m_MusicClip;
	Ref<AudioGroup> m_AudioMixer;
	float m_BPM = 120; // the music's own

	float m_CurrentBPM = 120;
	float m_Late = 0; // seconds by which he will land after the beat

	FIELDS(m_MusicClip, m_AudioMixer, m_BPM)
};

}
