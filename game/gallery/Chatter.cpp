/*
 * Speaks lines through one audio source while the face on the same object talks along, either from
 * a clip or through the voiceover manager.
 */
#include "Chatter.h"
#include <engine/core/Resources.h>

namespace RadazTrovapark::Gallery
{

REGISTER(Chatter)

using namespace Radaz::Audio::Voiceovers;

namespace
{

constexpr float MicrophoneSeconds = 0.12f;
constexpr const char* Lines[] = {"Audio/SFX/show/chatter_hello", "Audio/SFX/show/chatter_chat", "Audio/SFX/show/chatter_giggle"};

}

void Chatter::AddNeeded() { if (!Get<Host::TalkingFace>()) Add<Host::TalkingFace>(); }

void Chatter::OnWake()
{
	m_Face = Get<Host::TalkingFace>();
	m_Voice = Add<AudioSource>();
}

float Chatter::Say(AudioClip* line)
{
	m_Voice->SetClip(line);
	m_Voice->PlayDelayed(MicrophoneSeconds);
	m_Face->StartTalking(m_Voice);
	// The wait counts too: a clip of 2 seconds gives 2.12. The line must not be null.
	return MicrophoneSeconds + line->Length();
}

void Chatter::Speak(VoiceoverResource& line, Callback<VoiceoverResource*> onEnd)
{
	// The face waits for the manager to report the start.
	const auto talk = [this](VoiceoverResource*) { m_Face->StartTalking(m_Voice); };
	VoiceoverManager::Instance().Play(&line, {.OnStart{this, talk}, .OnEnd = std::move(onEnd)}, m_Voice);
}

// After the third line the first one comes again.
float Chatter::SayNext() { return Say(Resources::Load<AudioClip>(Lines[m_Next++ % std::size(Lines)])); }

}
