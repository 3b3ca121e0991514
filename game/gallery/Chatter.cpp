#include "Chatter.h"

namespace RadazTrovapark::Gallery
{

REGISTER(Chatter)

namespace { constexpr float MicrophoneSeconds = 0.12f; }

void Chatter::OnWake()
{
	m_Face = &Need<Host::TalkingFace>();
	m_Microphone = Add<AudioSource>();
	m_Voice = Add<AudioSource>();
}

float Chatter::Say(AudioClip* line)
{
	m_Microphone->PlayOneShot(m_MicrophoneSound);
	m_Voice->SetClip(line);
	m_Voice->PlayDelayed(MicrophoneSeconds);
	m_Face->StartTalking(m_Voice);
	return MicrophoneSeconds + line->Length();
}

float Chatter::SayNext() { return Say(m_Lines[m_Next++ % m_Lines.size()]); }

}
