#pragma once
#include <Radaz.Audio.Voiceovers/VoiceoverManager.h>
#include <engine/core/Class.h>
#include <game/host/TalkingFace.h>

namespace RadazTrovapark::Gallery
{

// Lets the host chatter: his microphone comes down with a click, and then he speaks. It stands on the object of his Animator.
class Chatter : public Component
{
public:
	float Say(AudioClip* line); // answers how many seconds that takes
	float SayNext();            // goes through his lines
	void Speak(Radaz::Audio::Voiceovers::VoiceoverResource& line, Callback<Radaz::Audio::Voiceovers::VoiceoverResource*> onEnd); // with words
	bool IsTalking() const { return m_Face->IsTalking(); }

protected:
	void AddNeeded() override;
	void OnWake() override;

private:
	Ref<Host::TalkingFace> m_Face;
	Ref<AudioSource> m_Voice;
	size_t m_Next = 0;

	FIELDS()
};

}
