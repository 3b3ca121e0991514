#pragma once
#include <engine/animation/Animator.h>
#include <engine/audio/AudioSource.h>

namespace RadazTrovapark::Host
{

// Lets the host speak with any source's sound: his microphone comes down, his mouth moves as loud as he is and is shut in
// the pauses, and after the line the microphone goes up again. It stands on the object of his Animator (host/Moves).
class TalkingFace : public Component
{
public:
	void StartTalking(AudioSource* voice); // one that plays
	void Mime(float seconds);              // the same where no voice is heard
	bool IsTalking() const { return m_IsTalking; }

protected:
	void OnWake() override { m_Animator = Get<Animator>(); }
	void OnFrame() override;
	void OnDisable() override { Stop(); }

private:
	void TakeMicrophone();
	float Loudness() const;
	void Stop();

	Ref<Animator> m_Animator;
	Ref<AudioSource> m_Voice; // may end before its line
	bool m_IsTalking = false;
	float m_SilentFor = 0, m_Loudness = 0;
	float m_MimesFor = 0; // seconds

	FIELDS()
};

}
